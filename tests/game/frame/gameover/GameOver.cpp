/*
 * Plays the way from a round to the game over screen and on from there, driving the FlowManager by
 * its actions as the game would. An action carries the parameters of the round, and the tests read
 * the digits on the screen, the sounds that play or the view that follows. Each action needs some
 * time afterwards, because the views take a while to change. The later tests start from RoundRun,
 * which has already reached a round with nothing over it.
 */
#include "TestRun.h"
#include <Radaz.Audio.Voiceovers/VoiceoverManager.h>
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Localization/Services/LocalizationService.h>
#include <engine/text/TextMesh.h>
#include <game/frame/flow/FlowConstants.h>
#include <game/frame/gameover/GameOverSequencer.h>
#include <game/frame/gameover/eGameOverState.h>
#include <game/frame/registry/eGames.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/meta/schedule/QZKSession.h>

using namespace RadazTrovapark;
using Radaz::Audio::AudioManager;
using Radaz::Flow::FlowManager;
using Radaz::Localization::Services::ILocalizationService;
using Radaz::Localization::Services::LocalizationService;

namespace
{

std::string ShownOn(const char* panel)
{
	std::string text;
	// Each digit is a text of its own, so they are joined in the order in which they are found.
	for (const auto* digit : Scenes::FindObject(panel)->Find("Digits")->GetAllBelow<TextMesh>()) text += digit->text;
	return text;
}

}

TEST_CASE("Whatever a game tells of its round, the screen after it says how it went")
{
	const eGames* fish = &eGames::ZADO_ZUZ;
	const struct
	{
		SharedParameters parameters;
		const char* digits;
		// The best is the saved 100, or the new score if that is higher. Without a game key there
		// is no game to look it up for, so it is 0.
		const char* best;
	} cases[] = {
		{Parameters::Make({{"GAME_KEY", fish}, {"SCORE", 42}}), "000042", "000100"},
		{Parameters::Make({{"GAME_KEY", fish}, {"SCORE", 0}}), "000000", "000100"},
		{Parameters::Make({{"GAME_KEY", fish}, {"SCORE", 12.5f}}), "000012", "000100"},
		{Parameters::Make({{"GAME_KEY", fish}, {"SCORE", 1234567}}), "1234567", "1234567"}, // which the game has not saved
		{Parameters::Make({{"GAME_KEY", fish}, {"SCORE", -5}}), "000000", "000100"},
		{Parameters::Make(), "000000", "000000"},
	};
	for (const auto& each : cases)
	{
		CAPTURE(each.digits);
		TestRun run;
		Radaz::Cameras::CameraManager::Init();
		HighScoreManager::Instance().Save(eGames::ZADO_ZUZ, 100);
		// The 100 is only there to be beaten; the mark is cleared so that it does not pass for a
		// record of this round.
		HighScoreManager::Instance().NewHighScoreGame = nullptr;
		FlowManager& flow = FlowManager::Instance();
		flow.Launch("XML/Flow", {}, "GALLERY_ROUND");
		run.Seconds(1);
		flow.TriggerAction("CLOSE");
		run.Seconds(0.2);
		flow.TriggerAction("GO_TO_GAME_OVER", each.parameters);
		run.Seconds(4);
		CHECK(ShownOn("Score") == each.digits);
		CHECK(ShownOn("Best") == each.best);
		run.Logged("Did not pass a Game ID");
	}
}

namespace
{

// In a round, with nothing on it.
struct RoundRun : TestRun
{
	FlowManager& flow;

	// A reference has to be bound in the initializer list, so the comma puts the setup of the
	// cameras there as well, ahead of the first use of the flow.
	RoundRun() : flow((Radaz::Cameras::CameraManager::Init(), FlowManager::Instance()))
	{
		flow.Launch("XML/Flow", {}, "GALLERY_ROUND");
		Seconds(1);
		flow.TriggerAction("CLOSE");
		Seconds(0.2);
	}
};

class Payoff : public GameOverSequencer
{
public:
	using GameOverSequencer::OnShowGameOverUI;
	// Nothing is played and nothing calls OnShowGameOverUI from here, so the test itself decides
	// when the payoff ends.
	void PlayPayoffSequence() override {}
};

}

