/*
 * Simulates solid bodies with the Bullet library. In a step, movable bodies first note their
 * velocities and wake sleepers in their way; then the library finds contacts, TouchingWorld takes
 * the skins off them, and the solver runs; last, bodies that have kept still fall asleep. Sleep is
 * a body's own affair: it loses its mass and gets it back in Wake. Changes of shape, place or
 * layers wake the neighbours, since nothing else would tell them that their support has changed.
 * Bodies refer to their simulation and sign off in their destructor, so it must outlive them.
 */
#include "BulletSimulation.h"
#include "Colliders3D.h"
#include <btBulletDynamicsCommon.h>

namespace Engine
{

namespace
{

constexpr int Iterations = 20;           // with fewer, heaps sink into the floor
constexpr int MostIterations = 100;      // with so many small towers stand as if they were one piece
constexpr int CheapIterations = 4000;    // of all pairs that touch together
constexpr float SlidingSpeed = 0.05f;
constexpr float SecondsToSleep = 0.5f;
constexpr float WakingSpeed = 0.3f;      // whoever is faster wakes what lies in its way
constexpr float LeftItsPlace = 0.004f;   // whoever moved so far no longer holds up its neighbours
constexpr double Skin = 0.001;           // round boxes, see TouchingWorld
constexpr double ThinnestHalf = 0.0005;  // flat boxes get a little body, or the solver has nothing to hold on to

// What there is of contacts beyond these asks for memory one by one.
btDefaultCollisionConstructionInfo RoomForContacts()
{
	btDefaultCollisionConstructionInfo info;
	info.m_defaultMaxPersistentManifoldPoolSize = info.m_defaultMaxCollisionAlgorithmPoolSize = 1024;
	return info;
}

btVector3 ToBullet(glm::vec3 v) { return {v.x, v.y, v.z}; }
// Bullet's constructor takes w last, glm's takes it first.
btQuaternion ToBullet(glm::quat q) { return {q.x, q.y, q.z, q.w}; }
glm::vec3 FromBullet(const btVector3& v) { return {v.x(), v.y(), v.z()}; }
glm::quat FromBullet(const btQuaternion& q) { return {q.w(), q.x(), q.y(), q.z()}; }

// A shape and where it sits in the object. The volume weighs it when the centre of mass is worked
// out, and the thinnest half decides from what speed on the body is swept.
struct ShapeAt
{
	std::unique_ptr<btCollisionShape> shape;
	btTransform place = btTransform::getIdentity();
	float volume = 0;
	float thinnestHalf = 0;
	float skin = 0; // that it is larger than it should be, on all sides
	// The shape reads the triangles from here without a copy, so both must live equally long.
	std::unique_ptr<btTriangleMesh> triangles = nullptr; // of a mesh
};

btTransform Placed(glm::dvec3 origin, const glm::dmat3& axes)
{
	btMatrix3x3 turn;
	// glm keeps columns and Bullet rows, so row i collects component i of the three axes.
	for (int i = 0; i < 3; ++i) turn[i].setValue(btScalar(axes[0][i]), btScalar(axes[1][i]), btScalar(axes[2][i]));
	return btTransform(turn, ToBullet(glm::vec3(origin)));
}

// None when these eight points are no box with right angles.
std::optional<ShapeAt> AsBox(const Convex& part)
{
	const auto& p = part.points;
	// The edges from corner 0 to corners 1, 2 and 4 are taken as the axes, so the order of the
	// points matters.
	glm::dmat3 axes(p[1] - p[0], p[2] - p[0], p[4] - p[0]);
	glm::dvec3 half;
	int flat = -1;
	for (int i = 0; i < 3; ++i)
	{
		half[i] = glm::length(axes[i]) / 2;
		if (half[i] > 1e-6) axes[i] /= half[i] * 2;
		else if (flat < 0) flat = i;
		else return {};
	}
	// Mirrored axes are no rotation. A box looks the same when one axis is reversed, so the third
	// can be replaced by the cross product of the others.
	if (flat < 0 && glm::determinant(axes) < 0) flat = 2; // mirrored
	if (flat >= 0) axes[flat] = glm::cross(axes[(flat + 1) % 3], axes[(flat + 2) % 3]);
	// Lets through about 0.06 degrees off a right angle. A skewed box fails here, and ShapeOf
	// makes a hull of it.
	for (int i = 0; i < 3; ++i) if (std::abs(glm::dot(axes[i], axes[(i + 1) % 3])) > 1e-3) return {};
	half = glm::max(half, glm::dvec3(ThinnestHalf));
	// A half of 0.5 becomes 0.501 in the shape, while volume and thinnest half are those without
	// skin. A flat 1 by 1 box still has volume 8 * 0.5 * 0.5 * 0.0005 = 0.001, so it has its
	// weight in the centre of mass.
	return ShapeAt{std::make_unique<btBoxShape>(ToBullet(glm::vec3(half + Skin))), Placed(part.Centre(), axes), float(8 * half.x * half.y * half.z),
		float(std::min({half.x, half.y, half.z})), float(Skin)};
}

// Bullet's capsule stands along y and its height runs between the centres of its round ends, which
// are the two points here.
ShapeAt AsCapsule(const Convex& part)
{
	const glm::dvec3 along = part.points[1] - part.points[0];
	const double length = glm::length(along);
	const glm::dvec3 y = length > 0 ? along / length : glm::dvec3(0, 1, 0);
	// Any direction across y will do. The x axis serves unless y lies nearly along it, where the
	// cross product would come close to zero.
	const glm::dvec3 x = glm::normalize(glm::cross(y, std::abs(y.x) < 0.9 ? glm::dvec3(1, 0, 0) : glm::dvec3(0, 0, 1)));
	return {std::make_unique<btCapsuleShape>(float(part.radius), float(length)), Placed(part.Centre(), {x, y, glm::cross(x, y)}),
		float(part.radius * part.radius * (4.19 * part.radius + 3.14 * length)), float(part.radius)};
}

ShapeAt AsHull(const Convex& part)
{
	auto hull = std::make_unique<btConvexHullShape>();
	// The points are taken from the centre, because the place below already holds it. Passing
	// false puts off the bounds until all points are in.
	for (int i = 0; i < part.count; ++i) hull->addPoint(ToBullet(glm::vec3(part.points[i] - part.Centre())), false);
	hull->recalcLocalAabb();
	hull->setMargin(0); // else it floats
	const glm::vec3 size = part.Bounds().Size();
	// The volume is that of the box around the hull, so a hull counts for more than it holds when
	// the centre of mass is weighed.
	return {std::move(hull), Placed(part.Centre(), glm::dmat3(1)), size.x * size.y * size.z, std::min({size.x, size.y, size.z}) / 2};
}

// Surfaces: scenery and what the game carries. They stop others, but nothing is inside them.
ShapeAt AsSurface(const std::vector<SolidPart>& parts, const Collider* collider)
{
	auto triangles = std::make_unique<btTriangleMesh>();
	for (const SolidPart& part : parts)
	{
		const auto& p = part.shape.points;
		if (part.collider == collider) triangles->addTriangle(ToBullet(glm::vec3(p[0])), ToBullet(glm::vec3(p[1])), ToBullet(glm::vec3(p[2])));
	}
	// Volume 0 keeps surfaces from moving the centre of mass.
	ShapeAt surface{std::make_unique<btBvhTriangleMeshShape>(triangles.get(), true), btTransform::getIdentity(), 0, 1};
	surface.shape->setMargin(0);
	surface.triangles = std::move(triangles);
	return surface;
}

// None for what has no volume: scaled down to a point or a line.
std::optional<ShapeAt> ShapeOf(const Convex& part)
{
	// One or two points get their body from the radius alone.
	if (part.count <= 2 && part.radius < ThinnestHalf) return {};
	if (part.count == 1)
		return ShapeAt{std::make_unique<btSphereShape>(float(part.radius)), Placed(part.points[0], glm::dmat3(1)),
			float(4.19 * part.radius * part.radius * part.radius), float(part.radius)};
	if (part.count == 2) return AsCapsule(part);
	if (part.count == 8) if (auto box = AsBox(part)) return box;
	const glm::vec3 size = part.Bounds().Size();
	// Needs some extent along at least two axes: a size of (2, 1, 0) passes, (2, 0, 0) doesn't.
	if (int(size.x > 0.001f) + int(size.y > 0.001f) + int(size.z > 0.001f) < 2) return {};
	return AsHull(part);
}

class BulletBody;

// The library notices only boxes that are inside each other. One that stood exactly on another would so fall a little first,
// and a whole tower of them harder and harder. So boxes have a skin, which is taken off again before forces are worked out:
// who touches with the skin alone may come nearer until the boxes themselves meet.
class TouchingWorld final : public btDiscreteDynamicsWorld
{
public:
	using btDiscreteDynamicsWorld::btDiscreteDynamicsWorld;

private:
	void solveConstraints(btContactSolverInfo& info) override;
};

// Owns the library's world and decides through the overlap filter which bodies may meet at all.
// The energy below which bodies rest is kept as a reference, so its owner can change it at any
// time and must outlive the simulation.
class BulletSimulation final : public Simulation, private btOverlapFilterCallback
{
public:
	explicit BulletSimulation(const float& energy) : restEnergy(energy)
	{
		world.getPairCache()->setOverlapFilterCallback(this);
		// Bodies carry their own gravity, scaled by their factor, so the world has none to give.
		world.setGravity({0, 0, 0});
	}

