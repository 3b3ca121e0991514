/*
 * Covers pausing from the manager outwards: to components, to plain objects behind a
 * PausableComponent, to state machines and to routines. Player logs its hooks and sounds, so that
 * its string shows what was held and what went on. The manager is shared, and a call that doesn't
 * change its state isn't heard.
 */
#include "TestRun.h"
#include <Radaz.Patterns/States/Context.h>
#include <Radaz.Pausing/PauseManager.h>
#include <Radaz.Types.Routines/StoppableRoutine.h>

using namespace Radaz;
using Pausing::PauseManager;
using Types::Routines::Extensions::ComponentRoutineExtensions;

namespace
{

struct Player : Pausing::PausableBehaviour
{
	std::string log;
	// A pause is announced before IsPaused() turns true, its end after it has turned false; an
	// exclamation mark would show another order.
	void OnPaused() override { log += PauseManager::Instance().IsPaused() ? "!" : "p"; }
	void OnResumed() override { log += PauseManager::Instance().IsPaused() ? "!" : "r"; }

	Routine Play(std::string sound)
	{
		while (true)
		{
			log += sound;
			co_await NextFrame();
		}
	}

	Routine Wait()
	{
		co_await Pausing::WaitIfPaused();
		log += "w";
	}
};

}

TEST_CASE("Pausing is heard once, by those who are enabled")
{
	TestRun run;
	auto* player = SceneObject::New("player")->Add<Player>();
	PauseManager::Instance().Resume();
	PauseManager::Instance().Pause();
	PauseManager::Instance().Pause();
	player->SetEnabled(false);
	PauseManager::Instance().Resume();
	player->SetEnabled(true);
	PauseManager::Instance().Pause();
	PauseManager::Instance().Resume();
	// The first Resume and the second Pause change nothing, and the next Resume falls in the time
	// the player was disabled: p, p, r remain.
	CHECK(player->log == "ppr");
}

TEST_CASE("What is no component follows pauses through a pausable component, for as long as it lives")
{
	TestRun run;
	struct Radio : Object, Pausing::IPausable
	{
		std::string& log;
		explicit Radio(std::string& log) : log(log) {}
		void OnPause() override { log += "p"; }
		void OnResume() override { log += "r"; }
	};
	std::string log;
	auto radio = std::make_unique<Radio>(log);
	const Pausing::PausableComponent follower(radio.get());
	PauseManager::Instance().Pause();
	PauseManager::Instance().Resume();
	// The follower outlives its radio here; the pause after this must not reach the dead object,
	// so the log stays "pr".
	radio = nullptr;
	PauseManager::Instance().Pause();
	CHECK(log == "pr");
	PauseManager::Instance().Clear();
	CHECK_FALSE(Patterns::States::Context::IsPaused()); // nobody could resume them any more
}

TEST_CASE("A listener's error neither ends a pause nor makes it last")
{
	TestRun run;
	struct Broken : Object, Pausing::IPausable
	{
		void OnPause() override { throw std::runtime_error("no pause"); }
		void OnResume() override { throw std::runtime_error("no end"); }
	} broken;
	const Pausing::PausableComponent follower(&broken);
	// Three errors come up, from both hooks and from the Resumed event. They end up in the log and
	// not with the caller, and the state changes regardless.
	PauseManager::Resumed().Add([] { throw std::runtime_error("nobody is ready"); });
	PauseManager::Instance().Pause();
	CHECK(Patterns::States::Context::IsPaused());
	PauseManager::Instance().Resume();
	CHECK_FALSE(Patterns::States::Context::IsPaused());
	for (const char* error : {"no pause", "no end", "nobody is ready"}) CHECK(run.Logged(error));
}

TEST_CASE("Stoppable routines hold while the app is paused, unless they are told not to")
{
	TestRun run;
	auto* player = SceneObject::New("player")->Add<Player>();
	auto held = ComponentRoutineExtensions::StartStoppableRoutine(*player, player->Play("a"));
	auto free = ComponentRoutineExtensions::StartStoppableRoutine(*player, player->Play("b"), false);
	run.Frame();
	PauseManager::Instance().Pause();
	player->log.clear();
	player->StartRoutine(player->Wait());
	run.Frames(2);
	CHECK(player->log == "bb");
	free.Stop();
	held.Stop();
	run.Frame();
	CHECK_FALSE(held.IsRunning());
	PauseManager::Instance().Resume();
	run.Frame();
	// The two b come from the free routine during the pause, r from Resume itself, and w from
	// Wait, which went on in the frame after.
	CHECK(player->log == "bbrw");
}
