#pragma once
#include "Event.h"
#include "Routine.h"
#include "SceneObject.h"

namespace Engine
{

class Collider;
struct Contact;

// A piece of behaviour that stands on a scene object. Its life, in order:
//
//   OnWake     once, the first time its object is active in the hierarchy. Fields from the scene file are set by then,
//              and all of the object's neighbours exist. It runs inside the call that loads, copies, adds or activates.
//   OnEnable   after that, and each time it is switched on or its object is shown again
//   OnStart    once, before its first frame or physics step, never inside the call that made it
//   OnInput    each frame before its physics steps: what a finger steers by moving bodies follows without delay
//   OnPhysicsStep, OnFrame, OnLateFrame   while it is switched on and its object is active
//   OnDisable  when it is switched off, hidden or destroyed
//   OnDestroy  once, at the end of the frame in which it was destroyed
//
// Of a whole scene or copied object all wake (parents first) before the first is enabled. Only hooks that a class
// overrides are ever called. An error in a hook is logged and ends that call only.
//
// To write one: derive, override hooks, list the fields that scene files may set, register the class in its .cpp:
//
//     class Lamp : public Component                      // Lamp.h
//     {
//     protected:
//         void OnFrame() override;
//     private:
//         float m_Brightness = 1;
//         Ref<SceneObject> m_Bulb;
//         FIELDS(m_Brightness, m_Bulb)                   // <Lamp m_Brightness="0.5" m_Bulb="#bulb"/>
//     };
//     REGISTER(Lamp)                                     // Lamp.cpp
class Component : public Object
{
public:
	~Component() override;

	SceneObject& Owner() const { return *m_Owner; }
	const std::string& Name() const { return Owner().Name(); }

	bool IsEnabled() const { return m_IsEnabled; }
	void SetEnabled(bool isEnabled);
	bool IsActiveAndEnabled() const { return m_IsRunning; }

	// Components of the same object. Get answers none when there is no such one, Need ends the hook with an error that says so.
	template <class T> T* Get() const { return Owner().Get<T>(); }
	template <class T> T& Need() const { return Owner().Need<T>(); }
	template <class T> T* Add() const { return Owner().Add<T>(); }

	// See Routine.h: StartRoutine(Blink(3)), and StopRoutine("Blink") if the handle wasn't kept.
	RoutineHandle StartRoutine(Routine routine);
	void StopRoutine(std::string_view name);
	void StopAllRoutines();

protected:
	// Adds other components that this one can't do without, unless the object has them. Called before it joins its object,
	// so that those who look for them on wake find them.
	virtual void AddNeeded();

	virtual void OnWake();
	virtual void OnEnable();
	virtual void OnStart();
	virtual void OnInput();
	virtual void OnPhysicsStep();
	virtual void OnFrame();
	virtual void OnLateFrame();
	virtual void OnDisable();
	virtual void OnDestroy();

	virtual void OnAppPause(bool isPaused); // minimised or sent to the background, and back
	virtual void OnAppFocus(bool hasFocus);
	virtual void OnAppQuit();               // before anything is destroyed

	virtual void OnBecameVisible(); // a camera saw its object's picture in the last frame, and none before
	virtual void OnBecameInvisible();
	virtual void OnRectangleChanged();

	// Sent after the physics step to the components on the collider's object and on its body's. See <engine/physics/Contact.h>.
	virtual void OnTriggerEnter(Collider& other);
	virtual void OnTriggerExit(Collider& other);
	virtual void OnContactBegin(const Contact&);
	virtual void OnContactEnd(const Contact&);

	// The engine's own part of that, before OnEnable and after OnDisable: a game's class may override these without a thought.
	virtual void EnterWorld();
	virtual void LeaveWorld();

private:
	friend class Lifecycle;
	friend class PhysicsWorld;
	friend class RoutineScheduler;

	SceneObject* m_Owner = nullptr;
	uint64_t m_Age = 0;          // counts up over all components: hooks run in the order of creation
	int m_EnabledInPass = 0;     // one that is enabled during a pass joins in the next
	bool m_IsEnabled = true;
	bool m_HasWoken = false;
	bool m_IsRunning = false;    // between OnEnable and OnDisable
	bool m_HasStarted = false;
	bool m_HasRoutines = false;  // has ever had one
};

}
