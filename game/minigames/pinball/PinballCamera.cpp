#include "PinballCamera.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballCamera)

using Radaz::Cameras::CameraManager;

namespace
{

constexpr float FOLLOW_Y_OFFSET = 2;
constexpr float TARGET_FOLLOW_DISTANCE = 3;
constexpr float MAX_DISTANCE_RATIO = 3;
constexpr float FREEZE_TIME_RESUME_RATIO = 1.25f;

constexpr float UnitOfDrawings = 85;
constexpr float FootHeight = 166, DeskHeight = 200, DisplayHeight = 110; // on the screen
constexpr float LowestSeen = 4.35f, SeenAbove = 0.77f; // from the start and the end of a level on
constexpr float LevelHeight = 16; // that is seen whole, between desk and display
constexpr float ArrivalSpeed = 5; // part of the way in a second, until all of a new level is seen
constexpr float Near = 0.01f;
constexpr float LandingHeight = 0.7f; // from there on a new level swings into its place
constexpr float Stiffness = 260, Damping = 9;
constexpr float SlowSwing = 0.02f;
constexpr float DipSpeed = -1.6f;

}

void PinballCamera::Init()
{
	m_IsInitialized = true;
	m_IsTimeFrozen = m_IsSwinging = false;
	FitToWindow();
	JumpTo({0, HeightInLevel(0), Start().z});
}

// A low window shows the table smaller, with more of the tower beside it.
void PinballCamera::FitToWindow()
{
	const Camera& screen = *CameraManager::Instance().GUICamera();
	const float height = 2 * screen.orthographicSize;
	const float unitSize = (height - DeskHeight - DisplayHeight) / (LevelHeight + SeenAbove - LowestSeen);
	if (unitSize == m_UnitSize && m_BackgroundCamera->viewport == screen.viewport) return;
	m_UnitSize = unitSize;
	const float half = height / 2 / unitSize;
	m_Camera->orthographicSize = half;
	m_BackgroundCamera->orthographicSize = half * UnitOfDrawings;
	for (Camera* camera : {m_Camera.Get(), m_BackgroundCamera.Get()})
	{
		camera->viewport = screen.viewport;
		camera->SetAspect(screen.Aspect());
	}
	m_Foot->SetLocalPosition({0, FootHeight / unitSize - half, m_Foot->LocalPosition().z});
	m_Foot->SetLocalScale(std::sqrt(UnitOfDrawings / unitSize)); // in between, or it would hide the flippers
	Owner().SetPosition({0, HeightInLevel(Owner().Position().y), Owner().Position().z});
}

float PinballCamera::HeightInLevel(float wanted) const
{
	const float lowest = m_LevelStart + LowestSeen - DeskHeight / m_UnitSize + m_Camera->orthographicSize;
	const float highest = m_LevelEnd + SeenAbove + DisplayHeight / m_UnitSize - m_Camera->orthographicSize;
	return std::clamp(wanted, lowest, std::max(lowest, highest));
}

void PinballCamera::OnLateFrame() { if (m_IsInitialized) FitToWindow(); }

void PinballCamera::OnPhysicsStep()
{
	FollowCamera::OnPhysicsStep();
	if (m_MainBall) m_SeenBall->SetLocalPosition({glm::vec2(m_MainBall->Owner().Position() - Owner().Position()) * UnitOfDrawings, 0});
}

std::optional<glm::vec3> PinballCamera::Goal() const
{
	if (!m_IsInitialized || !m_MainBall) return {};
	return glm::vec3(0, HeightInLevel(m_MainBall->Owner().Position().y + FOLLOW_Y_OFFSET), Start().z);
}

glm::vec3 PinballCamera::Next(glm::vec3 place, glm::vec3 goal)
{
	const float ratio = std::min(std::abs(goal.y - place.y) / TARGET_FOLLOW_DISTANCE, MAX_DISTANCE_RATIO);
	if (ratio >= MAX_DISTANCE_RATIO)
	{
		if (!std::exchange(m_IsTimeFrozen, true)) m_MainBall->TimeFreezeBall();
	}
	else if (ratio < FREEZE_TIME_RESUME_RATIO && std::exchange(m_IsTimeFrozen, false)) m_MainBall->UnFreezeBall();
	if (m_IsSwinging) return Swing(place, goal);
	const bool isArriving = HeightInLevel(place.y) != place.y;
	const float speed = std::max(ratio * ratio, isArriving ? ArrivalSpeed : 0);
	const float part = std::abs(goal.y - place.y) < Near ? 1 : std::min(speed * Time::PhysicsStep(), 1.f); // what stands still is cheap to draw
	const glm::vec3 next = glm::mix(place, goal, part);
	if (isArriving && std::abs(goal.y - next.y) < LandingHeight) Push((goal.y - next.y) * speed);
	return next;
}

void PinballCamera::Push(float speed)
{
	m_IsSwinging = true;
	m_Speed = speed;
}

glm::vec3 PinballCamera::Swing(glm::vec3 place, glm::vec3 goal)
{
	m_Speed += ((goal.y - place.y) * Stiffness - m_Speed * Damping) * Time::PhysicsStep();
	place.y += m_Speed * Time::PhysicsStep();
	m_IsSwinging = std::abs(m_Speed) > SlowSwing || std::abs(goal.y - place.y) > Near;
	return m_IsSwinging ? place : goal;
}

void PinballCamera::Dip() { Push(DipSpeed); }

}
