#include "VedirOvaPlayerController.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::VedirOva
{

namespace
{

constexpr float WorthIt = 0.3f, Margin = 0.12f; // seconds of light

// Holds as soon as the way will be free for a while, and lets go before a beetle comes.
class Gardener : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Player = Scenes::FindOne<VedirOvaPlayerController>();
		m_Target = Scenes::FindOne<VedirOvaTarget>();
	}

	void Play() override
	{
		if (!IsHolding())
		{
			if (m_Player->CanShoot() && IsFree(WorthIt + 0.3f * Mistake())) Hold();
		}
		else if (!m_Player->IsShooting() || !IsFree(Margin)) LetGo();
	}

private:
	bool IsFree(float seconds) const
	{
		for (float ahead = 0; ahead <= seconds; ahead += 0.04f) if (m_Target->WhoCutsBeamIn(Ahead() + ahead)) return false;
		return true;
	}

	Ref<VedirOvaPlayerController> m_Player;
	Ref<VedirOvaTarget> m_Target;
};

const AutopilotFor<Gardener> s_Gardener("VEDIR_OVA");

}

}
