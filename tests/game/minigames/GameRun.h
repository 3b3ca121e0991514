#pragma once
#include "TestRun.h"
#include <Radaz.Flow/FlowManager.h>
#include <engine/core/GlobalRandom.h>
#include <game/frame/stage/ScoreText.h>
#include <game/frame/trials/Autopilot.h>

// A mini-game in the real app, without pictures and as fast as it gets.
//
//     GameRun game("dozevorez");                       // its scene
//     game.Play();                                     // past the start screen
//     const double seconds = game.SecondsUntilOver();
//
//     const GameRun::Result good = GameRun::PlayedBy("dozevorez", 1), bad = GameRun::PlayedBy("dozevorez", 0);
class GameRun : public TestRun
{
public:
	struct Result
	{
		double seconds; // 60 at most
		int score;
	};

	// A round of the game's autopilot, which plays badly (0) or well (1).
	static Result PlayedBy(std::string_view scene, float skill, int seed = 1)
	{
		GameRun game(scene, seed);
		game.Play();
		RadazTrovapark::Autopilot::Start(skill);
		const double seconds = game.SecondsUntilOver();
		return {seconds, Scenes::FindOne<RadazTrovapark::ScoreText>()->Number()};
	}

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

	// For games of levels: the autopilot goes from one to the next.
	void PlayLevels(double seconds, float skill)
	{
		Play();
		RadazTrovapark::Autopilot::Start(skill);
		for (int frame = 0; frame < seconds * 60; ++frame)
		{
			Frame();
			if (IsShown("GAME_OVER_VIEW")) Again();
		}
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