	std::unique_ptr<SimulatedBody> NewBody(const Engine::Pose& pose) override;
	void SetGravity(glm::vec3 newGravity) override;
	void Step(float seconds) override;
	void ForEachTouch(const std::function<void(const BodyTouch&)>& tell) override;
	void WakeIn(btVector3 low, btVector3 high);

	// The world keeps pointers to these four, so they stand before it: made earlier, destroyed
	// later.
	btDefaultCollisionConfiguration configuration{RoomForContacts()};
	btCollisionDispatcher dispatcher{&configuration};
	btDbvtBroadphase broadphase;
	btSequentialImpulseConstraintSolver solver;
	TouchingWorld world{&dispatcher, &broadphase, &solver, &configuration};
	btVector3 gravity{0, 0, 0};
	// The bodies whose motion isn't None; a step and a change of gravity go through these alone.
	std::vector<BulletBody*> movable;
	std::vector<ShapeAt> newShapes; // of the body that gets others; keeps its memory, for some buttons pulse all the time
	const float& restEnergy;

private:
	bool needBroadphaseCollision(btBroadphaseProxy* a, btBroadphaseProxy* b) const override;
};

// The library wakes and puts to sleep whole heaps at once and never notices that a support has gone. So each body here
// sleeps for itself: without mass the solver takes it for scenery, which costs nothing and can't drift.
class BulletBody final : public SimulatedBody
{
public:
	BulletBody(BulletSimulation& simulation, const Engine::Pose& pose) : m_World(simulation), m_Body(btRigidBody::btRigidBodyConstructionInfo(0, nullptr, &m_Nothing))
	{
		m_Body.setUserPointer(this);
		// Otherwise the library would put the world's zero gravity on the body whenever it is
		// added again.
		m_Body.setFlags(m_Body.getFlags() | BT_DISABLE_WORLD_GRAVITY);
		m_Body.setDamping(0, 0);
		Place(pose);
		// Group and mask have no say here: the filter callback takes their place.
		m_World.world.addRigidBody(&m_Body, 1, -1);
	}

