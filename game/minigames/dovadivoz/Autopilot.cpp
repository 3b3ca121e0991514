#include "DovaDivozGameController.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DovaDivoz
{

namespace
{

constexpr float BestMoment = 0.62f; // seconds before a ring arrives: the hopper is above it in time, and comes down as it arrives
constexpr float Endurance = 2;      // units that the worst hopper climbs before it begins to sleep through rings

class Hopper : public Autopilot
{
protected:
	void OnWake() override { m_Game = Scenes::FindOne<DovaDivozGameController>(); }

	void Play() override
	{
		const DovaDivozPlatform* next = m_Game->NextPlatform();
		if (!next) return;
		if (std::exchange(m_Next, next) != next) m_IsAsleep = std::abs(Mistake()) * next->Owner().Position().y > Endurance;
		if (!m_IsAsleep && next->IsMoving() && next->SecondsToFront() < BestMoment) Tap();
	}

private:
	Ref<DovaDivozGameController> m_Game;
	const void* m_Next = nullptr; // the ring that it waits for
	bool m_IsAsleep = false;
};

const AutopilotFor<Hopper> s_Hopper("DOVA_DIVOZ");

}

}
