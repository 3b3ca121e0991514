/*
 * Moves its object after a target in physics steps and, when no camera lies below it, takes the
 * main camera along. Goal says where to go, the limits clamp it, Next works out one step and Put
 * carries it out. Places are measured from m_Start, so OnWake reads that before it takes the
 * distance.
 */
#include "FollowCamera.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark
{

REGISTER(FollowCamera)

using Radaz::Cameras::CameraManager;

void FollowCamera::OnWake()
{
	m_Start = Owner().Position();
	m_Distance.reset(); // whoever was named earlier
	KeepDistance();
}

void FollowCamera::KeepDistance()
{
	// Measured once from the start, so a target named later is followed at the first one's
	// distance.
	if (m_Target && !m_Distance) m_Distance = m_Start - m_Target->Position();
}

void FollowCamera::OnEnable()
{
	m_Velocity = {0, 0, 0};
	if (Owner().GetBelow<Camera>(true)) return;
	m_MainCamera = &CameraManager::Instance().MainCamera()->Owner();
	m_MainCameraPlace = Resources::Need<SceneObject>("Prefabs/Cameras/MainCamera").Position(); // the game before may still have it elsewhere
	m_MainCamera->SetPosition(m_MainCameraPlace + Owner().Position() - m_Start); // it has rested meanwhile
}

void FollowCamera::OnDisable()
{
	if (!m_MainCamera) return;
	Tweens::Kill(m_MainCamera);
	m_MainCamera->SetPosition(m_MainCameraPlace);
	m_MainCamera = nullptr;
}

void FollowCamera::Follow(SceneObject* target)
{
	m_Target = target;
	KeepDistance();
}

void FollowCamera::Jump() { if (const auto goal = Goal()) JumpTo(WithinLimits(*goal)); }

void FollowCamera::JumpTo(glm::vec3 place)
{
	m_Velocity = {0, 0, 0};
	const auto put = [](SceneObject& object, glm::vec3 there)
	{
		Tweens::Kill(&object); // a shake would end beside it
		object.SetPosition(there);
		object.ShowHereAtOnce();
	};
	put(Owner(), place);
	if (m_MainCamera) put(*m_MainCamera, m_MainCameraPlace + place - m_Start);
}

void FollowCamera::Shake(glm::vec3 by, float seconds, int swings)
{
	for (SceneObject* object : {&Owner(), m_MainCamera.Get()}) if (object) Tween::PunchMove(object, by, seconds, swings).Additive();
}

void FollowCamera::Put(glm::vec3 place)
{
	// Comes before the object's own move, because the way is measured from where it still stands.
	if (m_MainCamera) m_MainCamera->Move(place - Owner().Position()); // it may be shaking
	Owner().SetPosition(place);
}

std::optional<glm::vec3> FollowCamera::Goal() const
{
	if (!m_Target) return {};
	// With a share of 0.5, a start at 0 and the target's side at 10, the goal is 5.
	return glm::mix(m_Start, m_Target->Position() + *m_Distance + m_Lead, m_Share);
}

glm::vec3 FollowCamera::Next(glm::vec3 place, glm::vec3 goal)
{
	const float step = Time::PhysicsStep();
	// A catch-up of 5 and a step of 0.02 s cover 0.1 of the remaining way; the cap at 1 prevents
	// overshooting.
	return m_CatchUp > 0 ? glm::mix(place, goal, std::min(m_CatchUp * step, 1.f)) : SmoothDamp(place, goal, m_Velocity, m_SmoothTime, step, m_MaxSpeed);
}

void FollowCamera::OnPhysicsStep()
{
	if (const auto goal = Goal()) Put(Next(Owner().Position(), WithinLimits(*goal)));
}

}
