/*
 * Turns presses of a button into shots and releases of the rope, and ends the run at the first
 * rock he touches. A press starts the run if need be and shoots, a release lets go, and each
 * physics step tests his place against targets, gate and rocks. m_GameStarted keeps him on his
 * first rope until the first shot, whatever the button's release says. Initialize has to come
 * before ResetGame, because it fetches the movement and the grapple.
 */
#include "BallController.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Tween.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(BallController)

using Radaz::Audio::AudioManager;
using eScoreType = ScoreController::eScoreType;

namespace
{

constexpr float GO_TO_GAMEOVER_DELAY = 0.25f;
constexpr float MAX_GRAPPLE_LENGTH = 7;
constexpr float Radius = 0.7f;
constexpr float SittingTime = 0.5f, SlidingTime = 0.8f, StickingTime = 0.9f; // seconds after a crash, before he fades
constexpr glm::vec2 GrappleDirection{0.4f, 1}; // ahead and up
constexpr float LongestTap = 0.15f;            // seconds

}

void BallController::Initialize(const Configurations::GamePlayValues& values)
{
	m_Movement = &Need<BallMovement>();
	m_Grapple = &Need<BallGrapple>();
	m_Movement->Initialize(values);
	m_Button->Pressed.Add(this, &BallController::OnButtonDown);
	m_Button->Released.Add(this, &BallController::OnButtonUp);
	// This comes when the score is enough for a gate, not when he passes it, so he is already
	// faster on his way there.
	m_Level->GateSpawned.Add(this, [this] { ++m_Movement->CurrentLevel; });
}

void BallController::ResetGame()
{
	m_GameStarted = false;
	// The level has to be reset before this, since he is hung on the obstacle that stands at the
	// start.
	m_Movement->ResetGame(m_Level->StartObstacle());
	m_ScoreController->Reset();
	m_CameraFollow->SetEnabled(false);
	m_CameraFollow->JumpToStart();
	// A fade from the last crash that still ran would make him vanish again.
	Tweens::Kill(m_Animator);
	SetSpriteAlpha(1);
	PlayAnimation("Hang");
	m_Host->SetTrigger("Excited");
}

void BallController::StopGame()
{
	m_Movement->Stop();
	m_ScoreController->OnGameOver();
}

float BallController::SwingAngle() const
{
	// Straight below the anchor this gives 0, and level with it on the right 90.
	const glm::vec2 way = Owner().Position() - m_Grapple->Anchor();
	return glm::degrees(std::atan2(way.x, -way.y));
}

void BallController::StartGame()
{
	// Each shot comes through here, but just the first after a reset starts the run.
	if (std::exchange(m_GameStarted, true)) return;
	m_ScoreController->OnStartGame();
	m_CameraFollow->SetEnabled(true);
	m_Movement->Play();
}

void BallController::PlayAnimation(const char* name, float speed)
{
	m_Animator->SetFloat(Animator::Speed, speed);
	m_Animator->SetTrigger(name);
}

void BallController::OnButtonDown()
{
	if (!CanPlay() || m_View->RunTime() == 0) return; // the press that closed the start screen gets here, too
	if (m_GameStarted || !m_View->IsPlayPressedAgain()) return Shoot();
	Tween::Delay(this, LongestTap, {this, &BallController::Shoot}); // only who holds on means it: after a tap he would fall
}

void BallController::OnButtonUp()
{
	// Also ends the wait begun in OnButtonDown, so a tap shorter than LongestTap shoots nothing.
	Tweens::Kill(this);
	// IsOut is true for a rope still in flight, too, so that can be called back before it bites.
	if (CanPlay() && m_GameStarted && m_Grapple->IsOut()) LetGo();
}

void BallController::Shoot()
{
	StartGame();
	m_Grapple->Shoot(m_Level->FindForGrapple(Owner().Position(), GrappleDirection));
	// A rope of 3.5 units plays at 2 - 0.5 = 1.5, one of 7 or more at 1.
	PlayAnimation("Shoot", 2 - std::min(m_Grapple->Radius() / MAX_GRAPPLE_LENGTH, 1.f)); // a short rope is there sooner
}

