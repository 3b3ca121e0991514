/*
 * Plays by itself: it works out where the hoop will be a moment ahead and taps on the side of the
 * fruit, preferring the golden one while it is active.
 */
#include "FruitPositionController.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DizuZidid
{

namespace
{

constexpr float Below = 60; // the fruit: each tap lifts the hoop by 167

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
		const glm::vec2 fruit = (golden.IsActive() ? golden : m_Fruits->Fruit()).Position();
		const glm::vec2 way = fruit - Ahead(glm::vec2(m_Hoop->Owner().Position()), m_Hoop->Velocity(), m_Hoop->Gravity());
		// A floating hoop is tapped at once; otherwise the fruit must be over 60 units higher and
		// the hoop no longer rising by then.
		if (m_Hoop->IsFloating() || (way.y > Below && m_Hoop->Velocity().y + m_Hoop->Gravity().y * Ahead() <= 0)) Tap({way.x < 0 ? 0.25f : 0.75f, 0.5f});
	}

private:
	Ref<Hoop> m_Hoop;
	Ref<FruitPositionController> m_Fruits;
};

const AutopilotFor<Thrower> s_Thrower("DIZU_ZIDID");

}

}
