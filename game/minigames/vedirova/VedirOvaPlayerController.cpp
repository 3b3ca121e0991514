/*
 * Turns presses of one button into a beam of light, tests it against beetles and draws it. The
 * button's events switch the beam on and off; while it is on, a ray in the physics step either
 * adds fill to the current target or ends the attempt. Late in the frame the beam's length, the
 * aiming mark and the hint are worked out from that state. m_CanShoot gates both the finger and
 * the ray. SetCurrentTarget has to come before the first late frame, which reads m_Target.
 */
#include "VedirOvaPlayerController.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Cameras/CameraManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Layers.h>
#include <engine/core/Time.h>
#include <engine/physics2d/Physics2D.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::VedirOva
{

REGISTER(VedirOvaPlayerController)

using Radaz::Audio::AudioManager;

namespace
{

constexpr const char* BeamSound = "QZJ_BeamB_Beam_LOOP";
constexpr float SHAKE_AMOUNT = 30, SHAKE_DISSIPATE_SPEED = 50; // units, and units a second
constexpr float DrawnBeam = 16;          // how long it is in its drawing
constexpr float Tremble = 0.04f, TrembleSpeed = 70;
constexpr float ShortestBeam = 0.2f, NearMissTime = 0.15f; // seconds
constexpr float VainPressing = 0.7f;          // seconds, until it is told to let go
constexpr float LongestWait = 4;              // and to press, until a ring is full
constexpr float DotDistance = 34, DotSpeed = 68;
constexpr float AimTime = 0.2f;               // seconds, until its mark is there or gone
constexpr uint32_t Hurt = 0xA594DF;

}

void VedirOvaPlayerController::OnWake()
{
	m_TapButton->Pressed.Add(this, &VedirOvaPlayerController::ButtonPressed);
	m_TapButton->Released.Add(this, &VedirOvaPlayerController::ButtonReleased);
	m_CameraShakeController = Radaz::Cameras::CameraManager::Instance().MainCamera()->Owner().Add<CameraShakeController>();
	m_CameraShakeController->InitializeShake(SHAKE_AMOUNT, SHAKE_DISSIPATE_SPEED);
}

// The shake controller sits on the main camera's object, not on this one, so it has to be removed
// separately.
void VedirOvaPlayerController::OnDestroy() { Destroy(m_CameraShakeController); }

// Kills the tweens first, or a KillPlayer still waiting for the light would strike after the
// reset. The aim is shown although m_CanShoot is false, so the mark is seen before shooting is
// allowed. The colour stays as it is: after a hit it takes a call of SetPlayerColor to change it.
void VedirOvaPlayerController::ResetPlayer()
{
	Tweens::Kill(this);
	StopShootingBeam(true);
	m_CanShoot = m_HasFilledRing = false;
	m_CameraShakeController->ResetShake();
	m_Smoke->SetActive(false);
	m_Animator->SetTrigger("Idle");
	ShowAim(true);
}

void VedirOvaPlayerController::EnableShooting(bool isEnabled)
{
	m_CanShoot = isEnabled;
	if (!isEnabled)
	{
		Tweens::Kill(this); // a beetle that the light hasn't reached yet
		StopShootingBeam(true);
	}
	ShowAim(isEnabled);
}

void VedirOvaPlayerController::SetPlayerColor(const Color& color)
{
	m_Funnel->SetColor(color);
	m_ShootingLine->SetColor(color);
	m_BeamStartParticles->startColor = color;
	for (const auto& dot : m_AimingLine) dot->Get<Radaz::Sprites::RadazSprite>()->SetColor(color);
}

void VedirOvaPlayerController::OnLayerFinished()
{
	m_HasFilledRing = true;
	StopShootingBeam();
}

// ---- the finger

void VedirOvaPlayerController::ButtonPressed()
{
	m_IsButtonPressed = true;
	if (m_CanShoot) StartShootingBeam();
}

void VedirOvaPlayerController::ButtonReleased()
{
	m_IsButtonPressed = false;
	// After a hit m_CanShoot is already false, so letting go while the light is still growing
	// doesn't undo it.
	if (!m_CanShoot || !m_IsShootingBeam) return;
	const bool wasLong = Time::SinceStart() - m_StartedShootingTime > ShortestBeam;
	StopShootingBeam();
	if (SceneObject* beetle = wasLong ? m_Target->WhoCutsBeamIn(NearMissTime) : nullptr) NearMiss(beetle);
}

// ---- the beam

void VedirOvaPlayerController::StartShootingBeam()
{
	if (std::exchange(m_IsShootingBeam, true)) return;
	m_StartedShootingTime = Time::SinceStart();
	m_Animator->SetTrigger("Push_In");
	m_Lit->SetActive(true);
	m_Target->SetBeamIsOn(true);
	ShowAim(false);
	AudioManager::Instance().PlayLoopingSFX(BeamSound, "QZJ_BeamB_Beam_START", BeamSound, "QZJ_BeamB_Beam_END");
}

void VedirOvaPlayerController::StopShootingBeam(bool atOnce)
{
	// Comes ahead of the guard, so that the rest of a beam that was let go earlier disappears too.
	// Without atOnce the length stays, and ShowBeam shrinks it frame by frame.
	if (atOnce) m_BeamLength = 0;
	if (!std::exchange(m_IsShootingBeam, false)) return;
	m_Animator->SetTrigger("Push_Out");
	m_Lit->SetActive(false);
	m_BeamStartParticles->Clear(); // or they would fly on when it is lit again, in the last colour
	m_Target->SetBeamIsOn(false);
	ShowAim(m_CanShoot);
	AudioManager::Instance().StopLoopingSFX(BeamSound, false);
}

void VedirOvaPlayerController::OnPhysicsStep()
{
	if (!m_IsShootingBeam || !m_CanShoot) return;
	static const uint32_t beetles = Layers::Mask({"Obstacles"});
	const Hits hits = Physics2D::RayCast(glm::vec2(Owner().Position()), {0, 1}, RAYCAST_DISTANCE * Owner().WorldScale().y, {.layers = beetles, .most = 1});
	if (hits.empty())
	{
		m_Target->AddFill();
		return;
	}
	// Closes the gate at once, so that later steps neither fill nor hit again while KillPlayer
	// waits. With 0.02 s gone since the press, 0.05 of the 0.07 s are left to wait.
	m_CanShoot = false;
	SceneObject* beetle = &hits.front().Object();
	const float growsFor = SHOOTING_LINE_ANIMATION_TIME - float(Time::SinceStart() - m_StartedShootingTime);
	if (growsFor > 0) Tween::Delay(this, growsFor, [this, beetle] { KillPlayer(beetle); }); // the light has to get there first
	else KillPlayer(beetle);
}

void VedirOvaPlayerController::KillPlayer(SceneObject* beetle)
{
	SetPlayerColor(Color::FromHex(Hurt));
	StopShootingBeam(true);
	m_Smoke->SetActive(true);
	m_Animator->SetTrigger("Death");
	AudioManager::Instance().PlaySFX("QZJ_BeamB_Hit");
	m_CameraShakeController->ShakeCamera();
	Vibrate(Outcome::ERROR);
	PlayerHitObstacle(beetle, 1.5f * m_Animator->Controller()->Find("Push_Out")->Length());
}

// ---- what is seen of it

void VedirOvaPlayerController::OnLateFrame()
{
	ShowBeam();
	if (m_Aim->IsActive()) PlaceAim();
	// Either count falls back to 0 as soon as its condition breaks, so the hint needs an unbroken
	// wait. The first one runs when a ring was filled and the finger is still down.
	m_PressedInVain = m_IsButtonPressed && m_CanShoot && !m_IsShootingBeam ? m_PressedInVain + Time::Frame() : 0;
	m_Waited = !m_IsButtonPressed && m_CanShoot && !m_HasFilledRing ? m_Waited + Time::Frame() : 0;
	m_Hint->SetActive(m_PressedInVain > VainPressing || m_Waited > LongestWait);
}

void VedirOvaPlayerController::ShowBeam()
{
	// The full length takes 0.07 s: at 350 units and a frame of 0.014 s the step is 70. std::clamp
	// gives back full itself at the top, so the exact comparison for m_BeamEnd holds.
	const float full = m_Target->BeamEnd() - Owner().LocalPosition().y, step = full * Time::Frame() / SHOOTING_LINE_ANIMATION_TIME;
	m_BeamLength = std::clamp(m_BeamLength + (m_IsShootingBeam ? step : -step), 0.f, full);
	m_Beam->SetActive(m_BeamLength > 0);
	m_Beam->SetLocalPosition({0, m_IsShootingBeam ? 0 : full - m_BeamLength, m_Beam->LocalPosition().z}); // its rest runs on into the flower
	m_Beam->SetLocalScale({1 + Tremble * float(std::sin(Time::SinceStart() * TrembleSpeed)), m_BeamLength / DrawnBeam, 1});
	m_BeamEnd->SetActive(m_IsShootingBeam && m_BeamLength == full);
	m_BeamEnd->SetLocalPosition({0, full, m_BeamEnd->LocalPosition().z});
}

void VedirOvaPlayerController::ShowAim(bool isShown)
{
	m_Aim->SetActive(isShown);
	Tweens::Kill(m_AimingPoint);
	if (isShown) Tween::Appear(m_AimingPoint, 1, AimTime);
	else Tween::Vanish(m_AimingPoint, AimTime);
}

void VedirOvaPlayerController::PlaceAim()
{
	// The dots climb one spacing in half a second and start over; each has then reached the place
	// of the next, so no jump is seen. At height 200 and shift 10 the dots from 10 to 146 are
	// shown, and the one at 180 is not, as it isn't below 166.
	const float height = m_Target->GetAimingHeight() - Owner().LocalPosition().y, shift = float(std::fmod(Time::SinceStart() * DotSpeed, DotDistance));
	m_AimingPoint->SetLocalPosition({0, height, m_AimingPoint->LocalPosition().z});
	for (size_t i = 0; i < m_AimingLine.size(); ++i)
	{
		const float y = shift + DotDistance * float(i);
		m_AimingLine[i]->SetLocalPosition({0, y, 0});
		m_AimingLine[i]->SetActive(y < height - DotDistance);
	}
}

}