	~BulletBody() override
	{
		// Out of the world first, so that waking the neighbours doesn't find this body too.
		m_World.world.removeRigidBody(&m_Body);
		std::erase(m_World.movable, this);
		WakeAround();
	}

	static BulletBody& Of(const btCollisionObject& object) { return *static_cast<BulletBody*>(object.getUserPointer()); }
	static BulletBody& Of(const btBroadphaseProxy& proxy) { return Of(*static_cast<btCollisionObject*>(proxy.m_clientObject)); }

	bool IsFree() const { return m_Traits.motion == Motion::Free; }
	btVector3 VelocityAfterStep() const { return m_VelocityAfter; } // without what has pushed it since
	float Friction(bool isSliding) const { return isSliding ? m_Body.getFriction() : m_StaticFriction; }
	bool WasAwakeInStep() const { return m_WasAwakeInStep; }
	const std::vector<Collider*>& Colliders() const { return m_Colliders; }
	Collider& ColliderAt(int index) const { return *m_Colliders[Known(index)]; }
	float SkinAt(int index) const { return m_Shapes[Known(index)].skin; }

	void SetTraits(const BodyTraits& traits) override
	{
		const bool isNewMotion = traits.motion != m_Traits.motion;
		m_Traits = traits;
		if (isNewMotion)
		{
			m_World.world.removeRigidBody(&m_Body); // switching flags alone leaves it hanging in the air
			std::erase(m_World.movable, this);
			if (traits.motion != Motion::None) m_World.movable.push_back(this);
			m_Body.setLinearVelocity({0, 0, 0});
			m_Body.setAngularVelocity({0, 0, 0});
		}
		// Must come before the body is added again, as the library sorts it into scenery or moving
		// bodies by its flags at that moment.
		ApplyMass();
		if (isNewMotion) m_World.world.addRigidBody(&m_Body, 1, -1);
		Wake();
		// ApplyMass has already ended any sleep, so Wake returns early and doesn't set gravity;
		// the factor may be new.
		ApplyGravity();
	}

