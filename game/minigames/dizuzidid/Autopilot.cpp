#include "FruitPositionController.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DizuZidid
{

namespace
{

constexpr float Below = 60;          // the fruit: each tap lifts the hoop by 167
constexpr float WorstMistake = 330;  // units

class Thrower : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Hoop = Scenes::FindOne<Hoop>();
		m_Fruits = Scenes::FindOne<FruitPositionController>();
	}

	void Play() override
	{
		const SceneObject& golden = m_Fruits->GoldenFruit();
		const glm::vec3 fruit = (golden.IsActive() ? golden : m_Fruits->Fruit()).Position(), hoop = m_Hoop->Owner().Position();
		if (std::exchange(m_Fruit, fruit) != fruit) m_Mistake = {Mistake() * WorstMistake, Mistake() * WorstMistake, 0};
		const glm::vec3 way = fruit + m_Mistake - hoop;
		if (way.y > Below && m_Hoop->Velocity().y <= 0) Tap({way.x < 0 ? 0.25f : 0.75f, 0.5f});
	}

private:
	Ref<Hoop> m_Hoop;
	Ref<FruitPositionController> m_Fruits;
	glm::vec3 m_Fruit{0}, m_Mistake{0};
};

const AutopilotFor<Thrower> s_Thrower("DIZU_ZIDID");

}

}
