#include "DovaDivozView.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DovaDivoz
{

namespace
{

constexpr float Landed = 0.06f;  // seconds until it can surely hop again
constexpr float GoodWait = 0.12f; // the same: who is good lands when the ring has arrived, in line with the others

class Hopper : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Game = Scenes::FindOne<DovaDivozView>();
		m_Hopper = Scenes::FindOne<DovaDivozPlayerController>();
	}

	void Play() override
	{
		const float inAir = m_Hopper->SecondsUntilLanding();
		const DovaDivozPlatform* next = m_Game->NextPlatform(inAir > 0);
		if (!next || !next->IsMoving() || (inAir > 0 && inAir + Landed > Ahead())) return;
		if (next->SecondsToHop() - Ahead() < -GoodWait * skill) Tap();
	}

private:
	Ref<DovaDivozView> m_Game;
	Ref<DovaDivozPlayerController> m_Hopper;
};

const AutopilotFor<Hopper> s_Hopper("DOVA_DIVOZ");

}

}
