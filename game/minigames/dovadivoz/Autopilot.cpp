#include "DovaDivozGameController.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DovaDivoz
{

namespace
{

constexpr float RingEdge = 9.8f;    // degrees from its middle to where it touches the hopper
constexpr float BestMoment = 0.34f; // seconds before that: the hopper is above it, and comes down on it
constexpr float Landed = 0.06f;     // seconds until it can surely hop again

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
		const float secondsToEdge = next->SecondsToFront() - std::abs(RingEdge / next->MovementSpeed());
		if (secondsToEdge - Ahead() < BestMoment) Tap();
	}

private:
	Ref<DovaDivozGameController> m_Game;
	Ref<DovaDivozPlayerController> m_Hopper;
};

const AutopilotFor<Hopper> s_Hopper("DOVA_DIVOZ");

}

}
