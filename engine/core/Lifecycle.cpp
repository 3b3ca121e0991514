/*
 * Leads scene objects and components from waking to the freeing of their memory. Activation first
 * wakes components, which enters them in a HookList for each pass hook they override, then enables
 * them and queues those that still need OnStart. The Run functions walk these lists and skip what
 * is not running. Destruction calls the last hooks, marks the objects and parks them, and
 * FreeMemory deletes them one call later. The lists, queues and counters are shared in s_Lives,
 * and hooks may change them at almost any moment, which is why loops here go by index or over
 * copies.
 */
#include "Lifecycle.h"
#include "Asset.h"
#include "Few.h"
#include "Log.h"
#include "PerRun.h"
#include "Scenes.h"
#include "Time.h"

namespace Engine
{

// The components that override one hook, in the order they were made. Members are only taken out between frames, so that
// a pass may go by index whatever its hooks do.
class HookList
{
public:
	// Holds disabled components too, and destroyed ones until FreeMemory prunes them.
	std::vector<Component*> members;
	// Cleared when a component joins behind a younger one; RunHooks then sorts before its next
	// pass.
	bool isSorted = true;
};

namespace
{

struct Doomed
{
	// Set to null once its turn has come, which marks the entry for removal.
	Ref<Object> object;
	double dueTime;
};

struct LifeState
{
	HookList input, physicsStep, frame, lateFrame;
	std::vector<Component*> toStart; // enabled, but not started yet
	std::vector<Ref<SceneObject>> newcomers; // of this physics step
	std::vector<Doomed> doomed;
	// What was destroyed since the last FreeMemory, and what the next call of it deletes.
	std::vector<Object*> removedNow, removedBefore;
	// Gives each component its m_Age, by which hooks are ordered.
	uint64_t componentsMade = 0;
	// Counts the passes of all four lists together, so that a component can note the one it was
	// enabled in.
	int pass = 0;
};

PerRun<LifeState> s_Lives;

// Destroyed components leave the lists before their memory goes.
void Prune(std::vector<Component*>& components)
{
	std::erase_if(components, [](const Component* component) { return component->IsDestroyed(); });
}

}

// The address behind a virtual function tells whether a class has its own version. (A g++ extension.)
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wpmf-conversions"
Hooks Lifecycle::HooksOf(const Component& component)
{
	using Plain = void (*)(Component*);
	auto& c = const_cast<Component&>(component);
	return {
		.start = (Plain)(c.*&Component::OnStart) != (Plain)(&Component::OnStart),
		.input = (Plain)(c.*&Component::OnInput) != (Plain)(&Component::OnInput),
		.physicsStep = (Plain)(c.*&Component::OnPhysicsStep) != (Plain)(&Component::OnPhysicsStep),
		.frame = (Plain)(c.*&Component::OnFrame) != (Plain)(&Component::OnFrame),
		.lateFrame = (Plain)(c.*&Component::OnLateFrame) != (Plain)(&Component::OnLateFrame),
	};
}
#pragma GCC diagnostic pop

void Lifecycle::Attach(SceneObject& owner, Component* component)
{
	component->m_Owner = &owner;
	// Needs the owner set just before. Components attached in here get a lower age and a place
	// ahead of this one.
	component->AddNeeded();
	component->m_Age = ++s_Lives->componentsMade;
	owner.m_Components.push_back(component);
	// Under an inactive owner the component sleeps on until ActivateAll reaches it.
	if (!owner.IsActiveInHierarchy()) return;
	Wake(*component);
	EnableIfWanted(*component);
}

// Makes an object without waking anything. Without a parent it is in no list yet, and Place can
// put it into a scene.
SceneObject* Lifecycle::NewAsleep(SceneObject* parent)
{
	auto* object = new SceneObject("Object");
	object->m_Parent = parent;
	if (!parent) return object;
	object->m_Layer = parent->m_Layer;
	parent->m_Children.push_back(object);
	++SceneObject::s_OrderVersion;
	return object;
}

void Lifecycle::AddAsleep(SceneObject& owner, Component* component, bool isEnabled)
{
	// Must come before Attach, which under an active owner enables the component at once if it
	// wants to be.
	component->m_IsEnabled = isEnabled;
	Attach(owner, component);
}

// An object belongs to a template while its scene has not been woken; one without a scene does
// not.
bool Lifecycle::IsTemplate(const SceneObject& object)
{
	const Scene* scene = object.Scene();
	return scene && !scene->m_IsAwake;
}

void Lifecycle::Place(SceneObject& object, SceneObject* parent, Keep keep)
{
	if (parent) object.SetParent(parent, keep);
	else
	{
		Scene* scene = Scenes::Active();
		scene->Adopt(object);
		// In a scene that still sleeps the object only joins the roots and stays asleep.
		if (scene->m_IsAwake) Activate(object);
	}
}

void Lifecycle::Wake(Component& component)
{
	if (component.m_HasWoken || component.IsDestroyed() || !component.Owner().IsActiveInHierarchy()) return;
	// Set before any hook runs, so that a call from within OnWake returns at once. A component
	// wakes just once and keeps its places in the lists when it is disabled.
	component.m_HasWoken = true;

	const Hooks hooks = HooksOf(component);
	const auto join = [&](HookList& list)
	{
		// Age is the order of making, not of waking: if 3 and 7 are listed and 5 wakes later, the
		// list needs sorting.
		list.isSorted = list.isSorted && (list.members.empty() || list.members.back()->m_Age < component.m_Age);
		list.members.push_back(&component);
	};
	if (hooks.input) join(s_Lives->input);
	if (hooks.physicsStep) join(s_Lives->physicsStep);
	if (hooks.frame) join(s_Lives->frame);
	if (hooks.lateFrame) join(s_Lives->lateFrame);
	// Without an OnStart of its own it counts as started and never enters the queue.
	component.m_HasStarted = !hooks.start;

	Log::Guard(&component, [&] { component.OnWake(); });
}

void Lifecycle::EnableIfWanted(Component& component)
{
	// May be called at any time: it does nothing unless the component has woken, is wanted and has
	// an active owner, and it never enables twice.
	if (component.m_IsRunning || !component.m_IsEnabled || !component.m_HasWoken || component.IsDestroyed()
		|| !component.Owner().IsActiveInHierarchy()) return;
	component.m_IsRunning = true;
	// Keeps a component that is enabled by a hook out of the pass that is under way.
	component.m_EnabledInPass = s_Lives->pass;
	// May queue a component twice if it is disabled and enabled before its start; RunPendingStarts
	// skips the second entry.
	if (!component.m_HasStarted) s_Lives->toStart.push_back(&component);
	Log::Guard(&component, [&] { component.EnterWorld(); });
	Log::Guard(&component, [&] { component.OnEnable(); });
}

// The mirror image of EnableIfWanted: the hook comes first, while the component is still in the
// world.
void Lifecycle::Disable(Component& component)
{
	if (!component.m_IsRunning) return;
	component.m_IsRunning = false;
	Log::Guard(&component, [&] { component.OnDisable(); });
	Log::Guard(&component, [&] { component.LeaveWorld(); });
}

void Lifecycle::SetEnabled(Component& component, bool isEnabled)
{
	// The wish is kept even if the owner is inactive, and activation acts on it later.
	component.m_IsEnabled = isEnabled;
	if (isEnabled) EnableIfWanted(component);
	else Disable(component);
}

void Lifecycle::SetActiveBelow(SceneObject& object, bool isActive)
{
	object.m_IsActiveInHierarchy = isActive;
	if (isActive) object.ShowHereAtOnce(); // nobody has seen where it was before this physics step
	if (isActive && Time::IsInPhysicsStep()) s_Lives->newcomers.push_back(&object);
	// A child that is switched off itself keeps its whole branch inactive. Collect leaves out the
	// same branches.
	for (SceneObject* child : object.m_Children) if (child->m_IsActive) SetActiveBelow(*child, isActive);
}

void Lifecycle::Collect(SceneObject& object, Components& into)
{
	for (Component* component : object.m_Components) into.push_back(component);
	for (SceneObject* child : object.m_Children) if (child->m_IsActive) Collect(*child, into);
}

void Lifecycle::Activate(SceneObject& object)
{
	SceneObject* const alone[] = {&object};
	ActivateAll(alone);
}

void Lifecycle::ActivateAll(std::span<SceneObject* const> objects)
{
	Components components;
	for (SceneObject* object : objects)
	{
		// Also passes over an object that an earlier one in the list has just activated along with
		// its branch.
		if (!object->m_IsActive || object->m_IsActiveInHierarchy) continue;
		SetActiveBelow(*object, true);
		Collect(*object, components);
	}
	// By list, not by tree: hooks may add, hide and re-parent. What they destroy stays in memory for this frame.
	for (Component* component : components) Wake(*component);
	// A second round, so that OnEnable runs after the whole batch has had its turn to wake. The
	// conditions are checked afresh, as a hook may have hidden or destroyed some by now.
	for (Component* component : components) EnableIfWanted(*component);
}

void Lifecycle::Deactivate(SceneObject& object)
{
	Components components;
	Collect(object, components);
	// Comes before the hooks, so that they find the objects inactive and cannot enable anything on
	// them again.
	SetActiveBelow(object, false);
	for (Component* component : components)
	{
		// Also for components that were not running, which Disable would pass over.
		component->StopAllRoutines();
		Disable(*component);
	}
}

void Lifecycle::RunPendingStarts()
{
	auto& toStart = s_Lives->toStart; // grows while starts make further components
	// By index and up to the current size, because OnStart may append and so move the vector's
	// memory. Starts added on the way still run in this call.
	for (size_t i = 0; i < toStart.size(); ++i)
	{
		Component* component = toStart[i];
		// One that was disabled before its start is dropped here, and EnableIfWanted queues it
		// again later.
		if (component->m_HasStarted || !component->m_IsRunning) continue;
		component->m_HasStarted = true;
		Log::Guard(component, [&] { component->OnStart(); });
	}
	toStart.clear();
}

template <class Call>
void Lifecycle::RunHooks(HookList& list, Call call)
{
	// Sorting happens only here, ahead of the loop, so that no index shifts during the pass.
	if (!list.isSorted)
		std::sort(list.members.begin(), list.members.end(), [](const Component* a, const Component* b) { return a->m_Age < b->m_Age; });
	list.isSorted = true;

	const int pass = ++s_Lives->pass;
	// The count is taken beforehand: components that join during the pass stand behind it and wait
	// for the next one.
	for (size_t i = 0, count = list.members.size(); i < count; ++i)
	{
		Component* component = list.members[i];
		// A component that was already listed but is enabled during this pass waits as well.
		// Destroyed ones are no longer running, and their memory is still there.
		if (!component->m_IsRunning || component->m_EnabledInPass == pass) continue;
		// An exception ends only this component's call, and the pass goes on with the next.
		try { call(*component); }
		catch (...) { Log::Caught(component); }
	}
}

void Lifecycle::RunInputHooks() { RunHooks(s_Lives->input, [](Component& component) { component.OnInput(); }); }
void Lifecycle::RunPhysicsHooks() { RunHooks(s_Lives->physicsStep, [](Component& component) { component.OnPhysicsStep(); }); }

void Lifecycle::PlaceNewcomers()
{
	// Objects activated during the step are shown once more where they are now, as they may have
	// moved since SetActiveBelow did it. Those that are gone have a null reference.
	for (const auto& object : s_Lives->newcomers) if (object) object->ShowHereAtOnce();
	s_Lives->newcomers.clear();
}

void Lifecycle::RunFrameHooks() { RunHooks(s_Lives->frame, [](Component& component) { component.OnFrame(); }); }
void Lifecycle::RunLateHooks() { RunHooks(s_Lives->lateFrame, [](Component& component) { component.OnLateFrame(); }); }

void Lifecycle::DestroyLater(Object* object, float seconds)
{
	// Even with 0 seconds the object lives until RemoveDoomed runs. Queueing it twice does no
	// harm, as DestroyAtOnce ignores what is already ending.
	if (object && !object->IsDestroyed()) s_Lives->doomed.push_back({object, Time::SinceStart() + seconds});
}

void Lifecycle::DestroyAtOnce(Object* object)
{
	// The exchange stops a second entry, for instance when OnDestroy destroys its own object
	// again.
	if (!object || object->IsDestroyed() || std::exchange(object->m_IsEnding, true)) return;
	if (auto* sceneObject = dynamic_cast<SceneObject*>(object)) Remove(*sceneObject);
	else if (auto* component = dynamic_cast<Component*>(object)) Remove(*component);
	else if (auto* asset = dynamic_cast<Asset*>(object)) asset->End();
	else throw std::invalid_argument("only scene objects, components and assets can be destroyed");
	// Hooks further up the call stack may still use the object, so only FreeMemory deletes it.
	FreeLater(object);
}

void Lifecycle::FreeLater(Object* object) { s_Lives->removedNow.push_back(object); }

// Out of its parent's or scene's list.
void Lifecycle::Detach(SceneObject& object)
{
	// A child is listed by its parent and only a root by its scene, so one list is enough to
	// clear.
	if (object.m_Parent) std::erase(object.m_Parent->m_Children, &object);
	else if (object.m_Scene) object.m_Scene->Forget(object);
	object.m_Parent = nullptr;
	object.m_Scene = nullptr;
}

void Lifecycle::Remove(SceneObject& object)
{
	if (object.IsActiveInHierarchy()) Deactivate(object);
	// Gathered before the first OnDestroy, since the hooks may change the tree. They run while the
	// objects are still attached and not yet marked.
	std::vector<Component*> components;
	object.VisitBelow(true, [&](Component& component) { components.push_back(&component); return false; });
	for (Component* component : components)
		if (component->m_HasWoken && !component->IsDestroyed()) Log::Guard(component, [&] { component->OnDestroy(); });
	MarkDestroyed(object);
	Detach(object);
}

void Lifecycle::MarkDestroyed(SceneObject& object)
{
	static_cast<Object&>(object).MarkDestroyed();
	// Prune goes by this mark, so components must carry it before their memory goes.
	for (Component* component : object.m_Components) component->MarkDestroyed();
	for (SceneObject* child : object.m_Children) MarkDestroyed(*child);
}

void Lifecycle::Remove(Component& component)
{
	component.StopAllRoutines();
	Disable(component);
	if (component.m_HasWoken) Log::Guard(&component, [&] { component.OnDestroy(); });
	component.MarkDestroyed();
	// The hook lists still hold the pointer until FreeMemory prunes them.
	std::erase(component.Owner().m_Components, &component);
}

void Lifecycle::RemoveDoomed()
{
	auto& doomed = s_Lives->doomed; // grows while last hooks destroy further things
	for (size_t i = 0; i < doomed.size(); ++i)
	{
		if (doomed[i].dueTime > Time::SinceStart()) continue;
		// The entry is emptied first, because hooks may add to the list and move it while the
		// object is being destroyed.
		DestroyAtOnce(std::exchange(doomed[i].object, nullptr));
	}
	// Also clears entries whose object was destroyed in some other way before its time.
	std::erase_if(doomed, [](const Doomed& each) { return !each.object; });
}

void Lifecycle::FreeMemory()
{
	LifeState& state = *s_Lives;
	if (!state.removedBefore.empty())
	{
		// Must come before the deletes, as Prune asks each component whether it is destroyed.
		for (auto* list : {&state.input.members, &state.physicsStep.members, &state.frame.members, &state.lateFrame.members, &state.toStart}) Prune(*list);
		for (Object* object : std::exchange(state.removedBefore, {})) delete object;
	}
	// What was destroyed lately moves up and is deleted by the next call, so it outlives one whole
	// round. The list it swaps with is empty by now.
	std::swap(state.removedBefore, state.removedNow);
}

// One watcher is left out of the count: 3 watchers make 2 holders.
int Lifecycle::HoldersOf(const Object& object) { return object.m_Life ? object.m_Life->watchers - 1 : 0; }

int Lifecycle::HoldersOf(const SceneObject& object)
{
	// The cast picks the overload for a plain Object; without it the function would call itself
	// for ever.
	int holders = HoldersOf(static_cast<const Object&>(object));
	for (const Component* component : object.m_Components) holders += HoldersOf(static_cast<const Object&>(*component));
	for (const SceneObject* child : object.m_Children) holders += HoldersOf(*child);
	return holders;
}

template <class Call>
void Lifecycle::SendToAll(Call call, bool areKeptLast)
{
	std::vector<Component*> components;
	std::vector<Scene*> scenes = Scenes::All();
	// Moves the kept scenes behind the others and leaves the order within both groups as it was.
	if (areKeptLast) std::stable_partition(scenes.begin(), scenes.end(), [](const Scene* scene) { return !Scenes::IsKept(*scene); });
	for (Scene* scene : scenes)
		for (SceneObject* object : scene->Roots())
			object->VisitBelow(false, [&](Component& component) { components.push_back(&component); return false; });
	// Runs over a copy, so hooks may change scenes and trees; what they destroy on the way is
	// skipped.
	for (Component* component : components)
		if (component->m_HasWoken && !component->IsDestroyed()) Log::Guard(component, [&] { call(*component); });
}

// Kept scenes hear of a pause last, but on resuming the scenes follow in their usual order. Focus
// works the same way, with its loss in place of the pause.
void Lifecycle::SendAppPause(bool isPaused) { SendToAll([&](Component& component) { component.OnAppPause(isPaused); }, isPaused); }
void Lifecycle::SendAppFocus(bool hasFocus) { SendToAll([&](Component& component) { component.OnAppFocus(hasFocus); }, !hasFocus); }

template <class Call>
void Lifecycle::SendTo(SceneObject& object, Call call)
{
	Few<Component*> components; // hooks may add others
	for (Component* component : object.m_Components) components.push_back(component);
	// Disabled components are told as well, provided they have woken.
	for (Component* component : components)
		if (component->m_HasWoken && !component->IsDestroyed()) Log::Guard(component, [&] { call(*component); });
}

void Lifecycle::SendVisible(SceneObject& object, bool isVisible)
{
	SendTo(object, [&](Component& component) { isVisible ? component.OnBecameVisible() : component.OnBecameInvisible(); });
}

void Lifecycle::SendRectangleChanged(SceneObject& object) { SendTo(object, [](Component& component) { component.OnRectangleChanged(); }); }

void Lifecycle::SendAppQuit() { SendToAll([](Component& component) { component.OnAppQuit(); }, true); }

}
