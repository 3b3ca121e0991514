/*
 * Turns the finger's pull into a shot and keeps two balls ready, one at the cue and one waiting
 * behind it. While the finger is down the direction and strength are kept up to date; when it
 * lifts, the cue strikes and, if the reload time has passed, the ball is launched. FireBall then
 * moves the waiting ball up and a new one is fetched on the way. ResetGame must come before
 * AnimateNextBallInPlace, as it forgets both balls.
 */
#include "VodevIdavFiring.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::VodevIdav
{

REGISTER(VodevIdavFiring)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float FIRING_DELAY = 1.5f;
constexpr float MIN_AIMER_LENGTH_RATIO = 0.5f;
constexpr float NEXT_BALL_FALL_DURATION = 0.4f, NEXT_BALL_START_Y_POSITION_OFFSET = 0.5f, NEXT_BALL_START_SCALE = 0.5f;
constexpr float LAUNCH_POSITION_ANIMATION_OFFSET = 2;
constexpr float LAUNCH_STICK_MOVE_DURATION = 0.05f;
constexpr float WayUp = 0.7f;             // part of the delay, then the ball drops into its place
constexpr float Rest = -0.75f;            // of the cue's tip, behind the ball
constexpr float Strike = 0.1f, StrikeTime = 0.25f;
constexpr float PullBack = 0.28f;         // of the guide's length, so that the cue stays in the picture
constexpr float Tremble = 0.035f, TrembleSpeed = 70;

}

void VodevIdavFiring::Init(std::function<VodevIdavBall&()> getPoolBall)
{
	m_GetPoolBall = std::move(getPoolBall);
	m_Inputs->OnFingerDownOrMoved.Add(this, &VodevIdavFiring::OnFingerDown);
	m_Inputs->OnFingerUp.Add(this, &VodevIdavFiring::OnFingerUp);
}

void VodevIdavFiring::ResetGame()
{
	// The balls are just forgotten here, not given back; the controller returns them to the pool
	// beforehand.
	m_NextBall = m_BallToLaunch = nullptr;
	m_TimeToReload = 0;
	m_AimingDirection = {0, 0, 1};
	m_StickRotationAnchor->SetLocalRotation({1, 0, 0, 0});
	PutCueBack();
}

void VodevIdavFiring::OnGameStart()
{
	m_IsPlaying = true;
	m_TimeToReload = 0;
}

void VodevIdavFiring::OnGameOver()
{
	m_IsPlaying = false;
	PutCueBack();
}

void VodevIdavFiring::OnPhysicsStep() { m_TimeToReload = std::max(m_TimeToReload - Time::PhysicsStep(), 0.f); }

// ---- the balls that wait

void VodevIdavFiring::AnimateNextBallInPlace()
{
	// So it is after a reset, or when a quick shot cut the sequence below short before
	// PlaceNextBall was called.
	if (!m_NextBall)
	{
		m_NextBall = &m_GetPoolBall();
		m_NextBall->Owner().SetPosition(m_NextBallLocation->Position());
	}
	m_BallToLaunch = std::exchange(m_NextBall, nullptr);
	SceneObject* ball = &m_BallToLaunch->Owner();
	const glm::vec3 place = m_LaunchLocation->Position();
	Tweens::Kill(ball);
	// Up in 1.05 s while it grows to full size, then down in 0.45 s: together the 1.5 s of the
	// reload. The next ball comes in between, when its place is free.
	Sequence(ball).Append(Tween::Move(ball, place + glm::vec3(0, LAUNCH_POSITION_ANIMATION_OFFSET, 0), FIRING_DELAY * WayUp)).Join(Tween::Scale(ball, 1, FIRING_DELAY * WayUp))
		.Call(this, &VodevIdavFiring::PlaceNextBall).Append(Tween::Move(ball, place, FIRING_DELAY * (1 - WayUp)).Ease(Ease::OutBounce));
	m_Tip->SetColor(ToneOf(m_BallToLaunch->BallColor()).color);
}

void VodevIdavFiring::PlaceNextBall()
{
	if (m_NextBall) return;
	m_NextBall = &m_GetPoolBall();
	SceneObject* ball = &m_NextBall->Owner();
	const glm::vec3 place = m_NextBallLocation->Position();
	ball->SetPosition(place + glm::vec3(0, NEXT_BALL_START_Y_POSITION_OFFSET, 0));
	ball->SetLocalScale(NEXT_BALL_START_SCALE);
	Tween::Move(ball, place, NEXT_BALL_FALL_DURATION).Ease(Ease::InExpo);
	if (m_IsPlaying) AudioManager::Instance().PlaySFX("vodevidav/next");
}

// ---- aiming