TEST_CASE("A game can end its round in its own way before the screen comes")
{
	RoundRun run;
	auto* payoff = SceneObject::New("Payoff")->Add<Payoff>();
	payoff->Initialize();
	run.flow.TriggerAction("GO_TO_GAME_OVER", Parameters::Make({{"GAME_KEY", &eGames::DIZO_DODEDOZE}, {"UNLOCK_SEQUENCE_PARAMETER", Ref<GameOverSequencer>(payoff)}}));
	// Long enough for the screen to have come by itself, had it not been waiting for the payoff.
	run.Seconds(3);
	CHECK(!Scenes::FindObject("Again")); // no finger meets it before it is seen
	payoff->OnShowGameOverUI();
	run.Seconds(1.5);
	REQUIRE(Scenes::FindObject("Again"));
	CHECK(Scenes::FindObject("Again")->LocalScale().x >= 1);
}

TEST_CASE("Nothing that belongs to the last round is heard in the next one, neither its tune nor what the host says about it")
{
	RoundRun run;
	const auto localization = std::make_shared<LocalizationService>();
	Radaz::Core::CoreServices::Set<ILocalizationService>(localization);
	localization->SetLocale(*Radaz::Localization::Locales::Locale::Parse("en"));
	Sessions::QZKSession::Init();
	Sessions::QZKSession::DebugSetSessionStep(Sessions::eSessionSteps::ALL_SESSIONS_COMPLETE);
	const auto& host = Radaz::Audio::Voiceovers::VoiceoverManager::Instance();
	const auto isTunePlaying = [] { return AudioManager::Instance().IsSFXPlaying(AudioManager::FindMusic("tunes/level_done")); };
	// The first pass leaves after 2 s, while the tune plays and the host is still silent; the
	// second after 3.5 s, when the tune is over and the host speaks.
	for (const bool hasBegunToSpeak : {false, true})
	{
		run.flow.TriggerAction("GO_TO_GAME_OVER", Parameters::Make({{"GAME_KEY", &eGames::DIZO_DODEDOZE}, {"GAME_OVER_STATE", &GameOver::eGameOverState::LEVEL}}));
		run.Seconds(hasBegunToSpeak ? 3.5f : 2);
		// Makes sure that the round is left at the intended moment, since the checks after it
		// would pass just as well if nothing had ever played.
		REQUIRE(isTunePlaying() != hasBegunToSpeak);
		REQUIRE(host.IsPlaying() == hasBegunToSpeak);
		run.flow.TriggerAction("CLOSE");
		run.Seconds(0.2);
		CHECK(!isTunePlaying());
		// In the first pass this reaches 4.2 s, past the 3.5 s at which the host is known to be
		// speaking, so a line that was only waiting would be heard by now.
		run.Seconds(2);
		CHECK(!host.IsPlaying());
	}
}

TEST_CASE("The main menu learns from which round somebody comes")
{
	const struct
	{
		const GameOver::eGameOverState* state;
		eWelcomeBack message;
	} cases[] = {
		{&GameOver::eGameOverState::SCORE, eWelcomeBack::GAME_OVER},
		{&GameOver::eGameOverState::HIGH_SCORE, eWelcomeBack::HIGH_SCORE},
		{&GameOver::eGameOverState::LEVEL, eWelcomeBack::NONE},
	};
	for (const auto& each : cases)
	{
		CAPTURE(each.state->Value());
		RoundRun run;
		run.flow.TriggerAction("GO_TO_GAME_OVER", Parameters::Make({{"GAME_KEY", &eGames::ZADO_ZUZ}, {"GAME_OVER_STATE", each.state}}));
		run.Seconds(2);
		run.flow.TriggerAction("CLOSE_TO_MAIN_MENU");
		run.Seconds(2);
		// The view has to be the right one first: any view without the parameter would answer NONE
		// and so pass the last case.
		REQUIRE(run.flow.CurrentView()->Key == "MAIN_MENU");
		CHECK(run.flow.CurrentView()->GetParameter(FlowConstants::Parameters::WELCOME_BACK_MSG, eWelcomeBack::NONE) == each.message);
	}
}
