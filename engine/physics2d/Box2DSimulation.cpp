/*
 * Moves flat bodies with Box2D behind the Simulation interface, in metres inside and in world
 * units outside. A step notes how the bodies stand and move, lets the library work, then puts
 * right carried bodies and blocked axes; ForEachTouch afterwards reads the library's contacts
 * together with the speeds noted before. Bodies enter themselves in the simulation's list and
 * leave it when they are destroyed, so the simulation must outlive them and the pins. User data
 * leads back from fixtures to colliders, from bodies to wrappers and from joints to pins.
 */
#include "Box2DSimulation.h"
#include "Colliders2D.h"
#include <box2d/box2d.h>
#include <engine/physics/Collider.h>
#include <memory_resource>

namespace Engine
{

namespace
{

// All in metres. The library keeps shapes a little apart. These are by how much it does, so that shapes which are made
// smaller (balls: larger) by it rest on each other without a gap.
constexpr float PolygonSkin = 0.0075f;
constexpr float BallSkin = 0.0025f;
constexpr float ThinnestHalf = 0.0025f; // the library ends the program when a polygon is thinner

using BoxOutline = std::pmr::vector<b2Vec2>;

// The corners round the outside, counter-clockwise.
BoxOutline HullOf(BoxOutline points)
{
	// In this order one sweep finds one half of the hull, and the same sweep over the reversed
	// points the other. A corner is dropped when the next point makes no left turn there: for a
	// unit square (0,1) goes once (1,0) follows it.
	std::sort(points.begin(), points.end(), [](b2Vec2 a, b2Vec2 b) { return std::pair(a.x, a.y) < std::pair(b.x, b.y); });
	BoxOutline hull(points.get_allocator());
	for (int side = 0; side < 2; ++side)
	{
		const size_t begin = hull.size();
		for (const b2Vec2 point : points)
		{
			while (hull.size() >= begin + 2 && b2Cross(hull.back() - hull[hull.size() - 2], point - hull.back()) <= 1e-9f) hull.pop_back();
			hull.push_back(point);
		}
		hull.pop_back();
		std::reverse(points.begin(), points.end());
	}
	return hull;
}

// Every edge moved inwards. None when too little would be left.
std::optional<BoxOutline> Shrunk(const BoxOutline& outline, float by)
{
	const int count = int(outline.size());
	if (count < 3) return {};
	b2Vec2 middle(0, 0);
	for (const b2Vec2 point : outline) middle += 1.f / float(count) * point;
	const auto along = [&](int i)
	{
		b2Vec2 edge = outline[(i + 1) % count] - outline[i % count];
		edge.Normalize();
		return edge;
	};
	BoxOutline shrunk(outline.get_allocator());
	for (int i = 0; i < count; ++i)
	{
		const b2Vec2 edge = along(i), before = along(i + count - 1);
		// The average of the corners must lie at least 0.0075 + 0.0025 = 0.01 inside each edge;
		// thinner outlines go to BoxRound.
		if (b2Cross(edge, middle - outline[i]) < by + ThinnestHalf) return {};
		const float sine = b2Cross(before, edge);
		if (sine < 0.01f) return {};
		// At the lower left corner of an upright box the edges are (0,-1) and (1,0), the sine is
		// 1, and the corner moves by 0.0075 along both x and y.
		shrunk.push_back(outline[i] + by / sine * (edge - before)); // the way to the corner of the moved edges
	}
	for (int i = 0; i < count; ++i) if (b2Distance(shrunk[i], shrunk[(i + 1) % count]) < 2 * ThinnestHalf) return {};
	return shrunk;
}

// What is too thin or too small for a polygon of its own: the box round it, along its longest side.
b2PolygonShape BoxRound(const BoxOutline& outline)
{
	b2Vec2 x(1, 0);
	float longest = 0;
	for (size_t i = 0; i < outline.size(); ++i)
	{
		b2Vec2 edge = outline[(i + 1) % outline.size()] - outline[i];
		const float length = edge.Normalize();
		if (length > longest) { longest = length; x = edge; }
	}
	const b2Vec2 y(-x.y, x.x);
	b2Vec2 low(b2_maxFloat, b2_maxFloat), high = -low;
	for (const b2Vec2 point : outline)
	{
		const b2Vec2 at(b2Dot(point, x), b2Dot(point, y));
		low = b2Min(low, at);
		high = b2Max(high, at);
	}
	// A strip 1 long and 0.004 thick gets the halves 0.4925 and 0.0025: its own half of 0.002 less
	// the skin would be negative.
	const b2Vec2 half = b2Max(0.5f * (high - low) - b2Vec2(PolygonSkin, PolygonSkin), b2Vec2(ThinnestHalf, ThinnestHalf));
	const b2Vec2 middle = 0.5f * (low + high);
	b2PolygonShape box;
	box.SetAsBox(half.x, half.y, middle.x * x + middle.y * y, std::atan2(x.y, x.x));
	return box;
}

float SignedArea(const BoxOutline& outline)
{
	float area = 0;
	for (size_t i = 0; i < outline.size(); ++i) area += b2Cross(outline[i], outline[(i + 1) % outline.size()]) / 2;
	return area;
}

class Box2DBody;

class Box2DSimulation final : public Simulation, private b2ContactFilter, private b2ContactListener, private b2DestructionListener
{
public:
	// Keeps a reference to the flag and reads it in each step, so the flag must live as long as
	// the simulation. With 100 units to a metre the scale is 0.01.
	Box2DSimulation(float unitsPerMetre, const bool& isContinuous) : scale(1 / unitsPerMetre), m_IsContinuous(isContinuous)
	{
		world.SetDestructionListener(this);
		world.SetContactFilter(this);
		world.SetContactListener(this);
	}

