#pragma once
#include "Convex.h"
#include <functional>
#include <memory>
#include <vector>

// What PhysicsWorld asks of the library that moves its bodies. There is one behind engine/physics2d and another behind
// engine/physics3d. Everything is in world units; turns are in radians a second.
namespace Engine
{

class Collider;

struct Pose
{
	glm::vec3 position{0};
	glm::quat rotation{1, 0, 0, 0};
	bool operator==(const Pose&) const = default;
};

enum class Motion { None, Carried, Free }; // scenery; moved by the game; moved by forces

struct BodyTraits
{
	Motion motion = Motion::None;
	float mass = 1;
	float gravityFactor = 1;
	glm::vec3 freeAxes{1};  // 0 where it must not move or turn by itself
	glm::vec3 freeTurns{1};
	bool operator==(const BodyTraits&) const = default;
};

struct SolidPart
{
	Convex shape; // relative to the body's pose
	Collider* collider;
};

class SimulatedBody
{
public:
	virtual ~SimulatedBody() = default;

	virtual void SetTraits(const BodyTraits& traits) = 0;
	virtual void SetParts(const std::vector<SolidPart>& parts) = 0;
	virtual void LayersHaveChanged() = 0; // or pairs: whom it may touch is to be asked again

	virtual Engine::Pose Pose() const = 0;
	virtual void Teleport(const Engine::Pose& pose) = 0;
	virtual void CarryTo(const Engine::Pose& pose, float seconds) = 0; // arrives with the next small step, pushing others

	virtual glm::vec3 Velocity() const = 0;
	virtual glm::vec3 Spin() const = 0;
	virtual void SetVelocity(glm::vec3 velocity, glm::vec3 spin) = 0; // without waking it
	virtual bool IsNearlyStill() const = 0; // so slow that it is about to fall asleep
	virtual void Push(glm::vec3 impulse, glm::vec3 point) = 0;
	virtual void Turn(glm::vec3 impulse) = 0;

	virtual bool IsAsleep() const = 0;
	virtual void Sleep() = 0;
	virtual void Wake() = 0;
};

// One point at which two colliders touch.
struct BodyTouch
{
	Collider* a;
	Collider* b;
	glm::vec3 position;
	glm::vec3 normal;   // from b towards a
	glm::vec3 velocity; // of b as seen from a, before they met
	float impulse;
};

class Simulation
{
public:
	virtual ~Simulation() = default;

	virtual std::unique_ptr<SimulatedBody> NewBody(const Pose& pose) = 0;
	virtual void SetGravity(glm::vec3 gravity) = 0;
	virtual void Step(float seconds) = 0;
	// Of the last small step; pairs in which both slept through it are left out.
	virtual void ForEachTouch(const std::function<void(const BodyTouch&)>& tell) = 0;

	std::function<bool(const Collider&, const Collider&)> mayTouch;
};

}
