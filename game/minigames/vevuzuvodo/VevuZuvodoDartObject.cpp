/*
 * Moves one rocket or thorn through its states: waiting, launching, stuck in a planet, or loose.
 * While launching it moves only when its owner calls Rise; once loose, its own physics step
 * carries it until it is out of the picture. ResetDart brings it back from any of these for
 * another use.
 */
#include "VevuZuvodoDartObject.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <engine/core/Whims.h>

namespace RadazTrovapark::VevuZuvodo
{

REGISTER(VevuZuvodoDartObject)

namespace
{

constexpr float DartGravity = 1500;
constexpr float OutOfPicture = 900;
constexpr float FlingSpeed = 350;
constexpr float MaxSpin = 1000; // degrees a second

}

// The rise grows evenly, so the way is half the growth times the time squared. A way of 475 at
// speed 475, with steps of 0.02 seconds, takes about 0.2 seconds.
float VevuZuvodoDartObject::FlightTime(float way, float speed) { return std::sqrt(2 * way * Time::PhysicsStep() / speed); }

void VevuZuvodoDartObject::ResetDart(SceneObject& parent)
{
	Tweens::Kill(&Owner());
	StopFlight();
	m_IsLoose = false;
	Owner().SetParent(&parent, Keep::Local);
	Owner().SetLocalAngles({0, 0, 0});
	m_Face->Owner().SetActive(true);
	m_Face->Rest();
	Owner().SetActive(false);
}

void VevuZuvodoDartObject::Launch(float speed, bool willCombo)
{
	m_IsLaunching = true;
	m_WillCombo = willCombo;
	m_LaunchSpeed = speed;
	m_LerpValue = 0;
	m_Flame->SetActive(true);
}

void VevuZuvodoDartObject::Rise()
{
	m_LerpValue += Time::PhysicsStep() * m_LaunchSpeed;
	Owner().Move({0, m_LerpValue, 0});
}

void VevuZuvodoDartObject::StopFlight()
{
	m_IsLaunching = false;
	// Thorns may have no flame, and they come through here too when they are reset or stuck.
	if (m_Flame) m_Flame->SetActive(false);
}

void VevuZuvodoDartObject::StickAt(SceneObject& planet, float angle, float distance, bool looksOut)
{
	StopFlight();
	m_AngleOnWheel = angle;
	const float turn = glm::radians(angle);
	Owner().SetParent(&planet, Keep::Local);
	// Angle 0 is straight below the planet's middle, 90 is to its right.
	Owner().SetLocalPosition(distance * glm::vec3(std::sin(turn), -std::cos(turn), 0));
	Owner().SetLocalAngles({0, 0, looksOut ? angle + 180 : angle});
	Owner().ShowHereAtOnce();
	Owner().SetActive(true);
}

void VevuZuvodoDartObject::FlyOn()
{
	StopFlight();
	m_IsLoose = true;
	// From units a step to units a second, so it goes on as fast as it rose: 9.5 a step of 0.02
	// seconds is 475. StopFlight keeps the rise, so it can still be read here.
	m_Velocity = {0, m_LerpValue / Time::PhysicsStep()};
	m_Spin = 0;
	m_Flame->SetActive(true);
	m_Face->Show("glad");
}

void VevuZuvodoDartObject::FlingDartAway(glm::vec3 from, float speedMultiplier)
{
	StopFlight();
	m_IsLoose = true;
	// More than one unit to the side gives the full sideways speed; straight below, it just drops.
	m_Velocity = FlingSpeed * speedMultiplier * glm::vec2(glm::clamp(Owner().Position().x - from.x, -1.f, 1.f), -1);
	m_Spin = Whims().Range(-MaxSpin, MaxSpin);
}

void VevuZuvodoDartObject::LoseCrew() { m_Face->Owner().SetActive(false); }

void VevuZuvodoDartObject::OnPhysicsStep()
{
	if (!m_IsLoose) return;
	m_Velocity.y -= DartGravity * Time::PhysicsStep();
	Owner().Move(glm::vec3(m_Velocity * Time::PhysicsStep(), 0));
	Owner().Turn({0, 0, m_Spin * Time::PhysicsStep()});
	// Either end counts, as a rocket that flies on may leave at the top.
	if (std::abs(Owner().Position().y) < OutOfPicture) return;
	m_IsLoose = false;
	Owner().SetActive(false);
}

}
