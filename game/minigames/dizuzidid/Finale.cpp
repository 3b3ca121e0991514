/*
 * Plays the two endings of a round and puts the scene back for the next. Fall drives one tween
 * that carries the hoop from the thorns to the cactus, then calls Land to swap the cactus and
 * reports through onDone. TimeUp moves the hoop to the harbour and reports after the same time as
 * the moves take. Both leave the scene changed, so Reset has to run before another round.
 */
#include "Finale.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <numbers>

namespace RadazTrovapark::DizuZidid
{

REGISTER(Finale)

namespace
{

constexpr float WhizzTime = 1.1f, Loops = 3, LoopRadius = 180, Height = 380;
constexpr float AirBehind = 90;    // degrees
constexpr float BeginsUntil = 0.3f; // part of the way
constexpr float SettleTime = 0.6f, SizeAsBoat = 1.4f;
constexpr glm::vec2 Harbour{0, 120};
constexpr float Pi = std::numbers::pi_v<float>;

}

void Finale::Fall(Callback<> onDone)
{
	const glm::vec3 from = m_Hoop->Owner().Position(), to = m_Cactus->Position();
	m_Bang->At({from.x, m_Hoop->Bounds().min.y, from.z});
	m_Hiss->SetActive(true);
	m_Air->Play();
	m_Track->Play();
	Tween::Run(this, 0.f, 1.f, WhizzTime, [this, from, to](float ratio)
	{
		// away is 0 at both ends, so the path begins at from and ends at to, however wide the
		// loops. Halfway, turn is 3 pi and away is 1, which puts the hoop 180 left of the cactus
		// and 380 above the middle height.
		const float turn = ratio * Loops * 2 * Pi, away = std::sin(ratio * Pi), begun = std::min(ratio / BeginsUntil, 1.f);
		const glm::vec3 loop(std::cos(turn) * LoopRadius, std::sin(turn) * LoopRadius + Height, 0);
		const glm::vec3 middle(glm::mix(from.x, to.x, begun), glm::mix(from.y, to.y, ratio), from.z); // soon that of the picture
		m_Hoop->Owner().SetPosition(middle + loop * away);
		m_Hoop->Owner().ShowHereAtOnce();
		m_Look->SetLocalAngles({0, 0, glm::degrees(turn) + AirBehind * begun});
	}).OnComplete(this, [this, onDone]
	{
		Land();
		onDone();
	});
}

void Finale::Land()
{
	m_Air->Stop();
	m_Track->Stop();
	m_Look->SetActive(false);
	m_Cactus->SetActive(false);
	m_HulaCactus->SetActive(true);
	Tween::PunchScale(m_HulaCactus, {0.15f, -0.2f, 0}, 0.5f, 3);
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_LandSFX);
}

void Finale::TimeUp(Callback<> onDone)
{
	m_Crew->SetActive(true);
	Tween::PunchScale(m_Crew, {0.2f, 0.2f, 0}, 0.4f, 2);
	Tween::Scale(m_Look, m_Size * glm::vec3(SizeAsBoat, SizeAsBoat, 1), SettleTime).Ease(Ease::OutBack);
	Tween::Turn(&m_Hoop->Owner(), 0, SettleTime);
	Tween::Move(&m_Hoop->Owner(), glm::vec3(Harbour, m_Hoop->Owner().Position().z), SettleTime).Ease(Ease::OutBack);
	Tween::Delay(this, SettleTime, onDone);
}

void Finale::Reset()
{
	// Running tweens go first, or they would write over the angle and size set back below.
	Tweens::Kill(this);
	Tweens::Kill(&m_Hoop->Owner());
	Tweens::Kill(m_Look);
	m_Hiss->SetActive(false);
	m_Air->Stop();
	m_Track->Stop();
	m_Look->SetLocalAngles(glm::vec3(0));
	m_Look->SetLocalScale(m_Size);
	m_Look->SetActive(true);
	m_Crew->SetActive(false);
	m_HulaCactus->SetActive(false);
	m_Cactus->SetActive(true);
}

}