	void SetParts(const std::vector<SolidPart>& parts) override
	{
		// Before the shape changes, for those who touch the old one; the call at the end is for
		// those who touch the new one.
		WakeAround();
		const bool isNew = m_Colliders.empty(); // nobody has stood on it yet
		// Read before MakeShape moves the centre of mass, since Pose works with the old centre and
		// Place with the new one.
		const Engine::Pose pose = Pose();
		m_World.world.removeRigidBody(&m_Body); // nothing that was worked out for the old shape may stay
		MakeShape(parts);
		Place(pose);
		ApplyMass();
		m_World.world.addRigidBody(&m_Body, 1, -1);
		Wake();
		ApplyGravity();
		if (!isNew) WakeAround();
	}

	void LayersHaveChanged() override
	{
		// Takes the body out of its pairs and finds them anew, which asks the overlap filter
		// again.
		m_World.world.refreshBroadphaseProxy(&m_Body);
		WakeAround();
	}

	Engine::Pose Pose() const override
	{
		const btTransform& place = m_Body.getWorldTransform();
		// Undoes WithCentre: with the centre at (1, 0, 0) and no turn, an object at x = 5 has its
		// body at 6, and 6 - 1 gives 5 again.
		return {FromBullet(place * -m_Centre), FromBullet(place.getRotation())};
	}

	void Teleport(const Engine::Pose& pose) override
	{
		WakeAround();
		Place(pose);
		// So that those who search the broadphase find the body at its new place at once.
		m_World.world.updateSingleAabb(&m_Body);
		Wake();
		WakeAround();
	}

	void CarryTo(const Engine::Pose& pose, float seconds) override
	{
		const btTransform now = m_Body.getWorldTransform();
		const btTransform next = WithCentre(pose);
		btVector3 velocity, spin;
		btTransformUtil::calculateVelocity(now, next, seconds, velocity, spin);
		m_IsCarried = true;
		// A free body gets the velocity that would bring it there, so others can still stop it on
		// the way. The rest are put there directly, and the library works out a carried body's
		// velocity from its last place and this one.
		if (IsFree()) return SetVelocity(FromBullet(velocity), FromBullet(spin));
		Wake();
		m_Body.setWorldTransform(next);
	}

	glm::vec3 Velocity() const override { return FromBullet(m_Body.getLinearVelocity()); }
	glm::vec3 Spin() const override { return FromBullet(m_Body.getAngularVelocity()); }

	void SetVelocity(glm::vec3 velocity, glm::vec3 spin) override
	{
		if (!IsFree() || m_IsAsleep) return;
		// Setting a velocity goes past the factors that lock axes, so they are applied by hand.
		m_Body.setLinearVelocity(ToBullet(velocity) * m_Body.getLinearFactor());
		m_Body.setAngularVelocity(ToBullet(spin) * m_Body.getAngularFactor());
	}

	bool IsNearlyStill() const override { return false; }

	void Push(glm::vec3 impulse, glm::vec3 point) override
	{
		// The library wants the point as seen from the centre of mass. A sleeping body has no
		// mass, so a push does nothing to it until it has been woken.
		m_Body.applyImpulse(ToBullet(impulse), ToBullet(point) - m_Body.getCenterOfMassPosition());
	}

	void Turn(glm::vec3 impulse) override { m_Body.applyTorqueImpulse(ToBullet(impulse)); }

	bool IsAsleep() const override { return m_IsAsleep || m_Traits.motion == Motion::None; }

