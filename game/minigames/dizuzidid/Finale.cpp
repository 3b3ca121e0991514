#include "Finale.h"
#include <engine/animation/Tween.h>
#include <numbers>

namespace RadazTrovapark::DizuZidid
{

REGISTER(Finale)

namespace
{

constexpr float WhizzTime = 1.1f, Loops = 3, LoopRadius = 190, Height = 420;
constexpr float SettleTime = 0.6f;
constexpr glm::vec2 Harbour{0, 120};
constexpr float Pi = std::numbers::pi_v<float>;

}

void Finale::Fall(Callback<> onDone)
{
	const glm::vec3 from = m_Hoop->Owner().Position(), to = m_Cactus->Position();
	m_Air->Play();
	Tween::Run(this, 0.f, 1.f, WhizzTime, [this, from, to](float ratio)
	{
		const float turn = ratio * Loops * 2 * Pi, away = std::sin(ratio * Pi);
		const glm::vec3 loop(std::cos(turn) * LoopRadius, std::sin(turn) * LoopRadius + Height, 0);
		m_Hoop->Owner().SetPosition(glm::mix(from, to, ratio) + loop * away);
		m_Hoop->Owner().ShowHereAtOnce();
		m_Look->SetLocalAngles({0, 0, glm::degrees(turn)});
	}).OnComplete(this, [this, onDone]
	{
		m_Air->Stop();
		m_Look->SetActive(false);
		m_Cactus->SetActive(false);
		m_HulaCactus->SetActive(true);
		Tween::PunchScale(m_HulaCactus, {0.15f, -0.2f, 0}, 0.5f, 3);
		onDone();
	});
}

void Finale::TimeUp(Callback<> onDone)
{
	m_Crew->SetActive(true);
	Tween::PunchScale(m_Crew, {0.2f, 0.2f, 0}, 0.4f, 2);
	Tween::Turn(&m_Hoop->Owner(), 0, SettleTime);
	Tween::Move(&m_Hoop->Owner(), glm::vec3(Harbour, m_Hoop->Owner().Position().z), SettleTime).Ease(Ease::OutBack);
	Tween::Delay(this, SettleTime, onDone);
}

void Finale::Reset()
{
	Tweens::Kill(this);
	Tweens::Kill(&m_Hoop->Owner());
	m_Air->Stop();
	m_Look->SetLocalAngles(glm::vec3(0));
	m_Look->SetActive(true);
	m_Crew->SetActive(false);
	m_HulaCactus->SetActive(false);
	m_Cactus->SetActive(true);
}

}
