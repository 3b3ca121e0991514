/*
 * Follows the ball's height, and freezes the ball when the camera falls too far behind. Goal gives
 * the place to reach and Next the step towards it, while each late frame fits both cameras to the
 * window. Init comes first, as Goal and the fitting wait for its flag. Next uses m_MainBall
 * unchecked, so it may run only while Goal has a value.
 */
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
constexpr float DeskHeight = 100, DisplayHeight = 110; // on the screen
constexpr float SeenHeight = 16; // of the tower between them: the flippers, too, when the ball comes down from the hatch

}

void PinballCamera::Init()
{
	m_IsInitialized = true;
	m_IsTimeFrozen = false;
	FitToWindow();
	JumpTo({0, 0, Start().z});
}

void PinballCamera::OnGameOver()
{
	// Has to come before m_MainBall is cleared, or the ball would stay frozen.
	if (std::exchange(m_IsTimeFrozen, false)) m_MainBall->UnFreezeBall(); // nobody comes for it any more
	m_MainBall = nullptr;
}

// A low window shows the table smaller, with more of the tower beside it.
void PinballCamera::FitToWindow()
{
	const Camera& screen = *CameraManager::Instance().GUICamera();
	const float seen = 2 * screen.orthographicSize;
	// Widens the view so that SeenHeight fits between desk and display: with 1050 units on the
	// screen 840 are free, and half the height becomes 8 * 1050 / 840 = 10.
	const float size = SeenHeight / 2 * seen / (seen - DeskHeight - DisplayHeight);
	if (size == m_Camera->orthographicSize && m_BackgroundCamera->viewport == screen.viewport) return;
	m_Camera->orthographicSize = size;
	m_BackgroundCamera->orthographicSize = size * UnitOfDrawings;
	for (Camera* camera : {m_Camera.Get(), m_BackgroundCamera.Get()})
	{
		camera->viewport = screen.viewport;
		camera->SetAspect(screen.Aspect());
	}
}

float PinballCamera::LowestSeen() const
{
	const float size = m_Camera->orthographicSize;
	// Turns the desk's height from screen units into the tower's: with a size of 10 and a screen
	// size of 525 it covers about 1.9 units.
	return Owner().Position().y - size + DeskHeight * size / CameraManager::Instance().GUICamera()->orthographicSize;
}

void PinballCamera::OnLateFrame() { if (m_IsInitialized) FitToWindow(); }

void PinballCamera::OnPhysicsStep()
{
	FollowCamera::OnPhysicsStep();
	// Both are measured from the camera: a ball 2 units above it is put 170 units up among the
	// drawings.
	if (m_MainBall) m_SeenBall->SetLocalPosition({glm::vec2(m_MainBall->Owner().Position() - Owner().Position()) * UnitOfDrawings, 0});
}

std::optional<glm::vec3> PinballCamera::Goal() const
{
	if (!m_IsInitialized || !m_MainBall) return {};
	return glm::vec3(0, m_MainBall->Owner().Position().y + FOLLOW_Y_OFFSET, Start().z);
}

glm::vec3 PinballCamera::Next(glm::vec3 place, glm::vec3 goal)
{
	const float ratio = std::min(std::abs(goal.y - place.y) / TARGET_FOLLOW_DISTANCE, MAX_DISTANCE_RATIO);
	// Freezes from 9 units away and lets go below 3.75. In between the state stays as it is, so
	// the ball does not flicker between the two.
	if (ratio >= MAX_DISTANCE_RATIO)
	{
		if (!std::exchange(m_IsTimeFrozen, true)) m_MainBall->TimeFreezeBall();
	}
	else if (ratio < FREEZE_TIME_RESUME_RATIO && std::exchange(m_IsTimeFrozen, false)) m_MainBall->UnFreezeBall();
	// The square makes it catch up faster from afar: 3 units away the factor is 1, 6 away it is 4,
	// and from 9 on it is 9. The limit of 1 keeps it from overshooting the goal.
	return glm::mix(place, goal, std::min(ratio * ratio * Time::PhysicsStep(), 1.f));
}

}
