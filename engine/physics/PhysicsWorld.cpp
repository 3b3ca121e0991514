/*
 * Keeps the game's objects and a replaceable Simulation in agreement, and answers shape queries
 * and tells components who touches whom. A collider hangs on a Mover: that of the nearest body at
 * or above its object, or one of its own when there is none. Step first carries changes of
 * hierarchy, placement and shape into the trees and the simulation, then simulates, writes the
 * poses back to the objects and at last calls the handlers. Queries leave the simulation aside:
 * they search the two trees, solids and triggers, and measure the parts found there. Version
 * numbers and flags tell what has changed, so the order of these stages matters.
 */
#include "PhysicsWorld.h"
#include <engine/core/Log.h>
#include <engine/core/Time.h>

namespace Engine
{

namespace
{

constexpr float SmallStep = 0.01f; // bodies stack well at this length; a physics step is cut into such ones
constexpr float MostSpin = 50;     // radians a second

Pose PoseOf(const SceneObject& object) { return {object.Position(), object.Rotation()}; }
// Both tests are written as "less than", so a NaN fails them as well as an infinite or far too
// large number.
bool IsSane(const Pose& pose) { return glm::length(pose.position) < 1e9f && glm::length(pose.rotation) < 2; }

int Depth(const SceneObject& object) { return object.Parent() ? 1 + Depth(*object.Parent()) : 0; }

// Brings a part from world space into the pose's own frame: a point at (5, 0, 0) seen from an
// unturned pose at (3, 0, 0) becomes (2, 0, 0). The subtraction is done in doubles, before the
// turn, to keep what precision there is. The radius stays, as a pose has no scale.
Convex Relative(Convex part, const Pose& pose)
{
	const glm::dquat turn = glm::inverse(glm::dquat(pose.rotation));
	for (int i = 0; i < part.count; ++i) part.points[i] = turn * (part.points[i] - glm::dvec3(pose.position));
	return part;
}

// Far from the middle of the world floats are coarse; that must not count as another shape.
bool AreAlike(const std::vector<SolidPart>& a, const std::vector<SolidPart>& b, double tolerance)
{
	// With both ends given, lists of different length are unequal. The parts are compared in
	// order, so the same parts in another order count as a change.
	return std::equal(a.begin(), a.end(), b.begin(), b.end(), [&](const SolidPart& x, const SolidPart& y)
	{
		// An equal shape that belongs to another collider is a change too, since touches are
		// reported by collider.
		if (x.collider != y.collider || x.shape.count != y.shape.count || std::abs(x.shape.radius - y.shape.radius) > tolerance) return false;
		for (int i = 0; i < x.shape.count; ++i) if (glm::distance(x.shape.points[i], y.shape.points[i]) > tolerance) return false;
		return true;
	});
}

// Asking shapes are a hair smaller, or rounding makes them touch what they stand on.
Convex Slimmer(Convex part)
{
	constexpr double Slack = 1e-5;
	if (part.radius > Slack) part.radius -= Slack;
	else for (int i = 0; i < part.count; ++i)
	{
		// Parts with hardly any radius, such as boxes, have their points drawn towards the centre
		// instead. Points within twice the slack of it stay, which also keeps a single point from
		// dividing by a length of 0.
		const glm::dvec3 inwards = part.Centre() - part.points[i];
		if (const double length = glm::length(inwards); length > 2 * Slack) part.points[i] += inwards / length * Slack;
	}
	return part;
}

void TurnRound(Few<ContactPoint>& points) { for (ContactPoint& point : points) point.normal = -point.normal; }

bool DoOverlap(const std::vector<Convex>& some, const std::vector<Convex>& others)
{
	// The bounds are the cheap test and come first. The inner DoOverlap is the one for two Convex
	// shapes, found through the namespace of its arguments, not this function again.
	for (const Convex& a : some)
		for (const Convex& b : others)
			if (a.Bounds().Touches(b.Bounds()) && DoOverlap(a, b)) return true;
	return false;
}

}

PhysicsWorld::PhysicsWorld(std::unique_ptr<Simulation> simulation, glm::vec3 gravity) : m_Simulation(std::move(simulation))
{
	// All bits must be set before the loop below takes some away. A screen layer still touches
	// itself, but no other layer.
	m_LayerMatrix.fill(Layers::All);
	for (const int screen : {Layers::Number("GUI"), Layers::Number("Overlay")}) // whose buttons have colliders too
		for (int layer = 0; layer < Layers::Count; ++layer) if (layer != screen) SetLayersTouch(screen, layer, false);
	// The callback holds this world's address, so the world must stay where it is as long as the
	// simulation lives.
	m_Simulation->mayTouch = [this](const Collider& a, const Collider& b) { return MayTouch(a, b); };
	SetGravity(gravity);
}

PhysicsWorld::~PhysicsWorld() = default;

void PhysicsWorld::SetGravity(glm::vec3 gravity)
{
	if (m_Gravity == gravity) return;
	m_Gravity = gravity;
	m_Simulation->SetGravity(gravity);
	// Bodies at rest are woken, or they would stay asleep where the new gravity ought to move
	// them.
	for (auto& mover : m_Movers) if (mover->body && mover->simulated) mover->simulated->Wake();
}

void PhysicsWorld::ReplaceSimulation(std::unique_ptr<Simulation> simulation)
{
	// Velocities live in the simulated bodies alone, so they are noted before those are dropped.
	// Poses need no such care, since TakeOver reads them from the objects.
	struct Moving { Mover* mover; glm::vec3 velocity, spin; };
	std::vector<Moving> moving;
	for (auto& mover : m_Movers)
	{
		if (mover->body && mover->simulated) moving.push_back({mover.get(), mover->simulated->Velocity(), mover->simulated->Spin()});
		mover->simulated.reset();
		mover->isStale = true;
	}
	// The old simulation still has to exist here, as its callback is handed on. Its bodies have
	// been let go above, before it goes itself.
	simulation->mayTouch = m_Simulation->mayTouch;
	m_Simulation = std::move(simulation);
	m_Simulation->SetGravity(m_Gravity);
	// Simulated finds the mover stale and builds its body in the new simulation at once, so there
	// is something to give the velocity to. Movers without a body wait for the next step.
	for (const Moving& each : moving) Simulated(*each.mover).SetVelocity(each.velocity, each.spin);
}

void PhysicsWorld::SetLayersTouch(int a, int b, bool doTouch)
{
	// The matrix is kept symmetric: parting layers 2 and 5 clears bit 5 in row 2 and bit 2 in row
	// 5.
	for (const auto& [one, other] : {std::pair(a, b), std::pair(b, a)})
	{
		if (doTouch) m_LayerMatrix.at(one) |= Layers::Bit(other);
		else m_LayerMatrix.at(one) &= ~Layers::Bit(other);
	}
	AskWhoMayTouch();
}

void PhysicsWorld::SetPairTouches(const Collider& a, const Collider& b, bool doTouch)
{
	// An order of 0 means never added, and pairs are known by their two orders. As a collider
	// keeps its order when it is removed and added again, the setting outlasts hiding.
	if (!a.m_Order || !b.m_Order) throw std::logic_error("colliders must have been active before their pair can be switched off or on");
	if (doTouch) m_PairsApart.erase(PairOf(a, b));
	else m_PairsApart.insert(PairOf(a, b));
	AskWhoMayTouch();
}

bool PhysicsWorld::MayTouch(const Collider& a, const Collider& b) const
{
	return DoLayersTouch(a.Owner().Layer(), b.Owner().Layer()) && (m_PairsApart.empty() || !m_PairsApart.contains(PairOf(a, b)));
}

void PhysicsWorld::AskWhoMayTouch()
{
	// Marking all as moved makes the next TellTriggers look at each overlap again, since a pair
	// may now begin or cease to count without anything having moved.
	for (Collider* collider : m_Colliders) collider->m_HasMoved = true;
	for (auto& mover : m_Movers) if (mover->simulated) mover->simulated->LayersHaveChanged();
}

// ---- who belongs to what

Body* PhysicsWorld::BodyOf(const SceneObject& object) const
{
	if (m_Bodies.empty()) return nullptr;
	// The search starts at the object itself and goes up, so the nearest body wins: a collider
	// below a wheel with a body belongs to the wheel, not to the car above it.
	for (const SceneObject* each = &object; each; each = each->Parent())
		if (const auto found = m_Bodies.find(each); found != m_Bodies.end()) return found->second;
	return nullptr;
}

Mover& PhysicsWorld::NewMover(SceneObject& object, Engine::Body* body)
{
	// Movers are held by pointer because colliders and bodies keep their addresses, which must
	// survive the growing of the list.
	m_Movers.push_back(std::make_unique<Mover>());
	m_Movers.back()->object = &object;
	m_Movers.back()->body = body;
	return *m_Movers.back();
}

void PhysicsWorld::Join(Collider& collider)
{
	Engine::Body* body = BodyOf(collider.Owner());
	// Without a body the collider gets a mover for itself alone, so two colliders on one wall have
	// two movers with the same object.
	collider.m_Mover = body ? body->m_Mover : &NewMover(collider.Owner(), nullptr);
	collider.m_Mover->colliders.push_back(&collider);
	collider.m_Mover->isStale = true;
}

void PhysicsWorld::Leave(Collider& collider)
{
	// The collider must be in the world. From here on its null mover is the sign, looked for
	// before handlers are called, that it has left.
	Mover* mover = std::exchange(collider.m_Mover, nullptr);
	std::erase(mover->colliders, &collider);
	mover->isStale = true;
	if (mover->body && mover->simulated) TakeOver(*mover); // at once, for the collider may be freed before the next step
	// A mover without a body had only this collider, and goes with it.
	if (!mover->body) std::erase_if(m_Movers, [&](const auto& each) { return each.get() == mover; });
}

void PhysicsWorld::Add(Collider& collider)
{
	// Orders count up from the first collider added and are given once. They sort pairs and break
	// ties, so results don't depend on addresses.
	if (!collider.m_Order) collider.m_Order = ++m_LastOrder;
	m_Colliders.push_back(&collider);
	collider.m_Layer = collider.Owner().Layer();
	PutInTree(collider);
	Join(collider);
}

void PhysicsWorld::Remove(Collider& collider)
{
	Leave(collider);
	std::erase(m_Colliders, &collider);
	TreeOf(collider.m_IsInTriggerTree).Remove(std::exchange(collider.m_Leaf, nullptr));
	// Only the number is kept, since the collider itself may be freed before ForgetGone uses it to
	// drop the pairs.
	m_Gone.push_back(collider.m_Order);
}

void PhysicsWorld::Add(Engine::Body& body)
{
	// The entry must be there before the loop below, as BodyOf looks it up. If the object has a
	// body already, this throws before any mover is made.
	if (!m_Bodies.emplace(&body.Owner(), &body).second) throw std::logic_error(body.Owner().Path() + " has a body already");
	body.m_Mover = &NewMover(body.Owner(), &body);
	for (Collider* collider : body.Owner().GetAllBelow<Collider>())
	{
		// Passed over are colliders that aren't active, those of another world, and those with a
		// nearer body of their own in between.
		if (!collider->m_Mover || &collider->World() != this || BodyOf(collider->Owner()) != &body) continue;
		Leave(*collider);
		Join(*collider);
	}
}

void PhysicsWorld::Remove(Engine::Body& body)
{
	// Taken out first, so that Join below finds the next body further up, or none.
	m_Bodies.erase(&body.Owner());
	Mover* mover = std::exchange(body.m_Mover, nullptr);
	mover->simulated.reset();
	// Leave isn't needed, as the whole mover is about to go. Its list is emptied by the exchange
	// and each collider finds a new mover.
	for (Collider* collider : std::exchange(mover->colliders, {})) Join(*collider);
	std::erase_if(m_Movers, [&](const auto& each) { return each.get() == mover; });
}

void PhysicsWorld::FindMovers()
{
	// The walk over all colliders is spared as long as the hierarchy is as it was. After a change,
	// only those whose nearest body is now another one are moved.
	if (m_HierarchyVersion == SceneObject::OrderVersion()) return;
	m_HierarchyVersion = SceneObject::OrderVersion();
	for (Collider* collider : m_Colliders)
	{
		if (BodyOf(collider->Owner()) == collider->m_Mover->body) continue;
		Leave(*collider);
		Join(*collider);
	}
}

// ---- changes made by the game

// Into the one of its kind, or to its new place in it.
void PhysicsWorld::PutInTree(Collider& collider)
{
	const Bounds bounds = collider.BoundsOfParts();
	if (collider.m_Leaf && collider.m_IsInTriggerTree == collider.m_IsTrigger) TreeOf(collider.m_IsTrigger).Move(collider.m_Leaf, bounds);
	else
	{
		// The leaf has to be taken from the tree it is in, which is the other one when the
		// collider has just become a trigger or ceased to be one.
		if (collider.m_Leaf) TreeOf(collider.m_IsInTriggerTree).Remove(collider.m_Leaf);
		collider.m_Leaf = TreeOf(collider.m_IsTrigger).Add(collider, bounds);
		collider.m_IsInTriggerTree = collider.m_IsTrigger;
	}
	collider.m_NumberInTree = collider.m_PartsNumber;
	collider.m_HasMoved = true;
}

void PhysicsWorld::RefreshTrees()
{
	for (Collider* collider : m_Colliders)
	{
		const SceneObject& object = collider->Owner();
		// A layer is noticed by comparing it with the one remembered. The collider counts as moved
		// then, so that its trigger overlaps are judged again.
		if (collider->m_Layer != object.Layer())
		{
			collider->m_Layer = object.Layer();
			collider->m_HasMoved = true;
			if (collider->m_Mover->simulated) collider->m_Mover->simulated->LayersHaveChanged();
		}
		// The last condition catches parts that have been renewed since the tree was last told.
		const bool isKnown = collider->m_PartsPlacement == object.PlacementVersion() && !collider->m_HasNewShape
			&& collider->m_NumberInTree == collider->m_PartsNumber;
		if (!isKnown) PutInTree(*collider);
	}
}

void PhysicsWorld::TakeOverChanges()
{
	const auto hasChanged = [](const Mover& mover)
	{
		// Three things call for TakeOver: colliders that joined or left, an object that was placed
		// anew, and parts newer than those the mover has seen.
		return mover.isStale || mover.placement != mover.object->PlacementVersion()
			|| std::any_of(mover.colliders.begin(), mover.colliders.end(), [](const Collider* c) { return c->m_NumberInMover != c->m_PartsNumber; });
	};
	for (auto& mover : m_Movers) if (hasChanged(*mover)) TakeOver(*mover);
}

void PhysicsWorld::TakeOver(Mover& mover)
{
	Pose pose = PoseOf(*mover.object);
	mover.placement = mover.object->PlacementVersion();
	if (!IsSane(pose)) pose = mover.pose; // its colliders are out of the world then, and have said so
	// Leaves before isStale is cleared, so the parts are still handed over once the body is
	// simulated again.
	if (mover.body && !mover.body->IsSimulated()) return;
	const bool isStale = std::exchange(mover.isStale, false);
	std::vector<SolidPart>& parts = m_NewParts;
	parts.clear();
	for (Collider* collider : mover.colliders)
	{
		// Triggers add no solid parts, but their number is noted below all the same, or hasChanged
		// would report them each step.
		for (const Convex& part : collider->PartsNow()) if (!collider->m_IsTrigger) parts.push_back({Relative(part, pose), collider});
		collider->m_NumberInMover = collider->m_PartsNumber;
	}

	const bool isNew = !mover.simulated;
	if (isNew)
	{
		if (!mover.body && parts.empty()) return; // a trigger in the scenery
		mover.simulated = m_Simulation->NewBody(pose);
		mover.simulated->SetTraits(mover.body ? mover.body->Traits() : BodyTraits());
	}
	else if (pose != mover.pose) mover.simulated->Teleport(pose);
	mover.pose = pose;

	// The tolerance grows with the distance from the origin: 0.00001 there, about 0.002 at 1000
	// units.
	const double coarseness = 1e-5 + 2e-6 * glm::length(pose.position);
	// The comparison is with the parts last handed over, not with those of the last look, so many
	// small changes can't add up unnoticed.
	if (!isNew && !isStale && AreAlike(parts, mover.parts, coarseness)) return;
	mover.simulated->SetParts(parts);
	mover.parts.swap(parts);
}

// Those that it touched hear nothing of it, as if it had been hidden.
void PhysicsWorld::SimulatedHasChanged(Mover& mover)
{
	// The pairs are forgotten through m_Gone. Marking the colliders as moved lets TellTriggers
	// find anew the overlaps that still hold.
	mover.simulated.reset();
	mover.isStale = true;
	for (Collider* collider : mover.colliders)
	{
		m_Gone.push_back(collider->m_Order);
		collider->m_HasMoved = true;
	}
}

SimulatedBody& PhysicsWorld::Simulated(Mover& mover)
{
	// Builds the body on demand, between steps too. The mover's body must be one that is
	// simulated, for TakeOver makes nothing for others.
	if (!mover.simulated || mover.isStale) TakeOver(mover);
	return *mover.simulated;
}

// ---- queries

Hits PhysicsWorld::Cast(const Convex& shape, glm::vec3 way, const QueryFilter& filter, bool withOverlaps)
{
	// The negated comparison refuses a NaN in the way, which "length >= 1e9" would let pass.
	if (!shape.IsFinite() || !(glm::length(way) < 1e9f)) throw std::invalid_argument("a physics query needs sensible numbers");
	// Lets a query see objects where they are now, even if they were moved since the last step.
	RefreshTrees();
	const float length = glm::length(way);
	std::vector<Found>& all = m_Found;
	all.clear();
	const auto consider = [&](Collider& collider)
	{
		if (!(filter.layers & Layers::Bit(collider.Owner().Layer())) || (filter.only && filter.only != &collider) || IsOut(collider)) return;
		// The first test matters: scenery has no body, so an unset filter would otherwise equal
		// its null and exclude it.
		if (filter.except && filter.except == collider.m_Mover->body) return;
		std::optional<Meeting> first;
		for (const Convex& part : collider.PartsNow())
		{
			const auto meeting = Engine::Cast(shape, glm::dvec3(way), part);
			if (!meeting) continue;
			// One overlapping part rules out the whole collider, even if another of its parts was
			// met further on.
			if (meeting->part == 0 && !withOverlaps) return;
			if (!first || meeting->part < first->part) first = meeting;
		}
		// The part of the way becomes a distance: a quarter of a way 10 long is 2.5.
		if (first) all.push_back({{&collider, float(first->part * length), glm::vec3(first->point), glm::vec3(first->normal)}, collider.m_Order});
	};
	m_Solids.FindAlong(shape.Bounds(), way, std::ref(consider)); // which needs no memory
	if (filter.withTriggers) m_Triggers.FindAlong(shape.Bounds(), way, std::ref(consider));

	// Equal distances are settled by the colliders' age, so the same query gives the same order.
	std::sort(all.begin(), all.end(), [](const Found& a, const Found& b) { return std::pair(a.hit.distance, a.order) < std::pair(b.hit.distance, b.order); });
	Hits hits;
	for (size_t i = 0; i < std::min(all.size(), filter.most); ++i) hits.push_back(std::move(all[i].hit));
	return hits;
}

// Sends each solid part of the mover on its own and merges the answers, one hit for each collider.
// The mover's own colliders are hit too unless the filter excepts its body.
Hits PhysicsWorld::Cast(const Mover& mover, glm::vec3 way, const QueryFilter& filter)
{
	FindMovers();
	// A list apart from m_Found, which the inner casts clear and fill.
	std::vector<Hit>& all = m_FoundByBody;
	all.clear();
	for (const Collider* collider : mover.colliders)
	{
		if (collider->m_IsTrigger) continue;
		for (const Convex& part : collider->PartsNow())
			for (const Hit& hit : Cast(Slimmer(part), way, filter))
			{
				const auto known = std::find_if(all.begin(), all.end(), [&](const Hit& each) { return each.collider == hit.collider; });
				if (known == all.end()) all.push_back(hit);
				else if (hit.distance < known->distance) *known = hit;
			}
	}
	const auto isNearer = [](const Hit& a, const Hit& b) { return std::pair(a.distance, a.collider->m_Order) < std::pair(b.distance, b.collider->m_Order); };
	std::sort(all.begin(), all.end(), isNearer);
	Hits hits;
	// The inner casts have been cut to the same number, which loses nothing: what is among the
	// nearest for the whole body is also among the nearest for the part that met it.
	for (size_t i = 0; i < std::min(all.size(), filter.most); ++i) hits.push_back(std::move(all[i]));
	return hits;
}

Colliders PhysicsWorld::Overlapping(const Convex& shape, const QueryFilter& filter)
{
	Colliders colliders;
	// A way of no length leaves only overlaps, all at distance 0, so they come out by age.
	for (const Hit& hit : Cast(shape, glm::vec3(0), filter)) colliders.push_back(hit.collider);
	return colliders;
}

// ---- the step

void PhysicsWorld::Step()
{
	if (m_Colliders.empty() && m_Bodies.empty()) return;
	// The order counts: RefreshTrees reaches through the colliders' movers, and TakeOverChanges
	// compares part numbers that are up to date by then.
	FindMovers();
	RefreshTrees();
	TakeOverChanges();

	if (beforeSimulation) beforeSimulation();
	Simulate();
	PlaceObjects();
	// Must come before the telling, which follows the collider pointers kept with the pairs.
	ForgetGone();
	TellContacts();
	TellTriggers();
}

void PhysicsWorld::Simulate()
{
	m_Step++;
	m_IsTelling = false;
	m_Touches.clear();
	m_Carried.clear();
	const float step = Time::PhysicsStep();
	// A step of 0.02 is cut into two of 0.01; one of 0.004 is still done as a single one.
	const int count = std::max(1, int(std::lround(step / SmallStep)));
	for (auto& mover : m_Movers)
	{
		Engine::Body* body = mover->body;
		// Noted before simulating, as PlaceObjects and TellContacts must know who was awake at the
		// start even if it falls asleep on the way.
		mover->wasAwake = body && mover->simulated && !mover->simulated->IsAsleep();
		if (!mover->wasAwake) continue;
		SimulatedBody& simulated = *mover->simulated;
		if (body->m_TargetPosition || body->m_TargetRotation)
		{
			// Whichever target isn't set stays at the present pose. The velocities are noted
			// before drag is applied to them.
			m_Carried.push_back({mover.get(), mover->pose, {body->m_TargetPosition.value_or(mover->pose.position),
				body->m_TargetRotation.value_or(mover->pose.rotation)}, simulated.Velocity(), simulated.Spin()});
			body->m_TargetPosition.reset();
			body->m_TargetRotation.reset();
		}
		if (body->m_IsKinematic || simulated.IsNearlyStill()) continue;
		// A drag of 0.5 in a step of 0.02 leaves 0.99 of the velocity. The limit at 0 keeps a
		// large drag from turning the motion round.
		const glm::vec3 velocity = simulated.Velocity() * std::max(0.f, 1 - body->m_Drag * step);
		glm::vec3 spin = simulated.Spin() * std::max(0.f, 1 - body->m_SpinDrag * step);
		if (const float speed = glm::length(spin); speed > MostSpin) spin *= MostSpin / speed;
		simulated.SetVelocity(velocity, spin);
	}

	for (int i = 1; i <= count; ++i)
	{
		for (const Carried& each : m_Carried)
		{
			// With two small steps this is 0.5 and then 1, so the last one ends at the target
			// itself.
			const float part = float(i) / float(count);
			each.mover->simulated->CarryTo({glm::mix(each.from.position, each.to.position, part), glm::slerp(each.from.rotation, each.to.rotation, part)}, step / count);
		}
		m_Simulation->Step(step / count);
		m_Simulation->ForEachTouch([this, i](const BodyTouch& touch) { Record(touch, i); });
	}
	// Bodies that were only carried get their former velocity back, or the carrying would fling
	// them on. Kinematic ones keep what it gave them.
	for (const Carried& each : m_Carried)
		if (!each.mover->body->m_IsKinematic) each.mover->simulated->SetVelocity(each.velocity, each.spin);
}

void PhysicsWorld::Record(const BodyTouch& touch, int smallStep)
{
	// The older collider always comes first, so a pair has one key whichever way it is reported.
	// Normal and velocity change sign with the swap; the impulse doesn't.
	const bool isInOrder = touch.a->m_Order < touch.b->m_Order;
	const float side = isInOrder ? 1 : -1;
	m_Touches.push_back({PairOf(*touch.a, *touch.b), smallStep, isInOrder ? Both{touch.a, touch.b} : Both{touch.b, touch.a},
		{touch.position, touch.normal * side}, touch.velocity * side, touch.impulse});
}

// Moved bodies move their objects. Parents first, or they would drag their children away from where these belong.
void PhysicsWorld::PlaceObjects()
{
	std::vector<Mover*>& moved = m_Moved;
	moved.clear();
	bool areNested = false;
	for (auto& mover : m_Movers)
	{
		// A body that fell asleep during this step still has its last movement to pass on.
		if (!mover->body || !mover->simulated || (!mover->wasAwake && mover->simulated->IsAsleep())) continue;
		moved.push_back(mover.get());
		areNested = areNested || (mover->object->Parent() && BodyOf(*mover->object->Parent()));
	}
	const auto isHigher = [](const Mover* a, const Mover* b) { return Depth(*a->object) < Depth(*b->object); };
	if (areNested) std::stable_sort(moved.begin(), moved.end(), isHigher);

	for (Mover* mover : moved)
	{
		const Pose pose = mover->simulated->Pose();
		if (!IsSane(pose))
		{
			Log::Error(mover->object->Path() + ": its body was thrown out of the world and is put back", {}, mover->body);
			// Back to the last good pose, and without its velocity, which could throw it out
			// again.
			mover->simulated->Teleport(mover->pose);
			mover->simulated->SetVelocity(glm::vec3(0), glm::vec3(0));
			continue;
		}
		if (pose.position != mover->pose.position) mover->object->SetPosition(pose.position);
		if (pose.rotation != mover->pose.rotation) mover->object->SetRotation(pose.rotation);
	}
	// Setting the objects has moved their colliders too. The part numbers must be renewed before
	// they are noted below.
	RefreshTrees();
	for (Mover* mover : moved) // what the simulation itself has changed is no news to it
	{
		// Read back from the object and not copied from the simulation, since a difference by
		// rounding alone would count as a teleport in the next step.
		mover->pose = PoseOf(*mover->object);
		mover->placement = mover->object->PlacementVersion();
		for (Collider* collider : mover->colliders) collider->m_NumberInMover = collider->m_PartsNumber;
	}
}

// ---- who touches whom

void PhysicsWorld::ForgetGone()
{
	if (m_Gone.empty()) return;
	std::sort(m_Gone.begin(), m_Gone.end());
	// Works on the numbers alone and never follows a collider pointer, as those that are gone may
	// have been freed.
	const auto isGone = [&](const auto& pairAndMore)
	{
		const Pair pair = pairAndMore.first;
		return std::binary_search(m_Gone.begin(), m_Gone.end(), pair.first) || std::binary_search(m_Gone.begin(), m_Gone.end(), pair.second);
	};
	std::erase_if(m_InTouch, isGone);
	std::erase_if(m_Overlapping, isGone);
	m_Gone.clear();
}

// To the components of the collider's object and of its body's.
template <class Call>
void PhysicsWorld::Tell(Collider& collider, Call call)
{
	Few<Component*> components; // of now: handlers may add some
	for (Component* component : collider.Owner().Components()) components.push_back(component);
	// A body on the collider's own object adds nothing, or its components would be called twice.
	if (const Engine::Body* body = collider.Body(); body && &body->Owner() != &collider.Owner())
		for (Component* component : body->Owner().Components()) components.push_back(component);
	for (Component* component : components)
		if (component->m_HasWoken && !component->IsDestroyed()) Log::Guard(component, [&] { call(*component); });
}

void PhysicsWorld::TellContacts()
{
	std::vector<Touching>&begun = m_Begun, &ended = m_Ended;
	begun.clear();
	ended.clear();
	// Puts the touches of one pair next to each other, the earliest small step first.
	std::sort(m_Touches.begin(), m_Touches.end(), [](const Touch& a, const Touch& b) { return std::tie(a.pair, a.smallStep) < std::tie(b.pair, b.smallStep); });
	for (size_t i = 0; i < m_Touches.size();)
	{
		const Touch& first = m_Touches[i];
		Touching touching{first.both, {}, first.velocity, 0, m_Step};
		for (; i < m_Touches.size() && m_Touches[i].pair == first.pair; ++i)
		{
			// Points come from the pair's earliest small step only, while the impulse is summed
			// over all: two points with impulse 3 in each of two small steps make 2 points and an
			// impulse of 12.
			if (m_Touches[i].smallStep == first.smallStep) touching.points.push_back(m_Touches[i].point);
			touching.impulse += m_Touches[i].impulse;
		}
		const auto [known, isNew] = m_InTouch.try_emplace(first.pair, touching);
		if (isNew) begun.push_back(touching);
		else known->second = touching;
	}
	std::erase_if(m_InTouch, [&](const auto& each)
	{
		const Touching& touching = each.second;
		// Silence ends a contact only if one of the two was awake: a box asleep on the floor still
		// rests on it. Scenery never counts as awake.
		if (touching.step == m_Step || (!touching.first->m_Mover->wasAwake && !touching.second->m_Mover->wasAwake)) return false;
		ended.push_back({touching, {}, glm::vec3(0), 0, 0});
		return true;
	});

	const auto tell = [](Touching& touch, void (Component::*hook)(const Contact&))
	{
		// Asked again before the second side is told, since the handlers of the first may have
		// removed either collider.
		const auto arePresent = [&] { return touch.first->m_Mover && touch.second->m_Mover; }; // handlers hide and destroy
		if (arePresent())
		{
			const Contact contact{*touch.first, *touch.second, touch.points, touch.velocity, touch.impulse};
			Tell(*touch.first, [&](Component& component) { (component.*hook)(contact); });
		}
		TurnRound(touch.points);
		if (!arePresent()) return;
		const Contact contact{*touch.second, *touch.first, touch.points, -touch.velocity, touch.impulse};
		Tell(*touch.second, [&](Component& component) { (component.*hook)(contact); });
	};
	// Handlers run only now, when m_InTouch is settled, so one that asks for contacts gets the
	// state after this step.
	for (Touching& touch : ended) tell(touch, &Component::OnContactEnd);
	for (Touching& touch : begun) tell(touch, &Component::OnContactBegin);
}

void PhysicsWorld::ForEachContact(const Mover& mover, uint32_t layers, const std::function<void(const Contact&)>& tell)
{
	// The callback may call this function again. Only the outermost call may forget pairs, as
	// erasing from the map would upset the loop of the outer one.
	const bool isOutermost = !std::exchange(m_IsTelling, true);
	if (isOutermost) ForgetGone();
	for (const auto& [pair, touching] : m_InTouch)
	{
		if (!touching.first->m_Mover || !touching.second->m_Mover) continue; // hidden since
		const bool isFirst = touching.first->m_Mover == &mover;
		if (!isFirst && touching.second->m_Mover != &mover) continue;
		Collider& own = isFirst ? *touching.first : *touching.second;
		Collider& other = isFirst ? *touching.second : *touching.first;
		if (!(layers & Layers::Bit(other.Owner().Layer()))) continue;
		// Seen from the mover's side: if its collider is the second of the pair, the velocity is
		// reversed here and the normals below, on a copy.
		Contact contact{own, other, touching.points, isFirst ? touching.velocity : -touching.velocity, touching.impulse};
		if (!isFirst) TurnRound(contact.points);
		Log::Guard(mover.body, [&] { tell(contact); });
	}
	if (isOutermost) m_IsTelling = false;
}

void PhysicsWorld::TellTriggers()
{
	std::vector<PairOfColliders>& found = m_FoundOverlaps; // of those that have moved; for all others everything is as it was
	found.clear();
	const auto look = [&](Collider& collider, Collider& other)
	{
		// If both have moved, only the older one reports the pair, so it is found once.
		if (&other == &collider || (other.m_HasMoved && other.m_Order < collider.m_Order)) return; // that one looks itself
		// Parts of one body don't trigger each other, nor do two colliders without a body.
		if (other.m_Mover == collider.m_Mover || (!other.m_Mover->body && !collider.m_Mover->body)) return;
		if (IsOut(collider) || IsOut(other) || !MayTouch(collider, other) || !DoOverlap(collider.m_Parts, other.m_Parts)) return;
		const bool isOlder = collider.m_Order < other.m_Order;
		found.push_back({isOlder ? Both{&collider, &other} : Both{&other, &collider}, PairOf(collider, other)});
	};
	for (Collider* collider : m_Colliders)
	{
		if (!collider->m_HasMoved) continue;
		const Bounds bounds = collider->BoundsOfParts();
		m_Triggers.Find(bounds, [&](Collider& other) { look(*collider, other); });
		// Solids look among triggers only, since two solids meeting is a matter of contacts.
		if (collider->m_IsTrigger) m_Solids.Find(bounds, [&](Collider& other) { look(*collider, other); });
	}

	std::vector<Both> entered, left;
	const auto isBefore = [](const PairOfColliders& a, const PairOfColliders& b) { return a.pair < b.pair; };
	std::sort(found.begin(), found.end(), isBefore);
	// Only pairs not yet known have entered. As the list is sorted, they are told in the order of
	// their age.
	for (const PairOfColliders& each : found) if (m_Overlapping.try_emplace(each.pair, each).second) entered.push_back(each);
	std::erase_if(m_Overlapping, [&](const auto& each)
	{
		const auto& [first, second] = each.second;
		// A pair is kept if neither has moved, as nobody looked for it, or if it was found again.
		// The search relies on the sorting above.
		if ((!first->m_HasMoved && !second->m_HasMoved) || std::binary_search(found.begin(), found.end(), PairOfColliders{each.second, each.first}, isBefore)) return false;
		left.push_back(each.second);
		return true;
	});
	// Cleared before the handlers run, so whatever they move is looked at in the next step.
	for (Collider* collider : m_Colliders) collider->m_HasMoved = false;

	const auto tell = [](const Both& both, void (Component::*hook)(Collider&))
	{
		for (const auto& [own, other] : {std::pair(both.first, both.second), std::pair(both.second, both.first)})
			if (own->m_Mover && other->m_Mover) Tell(*own, [&, other = other](Component& component) { (component.*hook)(*other); });
	};
	for (const Both& both : left) tell(both, &Component::OnTriggerExit);
	for (const Both& both : entered) tell(both, &Component::OnTriggerEnter);
}

}
