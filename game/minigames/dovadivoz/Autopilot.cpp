#include "DovaDivozGameController.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DovaDivoz
{

namespace
{

constexpr float RingEdge = 9.8f; // degrees from its middle to where it touches the hopper
constexpr float Landed = 0.06f;  // seconds until it can surely hop again

// Seconds between that touch and his landing. Who is bad hops as early as he can, and has more time for the next ring; who is
// good waits until this one has arrived, in line with the others.
constexpr float LeastSpare = 0.05f, GoodSpare = 0.25f;

class Hopper : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Game = Scenes::FindOne<DovaDivozGameController>();
		m_Hopper = Scenes::FindOne<DovaDivozPlayerController>();
	}

	void Play() override
	{
		const float inAir = m_Hopper->SecondsUntilLanding();
		const DovaDivozPlatform* next = m_Game->NextPlatform(inAir > 0);
		if (!next || !next->IsMoving() || (inAir > 0 && inAir + Landed > Ahead())) return;
		const float fromEdgeToFront = std::abs(RingEdge / next->MovementSpeed());
		const float spare = glm::mix(LeastSpare, GoodSpare, skill);
		if (next->SecondsToFront() - fromEdgeToFront - Ahead() < DovaDivozPlayerController::HopTime() - spare) Tap();
	}

private:
	Ref<DovaDivozGameController> m_Game;
	Ref<DovaDivozPlayerController> m_Hopper;
};

const AutopilotFor<Hopper> s_Hopper("DOVA_DIVOZ");

}

}
