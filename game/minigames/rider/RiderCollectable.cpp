/*
 * Hides a caught parcel and lets its score text rise and fade by two curves.
 */
#include "RiderCollectable.h"
#include "RiderAudioController.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::Rider
{

REGISTER(RiderCollectable)

void RiderCollectable::OnWake() { ShowPopup(0); }

void RiderCollectable::Collect()
{
	m_Visual->SetActive(false);
	// Keeps the same parcel from being caught twice while its text is still shown.
	m_Collider->SetEnabled(false);
	RiderAudioController::PlayCollectPackage();
	m_TimeLeft = FADE_IN_TEXT_TIME;
}

void RiderCollectable::OnFrame()
{
	if (m_TimeLeft <= 0) return;
	m_TimeLeft = std::max(m_TimeLeft - Time::Frame(), 0.f);
	// Runs from 0 to 1: with 0.6 of 0.8 seconds left it is 0.25. At the end the text is switched
	// off, whatever the curve says.
	const float progress = 1 - m_TimeLeft / FADE_IN_TEXT_TIME;
	const glm::vec3 place = m_ScorePopup->Owner().LocalPosition();
	m_ScorePopup->Owner().SetLocalPosition({place.x, m_HeightAnimationCurve(progress), place.z});
	ShowPopup(m_TimeLeft > 0 ? m_ColorAnimationCurve(progress) : 0);
}

void RiderCollectable::ShowPopup(float opacity)
{
	m_ScorePopup->SetMainColor(m_PointsColor.WithAlpha(opacity));
	m_ScorePopup->Owner().SetActive(opacity > 0);
}

}