	std::unique_ptr<SimulatedBody> NewBody(const Engine::Pose& pose) override;
	void SetGravity(glm::vec3 gravity) override { world.SetGravity(ToMetres(gravity)); }
	void Step(float seconds) override;
	void ForEachTouch(const std::function<void(const BodyTouch&)>& tell) override;

	b2Vec2 ToMetres(glm::vec3 v) const { return {v.x * scale, v.y * scale}; }
	glm::vec3 FromMetres(b2Vec2 v) const { return {v.x / scale, v.y / scale, 0}; }

	const float scale; // metres in a unit
	b2World world{{0, 0}};
	std::vector<Box2DBody*> bodies;
	b2Body* ground = nullptr; // that holds what is pinned to the world

	// DestroyJoint doesn't call the listener, which hears just of joints that go with a body, so
	// the pin is told here; first, as the joint's user data goes with it.
	void Release(b2Joint* joint)
	{
		SayGoodbye(joint);
		world.DestroyJoint(joint);
	}

private:
	// Clears the pin's m_Joint through its address, so that Holds turns false and the pin's
	// destructor leaves the joint alone.
	void SayGoodbye(b2Joint* joint) override { *reinterpret_cast<b2Joint**>(joint->GetUserData().pointer) = nullptr; }
	void SayGoodbye(b2Fixture*) override {}
	// An empty mayTouch would throw, so it has to be set before a step in which shapes come near
	// each other.
	bool ShouldCollide(b2Fixture* a, b2Fixture* b) override { return mayTouch(ColliderOf(*a), ColliderOf(*b)); }
	void PostSolve(b2Contact* contact, const b2ContactImpulse* impulse) override;
	float ImpulseOf(const b2Contact& contact, int point) const;
	static Collider& ColliderOf(b2Fixture& fixture) { return *reinterpret_cast<Collider*>(fixture.GetUserData().pointer); }

	struct Impact
	{
		const b2Contact* contact;
		b2ContactImpulse impulse;
	};
	std::vector<Impact> m_Impacts; // of the last small step
	const bool& m_IsContinuous;
};

// Box2D knows of x, y and the turn about z. Depth and tilt stay here, taken off in Place and put
// back in Pose.
class Box2DBody final : public SimulatedBody
{
public:
	Box2DBody(Box2DSimulation& simulation, const Engine::Pose& pose) : m_World(simulation)
	{
		b2BodyDef definition;
		definition.userData.pointer = reinterpret_cast<uintptr_t>(this);
		m_Body = m_World.world.CreateBody(&definition);
		m_World.bodies.push_back(this);
		Place(pose);
	}

	~Box2DBody() override
	{
		std::erase(m_World.bodies, this);
		m_World.world.DestroyBody(m_Body);
	}

