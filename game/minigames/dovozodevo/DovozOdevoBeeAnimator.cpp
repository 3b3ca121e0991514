/*
 * Chooses the bee's face, arm and wing movements and sounds from how fast her ball moves.
 * OnBeeUpdate picks a state in each physics step, SetState lets only changes through, and
 * ShowState ends what the old state had going before it begins the new one. Blinking runs on a
 * timer while she is idle. After the frame the picture is placed at the ball again and turned like
 * the camera.
 */
#include "DovozOdevoBeeAnimator.h"
#include "ZovIrorConfig.h"
#include <engine/core/Time.h>
#include <engine/core/Whims.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(DovozOdevoBeeAnimator)

namespace
{

constexpr float BLINK_IDLE_SHORTEST = 1, BLINK_IDLE_LONGEST = 4, BLINK_CLOSED_LENGTH = 0.2f, LickingTime = 1.4f;
constexpr float DEFAULT_WING_ANGLE = 45, FLAPPING_WING_ANGLE = 80, FlapTime = 0.05f;
constexpr float CalmAfter = 0.25f;     // seconds, or she would change her face at each little bump
constexpr float BeforeBall = 0.13f;    // towards the camera, so that she doesn't sink into the blocks
constexpr glm::vec2 Stretched{0.92f, 1.1f}, Flat{1.2f, 0.8f};
constexpr float Fast = 1.7f;           // units a second: deeper than a block
constexpr float CheerTime = 0.9f;
constexpr float HardLanding = 1.2f, HardestLanding = 4; // units a second

}

void DovozOdevoBeeAnimator::OnWake() { m_BlinkingTimer.OnDone.Add(this, &DovozOdevoBeeAnimator::Blink); }

void DovozOdevoBeeAnimator::ResetGame()
{
	Owner().SetActive(true);
	Squash({1, 1}, 0.01f);
	m_State = eBeeState::IDLE;
	// Called directly, since SetState does nothing if she is idle already.
	ShowState();
}

void DovozOdevoBeeAnimator::OnBallFell() { SetState(eBeeState::DEAD); }

void DovozOdevoBeeAnimator::OnBeeUpdate(glm::vec3 velocity)
{
	const auto& values = ZovIrorConfig::Values();
	// Once she has fallen off, no movement changes her state until ResetGame.
	if (m_State == eBeeState::DEAD) return;
	m_CalmFor += Time::PhysicsStep();
	// Touched only when it changes, so the wind isn't started anew in each step.
	if (const bool isFast = velocity.y < -Fast; isFast != m_Wind->IsPlaying()) isFast ? m_Wind->Play() : m_Wind->Stop();
	// Up or down alike: a bounce upwards counts as falling too.
	if (std::abs(velocity.y) > values.BeeFallingThreshold) SetState(eBeeState::FALLING);
	else if (glm::length(velocity) > values.BeeFlailingThreshold) SetState(eBeeState::FLAILING);
	else if (m_CalmFor > CalmAfter) SetState(eBeeState::IDLE);
}

void DovozOdevoBeeAnimator::SetState(eBeeState state)
{
	// Even if the state stays the same, so the quarter second of calm is counted from the last
	// restless step.
	if (state != eBeeState::IDLE) m_CalmFor = 0;
	if (state == m_State) return;
	m_State = state;
	ShowState();
}

void DovozOdevoBeeAnimator::ShowState()
{
	// Otherwise a blink still due would cover the new state's face.
	m_BlinkingTimer.Stop();
	m_Blinks = 0;
	LickFingers(false);
	switch (m_State)
	{
	case eBeeState::IDLE:
		StopWingFlap();
		m_Moves->Play("Rests");
		m_Face->Show("idle");
		m_BlinkingTimer.Start(Whims().Range(BLINK_IDLE_SHORTEST, BLINK_IDLE_LONGEST));
		break;
	case eBeeState::FALLING:
		StartWingFlap();
		m_Moves->Play("Falls");
		m_Face->Show("falling");
		m_SFXController->PlayDropSFX();
		Squash(Stretched, 0.1f);
		break;
	case eBeeState::FLAILING:
		StartWingFlap();
		m_Moves->Play("Rows");
		m_Face->Show("flailing");
		m_SFXController->PlayConcernedSFX();
		break;
	case eBeeState::DEAD:
		StartWingFlap();
		m_Wind->Stop();
		m_Face->Show("dizzy");
		m_SFXController->PlayFallingSFX();
	}
}

