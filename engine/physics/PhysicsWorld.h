#pragma once
#include "Body.h"
#include "Collider.h"
#include "Contact.h"
#include "Hit.h"
#include <map>
#include <memory_resource>
#include <set>
#include <unordered_map>

namespace Engine
{

// What moves as one: a body with its colliders, or a single piece of scenery.
struct Mover
{
	SceneObject* object = nullptr;
	Engine::Body* body = nullptr;
	std::vector<Collider*> colliders;
	std::unique_ptr<SimulatedBody> simulated;
	Pose pose;                    // of the object, as the simulation knows it
	std::vector<SolidPart> parts; // likewise
	uint32_t placement = 0;       // version of the object's placement that it belongs to
	bool isStale = true;          // a collider came, went or changed its kind
	bool wasAwake = true;
};

// All colliders and bodies of one kind, flat or spatial, and what happens between them. Games use Physics2D and Physics3D.
class PhysicsWorld
{
public:
	explicit PhysicsWorld(std::unique_ptr<Simulation> simulation, glm::vec3 gravity);
	~PhysicsWorld();

	// Queries see every change that was made before them. Nearest first; equally near ones by age.
	Hits Cast(const Convex& shape, glm::vec3 way, const QueryFilter& filter, bool withOverlaps = true);
	Hits Cast(const Mover& mover, glm::vec3 way, const QueryFilter& filter); // all its solid colliders
	Colliders Overlapping(const Convex& shape, const QueryFilter& filter);

	void Step(); // one physics step: moves the bodies, then tells who touches whom
	std::function<void()> beforeSimulation; // called in each step, when all bodies stand where the game has put them

	glm::vec3 Gravity() const { return m_Gravity; }
	void SetGravity(glm::vec3 gravity);
	void ReplaceSimulation(std::unique_ptr<Simulation> simulation); // all go on moving as they did
	bool DoLayersTouch(int a, int b) const { return m_LayerMatrix[a] & Layers::Bit(b); }
	void SetLayersTouch(int a, int b, bool doTouch);
	void SetPairTouches(const Collider& a, const Collider& b, bool doTouch);

	void Add(Collider& collider);
	void Remove(Collider& collider);
	void Add(Body& body);
	void Remove(Body& body);
	Engine::Body* BodyOf(const SceneObject& object) const; // its own or the nearest above
	SimulatedBody& Simulated(Mover& mover); // a body's, made when it is first needed
	void SimulatedHasChanged(Mover& mover); // its body was taken out of the simulation, or put back
	void ForEachContact(const Mover& mover, uint32_t layers, const std::function<void(const Contact&)>& tell);

private:
	using Pair = std::pair<uint64_t, uint64_t>; // orders of two colliders, the older first
	struct Both
	{
		Collider* first;
		Collider* second;
	};
	struct Touching : Both
	{
		Few<ContactPoint> points; // normals towards the first
		glm::vec3 velocity{0};
		float impulse = 0;
		uint32_t step = 0;    // in which it was last seen
	};
	struct Touch // one point, as the simulation tells it
	{
		Pair pair;
		int smallStep;
		Both both;
		ContactPoint point;
		glm::vec3 velocity;
		float impulse;
	};
	struct Found
	{
		Hit hit;
		uint64_t order;
	};
	struct PairOfColliders : Both { Pair pair; };
	struct Carried
	{
		Mover* mover;
		Pose from, to;
		glm::vec3 velocity, spin; // which a free body has again afterwards
	};
	static bool IsOut(const Collider& collider) { return collider.m_Mover->body && !collider.m_Mover->body->IsSimulated(); }
	static Pair PairOf(const Collider& a, const Collider& b) { return std::minmax(a.m_Order, b.m_Order); }
	bool MayTouch(const Collider& a, const Collider& b) const;
	void AskWhoMayTouch();
	ColliderTree& TreeOf(bool areTriggers) { return areTriggers ? m_Triggers : m_Solids; }
	void PutInTree(Collider& collider);
	void RefreshTrees();

	Mover& NewMover(SceneObject& object, Engine::Body* body);
	void Join(Collider& collider);
	void Leave(Collider& collider);
	void FindMovers();      // after the hierarchy has changed
	void TakeOverChanges(); // that the game made since the last step
	void TakeOver(Mover& mover);

	void Simulate();
	void Record(const BodyTouch& touch, int smallStep);
	void PlaceObjects();
	void ForgetGone();
	void TellContacts();
	void TellTriggers();
	template <class Call> static void Tell(Collider& collider, Call call);

	std::unique_ptr<Simulation> m_Simulation;
	glm::vec3 m_Gravity{0};
	std::array<uint32_t, Layers::Count> m_LayerMatrix;
	std::set<Pair> m_PairsApart;

	std::vector<Collider*> m_Colliders;
	std::vector<std::unique_ptr<Mover>> m_Movers;
	std::unordered_map<const SceneObject*, Engine::Body*> m_Bodies;
	ColliderTree m_Solids, m_Triggers;
	uint64_t m_LastOrder = 0;
	uint32_t m_HierarchyVersion = 0; // for which the movers have been found

	std::pmr::unsynchronized_pool_resource m_PairMemory; // of the next two: things that roll touch others in every step
	std::pmr::map<Pair, Touching> m_InTouch{&m_PairMemory};
	std::pmr::map<Pair, Both> m_Overlapping{&m_PairMemory};
	uint32_t m_Step = 0;
	bool m_IsTelling = false;     // about contacts: the list must stay as it is
	std::vector<uint64_t> m_Gone; // orders of colliders that left since the last step

	std::vector<Found> m_Found; // by the query that runs
	std::vector<Hit> m_FoundByBody;

	// Of the step that runs; they keep their memory.
	std::vector<Touch> m_Touches;
	std::vector<PairOfColliders> m_FoundOverlaps;
	std::vector<Touching> m_Begun, m_Ended;
	std::vector<Carried> m_Carried;
	std::vector<Mover*> m_Moved;
	std::vector<SolidPart> m_NewParts;
};

}