	b2Body* Library() const { return m_Body; }
	Box2DSimulation& World() const { return m_World; }
	static Box2DBody& Of(b2Fixture& fixture) { return *reinterpret_cast<Box2DBody*>(fixture.GetBody()->GetUserData().pointer); }
	bool WasAwakeInStep() const { return m_WasAwakeInStep; }

	void SetTraits(const BodyTraits& traits) override
	{
		m_Traits = traits;
		m_Body->SetType(traits.motion == Motion::None ? b2_staticBody : traits.motion == Motion::Free ? b2_dynamicBody : b2_kinematicBody);
		if (traits.motion != Motion::Free) Stop();
		m_Body->SetGravityScale(traits.gravityFactor);
		m_Body->SetFixedRotation(traits.freeTurns.z == 0);
		// After SetType and SetFixedRotation, which both can make the library work out the mass
		// from the shapes again.
		ApplyMass();
		m_Body->SetAwake(true);
	}

	void SetParts(const std::vector<SolidPart>& parts) override
	{
		while (b2Fixture* fixture = m_Body->GetFixtureList()) m_Body->DestroyFixture(fixture); // wakes whoever touches it
		const Collider* ground = nullptr;
		for (const SolidPart& part : parts)
		{
			// Just the last ground is remembered, so the parts of one collider must follow each
			// other, or its outline is added twice.
			if (part.collider == ground) continue; // all its pieces are one outline
			if (AddGround(*part.collider)) ground = part.collider;
			else AddPart(part);
		}
		ApplyMass();
		m_Body->SetAwake(true);
	}

	void LayersHaveChanged() override
	{
		for (b2Fixture* fixture = m_Body->GetFixtureList(); fixture; fixture = fixture->GetNext()) fixture->Refilter();
	}

	Engine::Pose Pose() const override
	{
		glm::vec3 position = m_World.FromMetres(m_Body->GetPosition());
		position.z = m_Depth;
		return {position, glm::angleAxis(m_Body->GetAngle(), glm::vec3(0, 0, 1)) * m_Upright};
	}

	void Teleport(const Engine::Pose& pose) override
	{
		while (b2JointEdge* pin = m_Body->GetJointList()) m_World.Release(pin->joint); // it is made anew, or would count whole turns
		for (b2ContactEdge* edge = m_Body->GetContactList(); edge; edge = edge->next) edge->other->SetAwake(true);
		Place(pose);
		m_Body->SetAwake(true);
	}

	void CarryTo(const Engine::Pose& pose, float seconds) override
	{
		// The shorter way round: from 350 degrees to 10 it is 20 onwards, to 370, not 340 back.
		const float turn = std::remainder(FlatAngle(pose) - m_Body->GetAngle(), 2 * b2_pi);
		m_Target = b2Transform(m_World.ToMetres(pose.position), b2Rot(m_Body->GetAngle() + turn));
		m_TargetAngle = m_Body->GetAngle() + turn;
		m_IsCarried = true;
		// Covers the way in one step of that many seconds, which must not be zero; AfterStep then
		// ends the movement.
		m_Body->SetLinearVelocity(1 / seconds * (m_Target.p - m_Body->GetPosition()));
		m_Body->SetAngularVelocity(turn / seconds);
	}

	glm::vec3 Velocity() const override { return m_World.FromMetres(m_Body->GetLinearVelocity()); }
	glm::vec3 Spin() const override { return {0, 0, m_Body->GetAngularVelocity()}; }

	void SetVelocity(glm::vec3 velocity, glm::vec3 spin) override
	{
		if (m_Traits.motion != Motion::Free || !m_Body->IsAwake()) return;
		m_Body->SetLinearVelocity(m_World.ToMetres(velocity * m_Traits.freeAxes));
		m_Body->SetAngularVelocity(m_Traits.freeTurns.z == 0 ? 0 : spin.z);
	}

	bool IsNearlyStill() const override // writing a speed would keep it awake
	{
		return m_Body->GetLinearVelocity().Length() < b2_linearSleepTolerance && std::abs(m_Body->GetAngularVelocity()) < b2_angularSleepTolerance;
	}

	void Push(glm::vec3 impulse, glm::vec3 point) override { m_Body->ApplyLinearImpulse(m_World.ToMetres(impulse), m_World.ToMetres(point), true); }
	// Mass times length squared over time, so the scale counts twice: at 0.01 an impulse of 10000
	// becomes 1.
	void Turn(glm::vec3 impulse) override { m_Body->ApplyAngularImpulse(impulse.z * m_World.scale * m_World.scale, true); }

