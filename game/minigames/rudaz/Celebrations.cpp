/*
 * Answers the flock's two events with sights and sounds. A newcomer gets a burst and a glad face
 * at once and, a little later, hugs from its neighbours; if it completes a ring, a wave of cheers
 * runs through the members. A loss brings a burst, a startled face, a shaking camera and a flash
 * of the overlay.
 */
#include "Celebrations.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::Rudaz
{

REGISTER(Celebrations)

namespace
{

constexpr float HugAfter = 0.3f; // it has arrived
constexpr float ArmsLength = 130;
constexpr float NextCheersAfter = 0.04f, CheerTime = 0.9f, CheerJump = 0.22f;
constexpr float Oh = 0.8f;
constexpr float DAMAGE_OVERLAY_START_ALPHA = 0.3f, DAMAGE_OVERLAY_FADE_DURATION = 0.5f; // at its edges
constexpr glm::vec3 ShakeBy{12, 8, 0};
constexpr float ShakeTime = 0.25f;

}

void Celebrations::OnWake()
{
	m_Flock->VirusJoinedFlock.Add(this, &Celebrations::OnJoined);
	m_Flock->VirusLost.Add(this, &Celebrations::OnLost);
}

void Celebrations::OnJoined(ViralAlliedUnit& newcomer)
{
	m_JoinedBurst->At({newcomer.Place(), m_JoinedBurst->Owner().Position().z});
	newcomer.Look().Feel("glad", CheerTime);
	Tween::Delay(&newcomer, HugAfter, [this, &newcomer] { HugNewcomer(newcomer); });
	// The newcomer is counted already, because the flock calls this after taking it in.
	if (m_Flock->IsRingFull()) CheerAround();
}

void Celebrations::HugNewcomer(ViralAlliedUnit& newcomer)
{
	// It may have been lost while the delay ran.
	if (!newcomer.IsPartOfFlock()) return;
	for (const auto& member : m_Flock->Members())
		if (&*member != &newcomer && glm::distance(member->FlockPosition(), newcomer.FlockPosition()) < ArmsLength) member->Hug(newcomer.FlockPosition());
}

void Celebrations::CheerAround()
{
	Radaz::Audio::AudioManager::Instance().PlaySFX("rudaz/germ_ring");
	float after = HugAfter;
	// The delay grows before each use: the first member cheers after 0.34 seconds, the second
	// after 0.38. Whoever is lost before its turn stays quiet.
	for (const auto& member : m_Flock->Members())
		Tween::Delay(member, after += NextCheersAfter, [&germ = *member] { if (germ.IsPartOfFlock()) germ.Cheer(CheerTime, CheerJump); });
}

void Celebrations::OnLost(ViralAlliedUnit& virus)
{
	m_LostBurst->At({virus.Place(), m_LostBurst->Owner().Position().z});
	m_WhoLooksIn->Show("startled", Oh);
	m_Camera->Shake(ShakeBy, ShakeTime);
	FlashEdges();
}

void Celebrations::FlashEdges()
{
	SceneObject& overlay = m_DamageOverlay->Owner();
	// A second loss may come during the fade. The old tween has to go first, or its end would
	// switch the overlay off in the middle of the new flash.
	Tweens::Kill(&overlay);
	overlay.SetActive(true);
	Tween::Run(&overlay, DAMAGE_OVERLAY_START_ALPHA, 0.f, DAMAGE_OVERLAY_FADE_DURATION, [this](float alpha) { m_DamageOverlay->SetAlpha(alpha); })
		.OnComplete(&overlay, [&overlay] { overlay.SetActive(false); });
}

}
