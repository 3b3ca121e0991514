/*
 * Runs small animators written as XML and checks what is built around them: exchanged clips and
 * controllers, recorded states, listeners, moments and events. Walker loads a scene in which x
 * tells which clip is playing. StateDiary and StateListener write down what reaches them, the
 * first through calls in the scene file, the second by overriding a handler. The tests let frames
 * or seconds pass between an order to the animator and its check, since the effect shows when the
 * animator next runs.
 */
#include "TestRun.h"
#include <Radaz.Animations/AnimatorList.h>
#include <Radaz.Animations/Behaviours/AnimatorStateEventHandler.h>
#include <Radaz.Animations/Overrides/AnimatorOverrides.h>

using namespace Radaz::Animations;

namespace
{

// Each clip holds x at a number of its own: Walk 1, Stomp 2, Rest 3. Angry puts Stomp in the place
// of Walk, Tired puts it in the place of Rest, and Plain exchanges nothing.
struct Walker : TestRun
{
	Animator* animator = nullptr;

	Walker()
	{
		AddFile("animations/Walk.xml", R"(<clip length="0.5" loop="true" position.x="0 1"/>)");
		AddFile("animations/Stomp.xml", R"(<clip length="0.5" loop="true" position.x="0 2"/>)");
		AddFile("animations/Rest.xml", R"(<clip length="0.5" position.x="0 3"/>)");
		AddFile("data/Angry.xml", R"(<AnimatorClipOverridesAsset><_clips><pair clip="Walk" by="Stomp"/></_clips></AnimatorClipOverridesAsset>)");
		AddFile("data/Tired.xml", R"(<AnimatorClipOverridesAsset><_clips><pair clip="Rest" by="Stomp"/></_clips></AnimatorClipOverridesAsset>)");
		AddFile("data/Plain.xml", "<AnimatorClipOverridesAsset/>");
		// Walk stands first in m_Clips and is the state in which the animator begins.
		AddFile("data/Moves.xml", R"(<AnimatorController m_Clips="Walk Rest"><m_Behaviours>
			<AnimatorMoment state="Walk" _id="step" _normalizedTime="0.5" _iterationInterval="2"/>
			<IntParameterRandomizer on="OnStateEnter" _parameter="Kind" _minValue="4" _maxValue="4" _isConsecutiveRepeatValid="false"/></m_Behaviours></AnimatorController>)");
		AddFile("scenes/room.xml", R"(<scene uses="Radaz.Animations.Overrides"><object><Animator m_Controller="Moves"/><AnimatorClipOverrides/></object></scene>)");
		animator = Scenes::Load("room")->Roots()[0]->Get<Animator>();
		// After these frames Walk has been entered, and with it the randomizer has set Kind.
		Frames(2);
	}

	float X() { return animator->Owner().LocalPosition().x; }
};

class StateDiary : public Component
{
public:
	std::string text;

private:
	void Write(const std::string& what) { text += what; }
	void Note(const Behaviours::AnimatorStateMachineEventArgs& args) { text += args.StateMachinePath + " "; }
	// Write and Note are private, but listed here so that the scene's calls can find them by name.
	FIELDS()
	METHODS(Write, Note)
};
REGISTER(StateDiary)

class StateListener : public Behaviours::AnimatorStateEventHandler
{
public:
	std::string heard;

private:
	// Entering opens a bracket and leaving closes one, so an overlap can be read off:
	// "[Walk[RestWalk]" means that Rest came in before Walk was gone.
	void OnStateEntered(Behaviours::AnimatorBehaviour&, const Behaviours::AnimatorStateEventArgs& args) override { heard += "[" + args.State; }
	void OnStateExited(Behaviours::AnimatorBehaviour&, const Behaviours::AnimatorStateEventArgs& args) override { heard += args.State + "]"; }
	FIELDS()
};
REGISTER(StateListener)

}

TEST_CASE_FIXTURE(Walker, "clips are exchanged for a while, and states are gone back to")
{
	auto& overrides = animator->Need<Overrides::AnimatorClipOverrides>();
	overrides.PushOverrides(*Resources::Load<Overrides::AnimatorClipOverridesAsset>("Angry"));
	Frame();
	CHECK(X() == 2);
	CHECK(overrides.PopOverrides());
	// With nothing left to pop, the answer is an empty result and not an error.
	CHECK_FALSE(overrides.PopOverrides());
	Frame();
	CHECK(X() == 1);

	AnimatorStateSnapshotStack stack(*animator);
	// Recorded in Walk. Rest comes after it, and restoring leads back to Walk without a trigger;
	// one record can be restored once.
	stack.RecordState();
	// The list passes over its null entry.
	AnimatorList{{animator, nullptr}}.SetTrigger("Rest");
	Frames(2);
	CHECK(X() == 3);
	CHECK(stack.RestoreState());
	Frame();
	CHECK(animator->State() == "Walk");
	CHECK_FALSE(stack.RestoreState());

	// Plain lies on top and exchanges nothing, so the clips have their own movements for now. When
	// it is popped, Tired counts again and Rest plays Stomp, which gives x 2.
	for (const char* name : {"Tired", "Plain"}) overrides.PushOverrides(*Resources::Load<Overrides::AnimatorClipOverridesAsset>(name));
	Frame();
	Resources::ReleaseUnused(); // nobody else holds the clip that is to come back
	Frames(12);
	overrides.PopOverrides();
	animator->SetTrigger("Rest");
	Frame();
	CHECK(X() == 2);
	// Tired is still pushed at this point, so the component goes while an exchange is in force.
	Destroy(&overrides); // the character goes on without it
	Frame();
	animator->SetTrigger("Walk");
	Frame();
	CHECK(X() == 1);
}

