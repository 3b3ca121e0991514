#pragma once
#include "TestRun.h"
#include <Radaz.Flow/FlowManager.h>
#include <engine/core/GlobalRandom.h>

// A mini-game in the real app, without pictures and as fast as it gets.
//
//     GameRun game("dozevorez");                       // its scene
//     game.Play();                                     // past the start screen
//     const double seconds = game.SecondsUntilOver();
class GameRun : public TestRun
{
public:
	explicit GameRun(std::string_view scene, int seed = 1)
	{
		GlobalRandom::Seed(seed);
		App::LoadFirstScene(scene);
	}

	void Play()
	{
		WaitFor("START_GAME_VIEW");
		Flow().TriggerAction("CLOSE");
		Frames(2);
	}

	double SecondsUntilOver(double atMost = 60)
	{
		int frames = 0;
		for (; !IsShown("GAME_OVER_VIEW") && frames < atMost * 60; ++frames) Frame();
		return frames / 60.;
	}

	void Again()
	{
		WaitFor("GAME_OVER_VIEW");
		Flow().TriggerAction("CLOSE");
		Play();
	}

	static bool IsShown(std::string_view view) { return Flow().CurrentView() && Flow().CurrentView()->Key == view && !Flow().IsBusy(); }

private:
	static Radaz::Flow::FlowManager& Flow() { return Radaz::Flow::FlowManager::Instance(); }

	void WaitFor(std::string_view view)
	{
		for (int frame = 0; !IsShown(view) && frame < 600; ++frame) Frame();
		REQUIRE(IsShown(view));
	}
};