// Or she has time for the honey on her hand.
void DovozOdevoBeeAnimator::Blink()
{
	// The count goes up first: the first blink is a plain one, the second licks, and so on in
	// turn.
	const bool isHungry = ++m_Blinks % 2 == 0;
	const float length = isHungry ? LickingTime : BLINK_CLOSED_LENGTH;
	m_Face->Show(isHungry ? "yummy" : "blink", length);
	LickFingers(isHungry);
	if (isHungry) Tween::Delay(this, length, [this] { LickFingers(false); });
	// The pause begins when this face is over: 1.2 to 4.2 seconds from now after a blink, 2.4 to
	// 5.4 after licking.
	m_BlinkingTimer.Start(length + Whims().Range(BLINK_IDLE_SHORTEST, BLINK_IDLE_LONGEST));
}

void DovozOdevoBeeAnimator::LickFingers(bool doesLick)
{
	m_LickingArm->SetActive(doesLick);
	m_RightArm->SetActive(!doesLick);
}

void DovozOdevoBeeAnimator::Cheer() { m_Face->Show("cheer", CheerTime); }

void DovozOdevoBeeAnimator::OnBump(float speed)
{
	if (speed < HardLanding) return;
	const float strength = std::min(speed / HardestLanding, 1.f);
	m_SFXController->PlayLandSFX();
	m_Splash->At(m_Body->Position() - glm::vec3(0, BeforeBall, 0));
	// Flattened at once and then sprung back by Squash. A bump at speed 2 has strength 0.5 and
	// gives a scale of 1.1 by 0.9; from 4 on it is the full 1.2 by 0.8.
	m_Figure->SetLocalScale({glm::mix(glm::vec2(1), Flat, strength), 1});
	Squash({1, 1}, 0.3f);
}

void DovozOdevoBeeAnimator::Squash(glm::vec2 scale, float seconds)
{
	// Two tweens on the same scale would pull against each other.
	Tweens::Kill(m_Figure);
	Tween::Scale(m_Figure, {scale, 1}, seconds).Ease(Ease::OutBack);
}

void DovozOdevoBeeAnimator::StartWingFlap()
{
	// From falling to flailing the wings beat on without a jump.
	if (m_FlappingTween.IsPlaying()) return;
	m_FlappingTween = Tween::Run(this, DEFAULT_WING_ANGLE, FLAPPING_WING_ANGLE, FlapTime, [this](float angle) { SetWingAngle(angle); }).Ease(Ease::InOutQuad).Loops(-1, LoopMode::YoYo);
}

void DovozOdevoBeeAnimator::StopWingFlap()
{
	m_FlappingTween.Kill();
	SetWingAngle(DEFAULT_WING_ANGLE);
}

void DovozOdevoBeeAnimator::SetWingAngle(float angle)
{
	m_LeftWing->SetLocalAngles({0, 0, angle});
	m_RightWing->SetLocalAngles({0, 0, -angle});
}

void DovozOdevoBeeAnimator::OnLateFrame()
{
	const glm::vec3 place = m_Body->DrawnMatrix()[3];
	const SceneObject& camera = m_Camera->Owner();
	// Moved 0.13 along the line of sight, so she stays in the same spot of the picture.
	Owner().SetPosition(place - glm::normalize(place - camera.Position()) * BeforeBall);
	Owner().SetRotation(camera.Rotation());
}

}
