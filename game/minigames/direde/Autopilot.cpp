#include "ScoreController.h"
#include "TargetingController.h"
#include "WindController.h"
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::Direde
{

namespace
{

constexpr float PictureWidth = 768;
constexpr double AimTime = 0.9;                          // seconds, until it is content
constexpr float Misjudgement = 0.5f;                     // units, of a bad player

// Aims against the wind: somebody good allows for all of it, somebody bad for none.
class Archer : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Aim = Scenes::FindOne<TargetingController>();
		m_Wind = Scenes::FindOne<WindController>();
	}

	void Play() override
	{
		if (!m_Aim->IsAccepting()) return;
		if (!m_Aim->IsAiming())
		{
			m_BeganAt = -1;
			m_Finger = Middle;
			Hold(m_Finger);
			return;
		}
		if (m_BeganAt < 0)
		{
			m_BeganAt = Time::SinceStart();
			const glm::vec2 wanted = -m_Wind->CurrentWindDirection() * skill + Misjudgement * glm::vec2(Mistake(), Mistake());
			m_Finger += Widths((wanted - m_Aim->Aim()) * m_Aim->FingerForOneUnit() / PictureWidth);
		}
		if (Time::SinceStart() - m_BeganAt > AimTime) LetGo();
		else Hold(m_Finger);
	}

private:
	Ref<TargetingController> m_Aim;
	Ref<WindController> m_Wind;
	glm::vec2 m_Finger = Middle;
	double m_BeganAt = -1;
};

const AutopilotFor<Archer> s_Archer("ARROWS");

}

}
