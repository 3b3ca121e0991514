#include "ZeziDadediGameController.h"
#include <engine/core/Numbers.h>
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::ZeziDadedi
{

namespace
{

constexpr float ChargeSpeed = 2.4f, BeginnersSpeed = 1.2f; // of a charge
constexpr float SafeEdge = 0.45f;       // farther out he turns back, if he plays well
constexpr float Careless = 0.15f;    // bad players don't always see the edge
constexpr float Push = 60;          // pixels that the finger moves for a missing unit of speed
constexpr float LongestPush = 40;
constexpr float AimTime = 0.5f;     // seconds until he looks again where the rival is
constexpr float WorstAim = 150;     // degrees beside it

class Pusher : public HoldingAutopilot
{
protected:
	void OnWake() override { m_Game = Scenes::FindOne<ZeziDadediGameController>(); }
	void Play() override
	{
		const glm::vec2 screen(Screen::Width(), Screen::Height());
		if (!Touches::IsPointerDown()) return Touches::Press(0, m_Finger = screen / 2.f);
		if (!m_Game->Opponent()) return Touches::Release(0);
		const glm::vec3 marble = m_Game->Player().Owner().Position(), rival = m_Game->Opponent()->Owner().Position();
		const glm::vec3 missing = Wanted(marble, rival) - m_Game->Player().Velocity();
		glm::vec2 push = glm::vec2(missing.x, missing.z) * Push;
		if (glm::length(push) > LongestPush) push *= LongestPush / glm::length(push);
		m_Finger += push;
		if (glm::any(glm::lessThan(m_Finger, glm::vec2(20))) || glm::any(glm::greaterThan(m_Finger, screen - 20.f))) return Touches::Release(0);
		Touches::Move(0, m_Finger);
	}

private:
	glm::vec3 Wanted(glm::vec3 marble, glm::vec3 rival)
	{
		const glm::vec3 fromCenter = marble - m_Game->CurrentArena().CameraCenterPoint().Position();
		if ((m_NextAim -= Time::Frame()) < 0)
		{
			m_NextAim = AimTime;
			m_SeesEdge = std::abs(Mistake()) < Careless;
			m_Aside = RotationFromAngles({0, Mistake() * WorstAim, 0});
		}
		const float speed = glm::mix(BeginnersSpeed, ChargeSpeed, skill);
		const glm::vec3 way = m_Aside * Normalized(rival - marble);
		const bool isTooFarOut = m_SeesEdge && glm::length(fromCenter) > SafeEdge && glm::dot(fromCenter, way) > 0;
		return (isTooFarOut ? -Normalized(fromCenter) : way) * speed;
	}

	Ref<ZeziDadediGameController> m_Game;
	glm::vec2 m_Finger{0};
	float m_NextAim = 0;
	glm::quat m_Aside{1, 0, 0, 0};
	bool m_SeesEdge = true;
};

const AutopilotFor<Pusher> s_Pusher("ZEZI_DADEDI");

}

}
