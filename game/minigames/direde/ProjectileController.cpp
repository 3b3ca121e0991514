/*
 * Flies one arrow by a formula: FireArrow stores start, aim and wind, and each physics step
 * advances m_Part and asks PlaceAt where that is. At the target Arrived is sent, and a listener
 * that calls Stick ends the flight there. Otherwise the arrow flies on, falling, until it vanishes
 * by itself after LostAfter.
 */
#include "ProjectileController.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Direde
{

REGISTER(ProjectileController)

namespace
{

constexpr float LostAfter = 1.5f;            // of the way: then it has gone into the hills
constexpr float Fall = 5;                    // behind the target, units
constexpr float HumAngle = 3, HumTime = 0.5f;

glm::quat Towards(glm::vec3 way)
{
	const glm::vec3 ahead(0, 0, 1), direction = glm::normalize(way), axis = glm::cross(ahead, direction);
	// A way along z leaves an axis of no length, which can't be normalized, so the arrow isn't
	// turned then.
	return glm::length(axis) < 1e-5f ? glm::quat(1, 0, 0, 0) : glm::angleAxis(std::acos(glm::clamp(direction.z, -1.f, 1.f)), glm::normalize(axis));
}

}

void ProjectileController::FireArrow(glm::vec3 from, glm::vec2 aim, glm::vec2 wind)
{
	Tweens::Kill(m_Arrow);
	m_StartPosition = from;
	m_Aim = aim;
	m_Wind = wind;
	m_Part = 0;
	m_CanMove = true;
	m_Arrow->Need<MeshFilter>().SetMesh(m_IsGolden ? m_Golden : m_Usual);
	m_Arrow->SetPosition(from);
	m_Arrow->ShowHereAtOnce();
	m_Anchor->SetPosition(from);
	m_Arrow->SetActive(true);
	if (m_IsGolden) m_Sparkles->Play();
}

glm::vec3 ProjectileController::PlaceAt(float part) const
{
	const float behind = std::max(part - 1, 0.f);
	// A wind of 0.4 has moved the arrow by 0.1 at half way and by the full 0.4 at the target. At
	// 1.5 it has also fallen by 1.25.
	return glm::mix(m_StartPosition, glm::vec3(m_Aim, 0), part) + glm::vec3(m_Wind * part * part, 0) - glm::vec3(0, Fall * behind * behind, 0);
}

void ProjectileController::OnPhysicsStep()
{
	if (!m_CanMove) return;
	const float before = m_Part;
	m_Part += Time::PhysicsStep() * ArrowsConfig::Values().ArrowSpeed / std::abs(m_StartPosition.z);
	// Steps rarely end on the target. One from 0.95 to 1.05 is cut to 1, so Arrived is sent once,
	// with a place in the target's plane.
	if (before < 1 && m_Part >= 1) m_Part = 1;
	const glm::vec3 place = PlaceAt(m_Part);
	m_Arrow->SetRotation(Towards(place - PlaceAt(before)));
	m_Arrow->SetPosition(place);
	m_Anchor->SetPosition(place);
	if (m_Part == 1) Arrived(glm::vec2(place));
	else if (m_Part > LostAfter) Vanish();
}

void ProjectileController::Stick()
{
	m_CanMove = false;
	m_Sparkles->Stop();
	Tween::PunchTurn(m_Arrow, {HumAngle, HumAngle / 2, 0}, HumTime, 7, 1);
}

void ProjectileController::SetGolden(bool isGolden) { m_IsGolden = isGolden; }

void ProjectileController::Vanish()
{
	m_CanMove = false;
	m_Sparkles->Stop();
	m_Arrow->SetActive(false);
}

}
