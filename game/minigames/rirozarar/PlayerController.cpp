/*
 * Moves the drill up the tunnel, turns the finger into an open or folded saw and judges what it
 * meets. Physics steps carry it on, triggers and changes of the finger may break it, and events
 * tell the listeners. ResetPlayer comes before a round and lets it fly at once; the finger counts
 * only after StartPlaying.
 */
#include "PlayerController.h"
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <engine/physics3d/Colliders3D.h>

namespace RadazTrovapark::RiroZArar
{

REGISTER(PlayerController)

namespace
{

constexpr float BASE_SPEED = 5, MAXIMUM_SPEED = 10, SPEED_GAIN_PER_LEVEL = 0.5f; // units a second
constexpr float SpeedAcceleration = 1;                                         // units a second in each second
constexpr float WIN_SPEED_BOOST = 20, WIN_SPEED_BOOST_DECELERATION = 10;

constexpr float SPEED_LINE_PARTICLE_COUNT_MIN = 10, SPEED_LINE_PARTICLE_COUNT_MAX = 30; // a second

constexpr float BreakDelay = 0.05f; // until a finger that moved too early or too late shows
// Looked up by Pipe::PropType, so each of its values needs an entry here, in the same order.
constexpr float SawSizes[] = {1, 0.87f, 0.75f};
constexpr float SizeTime = 0.15f;

}

void PlayerController::ResetPlayer()
{
	StopPlaying();
	m_IsButtonDown = m_IsCutting = m_IsBroken = m_IsAfraid = false;
	m_NarrowAt = m_InvulnerableFor = 0;
	m_InObstacle = nullptr;
	// Before the next line, which takes over the target speed that this works out.
	SetLevel(1);
	m_Speed = m_TargetSpeed;
	m_WinSpeedBoost = 0;
	m_MySize = Pipe::Small;
	m_Saw->SetLocalScale(1);
	m_Cutter->SetActive(true);
	m_CutterAnimation->SetTrigger("Ride");
	Owner().SetPosition({0, 0, 0});
	Owner().ShowHereAtOnce();
}

void PlayerController::StartPlaying() { m_IsPlaying = true; }

void PlayerController::StopPlaying()
{
	m_IsPlaying = false;
	// A break that BreakSoon has put off hangs on this object; without this it could still strike
	// after a reset.
	Tweens::Kill(this);
	Tweens::Kill(m_Saw);
}

void PlayerController::SetLevel(int level)
{
	m_Level = level;
	// Level 1 flies at 5, level 3 at 6, and from level 11 on it stays at 10.
	m_TargetSpeed = std::min(BASE_SPEED + SPEED_GAIN_PER_LEVEL * float(level - 1), MAXIMUM_SPEED);
}

void PlayerController::Boost() { m_WinSpeedBoost = WIN_SPEED_BOOST; }

void PlayerController::OnPhysicsStep()
{
	if (m_IsBroken) return;
	const float step = Time::PhysicsStep();
	m_InvulnerableFor -= step;
	// Higher levels lose the boost sooner: level 2 loses 12 a second. As Speed takes the larger
	// value, the boost is felt there until it falls from 20 to the usual 5.5, about 1.2 seconds.
	m_WinSpeedBoost = std::max(m_WinSpeedBoost - step * (float(m_Level) + WIN_SPEED_BOOST_DECELERATION), 0.f);
	m_SpeedLines->emissionRate = glm::mix(SPEED_LINE_PARTICLE_COUNT_MIN, SPEED_LINE_PARTICLE_COUNT_MAX, m_WinSpeedBoost / WIN_SPEED_BOOST);
	m_Speed = std::min(m_Speed + step * SpeedAcceleration, m_TargetSpeed);
	Owner().Move({0, Speed() * step, 0});
	if (std::exchange(m_IsAfraid, IsInDanger()) != m_IsAfraid && m_IsAfraid) m_CutterAnimation->SetTrigger("Dread");
}

// ---- the finger

void PlayerController::OnInput()
{
	if (!m_IsPlaying) return;
	const bool isDown = m_CurrentView->GetMouseButton() && !Radaz::TouchInput::TouchManager::Instance().IsHeld(Touches::Pointer()->id); // a finger that has pressed "play" cuts at once; one on the home button doesn't
	if (isDown == m_IsButtonDown) return;
	m_IsButtonDown = isDown;
	if (isDown) ButtonPressed(); else ButtonReleased();
}

void PlayerController::OnAppPause(bool isPaused)
{
	// m_IsButtonDown stays true here, so OnInput may report the same release again later.
	if (isPaused && m_IsPlaying && m_IsButtonDown) ButtonReleased();
}

void PlayerController::ButtonPressed()
{
	m_CutterAnimation->SetTrigger("Open");
	// Moving the saw inside an obstacle breaks the drill, whichever way the obstacle asks for.
	// Until then m_IsCutting keeps its value and no event goes out.
	if (m_InObstacle) return BreakSoon();
	m_IsCutting = true;
	SawChanged(true);
}

void PlayerController::ButtonReleased()
{
	// Nothing is open after a pause has folded the saw, or after a press inside an obstacle that
	// was entered folded.
	if (!m_IsCutting) return;
	m_CutterAnimation->SetTrigger("Fold");
	if (m_InObstacle) return BreakSoon();
	m_IsCutting = false;
	m_LetGoAt = Time::SinceStart();
	SawChanged(false);
}

// ---- what it meets

void PlayerController::OnTriggerEnter(Collider& other)
{
	if (m_IsBroken) return;
	if (auto* pipe = other.Get<Pipe>()) EnterPipe(*pipe);
	else if (auto* obstacle = other.Get<Obstacle>()) EnterObstacle(*obstacle);
	else if (other.Get<Growl>()) m_NarrowAt = other.Owner().Parent()->Position().y;
	else if (auto* props = other.Get<PropLine>()) PropsCrossed(*props, m_IsCutting);
	else if (m_IsPlaying && other.Owner().Tag() == "Finish") FinishCrossed();
}

void PlayerController::OnTriggerExit(Collider& other)
{
	// Only the obstacle entered last counts; the end of another one must not clear it.
	if (m_IsBroken || !m_InObstacle || other.Get<Obstacle>() != m_InObstacle) return;
	m_InObstacle->BeLeft(float(Time::SinceStart() - m_LetGoAt));
	m_InObstacle = nullptr;
}

void PlayerController::EnterPipe(Pipe& pipe)
{
	// Judged by the size from the section before: coming from Small (0), an open saw breaks at the
	// lip of a Medium (1); coming from Big (2), it gets in.
	if (m_IsCutting && pipe.StopsOpenSaw(m_MySize)) return BreakCutter();
	m_MySize = pipe.Type();
	Tween::Scale(m_Saw, SawSizes[m_MySize], SizeTime);
	PipeEntered();
}

void PlayerController::EnterObstacle(Obstacle& obstacle)
{
	// Kept even if the drill gets in the right way, so that a later change of the finger is judged
	// too.
	m_InObstacle = &obstacle;
	// Both must agree: a Jelly wants the saw open, a Shutter folded. Before the round and while
	// invulnerable, either way gets in.
	if (m_IsPlaying && m_InvulnerableFor <= 0 && m_IsCutting != obstacle.MustBeCut()) BreakCutter();
	else obstacle.BeEntered();
}

void PlayerController::BreakSoon() { Tween::Delay(this, BreakDelay, {this, &PlayerController::BreakCutter}); }

void PlayerController::BreakCutter()
{
	if (!m_IsPlaying) return;
	// Also drops any other break still waiting, so that CutterBroken is sent once a round.
	StopPlaying();
	m_IsBroken = true;
	m_Cutter->SetActive(false);
	m_SpeedLines->emissionRate = 0;
	// Last, so that listeners find the drill already stopped and broken.
	CutterBroken();
}

}