void BallController::LetGo()
{
	m_Grapple->LetGo();
	PlayAnimation("Jump");
	const glm::vec3 velocity = m_Movement->Velocity();
	m_Whee->Owner().SetAngles({0, 0, glm::degrees(std::atan2(velocity.y, velocity.x))});
	m_Whee->At(Owner().Position());
	AudioManager::Instance().PlaySFX("vazereziz/let_go");
}

void BallController::OnPhysicsStep()
{
	if (!CanPlay() || !m_GameStarted) return;
	const glm::vec2 ball = Owner().Position();
	// Triggers come before rocks, so what he reaches in the same step as a rock still scores.
	CheckForTriggers(ball);
	CheckForRocks(ball);
}

void BallController::CheckForTriggers(glm::vec2 ball)
{
	for (Obstacle* obstacle : m_Level->Obstacles())
		if (Target* target = obstacle->GetCurrentTarget()) m_ScoreController->AddScore(target->GetHitType(ball));
	m_Level->Tombstone->Test(ball);
	// Test is true just once for each placing of the gate, which keeps the score and the change of
	// light from repeating.
	if (!m_Level->NextGate->Test(ball)) return;
	m_ScoreController->AddScore(eScoreType::GATE);
	m_Level->PassGate();
}

void BallController::CheckForRocks(glm::vec2 ball)
{
	for (Obstacle* obstacle : m_Level->Obstacles())
	{
		// Distance is taken to his middle, so his radius comes off: at 0.5 from the rock he is 0.2
		// inside it.
		const float above = obstacle->Top().Distance(ball) - Radius, below = obstacle->Bottom().Distance(ball) - Radius;
		if (above < 0) return CollisionEnter(*obstacle, obstacle->Top(), "CeilDeath", StickingTime);
		obstacle->Top().Feel(above);
		obstacle->Bottom().Feel(below);
		if (below > 0) continue;
		const glm::vec2 way = obstacle->Bottom().FromAxis(ball);
		// Further to the left than up means that he ran into the side: {-0.5, 0.3} is a wall,
		// {-0.3, 0.5} a floor.
		if (-way.x > way.y) return CollisionEnter(*obstacle, obstacle->Bottom(), "WallDeath", SlidingTime);
		return CollisionEnter(*obstacle, obstacle->Bottom(), "FloorDeath", SittingTime);
	}
}

void BallController::CollisionEnter(Obstacle& obstacle, Pillar& pillar, const char* deathAnimation, float fadesAfter)
{
	m_View->EndRun(GO_TO_GAMEOVER_DELAY);
	m_Grapple->LetGo();
	PlayAnimation(deathAnimation);
	FadeOutCharacter(fadesAfter);
	m_Host->SetTrigger("Surprised");
	m_Stars->At(Owner().Position());
	Tween::Turn(&Owner(), 0, 0.15f);
	m_CameraFollow->Shake({0.2f, 0.14f, 0}, 0.3f);
	for (Obstacle* other : m_Level->Obstacles())
	{
		other->Top().Wake();
		other->Bottom().Wake();
	}
	// The loop has woken this pillar with the others, so it has to be hushed afterwards.
	pillar.Hush();
	Vibrate(Outcome::ERROR);
	AudioManager::Instance().PlaySFX("vazereziz/cave_bonk");
	AudioManager::Instance().PlaySFX("vazereziz/cave_fail");
	m_Level->Tombstone->PlaceDeathTombstone(obstacle);
}

// The tween belongs to m_Animator and not to this, because OnButtonUp kills the tweens of this and
// a finger lifted after the crash would stop the fade.
void BallController::FadeOutCharacter(float delay) { Tween::Run(m_Animator, 1.f, 0.f, m_FadeOutTime, [this](float alpha) { SetSpriteAlpha(alpha); }).After(delay); }

void BallController::SetSpriteAlpha(float alpha)
{
	for (auto* part : m_Animator->Owner().GetAllBelow<Radaz::Sprites::RadazSprite>(true)) part->SetAlpha(alpha);
}

}
