#pragma once
#include <Radaz.Patterns/Pooling/Pool.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Vudadozaze
{

// Things that stand along the path. What has been left behind below waits, hidden, to be used again above.
//
//     <AlongPath m_Kinds="Prefabs/vudadozaze/Islets" m_Count="2"/>         each object below the template is a kind
class AlongPath : public Component
{
public:
	struct Thing
	{
		size_t kind;
		Ref<SceneObject> object;
	};

	SceneObject& Place(size_t kind, glm::vec3 place);
	void CleanUp(float lowest); // takes away the first one, if it stands below that
	void Reset();
	const std::vector<Thing>& Placed() const { return m_Placed; }

protected:
	void OnWake() override;

private:
	using Pool = Radaz::Patterns::Pooling::Generic::Pool<SceneObject*>;

	void Release(const Thing& thing);

	Ref<SceneObject> m_Kinds;
	int m_Count = 1; // of each kind, made at once

	std::vector<Pool> m_Pools;
	std::vector<Thing> m_Placed; // in this order

	FIELDS(m_Kinds, m_Count)
};

}
