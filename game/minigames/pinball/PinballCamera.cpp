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

constexpr float UnitSize = 85;  // of the screen's units
constexpr float LowestSeen = 2; // of a level, from where it starts
constexpr float ArrivalSpeed = 5; // part of the way in a second, until all of a new level is seen
constexpr float Leeway = 0.45f; // more, and the desk would hide the flippers

}

void PinballCamera::Init()
{
	CameraManager::Instance().MainCamera()->Owner().SetActive(false);
	m_IsInitialized = true;
	m_IsTimeFrozen = false;
	FitToWindow();
	Owner().SetPosition({0, HeightInLevel(0), Owner().Position().z});
}

void PinballCamera::FitToWindow()
{
	const Camera& screen = *CameraManager::Instance().GUICamera();
	m_Camera->viewport = screen.viewport;
	m_Camera->SetAspect(screen.Aspect());
	const float half = screen.orthographicSize / UnitSize;
	if (half != m_Camera->orthographicSize) Owner().Move({0, half - m_Camera->orthographicSize, 0}); // the lower edge stays where it is
	m_Camera->orthographicSize = half;
	m_Foot->SetLocalPosition({0, -m_Camera->orthographicSize, m_Foot->LocalPosition().z});
}

float PinballCamera::LowerEdge() const { return Owner().Position().y - m_Camera->orthographicSize; }

glm::vec3 PinballCamera::OnScreen(glm::vec3 place) const { return {glm::vec2(place - Owner().Position()) * UnitSize, 0}; }

float PinballCamera::HeightInLevel(float wanted) const
{
	const float lowest = m_LevelStart + LowestSeen + m_Camera->orthographicSize;
	return std::clamp(wanted, lowest, lowest + Leeway);
}

void PinballCamera::OnLateFrame()
{
	if (!m_IsInitialized) return;
	FitToWindow();
	if (!m_MainBall) return;
	const glm::vec3 place = Owner().Position();
	const float target = HeightInLevel(m_MainBall->Owner().DrawnMatrix()[3].y + FOLLOW_Y_OFFSET);
	const float ratio = std::min(std::abs(target - place.y) / TARGET_FOLLOW_DISTANCE, MAX_DISTANCE_RATIO);
	if (ratio >= MAX_DISTANCE_RATIO)
	{
		if (!std::exchange(m_IsTimeFrozen, true)) m_MainBall->TimeFreezeBall();
	}
	else if (ratio < FREEZE_TIME_RESUME_RATIO && std::exchange(m_IsTimeFrozen, false)) m_MainBall->UnFreezeBall();
	const bool isArriving = HeightInLevel(place.y) != place.y;
	const float speed = std::max(ratio * ratio, isArriving ? ArrivalSpeed : 0);
	Owner().SetPosition({0, glm::mix(place.y, target, std::clamp(speed * Time::Frame(), 0.f, 1.f)), place.z});
}

void PinballCamera::OnDestroy()
{
	if (CameraManager::IsInstanceNull()) return;
	if (Camera* main = CameraManager::Instance().MainCamera()) main->Owner().SetActive(true);
}

}
