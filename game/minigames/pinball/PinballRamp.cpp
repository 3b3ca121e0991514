/*
 * Carries the ball along a path without physics and throws it out at the far end. OnWake places
 * the two ends and builds a flat ribbon along the path. The trigger takes hold of a ball and fixes
 * its speed, physics steps advance it as a share of the path's length, and the last step gives
 * physics back.
 */
#include "PinballRamp.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballRamp)

using Radaz::Curves::Space;

namespace
{

constexpr float PATH_HALF_WIDTH = 0.5f;
constexpr float MIN_RAMP_SPEED = 10;
constexpr float ArrowSpeed = 1.2f, LitArrowSpeed = 5; // units a second

}

void PinballRamp::OnWake()
{
	m_Path->PreCalculatePoints();
	const glm::vec3 end = m_Path->GetPointOnPath(1, Space::World);
	m_Start->SetPosition(m_Path->GetPointOnPath(0, Space::World));
	m_End->SetPosition(end);
	const glm::vec3 ahead = Normalized(end - m_Path->GetPointOnPath(0.95f, Space::World));
	// Rotation zero looks along +y, hence the swapped arguments: an ahead of (1, 0) gives
	// atan2(-1, 0), or -90 degrees.
	m_End->SetAngles({0, 0, glm::degrees(std::atan2(-ahead.x, ahead.y))});
	BuildMesh();
	m_Lane = m_Ribbon->Need<MeshRenderer>().OwnMaterial();
}

void PinballRamp::BuildMesh()
{
	const std::vector<glm::vec3>& path = m_Path->PathPoints();
	std::vector<glm::vec3> points;
	std::vector<glm::vec2> places;
	std::vector<uint32_t> triangles;
	float along = 0;
	for (size_t i = 0; i < path.size(); ++i)
	{
		const glm::vec3 from = path[i ? i - 1 : 0], to = path[std::min(i + 1, path.size() - 1)];
		const glm::vec2 way = Normalized(glm::vec2(to - from));
		const glm::vec3 side = glm::vec3(-way.y, way.x, 0) * PATH_HALF_WIDTH;
		along += glm::distance(from, to);
		points.insert(points.end(), {path[i] + side, path[i] - side});
		places.insert(places.end(), {{0, along}, {1, along}});
		if (i == 0) continue;
		// Each path point has two corners: for i = 1, at is 2 and the triangles are 0, 1, 2 and 2,
		// 1, 3.
		const auto at = uint32_t(2 * i);
		triangles.insert(triangles.end(), {at - 2, at - 1, at, at, at - 1, at + 1});
	}
	Mesh* ribbon = Mesh::New("Ramp");
	ribbon->SetPoints(std::move(points));
	ribbon->SetPlaces(places);
	ribbon->SetTriangles(std::move(triangles));
	m_Ribbon->SetMesh(ribbon);
}

void PinballRamp::OnPlayerTriggerEnter(Collider& player)
{
	if (m_ControlledBall) return;
	auto& ball = player.Owner().Need<PinballBall>();
	m_ControlledBall = &ball;
	// A ball at 6 units a second rides at 10, one at 14 keeps 14.
	m_PlayerSpeed = std::max(glm::length(m_ControlledBall->RigidBody().Velocity()), MIN_RAMP_SPEED);
	m_CurrentRatio = 0;
	m_ControlledBall->DisablePhysics();
	ball.PutAt(Owner().Position());
	Radaz::Audio::AudioManager::Instance().PlaySFX("pinball/pin_ramp");
}

void PinballRamp::OnPhysicsStep()
{
	if (!m_ControlledBall) return;
	// At speed 10 on a path of length 5, a step of 0.02 seconds adds 0.04; the cap keeps the ball
	// from passing the end.
	m_CurrentRatio = std::min(m_CurrentRatio + Time::PhysicsStep() * m_PlayerSpeed / m_Path->Length(), 1.f);
	SceneObject& ball = m_ControlledBall->Owner();
	const glm::vec3 place = m_Path->GetPointOnPath(m_CurrentRatio, Space::World);
	ball.SetPosition({place.x, place.y, ball.Position().z});
	if (m_CurrentRatio < 1) return;
	m_ControlledBall->EnablePhysics();
	m_ControlledBall->RigidBody().SetVelocity(m_End->Up() * m_PlayerSpeed);
	m_ControlledBall = nullptr;
}

void PinballRamp::OnFrame()
{
	m_ArrowRun = std::fmod(m_ArrowRun + Time::Frame() * (m_ControlledBall ? LitArrowSpeed : ArrowSpeed), 100.f);
	m_Lane->SetFloat("_Run", m_ArrowRun);
}

}
