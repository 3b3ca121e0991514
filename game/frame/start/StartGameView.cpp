/*
 * Runs the screen before a round, from its parameters to the press that closes it. OnViewLoaded
 * fills in the picture and shows either a price or a prompt; presses count only from OnViewOpened
 * on. With a price, the first press pays and ActivatePlayButton comes after the finger has lifted;
 * otherwise it comes at once. Playing triggers CLOSE, and the closing methods read the last action
 * from FlowManager to tell whether the picture stays over the game or the screen goes behind the
 * hexes.
 */
#include "StartGameView.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Extensions/StringExtensions.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <engine/core/Numbers.h>
#include <engine/device/Touches.h>
#include <engine/files/Unicode.h>
#include <game/frame/effects/Glitches.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>
#include <game/meta/telemetry/Telemetry.h>
#include <game/meta/transitions/SceneTransitionManager.h>

namespace RadazTrovapark
{

REGISTER(StartGameView)

using Energy::EnergyManager;
using Radaz::Audio::AudioManager;
using Radaz::Extensions::StringExtensions;
using Radaz::Flow::FlowManager;
using Radaz::Localization::Services::ILocalizationService;
using Radaz::Sprites::RadazSprite;
using Radaz::Sprites::RadazSpriteAtlasData;
using Radaz::UI::Components::UIButton;
using Sessions::eSessionSteps;
using Sessions::QZKSession;
using Transitions::SceneTransitionManager;

namespace
{

constexpr const char* TITLE_FORMAT = "Title_{}_{}";
// The key goes in twice: "Abc" gives SpriteAtlases/GameTiles/Abc/AbcData.
constexpr const char* SPRITE_COLLECTION_PATH = "SpriteAtlases/GameTiles/{0}/{0}Data";
constexpr const char* START_GAME_BUTTON_DOWN_LOCALIZED_KEY = "STARTSCREEN_HOLD_TO_START";
constexpr const char* START_GAME_SWIPE_LOCALIZED_KEY = "STARTSCREEN_SWIPE_TO_START";
constexpr const char* START_GAME_BUTTON_FIRED_LOCALIZED_KEY = "STARTSCREEN_TAP_TO_START";
constexpr const char* PLAY_LABEL_LOCALIZED_KEY = "UI_PLAY_BTN_01";
constexpr const char* TIX_BUTTON_PAID_ANIMATION = "Down";
constexpr const char* TAP_TO_START_ANIM = "Normal_In";
constexpr const char* TAP_TO_START_FTUX_ANIM = "Super_In";
constexpr float TIME_UNTIL_TRANSITION = 0.75f;
constexpr float BACKGROUND_FADE_TIME = 0.35f;
constexpr float STRETCH_TIME = 0.075f;
constexpr float MIDDLE_ANCHOR_DELAY = 0.075f;
constexpr float TOP_ANCHOR_DELAY = 0.1f;
constexpr float UI_SLIDE_TIME = 0.1f;
constexpr float TRANSITION_SCALE = 1.5f;
constexpr glm::vec3 POST_FTUX_TIX_BUTTON_POSITION{55, -382, 0}; // beside the leaderboard's button
constexpr float ActivationDelay = 0.1f;
constexpr float PaidTime = 0.34f;     // until the ticket has been torn
constexpr float TitleFadeTime = 0.3f;
constexpr float HeroFall = 120;       // into its place
constexpr float WidthOfPrice = 86, PromptWidth = 340;
constexpr const char* PictureOut = "Out";
constexpr float PictureOutTime = 0.3f, AdditiveOutTime = 0.2f;

// Shows the first of these that the atlas has, or nothing.
void ShowFirst(RadazSprite& sprite, RadazSpriteAtlasData* atlas, std::initializer_list<std::string> names)
{
	const auto has = [&](const std::string& name) { return atlas && std::find(atlas->Sprites().begin(), atlas->Sprites().end(), name) != atlas->Sprites().end(); };
	const auto found = std::find_if(names.begin(), names.end(), has);
	sprite.Owner().SetActive(found != names.end());
	if (found != names.end()) sprite.SwitchCollectionAndSprite(atlas, *found);
}

}

void StartGameView::OnViewLoaded(const SharedParameters& parameters)
{
	View::OnViewLoaded(parameters);
	HighScoreManager::Instance().NewHighScoreGame = HighScoreManager::Instance().NewAllTimeBestGame = nullptr; // the board stands still here
	m_CurrentGame = GetParameter(TrovaparkView::GAME_KEY);
	m_HasPaidForGame = GetParameter(TrovaparkView::PAID, false);
	m_IsInHighScoreState = GetParameter(TrovaparkView::START_GAME_STATE) != eStartGameUIState::LEVEL_STATE;
	m_ActionState = GetParameter(TrovaparkView::START_GAME_BUTTON_ACTION_STATE, eStartGameButtonActionState::BUTTON_FIRE_TO_START);
	// As a copy below m_Picture it stays with the picture when that is left behind.
	if (const auto additiveUI = GetParameter(TrovaparkView::ADDITIVE_UI)) (m_AdditiveUI = Copy(*additiveUI, m_Picture))->SetActive(true);
	m_HomeButton->ButtonFiredResponse.Add(this, &StartGameView::GoHome);
	// Enabled when both are equal: in a later round not yet paid for, or a first one that counts
	// as paid.
	m_HomeButton->SetEnabled(QZKSession::IsFirstRound() == m_HasPaidForGame); // whoever has pressed "again" shall play
	ShowGame();
	// Has to follow ShowGame, as it hides again what ShowBest and ShowLevel may have shown.
	ShowGesture();
	// The title's sprite is chosen by locale, so it has to be looked up again when that changes.
	ILocalizationService::LocaleUpdated().Add(this, [this](const auto&) { ShowTitle(); });
	m_EnergyBar->Owner().SetActive(MustPay() && !GameSchedule::GameScheduleService::IsShowingAllGames());
	m_TixButton->Owner().SetActive(MustPay());
	// The play button shows a prompt or a price. All below this line relies on MustPay, which also
	// means that there is a game.
	if (!MustPay()) return ShowPrompt();
	ShowPrice();
	EnergyManager::OnGainedEnergy().Add(this, &StartGameView::ShowPrice); // who had none left may have some now
	if (m_IsInHighScoreState && GameOver::LeaderboardToggle::CanBeOffered()) OfferLeaderboard();
}

// What the finger has to do for the round to begin.
void StartGameView::ShowPrompt()
{
	const bool isSwiped = m_ActionState == eStartGameButtonActionState::SWIPE_TO_START, isHeld = m_ActionState == eStartGameButtonActionState::BUTTON_DOWN_TO_START;
	// Any state but the two named ones gets the text and icon for a tap.
	m_PlayLook->SetKey(isSwiped ? START_GAME_SWIPE_LOCALIZED_KEY : isHeld ? START_GAME_BUTTON_DOWN_LOCALIZED_KEY : START_GAME_BUTTON_FIRED_LOCALIZED_KEY);
	m_PlayLook->SetIcon(isSwiped ? "hand-swipe" : isHeld ? "hand-hold" : "play");
	m_PlayLook->SetWidth(PromptWidth);
}

void StartGameView::ShowGame()
{
	ShowTitle();
	ShowBest();
	ShowLevel();
	if (!m_CurrentGame) return;
	m_Tint->SetColor(eGames::GetStageColor(*m_CurrentGame));
	m_LayoutBackground->SetColor(eGames::GetStageColor(*m_CurrentGame));
}

void StartGameView::ShowTitle()
{
	const std::string key = m_CurrentGame ? StringExtensions::ToPascalCaseInvariant(m_CurrentGame->Value()) : "";
	auto* atlas = m_CurrentGame ? Resources::Load<RadazSpriteAtlasData>(fmt::format(SPRITE_COLLECTION_PATH, key)) : nullptr;
	// The title in the player's language comes first, then the English one. Without a game there
	// is no atlas, and both sprites are hidden.
	ShowFirst(*m_TitleSprite, atlas, {fmt::format(TITLE_FORMAT, key, ToLower(ILocalizationService::CurrentLocaleID())), fmt::format(TITLE_FORMAT, key, "en")});
	ShowFirst(*m_Hero, atlas, {"TitleHero_" + key, "GameHero_" + key});
}

void StartGameView::ShowBest()
{
	const float best = m_CurrentGame ? HighScoreManager::Instance().LoadAllTimeHighScore(*m_CurrentGame) : 0;
	m_BestAnchor->SetActive(m_IsInHighScoreState && best > 0);
	// Rounded down first, since the format alone would round: 99.7 shows 99, not 100.
	m_BestText->text = fmt::format("{:.0f}", std::floor(best));
}

void StartGameView::ShowLevel()
{
	const bool hasLevel = !m_IsInHighScoreState && HasParameter(TrovaparkView::LEVEL_NUMBER);
	m_LevelLayoutAnchor->SetActive(hasLevel);
	m_LevelPlate->SetActive(hasLevel);
	for (const auto& text : m_LevelNumber) text->text = std::to_string(GetParameter(TrovaparkView::LEVEL_NUMBER));
}

void StartGameView::ShowGesture()
{
	const auto gesture = GetParameter(TrovaparkView::GESTURE);
	if (!gesture) return;
	m_LevelPlate->SetActive(false); // the first one
	// StartTransition lets it appear again once the level's background has faded.
	if (m_LevelLayoutAnchor->IsActive()) m_GesturePlace->SetLocalScale(0); // until the number has left
	m_BestAnchor->SetActive(false); // hardly anything yet, and the hand needs the place
	SceneObject* shown = Copy(*gesture, m_GesturePlace);
	shown->SetActive(true);
	m_ShownHero = shown->Find("Hero");
	// Empty when the gesture has no such component; OnFrame then leaves the buttons where they
	// are.
	m_Edge = shown->Get<Radaz::UI::Components::RepositionToResizeCam>();
}

void StartGameView::OnFrame()
{
	if (m_Edge) // in a low window its hands push the buttons up, until the leaderboard takes that place
		m_Buttons->SetLocalPosition({0, (m_Edge->Owner().LocalPosition().y - m_Edge->StartPosition().y) * m_GesturePlace->LocalScale().y, 0});
	if (!m_ShownHero) return;
	m_HeroShift->SetLocalPosition(m_ShownHero->LocalPosition());
	m_HeroShift->SetLocalRotation(m_ShownHero->LocalRotation());
}

// A round after another one is free, and so is everybody's first one.
bool StartGameView::MustPay() const { return !m_HasPaidForGame && !QZKSession::IsFirstRound() && m_CurrentGame; }

// Whoever has no tickets left plays all the same.
void StartGameView::ShowPrice()
{
	// The game can be dereferenced: this runs only after MustPay was true, which includes having
	// one.
	const int usual = EnergyManager::GetActivityEnergyCost(*m_CurrentGame);
	// Too little energy counts as free, too, so the price reads 0 and the bar is given no cost.
	const bool isFree = EnergyManager::Config().InfiniteEnergy || EnergyManager::EnoughFreePlay(*m_CurrentGame) || !EnergyManager::EnoughEnergy(usual);
	m_TixPriceText->text = std::to_string(isFree ? 0 : usual);
	if (!isFree) m_EnergyBar->SetGameCost(float(usual));
	m_PlayLook->SetKey(PLAY_LABEL_LOCALIZED_KEY);
	m_PlayLook->SetIcon("");
	m_PlayLook->SetWidthBeside(WidthOfPrice);
}

void StartGameView::OfferLeaderboard()
{
	m_LeaderboardToggle->Offer(*m_CurrentGame, TruncateToInt(HighScoreManager::Instance().LoadHighScore(*m_CurrentGame)));
	// Moves the play button aside for the leaderboard's; OnPaidAnimationDone brings it back to the
	// middle.
	m_PlayPlace->SetLocalPosition(POST_FTUX_TIX_BUTTON_POSITION);
}

// The pieces stretch and leave the picture: down, to the right and to the left.
void StartGameView::StartTransition()
{
	AudioManager::Instance().PlaySFX(m_LevelSfx);
	m_LayoutBackground->Need<Flicker>().Begin();
	Tween::Run(this, m_LayoutBackground->Alpha(), 0.f, BACKGROUND_FADE_TIME, [this](float alpha) { m_LayoutBackground->SetAlpha(alpha); });
	// The groups start at 0, 0.075 and 0.1 seconds, so they overlap instead of leaving one after
	// another.
	FlyOut(m_BottomAnchors, Axis::Y, Axis::Y, -1, 0);
	FlyOut(m_MiddleAnchors, Axis::X, Axis::X, 1, MIDDLE_ANCHOR_DELAY);
	FlyOut(m_TopAnchors, Axis::X, Axis::X, -1, TOP_ANCHOR_DELAY);
	// Waits as long as the background fades, so that the gesture doesn't appear while the level
	// still covers it.
	Tween::Delay(this, BACKGROUND_FADE_TIME, [this]
	{
		m_LevelLayoutAnchor->SetActive(false); // its pieces are beside the picture, and would come back as it shrinks at "play"
		Tween::Appear(m_GesturePlace, 1, BACKGROUND_FADE_TIME);
	});
}

void StartGameView::FlyOut(const std::vector<Ref<SceneObject>>& anchors, Axis stretched, Axis moved, float direction, float delay)
{
	for (const auto& anchor : anchors)
	{
		// How far the anchor lies before the camera along z. The size of the view grows with it,
		// so it is measured for each anchor.
		const float depth = anchor->Position().z - m_3DCamera->Owner().Position().z;
		// Height of the view at that depth: 90 degrees and a depth of 10 give 20. The anchor then
		// goes to 1.5 times that, 30, which is beyond the edge at 10.
		const float height = 2 * std::tan(glm::radians(m_3DCamera->fieldOfView) / 2) * depth, size = moved == Axis::Y ? height : height * m_3DCamera->Aspect();
		Tween::Scale(anchor, stretched, anchor->LocalScale()[int(stretched)] * TRANSITION_SCALE, STRETCH_TIME).Ease(Ease::InBack).After(delay);
		// Makes the slide start when the stretch ends, and the next anchor's stretch as well: from
		// 0.1, the first stretches at 0.1 and slides at 0.175, the second at 0.175 and 0.25.
		delay += STRETCH_TIME;
		Tween::Move(anchor, moved, direction * TRANSITION_SCALE * size, UI_SLIDE_TIME).After(delay);
	}
}

void StartGameView::StartOpeningSequence()
{
	// The base's opening is handed over as a callback, to go on from there when the transition
	// calls it.
	SceneTransitionManager::Instance().ShowScreenHex({this, [this] { View::StartOpeningSequence(); }});
}

void StartGameView::OnViewOpened()
{
	View::OnViewOpened();
	// Gives the player time to read the level's number. ShowLevel has decided whether it is there.
	if (m_LevelLayoutAnchor->IsActive()) Tween::Delay(this, TIME_UNTIL_TRANSITION, [this] { StartTransition(); });
	m_PlayAnywhere->Owner().SetActive(true);
	// Until ActivatePlayButton replaces this, a press beside the button only draws attention to
	// it.
	m_PlayAnywhere->Pressed.Add(this, &StartGameView::PointToButton);
	if (MustPay()) ShowTixButton();
	else ShowPlayButton();
}

void StartGameView::PointToButton() { m_TapToStartAnimator->SetTrigger(TAP_TO_START_FTUX_ANIM); } // the hero is no button, but that one is

void StartGameView::ShowTixButton()
{
	const bool isNew = QZKSession::CurrentStep() == eSessionSteps::SESSION_1_STEP_5_PART_2; // to the player
	m_TapToStartAnimator->SetTrigger(isNew ? TAP_TO_START_FTUX_ANIM : TAP_TO_START_ANIM);
	// The first press is taken by PayForGame; nothing listens for playing yet.
	m_PlayButton->Pressed.Add(this, &StartGameView::PayForGame);
}

// One press pays, the next one plays.
void StartGameView::PayForGame()
{
	// Asked before StartedGame books the round, so that it tells how this one is paid for.
	const bool isFreePlay = EnergyManager::EnoughFreePlay(*m_CurrentGame);
	AudioManager::Instance().PlaySFX(m_TixUsedSfx);
	// Without this the next press would pay a second time.
	m_PlayButton->Pressed.Remove(this, &StartGameView::PayForGame);
	// Energy gained later would otherwise put the price back over the prompt.
	EnergyManager::OnGainedEnergy().Remove(this, &StartGameView::ShowPrice);
	// Kept apart from m_HasPaidForGame, so MustPay still answers as it did when the view was
	// opened. CloseView puts the two together.
	m_HasPaidHere = true;
	EnergyManager::StartedGame(*m_CurrentGame);
	m_TixButton->SetTrigger(TIX_BUTTON_PAID_ANIMATION);
	Tween::Delay(this, PaidTime, [this] { OnPaidAnimationDone(); });
	// Runs beside the ticket's animation. The button can work after 0.1 seconds, while the prompt
	// comes after 0.34 and another 0.3, so a quick player needn't wait.
	StartRoutine(ActivateWhenLifted());
	m_LeaderboardToggle->Withdraw();
	if (!isFreePlay) QZKSession::Tell(Sessions::FirstTime::TIX_PAID);
}

// The finger that has paid doesn't play, too, however long it lies there.
Routine StartGameView::ActivateWhenLifted()
{
	co_await Seconds(ActivationDelay);
	while (!m_PlayButton->TouchHandler()->ClaimedTouches().empty()) co_await NextFrame();
	ActivatePlayButton();
}

void StartGameView::OnPaidAnimationDone()
{
	// The price is gone, and so is the room ShowPrice kept for it.
	m_PlayLook->SetWidthBeside(0);
	Tween::MoveLocal(m_PlayPlace, Axis::X, 0, TitleFadeTime).Ease(Ease::OutBack); // nothing stands beside it any more
	Tweens::Kill(m_HeroLift);
	Tween::MoveLocal(m_HeroLift, Axis::Y, -HeroFall, TitleFadeTime).Ease(Ease::OutBack);
	const Ref<RadazSprite> title = m_TitleSprite; // it outlives this view when "play" is pressed meanwhile
	// The tween belongs to the title and holds its own reference, while OnComplete is tied to this
	// view, whose members it uses.
	Tween::To(title.Get(), [title] { return title->Alpha(); }, [title](float alpha) { title->SetAlpha(alpha); }, 0, TitleFadeTime)
		.OnComplete(this, [this] { ShowPrompt(); m_TapToStartAnimator->SetTrigger(TAP_TO_START_ANIM); });
}

void StartGameView::ShowPlayButton()
{
	// Nobody has pressed to pay here, so there is no finger to wait for.
	ActivatePlayButton();
	m_TapToStartAnimator->SetTrigger(QZKSession::IsFirstRound() ? TAP_TO_START_FTUX_ANIM : TAP_TO_START_ANIM);
	if (QZKSession::IsFirstRound()) Dialogue::DialogueManager::Instance().PlayHostVO(m_FTUXSession1Step3VO);
}

void StartGameView::ActivatePlayButton()
{
	// A tap counts on the play button alone, when it fires. For the other two states a press
	// anywhere begins the round, as set up below.
	if (m_ActionState == eStartGameButtonActionState::BUTTON_FIRE_TO_START) return m_PlayButton->ButtonFiredResponse.Add(this, &StartGameView::PlayButtonFired);
	m_TouchBlocker->SetActive(false);
	m_PlayButton->SetSwallowsTouches(false);
	m_PlayAnywhere->SetSwallowsTouches(false); // the same finger plays on
	m_PlayAnywhere->CancelButton();            // or a finger that lies there since before would keep the next one from playing
	// The same press must not both play and point to the button.
	m_PlayAnywhere->Pressed.Remove(this, &StartGameView::PointToButton);
	m_PlayAnywhere->Pressed.Add(this, &StartGameView::PlayButtonFired);
}

void StartGameView::PlayButtonFired()
{
	// When the flow doesn't take the action the view stays, and neither the start is reported nor
	// the sound played.
	if (!FlowManager::Instance().TriggerAction(FlowConstants::Actions::CLOSE, Parameters::Make({{TrovaparkView::PAID, m_HasPaidForGame}}))) return;
	if (m_CurrentGame) Telemetry::StartMiniGame(*m_CurrentGame);
	AudioManager::Instance().PlaySFX(m_PlaySfx);
}

void StartGameView::GoHome() { FlowManager::Instance().TriggerAction(FlowConstants::Actions::CLOSE_TO_MAIN_MENU); }

void StartGameView::CloseView(const SharedParameters& parameters)
{
	View::CloseView(parameters);
	const std::string& action = FlowManager::Instance().LastUsedActionKey;
	// Reopened with these parameters, the view finds the round paid for, and MustPay doesn't ask
	// for a second ticket.
	if (action == TrovaparkView::GO_TO_COLLECTION) parameters->Set(TrovaparkView::PAID, m_HasPaidForGame || m_HasPaidHere); // he will be back
	Telemetry::MiniGame_StartScreen_Close(action == FlowConstants::Actions::CLOSE_TO_MAIN_MENU ? "MAIN_MENU" : action == FlowConstants::Actions::CLOSE ? "START_GAME" : "UNKNOWN_LOCATION");
}

void StartGameView::StartClosingSequence()
{
	// The picture has to be detached before the base closes the view. For any other action the
	// base's closing waits for the transition's callback.
	if (FlowManager::Instance().LastUsedActionKey == FlowConstants::Actions::CLOSE) LeavePictureBehind();
	else return SceneTransitionManager::Instance().HideScreenHex({this, [this] { View::StartClosingSequence(); }});
	View::StartClosingSequence();
}

// The round begins now, not when the title has gone.
void StartGameView::LeavePictureBehind()
{
	// For a tap the finger has been lifted already, so there is no pointer to pass on.
	const bool isFingerOnPlay = m_ActionState != eStartGameButtonActionState::BUTTON_FIRE_TO_START;
	Touches::LetRest(isFingerOnPlay ? Touches::Pointer() : nullptr); // that one plays on, a thumb that holds the device doesn't
	// The picture still lies over the running game for a moment, and its buttons must not take
	// presses there.
	for (auto* button : m_Picture->GetAllBelow<UIButton>()) Destroy(button);
	// Gone after 0.2 seconds, before the picture they hang in is destroyed at 0.3.
	if (m_AdditiveUI) for (SceneObject* part : m_AdditiveUI->Children()) Tween::Vanish(part, AdditiveOutTime);
	Scenes::KeepAcrossLoads(*m_Picture);
	m_Picture->Get<Animator>()->SetTrigger(PictureOut);
	// Kept across loads, the picture no longer goes with its scene, so it is destroyed here once
	// it has had its time to fade.
	Destroy(m_Picture, PictureOutTime);
}

}
