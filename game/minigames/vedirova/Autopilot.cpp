#include "VedirOvaPlayerController.h"
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::VedirOva
{

namespace
{

constexpr float WorthIt = 0.7f, LeastWorthIt = 0.35f; // seconds of light
constexpr float Patience = 4;                         // seconds, until it takes the least
constexpr float Misjudgement = 0.35f;                  // seconds, of a bad player
constexpr float Slip = 0.08f, Margin = 0.16f;         // seconds that a finger may be early or late

// Holds as soon as the way will be free for a while, and lets go before a beetle comes.
class Gardener : public Autopilot
{
protected:
	void OnWake() override { m_Player = Scenes::FindOne<VedirOvaPlayerController>(); }

	void Play() override
	{
		if (IsHolding())
		{
			m_WaitsSince = Time::SinceStart();
			if (!m_Player->IsShooting() || !IsFree(0, Margin)) LetGo();
		}
		else if (!m_Player->CanShoot()) m_WaitsSince = Time::SinceStart();
		else if (IsFree(-Slip, Wanted() + Misjudgement * Mistake())) Hold();
	}

private:
	float Wanted() const { return glm::mix(WorthIt, LeastWorthIt, std::min(float(Time::SinceStart() - m_WaitsSince) / Patience, 1.f)); }

	bool IsFree(float from, float to) const
	{
		for (float ahead = from; ahead <= to; ahead += 0.04f) if (m_Player->CurrentTarget().WhoCutsBeamIn(Ahead() + ahead)) return false;
		return true;
	}

	Ref<VedirOvaPlayerController> m_Player;
	double m_WaitsSince = 0;
};

const AutopilotFor<Gardener> s_Gardener("VEDIR_OVA");

}

}
