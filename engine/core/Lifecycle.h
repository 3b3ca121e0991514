#pragma once
#include "Component.h"
#include "Few.h"
#include <span>
#include <vector>

namespace Engine
{

// Which hooks a class overrides; the others are never called.
struct Hooks
{
	bool start, input, physicsStep, frame, lateFrame;
};

// Carries objects and components through their lives, as Component.h describes them. Only the engine's core calls this.
class Lifecycle
{
public:
	static void Attach(SceneObject& owner, Component* component); // wakes it if its object is active
	// While an object is built from a file or copied it belongs nowhere and sleeps; Place puts it where it wakes.
	static SceneObject* NewAsleep(SceneObject* parent);
	static bool IsTemplate(const SceneObject& object);
	static SceneObject* CopyAsleep(const SceneObject& original, SceneObject* parent); // with all below it
	static void AddAsleep(SceneObject& owner, Component* component, bool isEnabled = true);
	static void Place(SceneObject& object, SceneObject* parent, Keep keep);

	static void Activate(SceneObject& object);                    // with all below whose own flag is on
	static void ActivateAll(std::span<SceneObject* const> objects); // as one: all wake before the first is enabled
	static void Deactivate(SceneObject& object);
	static void SetEnabled(Component& component, bool isEnabled);
	static void Detach(SceneObject& object); // out of its parent or scene

	static void RunPendingStarts();
	static void RunInputHooks();
	static void RunPhysicsHooks();
	static void PlaceNewcomers(); // what a physics step has shown is seen where that step leaves it, not on its way there
	static void RunFrameHooks();
	static void RunLateHooks();

	static void DestroyLater(Object* object, float seconds);
	static void DestroyAtOnce(Object* object);
	static void RemoveDoomed();  // what is due, with its last hooks
	static void FreeLater(Object* object); // when nothing in this frame can still use it
	static void FreeMemory();
	static int HoldersOf(const Object& object);      // how many Refs there are to it
	static int HoldersOf(const SceneObject& object); // with all that belongs to it and lies below it

	static void SendAppPause(bool isPaused);
	static void SendAppFocus(bool hasFocus);
	static void SendAppQuit();
	static void SendVisible(SceneObject& object, bool isVisible); // to this object's components
	static void SendRectangleChanged(SceneObject& object);

private:
	static void Wake(Component& component);
	static void EnableIfWanted(Component& component);
	static void Disable(Component& component);
	using Components = Few<Component*, 32>;
	static void Collect(SceneObject& object, Components& into);
	static void SetActiveBelow(SceneObject& object, bool isActive);

	static void Remove(SceneObject& object);
	static void Remove(Component& component);
	static void MarkDestroyed(SceneObject& object);
	static Hooks HooksOf(const Component& component);
	template <class Call> static void SendToAll(Call call, bool areKeptLast); // when the app leaves, others may still need them
	template <class Call> static void SendTo(SceneObject& object, Call call);
	template <class Call> static void RunHooks(class HookList& list, Call call);
};

}