	void Sleep() override
	{
		if (m_IsAsleep || !IsFree()) return;
		m_Body.setLinearVelocity({0, 0, 0});
		m_Body.setAngularVelocity({0, 0, 0});
		m_Body.clearForces();
		m_Body.setMassProps(0, {0, 0, 0});
		m_Body.updateInertiaTensor();
		// Forced, because the plain setter refuses to leave the state DISABLE_DEACTIVATION that
		// Wake sets.
		m_Body.forceActivationState(ISLAND_SLEEPING);
		m_IsAsleep = true;
		m_HasLeft = false;
		m_Rest = m_Body.getWorldTransform();
	}

	void Wake() override
	{
		m_Still = 0;
		if (m_Traits.motion == Motion::None) return;
		// Keeps the library from putting the body to sleep by its own rules; AfterStep decides
		// that here.
		m_Body.forceActivationState(DISABLE_DEACTIVATION);
		// Whoever was awake still has mass and gravity, and whoever isn't free needs none.
		if (!std::exchange(m_IsAsleep, false) || !IsFree()) return;
		ApplyMass();
		ApplyGravity();
	}

	void ApplyGravity() { m_Body.setGravity(m_World.gravity * m_Traits.gravityFactor); }

	void BeforeStep(float seconds)
	{
		m_WasAwakeInStep = !IsAsleep();
		if (!m_WasAwakeInStep) return;
		m_VelocityBefore = m_Body.getLinearVelocity();
		m_SpinBefore = m_Body.getAngularVelocity();
		// An upper bound for its fastest point: standing in place with a spin of 1 and a reach of
		// 0.5 makes 0.5, enough to wake others.
		const float speed = m_VelocityBefore.length() + m_SpinBefore.length() * m_Reach;
		if (!m_IsCarried && speed < WakingSpeed) return;
		btVector3 low, high; // so that those in its way have their mass when they meet
		m_Body.getAabb(low, high);
		const btVector3 way = m_VelocityBefore * seconds;
		// The box is stretched over the whole way of this step: at speed 6 and a sixtieth of a
		// second it grows by 0.1 towards where the body goes.
		btVector3 nextLow = low + way, nextHigh = high + way;
		nextLow.setMin(low);
		nextHigh.setMax(high);
		m_World.WakeIn(nextLow, nextHigh);
	}

	void AfterStep(float seconds)
	{
		m_VelocityAfter = m_Body.getLinearVelocity();
		const bool wasCarried = std::exchange(m_IsCarried, false);
		if (!m_WasAwakeInStep) return;
		if (!IsFree())
		{
			// A carried body counts as awake just for steps in which it was moved; the next
			// CarryTo wakes it again.
			m_IsAsleep = !wasCarried;
			return;
		}
		const btTransform& now = m_Body.getWorldTransform();
		// Distance and turn are added up as lengths: with a reach of 0.5, a turn of 0.01 alone
		// makes 0.005 and is enough. Done once for each place of rest.
		if (!m_HasLeft && (now.getOrigin() - m_Rest.getOrigin()).length() + now.getRotation().angleShortestPath(m_Rest.getRotation()) * m_Reach > LeftItsPlace)
		{
			m_HasLeft = true;
			btVector3 low, high;
			// The box at the old place, not the present one, for that is where those who leaned on
			// it lie.
			m_Body.getCollisionShape()->getAabb(m_Rest, low, high);
			m_World.WakeIn(low, high);
		}
		const float turning = m_Body.getAngularVelocity().length() * m_Reach;
		// Per unit of mass, so heavy and light bodies come to rest alike. The reach turns spin
		// into a speed.
		const float energy = 0.5f * m_Body.getLinearVelocity().length2() + 0.2f * turning * turning;
		// One livelier step starts the count again. At sixty steps a second it takes about 30
		// quiet ones in a row.
		m_Still = energy < m_World.restEnergy ? m_Still + seconds : 0;
		if (m_Still >= SecondsToSleep && !wasCarried) Sleep();
	}

	btVector3 VelocityAt(const btVector3& point) const // before they met
	{
		// The solver doesn't change the velocity of bodies that aren't free, so the present one
		// will do. A free body's has the bounce in it by the time touches are told.
		if (!IsFree()) return m_Body.getVelocityInLocalPoint(point - m_Body.getCenterOfMassPosition());
		return m_VelocityBefore + m_SpinBefore.cross(point - m_Body.getCenterOfMassPosition());
	}

private:
	// An index outside the list becomes 0, so a body with a single shape gets that one whatever
	// number the library reports.
	size_t Known(int index) const { return index >= 0 && index < int(m_Colliders.size()) ? size_t(index) : 0; } // of a shape