float VodevIdavFiring::ForceRatio() const { return std::clamp(m_CurrentVectorMagnitude / m_MaxAimerMagnitude, 0.f, 1.f); }

void VodevIdavFiring::OnFingerDown(glm::vec2 direction)
{
	if (!m_IsPlaying || !m_BallToLaunch) return;
	const glm::vec3 from = m_LaunchLocation->Position();
	m_MaxAimerMagnitude = m_Inputs->CalculateMaxForceScreenDistance(from, from + glm::vec3(0, 0, m_AimingGuideMaxLength));
	m_CurrentVectorMagnitude = glm::length(direction);
	// A pull of no length has no angle; atan2 would give 0, which the clamp turns into a far
	// sideways aim, so it counts as straight ahead.
	const float angle = m_CurrentVectorMagnitude > 0 ? glm::degrees(std::atan2(direction.y, direction.x)) : 90;
	// A pull straight down is -90 degrees and becomes 25; one to the left is 180 and becomes 155.
	const float aim = glm::radians(std::clamp(angle, m_MaxAngle.Min, m_MaxAngle.Max));
	m_AimingDirection = {std::cos(aim), 0, std::sin(aim)};
	// The guide keeps at least half its length so that it can be seen, but the force doesn't: at a
	// ratio of 0.2 it is 3 units long and the speed is 6.
	const float length = m_AimingGuideMaxLength * std::max(ForceRatio(), MIN_AIMER_LENGTH_RATIO);
	m_AimingRenderer->Show(from, from + m_AimingDirection * length);
	m_StickRotationAnchor->SetLocalRotation(RotationFromAngles({0, 90 - glm::degrees(aim), 0}));
	Tweens::Kill(m_StickVisualAnchor);
	m_StickVisualAnchor->SetLocalPosition({0, 0, Rest - length * PullBack});
	// Fingers report again and again as they move; the sound belongs to the first report of a
	// pull.
	if (!std::exchange(m_IsAiming, true)) AudioManager::Instance().PlaySFX("vodevidav/pull");
}

void VodevIdavFiring::OnFrame() // at full force it can hardly be held
{
	const float tremble = m_IsAiming && ForceRatio() >= 1 ? std::sin(float(Time::SinceStart()) * TrembleSpeed) * Tremble : 0;
	// Just x is replaced, so a tween along z goes on undisturbed, and x returns to 0 when the aim
	// ends.
	const glm::vec3 place = m_StickVisualAnchor->LocalPosition();
	m_StickVisualAnchor->SetLocalPosition({tremble, place.y, place.z});
}

void VodevIdavFiring::PutCueBack()
{
	m_IsAiming = false;
	m_AimingRenderer->Hide();
	Tweens::Kill(m_StickVisualAnchor);
	Tween::MoveLocal(m_StickVisualAnchor, Axis::Z, Rest, StrikeTime);
}

void VodevIdavFiring::OnFingerUp()
{
	if (!m_IsAiming) return;
	PutCueBack();
	if (Owner().GetAbove<TrovaparkView>()->IsPlayPressedAgain()) return;
	// Ends the slow return that PutCueBack has just begun, which would pull against the strike.
	Tweens::Kill(m_StickVisualAnchor);
	Sequence(m_StickVisualAnchor).Append(Tween::MoveLocal(m_StickVisualAnchor, Axis::Z, Strike, LAUNCH_STICK_MOVE_DURATION).Ease(Ease::Flash)).Append(Tween::MoveLocal(m_StickVisualAnchor, Axis::Z, Rest, StrikeTime));
	// The cue strikes even while the reload runs, but then no ball leaves. There is a ball to
	// launch here, since OnFingerDown doesn't begin to aim without one.
	CanFire() ? FireBall() : AudioManager::Instance().PlaySFX("vodevidav/waits");
}

void VodevIdavFiring::FireBall()
{
	VodevIdavBall& ball = *m_BallToLaunch;
	Tweens::Kill(&ball.Owner()); // it may still have been on its way
	ball.Owner().SetPosition(m_LaunchLocation->Position());
	// A shot early in the game can catch the ball still growing, so its size is set as well as its
	// place.
	ball.Owner().SetLocalScale(1);
	m_LaunchParticles->At(ball.Owner().Position(), ToneOf(ball.BallColor()).color);
	ball.Look().Squash();
	// At half force the speed is 7.5, midway between 5 and 10.
	ball.Launch(m_AimingDirection * m_LaunchForce.Lerp(ForceRatio()));
	AudioManager::Instance().PlaySFX("vodevidav/hit");
	Vibrate(Impact::MEDIUM);
	BallFired(ball);
	m_BallToLaunch = nullptr;
	m_TimeToReload = FIRING_DELAY;
	AnimateNextBallInPlace();
}

}
