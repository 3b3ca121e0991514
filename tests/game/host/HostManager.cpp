/*
 * Tests who speaks and which mood is seen when several things ask it of the hosts. Requests go
 * through HostManager or straight to a host's StandIn, and the results are read from his
 * TalkingFace and his Animator. The cases with a LivingHost of their own add both components to
 * the copy themselves.
 */
#include "TestRun.h"
#include <game/host/HostManager.h>

using namespace RadazTrovapark::Host;

TEST_CASE_FIXTURE(TestRun, "Of several hosts on the screen the newest one speaks, and when he has gone the one before him")
{
	const auto newHost = []
	{
		SceneObject* host = Copy(*Resources::Load<SceneObject>("Prefabs/host/LivingHost"));
		host->Add<TalkingFace>();
		host->Add<StandIn>();
		return host;
	};
	SceneObject* gone = newHost();
	SceneObject* before = newHost();
	SceneObject* newest = newHost();
	// The oldest goes first, so that only the middle one is left to take over when the newest has
	// gone too.
	Destroy(gone);
	Frames(2);
	HostManager::PlayHostAnimation(eHostEmotion::NEUTRAL, nullptr, 1);
	CHECK(newest->Need<TalkingFace>().IsTalking());
	CHECK_FALSE(before->Need<TalkingFace>().IsTalking());
	Destroy(newest);
	Frames(2);
	HostManager::PlayHostAnimation(eHostEmotion::NEUTRAL, nullptr, 1);
	CHECK(before->Need<TalkingFace>().IsTalking());
}

TEST_CASE_FIXTURE(TestRun, "Who begins to speak while he goes elsewhere keeps his mood, and speaks on there")
{
	HostManager::Init();
	HostManager::Show({0, 0, 0}, 1);
	Seconds(1);
	HostManager::Show({100, 0, 0}, 1);
	// This comes in the same frame as the second Show, so the mood is asked for before he has got
	// anywhere.
	HostManager::PlayHostAnimation(eHostEmotion::EXCITED, nullptr, 3);
	Seconds(1);
	const auto& face = *Scenes::FindObject("HostAnchor")->GetAllBelow<TalkingFace>().front();
	CHECK(face.Owner().Position().x == doctest::Approx(100));
	CHECK(face.Need<Animator>().IsInState("Excited"));
	CHECK(face.IsTalking());
}

TEST_CASE_FIXTURE(TestRun, "What a host shows in passing takes the place of nothing else that moves him, and doesn't end it either")
{
	SceneObject* host = Copy(*Resources::Load<SceneObject>("Prefabs/host/LivingHost"));
	host->Add<TalkingFace>();
	StandIn* standIn = host->Add<StandIn>();
	Animator& animator = host->Need<Animator>();
	Frames(2);
	standIn->ShowInPassing(eHostEmotion::MISCHIEVOUS, 0.1f);
	Frames(2);
	CHECK(animator.IsInState("Mischievous"));
	Frames(10);
	CHECK(animator.IsInState("Neutral"));

	// Now another mood is triggered while the passing one is still shown: its end must not lead
	// back to Neutral, and a further passing one must not replace Excited.
	standIn->ShowInPassing(eHostEmotion::MISCHIEVOUS, 0.1f);
	Frames(2);
	animator.SetTrigger("Excited");
	Frames(10);
	CHECK(animator.IsInState("Excited"));
	standIn->ShowInPassing(eHostEmotion::MISCHIEVOUS, 0.1f);
	Frames(2);
	CHECK(animator.IsInState("Excited"));
}
