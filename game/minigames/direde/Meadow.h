#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Direde
{

// All who live round the target: they hold their breath, cheer, wear what has missed, and fly off when the time is up.
class Meadow : public Component
{
public:
	void HoldBreath();
	void Rest();
	void Cheer(float height);      // 1: as high as they can
	void WearArrow(float x);       // whoever is nearest, to the end of the round
	void BlowAway(float direction);
	void Reset();

protected:
	void OnWake() override;

private:
	struct Inhabitant
	{
		Ref<SceneObject> object;
		glm::vec3 home;
	};

	void ShowFaces(std::string_view mood, float seconds = 0);

	std::vector<Ref<SceneObject>> m_Sheep;
	std::vector<Ref<SceneObject>> m_Others; // who fly off, too

	std::vector<Inhabitant> m_Inhabitants;  // all of them

	FIELDS(m_Sheep, m_Others)
};

}
