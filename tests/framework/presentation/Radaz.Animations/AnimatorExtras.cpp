#include "TestRun.h"
#include <Radaz.Animations/AnimatorList.h>
#include <Radaz.Animations/Behaviours/AnimatorBehaviour.h>
#include <Radaz.Animations/Overrides/AnimatorOverrides.h>

using namespace Radaz::Animations;

namespace
{

struct Walker : TestRun
{
	Animator* animator = nullptr;

	Walker()
	{
		AddFile("animations/Walk.xml", R"(<clip length="0.5" loop="true" position.x="0 1"/>)");
		AddFile("animations/Stomp.xml", R"(<clip length="0.5" loop="true" position.x="0 2"/>)");
		AddFile("animations/Rest.xml", R"(<clip length="0.5" position.x="0 3"/>)");
		AddFile("data/Angry.xml", R"(<AnimatorClipOverridesAsset><_clips><pair clip="Walk" by="Stomp"/></_clips></AnimatorClipOverridesAsset>)");
		AddFile("data/Moves.xml", R"(<AnimatorController m_Clips="Walk Rest"><m_Behaviours>
			<AnimatorMoment state="Walk" _id="step" _normalizedTime="0.5" _iterationInterval="2"/>
			<IntParameterRandomizer on="OnStateEnter" _parameter="Kind" _minValue="4" _maxValue="4" _isConsecutiveRepeatValid="false"/></m_Behaviours></AnimatorController>)");
		AddFile("scenes/room.xml", R"(<scene uses="Radaz.Animations.Overrides"><object><Animator m_Controller="Moves"/><AnimatorClipOverrides/></object></scene>)");
		animator = Scenes::Load("room")->Roots()[0]->Get<Animator>();
		Frames(2);
	}

	float X() { return animator->Owner().LocalPosition().x; }
};

}

TEST_CASE_FIXTURE(Walker, "clips are exchanged for a while, and states are gone back to")
{
	auto& overrides = animator->Need<Overrides::AnimatorClipOverrides>();
	overrides.PushOverrides(*Resources::Load<Overrides::AnimatorClipOverridesAsset>("Angry"));
	Frame();
	CHECK(X() == 2);
	CHECK(overrides.PopOverrides());
	CHECK_FALSE(overrides.PopOverrides());
	Frame();
	CHECK(X() == 1);

	AnimatorStateSnapshotStack stack(*animator);
	stack.RecordState();
	AnimatorList{{animator, nullptr}}.SetTrigger("Rest");
	Frames(2);
	CHECK(X() == 3);
	CHECK(stack.RestoreState());
	Frame();
	CHECK(animator->State() == "Walk");
	CHECK_FALSE(stack.RestoreState());
}

TEST_CASE_FIXTURE(Walker, "states tell of their moments, and choose numbers")
{
	CHECK(animator->Integer("Kind") == 4);
	int steps = 0;
	auto* moment = Behaviours::AnimatorBehaviour::Find<Behaviours::AnimatorMoment>(*animator, "step");
	REQUIRE(moment);
	moment->Triggered.Add([&](Behaviours::AnimatorBehaviour&, const Behaviours::AnimatorStateEventArgs&) { ++steps; });
	Seconds(1.9); // nearly four rounds
	CHECK(steps == 2);
}