TEST_CASE_FIXTURE(Walker, "movements come by their address, in the order in which they were asked for, and go the other way round")
{
	auto& overrides = animator->Need<Overrides::AnimatorClipOverrides>();
	auto& loaded = Resources::Need<Overrides::AnimatorClipOverridesAsset>("Plain");
	// A name takes its place in the stack at once, although what it stands for may be loaded
	// later. So the order is Angry, Furious, Plain, Tired, whichever is there first.
	overrides.PushOverrides("Angry");
	overrides.PushOverrides("Furious");
	overrides.PushOverrides(loaded); // is there before the others
	overrides.PushOverrides("Tired");
	// Tired can be popped before a frame has passed, whether or not it has been loaded by then.
	CHECK(overrides.PopOverrides() == "Tired");
	Frames(2);
	CHECK(Logged("Furious can't be loaded"));
	// The top entry alone decides: Plain exchanges nothing, and Angry further down doesn't show
	// through.
	CHECK(X() == 1);
	CHECK(overrides.PopOverrides() == "Plain");
	// Furious failed to load but keeps its place until it is popped; after that Angry is on top
	// and x becomes 2.
	CHECK(overrides.PopOverrides() == "Furious");
	Frame();
	CHECK(X() == 2);
	CHECK(overrides.PopOverrides() == "Angry");
	Frame();
	CHECK(X() == 1);

	AddFile("data/Lazy.xml", R"(<AnimatorController m_Clips="Rest"/>)");
	// The same kind of stack for whole controllers. Lazy has Rest as its one state, so the
	// animator goes there, and popping brings back the first controller, which starts in Walk.
	auto& controllers = *animator->Add<Overrides::AnimatorControllerOverrides>();
	Resources::Need<AnimatorController>("Lazy");
	controllers.PushOverrides("Lazy"); // there already
	Frame();
	CHECK(animator->State() == "Rest");
	CHECK(controllers.PopOverrides() == "Lazy");
	Frame();
	CHECK(animator->State() == "Walk");
}

TEST_CASE("What answers an animator's states finds them when it is shown later, and when its controller is exchanged")
{
	TestRun run;
	for (const char* clip : {"Walk", "Rest"}) run.AddFile(fmt::format("animations/{}.xml", clip), "<clip length='1'/>");
	run.AddFile("data/Moves.xml", R"(<AnimatorController m_Clips="Walk Rest"><m_Behaviours><AnimatorStateEventInvoker _id="all" on="OnStateEnter OnStateExit"/></m_Behaviours></AnimatorController>)");
	// The listener is there before the walker is active. It asks for All where the behaviour is
	// called all, so case doesn't matter.
	run.AddFile("scenes/room.xml", R"(<scene uses="Radaz.Animations"><object name="Listener"><StateListener _animator="#walker" _behaviourID="All" on="OnStateEnter OnStateExit"/></object>
		<object name="Walker" id="walker" active="false"><Animator m_Controller="Moves"/></object></scene>)");
	const auto roots = Scenes::Load("room")->Roots();
	auto& listener = roots[0]->Need<StateListener>();
	run.Frame();
	roots[1]->SetActive(true);
	run.Frame();
	auto& animator = roots[1]->Need<Animator>();
	animator.CrossFade("Rest", 0.1f);
	run.Frames(2);
	// Two frames into a fade of 0.1 seconds both states are in and neither has been left; 0.2
	// seconds later the fade is over and Walk is gone.
	CHECK(listener.heard == "[Walk[Rest");
	run.Seconds(0.2);
	CHECK(listener.heard == "[Walk[RestWalk]");
	// The new controller begins in Walk again, and the listener has to attach to its behaviour
	// without being told.
	animator.SetController(AnimatorOverrideController::New(animator.Controller()));
	listener.heard = "";
	run.Frame();
	CHECK(listener.heard == "[Walk");
	listener.SetEnabled(false);
	animator.Play("Rest");
	run.Frame();
	CHECK(listener.heard == "[Walk");
}

