/*
 * Follows the two hands of a hint through playing, waiting, pausing and stopping by asking their
 * animators for the current animation, and checks how a length of time is written.
 */
#include "TestRun.h"
#include <Radaz.Pausing/PauseManager.h>
#include <game/frame/hints/HintManager.h>
#include <game/frame/hints/TimerUtilities.h>

using namespace RadazTrovapark;
using Hints::HintManager;
using Radaz::Pausing::PauseManager;

TEST_CASE("A hint plays again after a pause, the right hand after the left, until it is stopped")
{
	TestRun run;
	SceneObject* hints = Copy(*Resources::Load<SceneObject>("Prefabs/hints/Hints"));
	auto* manager = hints->Get<HintManager>();
	const auto plays = [&](const char* hand, std::string_view animation) { return hints->Find(hand)->Get<Radaz::Animations::RadazAnimator>()->CurrentAnimation() == animation; };
	manager->PlayAnimation(HintManager::HintType::SWIPE_LEFT_RIGHT);
	run.Seconds(1);
	CHECK(plays("MainHand", "HintVeruVuv"));
	run.Seconds(1);
	CHECK_FALSE(plays("MainHand", "HintVeruVuv"));
	PauseManager::Instance().Pause();
	run.Seconds(1);
	PauseManager::Instance().Resume();
	// A second has passed under the pause, but it must not count towards the wait; otherwise the
	// hint would have begun again already.
	CHECK_FALSE(plays("MainHand", "HintVeruVuv"));
	run.Seconds(0.5);
	CHECK(plays("MainHand", "HintVeruVuv"));

	manager->PlayAnimation(HintManager::HintType::DUAL_TAP);
	// The right hand starts between 1.1 and 1.3 s after the call, so it is looked at on both sides
	// of that moment.
	run.Seconds(1.1);
	CHECK_FALSE(plays("SecondHand", "HintRuzuVezorRight"));
	run.Seconds(0.2);
	CHECK(plays("SecondHand", "HintRuzuVezorRight"));
	manager->PlayAnimation(HintManager::HintType::DUAL_TAP);
	manager->Stop();
	// Stopped at once, the hint still had the right hand's start ahead of it; 3 s are enough for
	// that to show.
	run.Seconds(3);
	CHECK_FALSE(plays("SecondHand", "HintRuzuVezorRight"));
	CHECK_FALSE(plays("MainHand", "HintRuzuVezorLeft"));
}

TEST_CASE("A time is written with days, hours, minutes and seconds")
{
	// 184 s are 3 minutes and 4 seconds, and 26 hours are a day and 2 hours.
	CHECK(TimerUtilities::GetFullTimeString(std::chrono::hours(26) + std::chrono::seconds(184)) == "01:02:03:04");
	CHECK(TimerUtilities::GetFullTimeString(std::chrono::hours(24 * 123)) == "123:00:00:00");
}
