#pragma once
#include "TestRun.h"
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/core/GlobalRandom.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <game/frame/stage/ScoreText.h>
#include <game/frame/trials/Autopilot.h>

// A mini-game in the real app, without pictures and as fast as it gets.
//
//     GameRun game("dozevorez");                       // its scene
//     game.Play();                                     // past the start screen
//     const double seconds = game.SecondsUntilOver();
//
//     const auto bad = GameRun::PlayedBy("dozevorez", 0), good = GameRun::PlayedBy("dozevorez", 1);
class GameRun : public TestRun
{
public:
	struct Result
	{
		double seconds; // 60 at most
		int score;
	};

	// The usual round of a child who plays badly (0) or well (1): neither luck nor a slip decides. It is the first one, unless
	// something is saved before.
	static Result PlayedBy(std::string_view scene, float skill, const std::function<void()>& before = {})
	{
		std::array<double, 5> seconds;
		std::array<int, 5> scores;
		for (size_t round = 0; round < seconds.size(); ++round)
		{
			GameRun game(scene, int(round) + 1);
			if (before) before();
			game.Play();
			RadazTrovapark::Autopilot::Start(skill);
			seconds[round] = game.SecondsUntilOver();
			scores[round] = Scenes::FindOne<RadazTrovapark::ScoreText>()->Number();
		}
		std::sort(seconds.begin(), seconds.end());
		std::sort(scores.begin(), scores.end());
		return {seconds[seconds.size() / 2], scores[scores.size() / 2]};
	}

	explicit GameRun(std::string_view scene, int seed = 1)
	{
		GlobalRandom::Seed(seed);
		App::LoadFirstScene(scene);
	}

	void Play(const std::function<void()>& onStartScreen = {})
	{
		WaitFor("START_GAME_VIEW");
		if (onStartScreen) onStartScreen();
		Flow().TriggerAction("CLOSE");
		Frames(2);
	}

	double SecondsUntilOver(double atMost = 60)
	{
		int frames = 0;
		for (; !IsShown("GAME_OVER_VIEW") && frames < atMost * 60; ++frames) Frame();
		return frames / 60.;
	}

	void Again(const std::function<void()>& onStartScreen = {})
	{
		WaitFor("GAME_OVER_VIEW");
		Flow().TriggerAction("CLOSE");
		Play(onStartScreen);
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

	// Taps whenever the hint's finger does, as late as a child, until the hint has left.
	void CopyTaps(const SceneObject& hint)
	{
		constexpr int Late = 15; // frames
		const auto& ring = *hint.GetBelow<Radaz::Sprites::RadazSprite>(true);
		for (int frame = 0, seenAt = -1; hint.IsActive() && frame < 1200; ++frame)
		{
			if (seenAt < 0 && ring.Color().a > 0.5f) seenAt = frame;
			if (seenAt >= 0 && frame == seenAt + Late) Engine::Touches::Press(0, glm::vec2(Screen::Width(), Screen::Height()) / 2.f);
			Frame();
			if (seenAt < 0 || frame < seenAt + Late) continue;
			Engine::Touches::Release(0);
			seenAt = -1;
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
