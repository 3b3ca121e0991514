#include "TestRun.h"
#include <Radaz.Pausing/PauseManager.h>
#include <Radaz.Types.Routines/StoppableRoutine.h>

using namespace Radaz;
using Pausing::PauseManager;
using namespace Types::Routines::Extensions;

namespace
{

struct Player : Pausing::PausableBehaviour
{
	std::string log;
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
	CHECK(player->log == "ppr");
}

TEST_CASE("Stoppable routines hold while the app is paused, unless they are told not to")
{
	TestRun run;
	auto* player = SceneObject::New("player")->Add<Player>();
	auto held = StartStoppableRoutine(*player, player->Play("a"));
	auto free = StartStoppableRoutine(*player, player->Play("b"), false);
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
	CHECK(player->log == "bbrw");
}