TEST_CASE_FIXTURE(Walker, "states tell of their moments, and choose numbers")
{
	// Both limits are 4, so this is the one possible number, even though repeats aren't wanted.
	CHECK(animator->Integer("Kind") == 4);
	int steps = 0;
	auto* moment = Behaviours::AnimatorBehaviour::Find<Behaviours::AnimatorMoment>(*animator, "Step");
	REQUIRE(moment);
	moment->Triggered.Add([&](Behaviours::AnimatorBehaviour&, const Behaviours::AnimatorStateEventArgs&) { ++steps; });
	// At 0.5 seconds a round this is 3.8 rounds, which pass the middle four times; with an
	// interval of 2 that makes two calls.
	Seconds(1.9); // nearly four rounds
	CHECK(steps == 2);
}

TEST_CASE("A scene answers an animator's events; a short clip that stands still at its end hasn't gone round")
{
	TestRun run;
	run.AddFile("animations/Walk.xml", R"(<clip length="0.5" loop="true" position.x="0 1"><event at="0.2" method="InvokeEvent" argument="step"/></clip>)");
	run.AddFile("animations/Blink.xml", R"(<clip length="0.02" position.x="0 3"/>)");
	for (const char* event : {"Arrived", "Step"}) run.AddFile(fmt::format("data/{}.xml", event), "<ScriptableAnimatorStateEvent/>");
	run.AddFile("data/Trace.xml", "<ScriptableAnimatorStateMachineEvent/>");
	// One key sets off two events. Step ends in the diary's Write, Trace in its Note, which adds
	// the path of the state.
	run.AddFile("data/Steps.xml", R"(<ScriptableStringAnimatorEventPairings><_stringEventPairs>
		<pair Key="step" AnimatorStateEvent="Step" AnimatorStateMachineEvent="Trace"/></_stringEventPairs></ScriptableStringAnimatorEventPairings>)");
	run.AddFile("data/Moves.xml", R"(<AnimatorController m_Clips="Walk Blink"><m_Behaviours>
		<AnimatorStateEventInvoker _id="all" on="OnStateTransitionInEnded OnStateTransitionOutStarted OnStateExit" _stateTransitionInEndedEvent="Arrived"/>
		<AnimatorMoment _id="tired" state="Walk" _useParameter="true" _parameterName="Age" _parameterMinValue="5" _parameterMaxValue="9"/></m_Behaviours></AnimatorController>)");
	run.AddFile("scenes/room.xml", R"(<scene uses="Radaz.Animations.Behaviours"><object id="walker"><Animator m_Controller="Moves"/><StateDiary/>
		<AnimatorStateEventInvokerBehaviour _stringEventPairs="Steps"/>
		<ScriptableAnimatorStateMachineEventHandler _event="Trace"><_response><call target="#walker" method="Note"/></_response></ScriptableAnimatorStateMachineEventHandler>
		<ScriptableAnimatorStateEventHandler _event="Arrived"><_response><call target="#walker" method="Write" argument="arrived "/></_response></ScriptableAnimatorStateEventHandler>
		<ScriptableAnimatorStateEventHandler _event="Step"><_response><call target="#walker" method="Write" argument="step "/></_response></ScriptableAnimatorStateEventHandler></object></scene>)");
	auto& animator = *Scenes::Load("room")->Roots()[0]->Get<Animator>();
	// Being a reference, it empties the component's own text when it is cleared below.
	std::string& diary = animator.Need<StateDiary>().text;
	int tired = 0, looped = 0;
	Behaviours::AnimatorBehaviour::Find<Behaviours::AnimatorMoment>(animator, "tired")->Triggered.Add([&](auto&, auto&) { ++tired; });
	auto* all = Behaviours::AnimatorBehaviour::Find<Behaviours::AnimatorStateEventInvoker>(animator, "all");
	all->Looped.Add([&](auto&, auto&) { ++looped; });
	std::string leaving, left;
	all->StateTransitionOutStarted.Add([&](auto&, auto& args) { leaving = args.State; });
	all->StateExited.Add([&](auto&, auto& args) { left = args.State; });
	run.Seconds(1.1);
	// In 1.1 seconds the clip passes its event at 0.2 and 0.7, which gives two steps, each
	// followed by Note's Walk. Two rounds end, at 0.5 and 1.0.
	CHECK(diary == "arrived step Walk step Walk "); // it began without a transition
	CHECK(tired == 0);
	CHECK(looped == 2);
	// The moment called tired goes by Age and was silent while that wasn't set; 7 lies between its
	// limits 5 and 9.
	animator.SetFloat("Age", 7);
	run.Seconds(0.3);
	CHECK(tired == 1);

	diary = "";
	looped = 0;
	animator.CrossFade("Blink", 0.5f);
	// After 0.3 of the fade's 0.5 seconds, the way out of Walk has started but isn't finished, and
	// Blink hasn't arrived. The next 0.3 seconds go past the end of the fade.
	run.Seconds(0.3);
	CHECK(diary == "");
	CHECK(leaving == "Walk");
	CHECK(left == ""); // something of it is still seen
	run.Seconds(0.3);
	CHECK(diary == "arrived ");
	CHECK(left == "Walk");
	// Blink lasts 0.02 seconds and has long reached its end, but as it doesn't loop, that counts
	// as no round.
	CHECK(looped == 0);
}
