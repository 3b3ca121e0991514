/*
 * Plays rounds through the app's flow with a small game view, and checks the points, the running
 * time and the view that follows. Round and some plain views are registered under the scene names
 * that the flow loads; the test triggers actions, lets time pass and asks Current() where it has
 * come to.
 */
#include "TestRun.h"
#include <Radaz.Flow/FlowManager.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/scores/HighScoreManager.h>

using namespace RadazTrovapark;
using Radaz::Flow::FlowManager;

namespace
{

class Round : public TrovaparkView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override
	{
		TrovaparkView::OnViewLoaded(parameters);
		m_Score = Copy(Resources::Need<SceneObject>("Prefabs/frame/Score"))->Get<InGameScoreUI>();
		ResetRound();
		GoToStartGameView(Parameters::Make());
	}
	const eGames* GameKey() const override { return &eGames::ZADO_ZUZ; }
};

// The name is captured by value because the scene is made later, when the flow loads it.
template <class T> void AddScreen(const std::string& name) { Scenes::Register(name, [name] { SceneObject::New(name)->Add<T>(); }); }

std::string Current() { return FlowManager::Instance().CurrentView()->Key; }

}

TEST_CASE("A round counts points until somebody is caught, ends once, and is kept for players who don't wait for the last screen")
{
	TestRun run;
	for (const char* screen : {"MainMenu", "StartGame", "GameOver"}) AddScreen<Radaz::Flow::View>(screen);
	AddScreen<Round>("DozevOrez");
	FlowManager& flow = FlowManager::Instance();
	flow.Launch("XML/Flow", {}, "MAIN_MENU");
	run.Frames(3);
	FlowConstants::GoToGame(eGames::ZADO_ZUZ);
	run.Frames(5);
	Round& game = *Scenes::FindOne<Round>();
	// The start screen still lies over the game, so these points must not count.
	game.AddScore(10);
	CHECK(game.CurrentScore() == 0);

	const auto play = [&]
	{
		REQUIRE(Current() == "START_GAME_VIEW");
		flow.TriggerAction("CLOSE");
		run.Frames(2);
	};
	play();
	const float begin = game.RunTime();
	run.Seconds(3);
	CHECK(game.RunTime() - begin == doctest::Approx(3).epsilon(0.01));
	game.AddScore(10);
	// The first call ends the round in 2 seconds; the second may not bring that forward, and
	// points after it are lost. After 1.8 seconds the level is still there, after 1.8 + 0.4 = 2.2
	// the last screen.
	game.EndRun(2);
	game.EndRun(0);
	game.AddScore(10);
	run.Seconds(1.8);
	CHECK(Current() == "DOZEV_OREZ_LEVEL");
	run.Seconds(0.4);
	CHECK(Current() == "GAME_OVER_VIEW");
	CHECK(game.CurrentScore() == 10);

	flow.TriggerAction("CLOSE");
	run.Frames(5);
	CHECK(game.CurrentScore() == 0);
	CHECK(game.RunTime() == 0);
	play();
	game.AddScore(20);
	game.EndRun(2);
	run.Frames(5);
	// Leaves while the 2 seconds are still running. The 3 seconds after it outlast them, so an end
	// that came late would show by pulling the player out of the menu.
	game.CloseToMainMenu();
	run.Seconds(3);
	CHECK(Current() == "MAIN_MENU");
	CHECK(HighScoreManager::Instance().LoadAllTimeHighScore(eGames::ZADO_ZUZ) == 20);
}