	btTransform WithCentre(const Engine::Pose& pose) const
	{
		btTransform place(ToBullet(pose.rotation), ToBullet(pose.position));
		place.setOrigin(place * m_Centre);
		return place;
	}

	void Place(const Engine::Pose& pose)
	{
		m_Body.setWorldTransform(WithCentre(pose));
		// Without this the library would take the jump for motion and give a carried body a huge
		// velocity.
		m_Body.setInterpolationWorldTransform(m_Body.getWorldTransform());
		m_Rest = m_Body.getWorldTransform();
		m_HasLeft = false;
		m_Body.updateInertiaTensor();
	}

	void WakeAround()
	{
		if (m_Colliders.empty()) return;
		btVector3 low, high;
		m_Body.getAabb(low, high);
		m_World.WakeIn(low, high);
	}

	// Gives the body what its motion and traits ask for and ends its sleep. Wake relies on it to
	// undo what Sleep took away.
	void ApplyMass()
	{
		btVector3 inertia(0, 0, 0);
		const float mass = IsFree() ? m_Traits.mass : 0;
		if (mass > 0 && !m_Colliders.empty()) m_Body.getCollisionShape()->calculateLocalInertia(mass, inertia);
		else if (mass > 0) inertia.setValue(mass, mass, mass);
		m_Body.setMassProps(mass, inertia); // says that it is scenery when there is none
		const int others = m_Body.getCollisionFlags() & ~(btCollisionObject::CF_KINEMATIC_OBJECT | btCollisionObject::CF_STATIC_OBJECT);
		const int kind = IsFree() ? 0 : m_Traits.motion == Motion::Carried ? btCollisionObject::CF_KINEMATIC_OBJECT : btCollisionObject::CF_STATIC_OBJECT;
		// Setting the mass has changed the flags, so the right kind is written afterwards; a
		// carried body has to be kinematic, not static, to have a velocity.
		m_Body.setCollisionFlags(others | kind);
		m_Body.setLinearFactor(ToBullet(m_Traits.freeAxes));
		m_Body.setAngularFactor(ToBullet(m_Traits.freeTurns));
		m_Body.updateInertiaTensor();
		m_IsAsleep = false;
	}

	void MakeShape(const std::vector<SolidPart>& parts)
	{
		std::vector<ShapeAt>& shapes = m_World.newShapes;
		shapes.clear();
		m_Colliders.clear();
		btVector3 centre(0, 0, 0);
		float volume = 0, thinnest = 1e9f;
		for (const SolidPart& part : parts)
		{
			// Three points make a surface on bodies that aren't free. A free body needs volume, so
			// there a triangle becomes a hull.
			const bool isSurface = part.shape.count == 3 && !IsFree();
			if (isSurface && !m_Colliders.empty() && m_Colliders.back() == part.collider) continue; // all its triangles are one shape
			std::optional<ShapeAt> shape = isSurface ? AsSurface(parts, part.collider) : ShapeOf(part.shape);
			if (!shape) continue;
			// The mean of the places weighed by volume: volume 1 at x = 0 and volume 3 at x = 4
			// put the centre at 12 / 4 = 3.
			centre += shape->place.getOrigin() * shape->volume;
			volume += shape->volume;
			thinnest = std::min(thinnest, shape->thinnestHalf);
			shapes.push_back(std::move(*shape));
			// Added together with the shape, so that one index fits both lists and the children of
			// the compound.
			m_Colliders.push_back(part.collider);
		}
		m_Centre = volume > 0 ? centre / volume : btVector3(0, 0, 0);

		const auto isPlain = [&](const ShapeAt& at) { return at.place.getRotation().getAngleShortestPath() < 1e-5f; };
		std::unique_ptr<btCompoundShape> compound;
		// A single unturned shape can be used directly, for its middle is the body's centre. A
		// turned one needs the compound to hold its rotation.
		if (shapes.size() > 1 || (shapes.size() == 1 && !isPlain(shapes[0])))
		{
			compound = std::make_unique<btCompoundShape>();
			for (ShapeAt& at : shapes) compound->addChildShape(btTransform(at.place.getBasis(), at.place.getOrigin() - m_Centre), at.shape.get());
		}
		// The body changes over before anything old goes: first the old compound is freed, then,
		// after the swap, the shapes that it pointed to.
		m_Body.setCollisionShape(compound ? compound.get() : shapes.empty() ? &m_Nothing : shapes[0].shape.get());
		m_Compound = std::move(compound);
		m_Shapes.swap(shapes);
		shapes.clear();

		btVector3 middle;
		m_Body.getCollisionShape()->getBoundingSphere(middle, m_Reach);
		if (m_Shapes.empty()) m_Reach = 0;
		// Sweeping starts when a step moves the body farther than this: a thinnest half of 0.1
		// gives 0.066, with a ball of 0.08 swept along. 0 switches it off.
		m_Body.setCcdMotionThreshold(m_Shapes.empty() ? 0 : thinnest * 0.66f); // small fast ones must not pass through walls
		m_Body.setCcdSweptSphereRadius(m_Shapes.empty() ? 0 : thinnest * 0.8f);
		if (m_Colliders.empty()) return;
		// The library knows one friction and one bounce for a body, so the first collider speaks
		// for all.
		m_Body.setFriction(m_Colliders[0]->Friction());
		m_StaticFriction = static_cast<const Collider3D*>(m_Colliders[0])->StaticFriction();
		m_Body.setRestitution(m_Colliders[0]->Bounce());
	}

