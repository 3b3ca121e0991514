#include "DovaDivozGameController.h"
#include "DovaDivozValueController.h"
#include <engine/core/Scenes.h>
#include <engine/physics3d/Physics3D.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DovaDivoz
{

namespace
{

constexpr float RingEdge = 9.8f; // degrees from its middle to where it touches the hopper
constexpr float Landed = 0.06f;  // seconds until it can surely hop again

// So long before the ring touches him he has to hop: then he is highest above it, and comes down on it.
float BestMoment() { return Values().PLAYER_JUMP_SPEED / (Values().PLAYER_GRAVITY_MULTIPLIER * -Physics3D::Gravity().y); }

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
		const float waits = skill * fromEdgeToFront / 4; // who is good comes down when the ring has arrived, in line with the others
		if (next->SecondsToFront() - fromEdgeToFront - Ahead() < BestMoment() - waits) Tap();
	}

private:
	Ref<DovaDivozGameController> m_Game;
	Ref<DovaDivozPlayerController> m_Hopper;
};

const AutopilotFor<Hopper> s_Hopper("DOVA_DIVOZ");

}

}
