/*
 * Turns a finger on the button into an aim. OnPressed, or a later Accept, starts it on the rim;
 * OnFrame shifts the wanted place by the way the finger goes and lets the reticle trail after it;
 * OnReleased sends AimEnds. What it sends is the place of the reticle and not the wanted one, so a
 * hasty release shoots where the reticle has got to.
 */
#include "TargetingController.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>

namespace RadazTrovapark::Direde
{

REGISTER(TargetingController)

using Radaz::Cameras::CameraManager;

namespace
{

constexpr float GoodWay = 0.25f;
constexpr float LandTime = 0.2f; // of the reticle, when a finger comes down
constexpr float UsualHeight = 683; // of the picture, halved
constexpr float PlayHeight = -390; // of the button whose finger aims first

}

void TargetingController::OnWake()
{
	m_Button->Pressed.Add(this, &TargetingController::OnPressed);
	m_Button->Released.Add(this, &TargetingController::OnReleased);
}

void TargetingController::Reset()
{
	m_IsAccepting = m_IsAiming = false;
	m_Reticle->SetActive(false);
}

void TargetingController::Accept(bool doesAccept)
{
	m_IsAccepting = doesAccept;
	if (doesAccept && m_IsFingerDown) StartAiming();
}

void TargetingController::OnPressed()
{
	m_IsFingerDown = true;
	if (Touches::Pointer()) m_Finger = Touches::Pointer()->id;
	if (m_IsAccepting) StartAiming();
}

void TargetingController::OnReleased()
{
	m_IsFingerDown = false;
	const Touch* finger = Touches::Find(m_Finger);
	if (finger && finger->isThumb && finger->phase < TouchPhase::Ended) return; // it gives way to the finger that aims
	// The flag is taken back while it is tested, so a release without an aim, such as one after
	// Reset, sends nothing.
	if (!std::exchange(m_IsAiming, false)) return;
	m_Reticle->SetActive(false);
	AimEnds(glm::vec2(m_Reticle->Position()));
}

void TargetingController::StartAiming()
{
	m_IsAiming = true;
	m_IsLed = false;
	// Only the finger's way from here on counts, so the aim doesn't jump to the finger.
	m_PreviousTouchPosition = FingerPlace();
	const float angle = GlobalRandom::Range(0.f, 6.2832f);
	m_ReticleMoveTarget = m_Begin = m_Rim * glm::vec2(std::cos(angle), std::sin(angle));
	m_Velocity = {0, 0, 0};
	m_Reticle->SetPosition(glm::vec3(m_ReticleMoveTarget, m_Reticle->Position().z));
	m_Reticle->SetActive(true);
	Tweens::Kill(m_Reticle);
	m_Reticle->SetLocalScale(1.4f);
	Tween::Scale(m_Reticle, 1, LandTime).Ease(Ease::OutBack);
	AimBegins();
}

glm::vec2 TargetingController::FingerPlace() const { return CameraManager::Instance().GUICamera()->PlaceAt(Touches::PointerPosition()); }

// Less where the picture is lower: the aim has to get from the rim to the middle before the finger is at the edge.
float TargetingController::FingerForOneUnit() const
{
	// With half a height of 683 the room is 293 and the factor 1. With 536.5 it is 146.5, and half
	// the finger's way moves the aim as far.
	const float roomBelowPlay = CameraManager::Instance().GUICamera()->orthographicSize + PlayHeight;
	return ArrowsConfig::Values().FingerForOneUnit * roomBelowPlay / (UsualHeight + PlayHeight);
}

void TargetingController::OnFrame()
{
	if (m_IsAiming) FollowFinger();
}

void TargetingController::FollowFinger()
{
	const glm::vec2 finger = FingerPlace(), way = finger - m_PreviousTouchPosition;
	// Small moves aren't lost: the previous place stays until the finger is far enough from it, so
	// a slow finger moves the aim, too.
	if (glm::length(way) > m_MinTouchDistance)
	{
		m_PreviousTouchPosition = finger;
		m_ReticleMoveTarget += way / FingerForOneUnit();
		if (!m_IsLed && glm::distance(m_ReticleMoveTarget, m_Begin) > GoodWay)
		{
			m_IsLed = true;
			AimIsLed();
		}
	}
	const glm::vec3 place = m_Reticle->Position(), goal(m_ReticleMoveTarget, place.z);
	m_Reticle->SetPosition(SmoothDamp(place, goal, m_Velocity, ArrowsConfig::Values().DampeningSpeed, Time::Frame(), ArrowsConfig::Values().MaxSpeed));
}

}