	BulletSimulation& m_World;
	// Stands before m_Body, like the shapes and the compound, so that the body is destroyed first
	// and never points to a shape that is gone.
	btCompoundShape m_Nothing;
	std::vector<ShapeAt> m_Shapes;
	std::unique_ptr<btCompoundShape> m_Compound;
	btRigidBody m_Body;
	std::vector<Collider*> m_Colliders; // one for each shape
	btVector3 m_Centre{0, 0, 0};        // of its mass, as seen from the object's place
	BodyTraits m_Traits;
	float m_StaticFriction = 0;
	float m_Reach = 0;                  // from its centre to its farthest point

	bool m_IsAsleep = false;
	bool m_IsCarried = false;
	bool m_WasAwakeInStep = false;
	float m_Still = 0;                  // seconds that it has hardly moved
	btTransform m_Rest;                 // where it last slept or was put
	bool m_HasLeft = false;
	btVector3 m_VelocityBefore{0, 0, 0}, m_SpinBefore{0, 0, 0}, m_VelocityAfter{0, 0, 0};
};

// Called by the library after it has found the contacts and before forces are worked out, the one
// moment when the skins can be taken off.
void TouchingWorld::solveConstraints(btContactSolverInfo& info)
{
	const int pairs = m_dispatcher1->getNumManifolds();
	for (int i = 0; i < pairs; ++i)
	{
		btPersistentManifold& manifold = *m_dispatcher1->getManifoldByIndexInternal(i);
		const BulletBody& a = BulletBody::Of(*manifold.getBody0());
		const BulletBody& b = BulletBody::Of(*manifold.getBody1());
		if (!a.WasAwakeInStep() && !b.WasAwakeInStep()) continue;
		for (int k = 0; k < manifold.getNumContacts(); ++k)
		{
			btManifoldPoint& point = manifold.getContactPoint(k);
			// Two boxes that exactly meet overlap by both skins and report -0.002; adding 0.001
			// twice makes it 0, so nothing pushes them apart.
			point.m_distance1 += a.SkinAt(point.m_index0) + b.SkinAt(point.m_index1);
		}
	}
	// Shares out a fixed amount of work: 10 pairs would get 400 and are held to 100, 80 pairs get
	// 50, and 400 pairs would get 10 but are given 20.
	info.m_numIterations = std::clamp(CheapIterations / std::max(pairs, 1), Iterations, MostIterations);
	btDiscreteDynamicsWorld::solveConstraints(info);
}

std::unique_ptr<SimulatedBody> BulletSimulation::NewBody(const Engine::Pose& pose) { return std::make_unique<BulletBody>(*this, pose); }

void BulletSimulation::SetGravity(glm::vec3 newGravity)
{
	gravity = ToBullet(newGravity);
	for (BulletBody* body : movable) body->ApplyGravity();
}

bool BulletSimulation::needBroadphaseCollision(btBroadphaseProxy* a, btBroadphaseProxy* b) const
{
	const BulletBody& one = BulletBody::Of(*a);
	const BulletBody& other = BulletBody::Of(*b);
	// Two bodies that can't be pushed have nothing to settle. A sleeper still counts as free here,
	// so it keeps its pairs while it has no mass.
	if (!one.IsFree() && !other.IsFree()) return false;
	for (const Collider* collider : one.Colliders())
		for (const Collider* partner : other.Colliders())
			if (mayTouch(*collider, *partner)) return true;
	return false;
}

void BulletSimulation::WakeIn(btVector3 low, btVector3 high)
{
	struct Waker : btBroadphaseAabbCallback
	{
		bool process(const btBroadphaseProxy* proxy) override
		{
			BulletBody& body = BulletBody::Of(*proxy);
			// Carried bodies are left out; they wake when they are moved.
			if (body.IsFree() && body.IsAsleep()) body.Wake();
			return true;
		}
	} waker;
	// So that neighbours who just touch, or lie a hair apart, are found as well.
	const btVector3 margin(0.01f, 0.01f, 0.01f);
	broadphase.aabbTest(low - margin, high + margin, waker);
}

void BulletSimulation::Step(float seconds)
{
	for (BulletBody* body : movable) body->BeforeStep(seconds);
	// With 0 substeps the library takes the time as one single step, which BeforeStep and
	// AfterStep count on.
	world.stepSimulation(seconds, 0);
	for (BulletBody* body : movable) body->AfterStep(seconds);
}

// Tells of the contacts of the last step. The list is the library's own and is read while tell
// runs, so tell must not add, remove or reshape bodies.
void BulletSimulation::ForEachTouch(const std::function<void(const BodyTouch&)>& tell)
{
	for (int i = 0; i < dispatcher.getNumManifolds(); ++i)
	{
		const btPersistentManifold& manifold = *dispatcher.getManifoldByIndexInternal(i);
		const BulletBody& a = BulletBody::Of(*manifold.getBody0());
		const BulletBody& b = BulletBody::Of(*manifold.getBody1());
		if (!a.WasAwakeInStep() && !b.WasAwakeInStep()) continue;
		for (int k = 0; k < manifold.getNumContacts(); ++k)
		{
			const btManifoldPoint& point = manifold.getContactPoint(k);
			// The skins are already off these distances, so 0 means that the boxes themselves
			// meet.
			if (point.getAppliedImpulse() <= 0 && point.getDistance() > 0) continue; // only near
			Collider& onA = a.ColliderAt(point.m_index0);
			Collider& onB = b.ColliderAt(point.m_index1);
			const btVector3 at = point.getPositionWorldOnB();
			// How b moves as seen from a, at the point of contact and before the solver changed
			// it; the normal points from b towards a.
			const glm::vec3 velocity = FromBullet(b.VelocityAt(at) - a.VelocityAt(at)), normal = FromBullet(point.m_normalWorldOnB);
			tell({&onA, &onB, FromBullet(at), normal, velocity, point.getAppliedImpulse()});
		}
	}
}

float Mean(float a, float b) { return (a + b) / 2; }
btScalar MeanFriction(const btCollisionObject* a, const btCollisionObject* b)
{
	const BulletBody& one = BulletBody::Of(*a);
	const BulletBody& other = BulletBody::Of(*b);
	// Judged by the velocities at the end of the step before, as this one has no result yet when
	// contacts are made. Up to 0.05 apart, the static frictions count: 0.8 and 0.4 give 0.6.
	const bool isSliding = one.VelocityAfterStep().distance(other.VelocityAfterStep()) > SlidingSpeed;
	return Mean(one.Friction(isSliding), other.Friction(isSliding));
}
btScalar MeanBounce(const btCollisionObject* a, const btCollisionObject* b) { return Mean(a->getRestitution(), b->getRestitution()); }

}

std::unique_ptr<Simulation> NewBulletSimulation(const float& restEnergy)
{
	// The library has these callbacks once for the whole process. MeanFriction takes whatever
	// object it gets for a BulletBody, so other Bullet worlds in the same process must hold
	// nothing else.
	gCalculateCombinedFrictionCallback = &MeanFriction;
	gCalculateCombinedRestitutionCallback = &MeanBounce;
	return std::make_unique<BulletSimulation>(restEnergy);
}

}
