/*
 * Moves the magnet with the finger, carries along the cubes it touches and flings them when the
 * finger lifts. A pull begins only during play and on the ground; while it lasts, trigger events
 * fill the list of carried cubes and OnInput records the magnet's way. OnFingerEnd turns the end
 * of that way into a velocity and lets the cubes go.
 */
#include "ScoopMover.h"
#include "RidazEdizoAudioPlayer.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(ScoopMover)

namespace { constexpr double FlingTime = 0.05; } // seconds of the finger's way that say how fast it is: single moves differ from screen to screen

void ScoopMover::OnWake()
{
	m_Start = Owner().Position();
	m_MagnetCollider = &Need<Collider>();
	m_MagnetCollider->SetEnabled(false);
	m_InputHandler->OnFingerBegin.Add(this, &ScoopMover::OnFingerBegin);
	m_InputHandler->OnFingerMoved.Add(this, &ScoopMover::OnFingerMoved);
	m_InputHandler->OnFingerEnd.Add(this, &ScoopMover::OnFingerEnd);
}

void ScoopMover::SetIsPlaying(bool isPlaying)
{
	m_IsPlaying = isPlaying;
	if (!isPlaying) OnFingerEnd();
}

void ScoopMover::Rest()
{
	m_CurrentBlocks.clear();
	Owner().SetPosition(m_Start);
}

// Beside the ground and above its far end there is none.
std::optional<glm::vec3> ScoopMover::PlaceOnGround(glm::vec2 pixel) const
{
	const auto place = m_GameCamera->PlaceOnFloor(pixel);
	if (!place) return {};
	const Bounds ground = m_GroundCollider->Bounds();
	const bool isOnIt = place->x >= ground.min.x && place->x <= ground.max.x && place->z >= ground.min.z && place->z <= ground.max.z;
	return isOnIt ? place : std::nullopt;
}

void ScoopMover::OnFingerBegin(glm::vec2 pixel)
{
	const auto place = m_IsPlaying ? PlaceOnGround(pixel) : std::nullopt;
	if (!place) return;
	m_IsPulling = true;
	m_Way.clear();
	// Moved before the collider is switched on, so that it can't pick up cubes at the place where
	// it was left.
	Owner().SetPosition(*place);
	m_MagnetCollider->SetEnabled(true);
	RidazEdizoAudioPlayer::OnTouch();
	OnTouched();
}

void ScoopMover::OnFingerMoved(glm::vec2 pixel)
{
	// Off the ground the magnet waits at its last place, and the pull goes on when the finger
	// returns.
	const auto place = m_IsPulling ? PlaceOnGround(pixel) : std::nullopt;
	if (place) MoveTo(*place);
}

void ScoopMover::OnInput()
{
	if (!m_IsPulling) return;
	const double now = Time::SinceStart();
	// Recorded even when the finger rests, so that a pause before lifting lowers the speed. With
	// samples every 0.02 s up to 0.08, those before 0.02 go: one from before the 0.05 s window
	// stays, so that the way spans all of it.
	m_Way.push_back({now, Owner().Position()});
	while (m_Way.size() > 2 && m_Way[1].time < now - FlingTime) m_Way.pop_front();
}

void ScoopMover::MoveTo(glm::vec3 place)
{
	const glm::vec3 way = place - Owner().Position();
	Owner().SetPosition(place);
	// Placed cubes must leave the list first, or the magnet would drag them out of their cells.
	std::erase_if(m_CurrentBlocks, [](const auto* cube) { return cube->IsPlaced(); });
	for (auto* cube : m_CurrentBlocks) cube->Owner().Move(way);
}

glm::vec3 ScoopMover::Velocity() const
{
	if (m_Way.size() < 2) return glm::vec3(0);
	return (m_Way.back().place - m_Way.front().place) / float(m_Way.back().time - m_Way.front().time);
}

void ScoopMover::OnFingerEnd()
{
	// Does nothing without a pull, so SetIsPlaying may call it at any time and a finger lifted
	// later flings nothing.
	if (!std::exchange(m_IsPulling, false)) return;
	m_MagnetCollider->SetEnabled(false);
	glm::vec3 velocity = Velocity() * m_ForceMultiplier;
	// Shortens the velocity but keeps its direction: at twice the limit it is halved.
	if (const float speed = glm::length(velocity); speed > MAX_VELOCITY_MAGNITUDE) velocity *= MAX_VELOCITY_MAGNITUDE / speed;
	for (auto* cube : std::exchange(m_CurrentBlocks, {})) if (!cube->IsPlaced()) cube->Body().SetVelocity(velocity);
	// Slower cubes still get their velocity, but it doesn't count as a fling.
	if (glm::length(velocity) < 1) return;
	RidazEdizoAudioPlayer::OnFling();
	OnFlung();
}

void ScoopMover::OnTriggerEnter(Collider& other)
{
	auto* cube = other.Owner().Get<RidazEdizoCube>();
	if (!cube || !m_IsPulling || cube->IsPlaced()) return;
	// The spawner hears of each touch, even by a cube that is already carried; the list takes a
	// cube only once, or MoveTo would move it twice as far.
	m_CubeSpawner->OnCubeHit(*cube);
	if (std::find(m_CurrentBlocks.begin(), m_CurrentBlocks.end(), cube) != m_CurrentBlocks.end()) return;
	m_CurrentBlocks.push_back(cube);
	RidazEdizoAudioPlayer::OnCubeJoins();
}

void ScoopMover::OnTriggerExit(Collider& other) { std::erase(m_CurrentBlocks, other.Owner().Get<RidazEdizoCube>()); }

}
