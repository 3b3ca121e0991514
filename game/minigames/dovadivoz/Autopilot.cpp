#include "DovaDivozGameController.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DovaDivoz
{

namespace
{

constexpr float BestMoment = 0.62f; // seconds before a ring arrives: the hopper is above it in time, and comes down as it arrives
constexpr float Tiring = 0.06f;     // with each ring it is more likely to miss the next one

class Hopper : public Autopilot
{
protected:
	void OnWake() override { m_Game = Scenes::FindOne<DovaDivozGameController>(); }

	void Play() override
	{
		const auto* next = m_Game->NextPlatform();
		if (next && next != m_Next) m_IsAsleep = m_Random.Value() < (1 - skill) * Tiring * next->Owner().Position().y;
		m_Next = next;
		if (next && !m_IsAsleep && next->IsMoving() && next->SecondsToFront() < BestMoment) Tap();
	}

private:
	Ref<DovaDivozGameController> m_Game;
	const void* m_Next = nullptr; // the ring that it waits for
	bool m_IsAsleep = false;
};

const AutopilotFor<Hopper> s_Hopper("DOVA_DIVOZ");

}

}
