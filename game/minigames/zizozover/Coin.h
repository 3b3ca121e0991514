#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::ZizoZover
{

// A coin that turns, a little later than its neighbours on the left.
class Coin : public Component
{
public:
	void SetUp(glm::vec3 position);

protected:
	void OnFrame() override;

private:
	Ref<SceneObject> m_Front, m_Edge;

	FIELDS(m_Front, m_Edge)
};

}
