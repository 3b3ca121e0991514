/*
 * Drives the ball by a timer that runs in physics steps: height and depth follow from its ratio,
 * while x comes straight from the finger. When the timer is done, Landed asks its listener what
 * happens next, and the answer is a call of Hop, FallDown or Burst before the event returns. Those
 * two endings stop the hopping first, so that tweens alone move him. Prepare brings him back from
 * either.
 */
#include "PlayerController.h"
#include "PathController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>

namespace RadazTrovapark::VeruVuv
{

REGISTER(PlayerController)

namespace
{

constexpr glm::vec3 StartPosition{0, 0.46f, 0};
constexpr float UsualHop = 0.5f; // seconds, for which his movements are made

constexpr glm::vec3 InitialSquashScale{0.55f, 0.25f, 0.55f}, StretchScale{0.35f, 0.45f, 0.35f}, FinalScale{0.4f};
constexpr float StretchTime = 0.12f, FinalScaleTime = 0.1f;
constexpr glm::vec3 ExplodeScale{0.8f};
constexpr float ExplodeTime = 0.125f, BurpDelay = 0.2f;

constexpr float MostLean = 14, LeanPerSpeed = 1.6f, LeanTime = 0.08f;

constexpr float CrowdDepth = -3.2f; // where hands catch him
constexpr float HandDepth = -6;     // from there they reach up
constexpr float FallTime = 0.3f;
constexpr float TossHeight = 4.6f, TossTime = 0.3f, CarrySpeed = 3.4f;
constexpr int Tosses = 4;

}

void PlayerController::OnWake()
{
	// Sets the exact end of the hop first, because the listener measures his position. m_IsAlive
	// is read only after Landed, which may have ended the run.
	m_BounceTimer.OnDone.Add(this, [this] { UpdatePosition(1); Landed(); if (m_IsAlive) ShowSquash(); }); // who misses has hit nothing
	for (auto* sprite : m_Animator->Owner().GetAllBelow<Radaz::Sprites::RadazSprite>())
		if (sprite->CurrentSprite() == "ball" || sprite->CurrentSprite() == "ball-limb") m_Tinted.push_back({sprite, sprite->Color()});
}

// Multiplies the shade saved at waking, not the present colour, or each change would darken him
// further.
void PlayerController::SetColor(const Color& color) { for (const auto& [sprite, shade] : m_Tinted) sprite->SetColor(color * shade); }

void PlayerController::Prepare(float depth)
{
	Stop();
	Tweens::Kill(&Owner());
	// Cancels the delayed hiding from Burst, which could otherwise make him vanish after he has
	// been prepared.
	Tweens::Kill(m_BallVisual);
	Owner().SetPosition(StartPosition + glm::vec3(0, 0, depth));
	Owner().ShowHereAtOnce();
	m_BallVisual->SetActive(true);
	m_Hands->SetActive(false);
	m_BallVisual->SetLocalScale(FinalScale);
	m_SteeredX = m_Lean = m_SteeredWidth = 0;
	m_Animator->SetFloat(Animator::Speed, 1);
	Play("Idle");
}

void PlayerController::Stop()
{
	m_IsAlive = false;
	m_BounceTimer.Stop();
}

// ---- steering

void PlayerController::OnInput()
{
	if (!m_IsAlive) return;
	const float x = Touches::PointerPosition().x, width = m_Camera->PixelRectangle().width;
	if (!m_CurrentView->GetMouseButton()) m_SteeredWidth = 0;
	else if (m_CurrentView->GetMouseButtonDown() || m_SteeredWidth != width) // a finger that has pressed "play" steers at once
	{
		m_SteeredWidth = width;
		m_FirstX = x;
		m_InitialPosX = m_SteeredX;
	}
	else m_SteeredX = m_InitialPosX + m_MaxBallDistance * std::clamp((x - m_FirstX) / width, -1.f, 1.f);
}

// ---- hopping

void PlayerController::Hop(float seconds, const char* movement)
{
	m_IsAlive = true;
	m_StartPoint = Owner().Position();
	m_Animator->SetFloat(Animator::Speed, UsualHop / seconds);
	Play(movement);
	Radaz::Audio::AudioManager::Instance().PlaySFX("veruvuv/beat_hop");
	// If the last hop ran 0.01 seconds over, one of 0.4 gets 0.39. Seconds must be above 0, as the
	// animation speed divides by it.
	m_BounceTimer.Start(seconds - m_BounceTimer.DoneTimeOver()); // so he stays on the beat, whatever the frames do
}

// The timer moves only in physics steps, so the part of a step that has passed since is taken off.
float PlayerController::SecondsUntilLanding() const { return m_BounceTimer.TimeLeft() - Time::BetweenPhysicsSteps() * Time::PhysicsStep(); }

void PlayerController::OnPhysicsStep()
{
	if (!m_IsAlive) return;
	// Must be measured before UpdatePosition, which puts him at m_SteeredX and leaves no distance.
	// At 5 units a second to the right he leans towards -8 degrees.
	const float speed = (m_SteeredX - Owner().Position().x) / Time::PhysicsStep();
	m_Lean = Blend(m_Lean, std::clamp(-speed * LeanPerSpeed, -MostLean, MostLean), Time::PhysicsStep() / LeanTime);
	m_Animator->Owner().SetLocalAngles({0, 0, m_Lean});
	m_BounceTimer.Update();
	// Asked again, because Update may have landed him: after a loss he must stay where he is,
	// after a new hop the ratio is that of the new one.
	if (m_IsAlive) UpdatePosition(m_BounceTimer.Ratio());
}

void PlayerController::UpdatePosition(float ratio)
{
	// Halfway this gives 2 * 0.5 * 0.5 * 8 = 4, and 0 at both ends, so each hop starts at the
	// height of the last.
	const float height = 2 * ratio * (1 - ratio) * float(m_BouncingHeight);
	Owner().SetPosition({m_SteeredX, m_StartPoint.y + height, m_StartPoint.z + ratio * PathController::PATH_SPACE});
}

void PlayerController::ShowSquash()
{
	Tweens::Kill(m_BallVisual);
	m_BallVisual->SetLocalScale(InitialSquashScale);
	Sequence(m_BallVisual).Append(Tween::Scale(m_BallVisual, StretchScale, StretchTime)).Append(Tween::Scale(m_BallVisual, FinalScale, FinalScaleTime));
}

void PlayerController::Play(const char* movement) { m_Animator->SetTrigger(movement); }

// ---- the end

// The crowd catches him and throws him on from hand to hand.
void PlayerController::FallDown(float side)
{
	Stop();
	m_Animator->SetFloat(Animator::Speed, 1);
	Play("Fall");
	m_Hands->SetPosition(Owner().Position() * glm::vec3(1, 0, 1) + glm::vec3(0, HandDepth, 0));
	m_Hands->ShowHereAtOnce();
	m_Hands->SetActive(true);
	// Hands and ball reach the same depth in the same time, so they meet.
	Tween::Move(m_Hands, Axis::Y, CrowdDepth, FallTime).Ease(Ease::OutBack);
	Tween::Move(&Owner(), Axis::Y, CrowdDepth, FallTime).Ease(Ease::InQuad).OnComplete(this, [this, side]
	{
		Play("Carried");
		// Eight legs of 0.3 seconds are four throws up and down. The even number ends him back in
		// the hands, 3.4 * 2.4 = 8.16 units to the side.
		Tween::Move(&Owner(), Axis::Y, CrowdDepth + TossHeight, TossTime).Ease(Ease::OutQuad).Loops(Tosses * 2, LoopMode::YoYo);
		Tween::Move(&Owner(), Axis::X, side * CarrySpeed * TossTime * Tosses * 2, TossTime * Tosses * 2).Relative().Ease(Ease::Linear);
	});
}

void PlayerController::Burst()
{
	Stop();
	Tweens::Kill(m_BallVisual);
	m_Animator->SetFloat(Animator::Speed, 1);
	Play("Swollen");
	Tween::Scale(m_BallVisual, ExplodeScale, ExplodeTime);
	// Runs on m_BallVisual, so that Prepare can cancel it; he is hidden 0.325 seconds after the
	// burst began.
	Tween::Delay(m_BallVisual, ExplodeTime + BurpDelay, {this, [this] { m_BallVisual->SetActive(false); }});
}

}