	// The library calls static bodies awake too; here they count as asleep, or ForEachTouch would
	// tell of scenery and the sleepers on it.
	bool IsAsleep() const override { return m_Traits.motion == Motion::None || !m_Body->IsAwake(); }
	void Sleep() override { m_Body->SetAwake(false); }
	void Wake() override { m_Body->SetAwake(true); }

	// The solver changes the speeds as things collide, but ForEachTouch tells those from before;
	// the place is for AfterStep.
	void BeforeStep()
	{
		m_WasAwakeInStep = !IsAsleep();
		m_Before = m_Body->GetPosition();
		m_VelocityBefore = m_Body->GetLinearVelocity();
		m_SpinBefore = m_Body->GetAngularVelocity();
	}

	void AfterStep()
	{
		if (!m_WasAwakeInStep) return;
		// The exchange comes first and clears the flag even when the body has become free since,
		// which drops the target.
		if (std::exchange(m_IsCarried, false) && m_Traits.motion == Motion::Carried)
		{
			m_Body->SetTransform(m_Target.p, m_TargetAngle); // the library cuts very long ways short
			Stop();
		}
		const glm::vec3 free = m_Traits.freeAxes;
		if (m_Traits.motion != Motion::Free || (free.x != 0 && free.y != 0)) return;
		const b2Vec2 now = m_Body->GetPosition(), velocity = m_Body->GetLinearVelocity();
		// Box2D can't block a single axis, so the way along it is undone: with y blocked, a step
		// from (1,2) to (1.5,1.8) ends at (1.5,2).
		m_Body->SetTransform({free.x != 0 ? now.x : m_Before.x, free.y != 0 ? now.y : m_Before.y}, m_Body->GetAngle());
		// Without this, gravity would build up speed along a blocked axis.
		m_Body->SetLinearVelocity({velocity.x * free.x, velocity.y * free.y});
	}

	b2Vec2 VelocityAt(b2Vec2 point) const { return m_VelocityBefore + b2Cross(m_SpinBefore, point - m_Body->GetWorldCenter()); }

private:
	void Place(const Engine::Pose& pose)
	{
		const float angle = FlatAngle(pose);
		m_Depth = pose.position.z;
		// The rest of the rotation once the turn about z is taken off; for an object turned half
		// about y the angle is 0 and all of it is kept here.
		m_Upright = glm::angleAxis(-angle, glm::vec3(0, 0, 1)) * pose.rotation;
		m_Body->SetTransform(m_World.ToMetres(pose.position), angle);
	}

	void Stop()
	{
		m_Body->SetLinearVelocity({0, 0});
		m_Body->SetAngularVelocity(0);
	}

	// Scenery of several pieces: things that roll over it would feel the seams between them. Only its outline is solid.
	bool AddGround(Collider& collider)
	{
		const auto* polygon = m_Traits.motion == Motion::None ? dynamic_cast<const PolygonCollider2D*>(&collider) : nullptr;
		if (!polygon || polygon->IsOnePiece()) return false;
		BoxOutline outline;
		for (const glm::vec2 point : polygon->Points())
		{
			const b2Vec2 place = m_Body->GetLocalPoint(m_World.ToMetres(polygon->Owner().ToWorld(glm::vec3(point, 0))));
			if (outline.empty() || b2Distance(outline.back(), place) > 2 * b2_linearSlop) outline.push_back(place);
		}
		while (outline.size() > 1 && b2Distance(outline.front(), outline.back()) <= 2 * b2_linearSlop) outline.pop_back();
		if (outline.size() < 3) return false;
		if (SignedArea(outline) < 0) std::reverse(outline.begin(), outline.end()); // or it is solid from inside
		b2ChainShape chain;
		chain.CreateLoop(outline.data(), int(outline.size()));
		AddFixture(chain, collider).GetShape()->m_radius = BallSkin; // copies of a chain forget it
		return true;
	}

