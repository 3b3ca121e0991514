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

constexpr float UnitSize = 85;                       // of the screen's units
constexpr float LowestSeen = 2, HighestSeen = 18.5f; // of a level, from where it starts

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
	m_Camera->orthographicSize = screen.orthographicSize / UnitSize;
	m_Foot->SetLocalPosition({0, -m_Camera->orthographicSize, m_Foot->LocalPosition().z});
}

float PinballCamera::LowerEdge() const { return Owner().Position().y - m_Camera->orthographicSize; }

glm::vec3 PinballCamera::OnScreen(glm::vec3 place) const { return {glm::vec2(place - Owner().Position()) * UnitSize, 0}; }

float PinballCamera::HeightInLevel(float wanted) const
{
	const float half = m_Camera->orthographicSize, lowest = m_LevelStart + LowestSeen + half;
	return std::clamp(wanted, lowest, std::max(lowest, m_LevelStart + HighestSeen - half));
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
	Owner().SetPosition({0, glm::mix(place.y, target, std::clamp(ratio * ratio * Time::Frame(), 0.f, 1.f)), place.z});
}

void PinballCamera::OnDestroy()
{
	if (CameraManager::IsInstanceNull()) return;
	if (Camera* main = CameraManager::Instance().MainCamera()) main->Owner().SetActive(true);
}

}
