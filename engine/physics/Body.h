#pragma once
#include "Hit.h"
#include "Simulation.h"
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Engine
{

class PhysicsWorld;
struct Contact;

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
	void SetDrag(float drag) { m_Drag = drag; } // share of its speed that it loses in a second
	void SetSpinDrag(float drag) { m_SpinDrag = drag; }
	float GravityFactor() const { return m_GravityFactor; }
	void SetGravityFactor(float factor);      // 0: it floats
	void SetFree(glm::vec3 axes, glm::vec3 turns); // 0 for each axis along or about which it must not move by itself

	// A sleeping body costs nothing and stays exactly where it is, until it is touched, pushed or written to, or until
	// what it stands on goes.
	bool IsAsleep() const;
	void Sleep();
	void Wake();

	// Taken out of the simulation it stands still, keeps its speed for later, and its colliders touch nothing and are found
	// by no query.
	bool IsSimulated() const { return m_IsSimulated; }
	void SetSimulated(bool isSimulated);

	// Whom it touches since the last step, of these layers. Triggers don't count. Costs no memory.
	//     m_Wheel->ForEachContact(ground, [&](const Contact& contact) { normal += contact.points.front().normal; });
	bool IsTouching(uint32_t layers = Layers::All) const;
	template <class Tell> void ForEachContact(uint32_t layers, Tell&& tell) const { FindContacts(layers, std::ref(tell)); }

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
	Hits CastAlong(glm::vec3 way, QueryFilter filter) const;
	void CarryTo(std::optional<glm::vec3> position, std::optional<glm::quat> rotation);

	void EnterWorld() override;
	void LeaveWorld() override;

private:
	friend class PhysicsWorld;
	friend class Hinge2D;

	BodyTraits Traits() const;
	void TraitsHaveChanged();
	SimulatedBody* Simulated() const; // none while it is out of the simulation
	void GoOn(); // with the speed that it had or was given
	void FindContacts(uint32_t layers, const std::function<void(const Contact&)>& tell) const;

	bool m_IsKinematic = false;
	bool m_IsSimulated = true;
	float m_Mass = 1;
	float m_Drag = 0;
	float m_SpinDrag = 0.05f;
	float m_GravityFactor = 1;
	glm::vec3 m_FreeAxes{1};
	glm::vec3 m_FreeTurns{1};

	glm::vec3 m_KeptVelocity{0}; // for when it is simulated
	glm::vec3 m_KeptSpin{0};
	struct Mover* m_Mover = nullptr;
	std::optional<glm::vec3> m_TargetPosition; // of the next step
	std::optional<glm::quat> m_TargetRotation;

	FIELDS(m_IsKinematic, m_IsSimulated, m_Mass, m_Drag, m_SpinDrag, m_GravityFactor, m_FreeAxes, m_FreeTurns)
};

}