	void AddPart(const SolidPart& part)
	{
		std::array<std::byte, 1024> room; // some buttons pulse all the time, and get another shape in each step
		// HullOf and Shrunk take the same memory through the outline's allocator; beyond 1024
		// bytes the default resource helps out.
		std::pmr::monotonic_buffer_resource memory(room.data(), room.size());
		BoxOutline outline(&memory);
		// The library turns the shape about z alone, so the tilt goes into the points; they keep
		// it until SetParts is called again.
		for (int i = 0; i < part.shape.count; ++i) outline.push_back(m_World.ToMetres(m_Upright * glm::vec3(part.shape.points[i])));
		if (part.shape.count == 1)
		{
			b2CircleShape ball;
			ball.m_p = outline[0];
			ball.m_radius = std::max(float(part.shape.radius) * m_World.scale + BallSkin, 2 * ThinnestHalf);
			AddFixture(ball, *part.collider);
			return;
		}
		outline = HullOf(std::move(outline));
		const std::optional<BoxOutline> shrunk = Shrunk(outline, PolygonSkin);
		b2PolygonShape polygon;
		if (shrunk) polygon.Set(shrunk->data(), int(shrunk->size()));
		else polygon = BoxRound(outline);
		AddFixture(polygon, *part.collider);
	}

	b2Fixture& AddFixture(const b2Shape& shape, Collider& collider)
	{
		b2FixtureDef definition;
		definition.shape = &shape;
		definition.density = 1;
		definition.friction = collider.Friction();
		definition.restitution = collider.Bounce();
		definition.restitutionThreshold = 0; // slow ones bounce too
		definition.userData.pointer = reinterpret_cast<uintptr_t>(&collider);
		// The library copies the shape, so the caller's may go. Friction and bounce were read
		// once; a change needs SetParts again.
		return *m_Body->CreateFixture(&definition);
	}

	void ApplyMass()
	{
		if (m_Traits.motion != Motion::Free) return;
		// Back to what the shapes give, or a second call would scale values that are scaled
		// already.
		m_Body->ResetMassData();
		b2MassData data;
		m_Body->GetMassData(&data);
		const float factor = data.mass > 0 ? m_Traits.mass / data.mass : 0;
		data.mass = m_Traits.mass;
		data.I *= factor;
		if (data.I - data.mass * b2Dot(data.center, data.center) <= 0) data.I = 0; // too far from its shapes to turn
		m_Body->SetMassData(&data);
	}

