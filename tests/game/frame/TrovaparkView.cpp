/*
 * Leads a game from the menu through its start screen, play and the game-over screen, round again
 * and home, and checks the table of games. GameScreen notes in s_Round what happens to it, in
 * order, while LastScreen holds back its closing until the picture is covered. The test triggers
 * the flow's actions, lets time pass and compares the notes, the current view and its parameters.
 */
#include "TestRun.h"
#include <Radaz.Flow/FlowManager.h>
#include <game/frame/TrovaparkView.h>
#include <game/meta/transitions/SceneTransitionManager.h>

using namespace RadazTrovapark;
using Radaz::Flow::FlowManager;
using RadazTrovapark::Transitions::SceneTransitionManager;

namespace
{

// The flow makes the screens itself, so they report to the test through this; the test clears it
// first.
std::string s_Round;

class GameScreen : public TrovaparkView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override
	{
		TrovaparkView::OnViewLoaded(parameters);
		GoToStartGameView(Parameters::Make());
	}
	void GainFocus(const SharedParameters& parameters) override
	{
		TrovaparkView::GainFocus(parameters);
		if (CameFrom(START_GAME_VIEW)) s_Round += "play ";
		// After a game over the screen goes straight on to the start screen with the parameters it
		// was given, which is how PAID gets from the closing of one view to the other.
		if (!CameFrom(GAME_OVER_VIEW)) return;
		s_Round += "again ";
		GoToStartGameView(parameters);
	}
	void GoToStartGameView(const SharedParameters& parameters) override
	{
		// Written into the shared parameters before the base class passes them on, so the start
		// screen knows its game.
		parameters->Set(GAME_KEY, &eGames::ZADO_ZUZ);
		TrovaparkView::GoToStartGameView(parameters);
	}
	void OnViewClosed() override
	{
		TrovaparkView::OnViewClosed();
		s_Round += "closed ";
	}
};

// Covers the picture as it closes, as a game does.
class LastScreen : public Radaz::Flow::View
{
public:
	// The base's closing runs only as the callback of the cover, so this view stays the current
	// one until then.
	void StartClosingSequence() override { SceneTransitionManager::Instance().HideScreenHex({this, [this] { View::StartClosingSequence(); }}); }
};

template <class T> void AddView(const std::string& name) { Scenes::Register(name, [name] { SceneObject::New(name)->Add<T>(); }); }

}

TEST_CASE("A game goes from the menu over its start screen into play, again from the game-over screen, and home")
{
	TestRun run;
	s_Round.clear();
	AddView<Radaz::Flow::View>("MainMenu");
	AddView<Radaz::Flow::View>("StartGame");
	AddView<LastScreen>("GameOver");
	AddView<GameScreen>("DozevOrez");
	FlowManager& flow = FlowManager::Instance();
	flow.Launch("XML/Flow", {}, "MAIN_MENU");
	run.Frames(3);

	const auto current = [&] { return flow.CurrentView()->Key; };
	CHECK(FlowConstants::GoToGame(eGames::ZADO_ZUZ));
	run.Frames(5);
	CHECK(current() == "START_GAME_VIEW");
	// The fallback differs from the expected state, so a missing parameter would fail the check.
	CHECK(flow.CurrentView()->GetParameter<eStartGameUIState>("START_GAME_STATE", eStartGameUIState::LEVEL_STATE) == eStartGameUIState::HIGH_SCORE_STATE);

	flow.TriggerAction("CLOSE", Parameters::Make({{"PAID", false}}));
	run.Frames(2);
	CHECK(s_Round == "play ");
	flow.TriggerAction("GO_TO_GAME_OVER", Parameters::Make({{"SCORE", 12}}));
	run.Frames(5);
	CHECK(current() == "GAME_OVER_VIEW");
	flow.TriggerAction("CLOSE", Parameters::Make({{"PAID", true}}));
	// The cover takes longer than 0.4 seconds but less than 0.6, which the two waits add up to.
	run.Seconds(0.4);
	CHECK(current() == "GAME_OVER_VIEW"); // still being covered
	run.Seconds(0.2);
	CHECK(s_Round == "play again ");
	CHECK(current() == "START_GAME_VIEW");
	CHECK(flow.CurrentView()->GetParameter<const eGames*>("GAME_KEY") == &eGames::ZADO_ZUZ);
	CHECK(flow.CurrentView()->GetParameter<bool>("PAID"));

	// The last closing left the picture covered; this opens it at once, so that the next one has
	// to cover it anew.
	SceneTransitionManager::Instance().ShowScreenImmediate();
	flow.TriggerAction("CLOSE");
	run.Frames(2);
	flow.TriggerAction("GO_TO_GAME_OVER");
	run.Frames(5);
	flow.BackButtonReleased(); // both close at once, and each waits for the cover
	run.Seconds(0.6);
	CHECK(s_Round == "play again play closed ");
	CHECK(current() == "MAIN_MENU");
	CHECK_FALSE(flow.IsBusy());
	// A handler left behind would go on answering the back button for a view that has closed.
	CHECK_FALSE(flow.BackButtonReleased.HasHandlers());
}

TEST_CASE("Games are found by name and by the key of their view, and have their colours")
{
	for (const std::string& game : eGames::ALL_GAMES) CHECK_MESSAGE(eGames::Find(game), game);
	CHECK(eGames::ALL_GAME_VIEWS.size() == eGames::ALL_GAMES.size());
	CHECK(eGames::ALL_GAME_VIEWS.at("DOVA_DIVOZ") == "ZUZIVI_VEDUZ");
	// DOVA_DIVOZ is a key of ALL_GAME_VIEWS, where it leads to ZUZIVI_VEDUZ, but Find doesn't know
	// it and returns null.
	CHECK(eGames::Find("DOVA_DIVOZ") == nullptr);
	CHECK(eGames::GetGameColor(eGames::VEVI_DUZAD) == Color::FromHex(0xFF8C0B));
	CHECK(eGames::GetGameColor(eGames::PINBALL) == Color::FromHex(0xFF00FF));
	CHECK(eGames::GetGameScoreColor(eGames::PINBALL) == Color::White);
}
