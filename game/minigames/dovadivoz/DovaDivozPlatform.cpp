/*
 * Moves one ring of the tower and decides how it looks on the way. Initialize puts it to one side
 * with a speed towards the front, StartMoving shows it, and the physics steps turn it until it
 * reaches yaw 0 or StopMoving halts it. It fades in on a material of its own and afterwards wears
 * the shared ones for rest and glow.
 */
#include "DovaDivozPlatform.h"
#include "DovaDivozPlayerController.h"
#include "DovaDivozValueController.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DovaDivoz
{

REGISTER(DovaDivozPlatform)

namespace
{

constexpr float FastestLook = 50; // degrees a second; from there on it trails as far behind as it can
constexpr float FastLook = 0.4f;  // from this part of it on it has lines behind it
constexpr float NudgeTime = 0.3f;

constexpr float Touch = 6.7f;        // degrees from a ring's middle to where it touches the hopper
constexpr float Spare = 0.03f;       // seconds that it is there before him

float SpeedRatio(float speed)
{
	return std::clamp((speed - Values().MIN_PLATFORM_SPEED) / (FastestLook - Values().MIN_PLATFORM_SPEED), 0.01f, 1.f);
}

}

void DovaDivozPlatform::Initialize(int index, bool comesFromRight, float speed)
{
	m_MovementSpeed = comesFromRight ? speed : -speed;
	SetYaw(comesFromRight ? -Values().PLATFORM_START_ROTATION : Values().PLATFORM_START_ROTATION);
	m_MainRenderer->Owner().SetLocalAngles({0, comesFromRight ? 0 : 180, 0}); // it trails behind
	m_MainRenderer->Need<MeshFilter>().SetMesh(m_Meshes[size_t(index) % m_Meshes.size()]);
	m_MainRenderer->OwnMaterial()->SetFloat("_Speed", SpeedRatio(speed));
	m_MainRenderer->OwnMaterial()->SetAlpha(0);
	Ring().SetActive(false);
}

void DovaDivozPlatform::StartMoving()
{
	m_IsMoving = true;
	Ring().SetActive(true);
	m_SpeedLines->SetActive(SpeedRatio(std::abs(m_MovementSpeed)) > FastLook);
}

void DovaDivozPlatform::OnPhysicsStep()
{
	if (!m_IsMoving) return;
	SetYaw(m_Yaw + m_MovementSpeed * Time::PhysicsStep());
	// Yaw and speed have opposite signs until the front is reached. From -0.5 at 50 degrees a
	// second a step of 0.02 seconds leads to 0.5, past the front, so it is set back to 0.
	if (m_Yaw * m_MovementSpeed >= 0)
	{
		SetYaw(0);
		StopMoving();
		return;
	}
	m_MainRenderer->OwnMaterial()->SetAlpha(std::clamp((Values().FADE_IN_ROTATION_START - std::abs(m_Yaw)) / Values().FADE_IN_ROTATION, 0.f, 1.f));
}

void DovaDivozPlatform::StopMoving()
{
	m_IsMoving = false;
	Ring().SetActive(true);
	if (m_SpeedLines) m_SpeedLines->SetActive(false);
	m_MainRenderer->SetSharedMaterial(m_BaseMaterial);
}

void DovaDivozPlatform::SetYaw(float yaw)
{
	m_Yaw = yaw;
	Owner().SetLocalAngles({0, yaw, 0});
}

float DovaDivozPlatform::SecondsToFront() const { return std::abs(m_Yaw / m_MovementSpeed); }
float DovaDivozPlatform::SecondsToHop() const { return SecondsToFront() - Touch / std::abs(m_MovementSpeed) - DovaDivozPlayerController::HopTime() + Spare; }

void DovaDivozPlatform::PulsePlatformGlow() { m_MainRenderer->SetSharedMaterial(m_GlowMaterial); }

void DovaDivozPlatform::StopPulsePlatformGlow()
{
	if (m_MainRenderer->SharedMaterial() == m_GlowMaterial) m_MainRenderer->SetSharedMaterial(m_BaseMaterial);
}

void DovaDivozPlatform::SetLit(bool isLit) { if (m_LitLamps) m_LitLamps->SetActive(isLit); }

void DovaDivozPlatform::Nudge(glm::vec3 by, float delay)
{
	// Only the child moves, so the yaw and the height that the rules read stay as they are.
	Tween::PunchMove(&m_MainRenderer->Owner(), by, NudgeTime, 2, 0.4f).After(delay);
}

}