	Box2DSimulation& m_World;
	b2Body* m_Body;
	BodyTraits m_Traits;
	float m_Depth = 0;                       // z of its object
	glm::quat m_Upright{1, 0, 0, 0};         // the object's turn without the one about z
	bool m_IsCarried = false;
	b2Transform m_Target;
	float m_TargetAngle = 0;
	bool m_WasAwakeInStep = false;
	b2Vec2 m_Before{0, 0}, m_VelocityBefore{0, 0};
	float m_SpinBefore = 0;
};

std::unique_ptr<SimulatedBody> Box2DSimulation::NewBody(const Engine::Pose& pose) { return std::make_unique<Box2DBody>(*this, pose); }

void Box2DSimulation::Step(float seconds)
{
	for (Box2DBody* body : bodies) body->BeforeStep();
	m_Impacts.clear();
	world.SetContinuousPhysics(m_IsContinuous);
	const bool hasPins = world.GetJointCount() > 0; // which give way under load when they are worked out less often
	world.Step(seconds, hasPins ? 20 : 8, hasPins ? 8 : 3);
	for (Box2DBody* body : bodies) body->AfterStep();
}

// The library forgets the impulses of fast things that it stopped half-way through a step.
void Box2DSimulation::PostSolve(b2Contact* contact, const b2ContactImpulse* impulse)
{
	// The ordinary solver has stored the same impulse in the manifold already, and noting it here
	// would count it twice.
	if (contact->GetManifold()->points[0].normalImpulse != impulse->normalImpulses[0]) m_Impacts.push_back({contact, *impulse});
}

float Box2DSimulation::ImpulseOf(const b2Contact& contact, int point) const
{
	float impulse = contact.GetManifold()->points[point].normalImpulse;
	for (const Impact& impact : m_Impacts) if (impact.contact == &contact && point < impact.impulse.count) impulse += impact.impulse.normalImpulses[point];
	return impulse / scale;
}

void Box2DSimulation::ForEachTouch(const std::function<void(const BodyTouch&)>& tell)
{
	for (b2Contact* contact = world.GetContactList(); contact; contact = contact->GetNext())
	{
		b2Fixture& onA = *contact->GetFixtureA();
		b2Fixture& onB = *contact->GetFixtureB();
		const Box2DBody& a = Box2DBody::Of(onA);
		const Box2DBody& b = Box2DBody::Of(onB);
		if (!contact->IsTouching() || (!a.WasAwakeInStep() && !b.WasAwakeInStep())) continue;
		b2WorldManifold manifold;
		contact->GetWorldManifold(&manifold);
		for (int i = 0; i < contact->GetManifold()->pointCount; ++i)
		{
			const b2Vec2 at = manifold.points[i];
			// The library's normal runs from A to B, hence the signs. With a at rest and b falling
			// at 3, the velocity is (0,-3,0).
			tell({&ColliderOf(onA), &ColliderOf(onB), FromMetres(at), glm::vec3(-manifold.normal.x, -manifold.normal.y, 0),
				FromMetres(b.VelocityAt(at) - a.VelocityAt(at)), ImpulseOf(*contact, i)});
		}
	}
}

// Holds two bodies together at a point, or one to the world. The joint can go before the pin does,
// with a body or in Teleport; m_Joint is then null.
class Box2DPin final : public SimulatedPin
{
public:
	Box2DPin(Box2DBody& body, Box2DBody* other, const Pin& pin) : m_World(body.World())
	{
		b2RevoluteJointDef definition;
		// One ground serves all pins to the world. It stands unturned at the origin, so otherPlace
		// is a place of the world there.
		if (!other && !m_World.ground)
		{
			b2BodyDef still;
			m_World.ground = m_World.world.CreateBody(&still);
		}
		definition.bodyA = other ? other->Library() : m_World.ground;
		definition.bodyB = body.Library();
		definition.localAnchorA = m_World.ToMetres(glm::vec3(pin.otherPlace, 0));
		definition.localAnchorB = m_World.ToMetres(glm::vec3(pin.place, 0));
		const float turned = definition.bodyB->GetAngle() - definition.bodyA->GetAngle() - pin.restAngle;
		// A body turned by 730 degrees from a rest of 0 gets the reference 720, so the joint
		// starts at 10 and limits of 45 don't wind it back two turns.
		definition.referenceAngle = pin.restAngle + turned - std::remainder(turned, 2 * b2_pi); // less than a half turn is left
		if (pin.limits)
		{
			definition.enableLimit = true;
			definition.lowerAngle = pin.limits->x;
			definition.upperAngle = pin.limits->y;
		}
		// The address of a member, so the pin must not be moved while the joint exists.
		definition.userData.pointer = reinterpret_cast<uintptr_t>(&m_Joint);
		m_Joint = m_World.world.CreateJoint(&definition);
		body.Wake();
		if (other) other->Wake();
	}

	~Box2DPin() override { if (m_Joint) m_World.world.DestroyJoint(m_Joint); }
	bool Holds() const override { return m_Joint; }

private:
	Box2DSimulation& m_World;
	b2Joint* m_Joint = nullptr;
};

}

std::unique_ptr<Simulation> NewBox2DSimulation(float unitsPerMetre, const bool& isContinuous)
{
	return std::make_unique<Box2DSimulation>(unitsPerMetre, isContinuous);
}

// The casts are unchecked: both bodies must have been made by the same simulation from
// NewBox2DSimulation.
std::unique_ptr<SimulatedPin> NewBox2DPin(SimulatedBody& body, SimulatedBody* other, const Pin& pin)
{
	return std::make_unique<Box2DPin>(static_cast<Box2DBody&>(body), static_cast<Box2DBody*>(other), pin);
}

// The turn about z that one sees; half turns about y leave it as it is.
float FlatAngle(const Pose& body)
{
	const glm::vec3 up = body.rotation * glm::vec3(0, 1, 0);
	return std::atan2(-up.x, up.y);
}

glm::vec2 SeenFrom(const Pose& body, glm::vec3 place)
{
	// From a body at (10,0) turned by 90 degrees, the place (10,5) is seen at (5,0), in world
	// units.
	return glm::vec2(glm::angleAxis(-FlatAngle(body), glm::vec3(0, 0, 1)) * glm::vec3(glm::vec2(place - body.position), 0));
}

}
