#pragma once
#include "Simulation.h"
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Engine
{

class PhysicsWorld;

enum class Force
{
	Steady,          // for this step; call it in each. Its effect grows with the step's length
	Impulse,         // a single kick, weaker on heavier bodies
	VelocityChange,  // the same for any mass
};

// Makes an object move by the laws of physics, together with all colliders on it and below it that have no body of their
// own. A kinematic body moves only when the game moves it, and pushes others.
//
// Placing the object by hand puts the body there at once. MoveTo carries it there in the next physics step instead, so
// that it pushes what is in the way and takes along what stands on it.
class Body : public Component
{
public:
	bool IsKinematic() const { return m_IsKinematic; }
	void SetKinematic(bool isKinematic);
	float Mass() const { return m_Mass; }
	void SetMass(float mass);
	void SetDrag(float drag, float spinDrag); // share of its speed that it loses in a second
	float GravityFactor() const { return m_GravityFactor; }
	void SetGravityFactor(float factor);      // 0: it floats
	void SetFree(glm::vec3 axes, glm::vec3 turns); // 0 for each axis along or about which it must not move by itself

	// A sleeping body costs nothing and stays exactly where it is, until it is touched, pushed or written to, or until
	// what it stands on goes.
	bool IsAsleep() const;
	void Sleep();
	void Wake();

protected:
	virtual PhysicsWorld& World() const = 0;

	// Turns in radians a second.
	glm::vec3 VelocityNow() const;
	glm::vec3 SpinNow() const;
	void SetVelocityNow(glm::vec3 velocity);
	void SetSpinNow(glm::vec3 spin);
	void Push(glm::vec3 force, Force kind, const glm::vec3* point = nullptr);
	void Twist(glm::vec3 force, Force kind);
	void Explode(float strength, glm::vec3 centre, float radius, float lift);
	void CarryTo(std::optional<glm::vec3> position, std::optional<glm::quat> rotation);

	void EnterWorld() override;
	void LeaveWorld() override;

private:
	friend class PhysicsWorld;

	BodyTraits Traits() const;
	void TraitsHaveChanged();
	SimulatedBody* Simulated() const;

	bool m_IsKinematic = false;
	float m_Mass = 1;
	float m_Drag = 0;
	float m_SpinDrag = 0.05f;
	float m_GravityFactor = 1;
	glm::vec3 m_FreeAxes{1};
	glm::vec3 m_FreeTurns{1};

	glm::vec3 m_FirstVelocity{0}; // given before it is in the world
	glm::vec3 m_FirstSpin{0};
	struct Mover* m_Mover = nullptr;
	std::optional<glm::vec3> m_TargetPosition; // of the next step
	std::optional<glm::quat> m_TargetRotation;

	FIELDS(m_IsKinematic, m_Mass, m_Drag, m_SpinDrag, m_GravityFactor, m_FreeAxes, m_FreeTurns)
};

}
