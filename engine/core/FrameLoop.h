#pragma once
#include "Namespace.h"
#include <functional>
#include <typeindex>
#include <vector>

namespace Engine
{

// The parts of a frame, in order. Each is a list of steps, and everybody may add steps of their own.
enum class FramePhase
{
	Input,       // touches and keys are sampled, finished scene loads land
	Physics,     // runs once per physics step, after the components' physics hooks: simulation, then contacts
	PreUpdate,
	Update,      // frame hooks of the components, routines, then what was added: tweens, delayed calls, ...
	Animation,   // clips, animators and timelines, and their events
	Late,        // late hooks: what follows the moved things
	Drawing,     // what only the picture needs: layout, particles
	Picture,     // the cameras draw, the window shows it
	EndOfFrame,  // routines that wait for the end of the frame
};

struct FrameStep
{
	std::type_index key; // names the step, so that it can be found again; as a rule its owner's class
	std::function<void()> run;
};

// The frame as data: read a copy, change it, install it whole. A change counts from the phase's next run.
class FrameLoop
{
public:
	static FrameLoop Current();
	static void Install(FrameLoop loop);

	std::vector<FrameStep>& Steps(FramePhase phase) { return m_Phases[int(phase)]; }

	// The short way for one step more at the end of a phase.
	static void Add(FramePhase phase, std::type_index key, std::function<void()> run);
	template <class Key> static void Add(FramePhase phase, std::function<void()> run) { Add(phase, typeid(Key), std::move(run)); }

	// For what has to come before all who listen in the same phase: right after the step with that key.
	static void AddAfter(FramePhase phase, std::type_index after, std::type_index key, std::function<void()> run);

	// Takes out the first step with this key, if there is one.
	static void Remove(FramePhase phase, std::type_index key);
	template <class Key> static void Remove(FramePhase phase) { Remove(phase, typeid(Key)); }

private:
	friend class App;
	static void Run(FramePhase phase);

	std::vector<FrameStep> m_Phases[int(FramePhase::EndOfFrame) + 1];
};

// When a load hook runs. Inside a point there is no order.
enum class LoadPoint { AfterCodeLoad, BeforeFirstScene, AfterFirstScene };

// Runs a function at the beginning of each app run: `static LoadHook hook(LoadPoint::BeforeFirstScene, &CreateRunner);`
class LoadHook
{
public:
	LoadHook(LoadPoint point, void (*run)());

private:
	friend class App;
	static void RunAll(LoadPoint point);

	LoadPoint m_Point;
	void (*m_Run)();
	LoadHook* m_Next;
};

}
