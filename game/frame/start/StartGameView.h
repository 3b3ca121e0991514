#pragma once
#include <Radaz.Audio.Voiceovers/Assets/VoiceoverResource.h>
#include <Radaz.Sprites/RadazSprite.h>
#include <Radaz.UI.Components/ButtonLook.h>
#include <Radaz.UI.Components/RepositionToResizeCam.h>
#include <Radaz.UI.Components/UIButton.h>
#include <engine/animation/Animator.h>
#include <engine/animation/Tween.h>
#include <engine/drawing/Camera.h>
#include <engine/text/TextMesh.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/leaderboard/LeaderboardToggle.h>
#include <game/frame/stage/Tint.h>
#include <game/meta/energy/EnergyBar.h>

namespace RadazTrovapark
{

// The screen that lies on a game before each round: what it is called, what there is to beat, and the button that begins.
// TrovaparkView opens it and says what it shows. It goes at once when the round begins: its picture fades over the game.
class StartGameView : public Radaz::Flow::View
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void StartOpeningSequence() override;
	void OnViewOpened() override;
	void CloseView(const SharedParameters& parameters) override;
	void StartClosingSequence() override;

protected:
	void OnFrame() override;

private:
	void ShowGame();
	void ShowTitle();
	void ShowBest();
	void ShowLevel();
	void ShowGesture();
	void OfferLeaderboard();
	bool MustPay() const;
	void ShowPrice();
	void ShowPrompt();
	void ShowTixButton();
	void PayForGame();
	Routine ActivateWhenLifted();
	void OnPaidAnimationDone();
	void ShowPlayButton();
	void StartTransition();
	void FlyOut(const std::vector<Ref<SceneObject>>& anchors, Axis stretched, Axis moved, float direction, float delay);
	void PointToButton();
	void ActivatePlayButton();
	void PlayButtonFired();
	void GoHome();
	void LeavePictureBehind();

	Ref<SceneObject> m_Picture;                       // all of it, to be left behind
	Ref<Radaz::UI::Components::UIButton> m_PlayButton, m_HomeButton;
	Ref<SceneObject> m_TouchBlocker;                  // keeps fingers from the game
	Ref<Radaz::UI::Components::UIButton> m_PlayAnywhere; // where a press begins the round, which the same finger then plays, or shows the button
	Ref<Animator> m_TapToStartAnimator;
	Ref<Radaz::Sprites::RadazSprite> m_TitleSprite, m_Hero;
	Ref<Tint> m_Tint;
	Ref<SceneObject> m_BestAnchor;
	Ref<TextMesh> m_BestText;
	Ref<AudioClip> m_PlaySfx;
	Ref<Radaz::UI::Components::ButtonLook> m_PlayLook;
	Ref<Animator> m_TixButton;                        // what the round costs, on the button until it is paid
	Ref<TextMesh> m_TixPriceText;
	Ref<Energy::EnergyBar> m_EnergyBar;
	Ref<AudioClip> m_TixUsedSfx;
	Ref<Radaz::Audio::Voiceovers::Assets::VoiceoverResource> m_FTUXSession1Step3VO; // the host, before the very first round
	Ref<GameOver::LeaderboardToggle> m_LeaderboardToggle;
	Ref<SceneObject> m_PlayPlace;                     // beside that button
	Ref<SceneObject> m_Buttons;                       // both

	Ref<SceneObject> m_LevelLayoutAnchor;             // of level games: the number lies on everything, then flies apart
	Ref<Radaz::Sprites::RadazSprite> m_LayoutBackground;
	std::vector<Ref<TextMesh>> m_LevelNumber;         // there, and below the title
	Ref<SceneObject> m_LevelPlate;
	Ref<SceneObject> m_GesturePlace;                  // where beginners see what to do, instead of a level or their best score
	Ref<SceneObject> m_HeroShift;                     // he does what he will do in the game
	Ref<SceneObject> m_HeroLift;                      // he makes room for others, or takes it
	std::vector<Ref<SceneObject>> m_TopAnchors, m_MiddleAnchors, m_BottomAnchors;
	Ref<Engine::Camera> m_3DCamera;                   // only measured
	Ref<AudioClip> m_LevelSfx;

	Ref<SceneObject> m_AdditiveUI;                    // the game's own
	Ref<SceneObject> m_ShownHero;                     // the gesture's, who leads the way; none: he stays
	Ref<Radaz::UI::Components::RepositionToResizeCam> m_Edge; // the gesture's, when it keeps to the lower one
	const eGames* m_CurrentGame = nullptr;
	bool m_IsInHighScoreState = true;
	eStartGameButtonActionState m_ActionState{};      // BUTTON_FIRE: it begins when the finger is lifted, else when it comes down
	bool m_HasPaidForGame = false;                    // when it was opened
	bool m_HasPaidHere = false;

	FIELDS(m_Picture, m_PlayButton, m_HomeButton, m_TouchBlocker, m_PlayAnywhere, m_TapToStartAnimator, m_TitleSprite, m_Hero, m_Tint, m_BestAnchor, m_BestText, m_PlaySfx, m_PlayLook, m_TixButton, m_TixPriceText, m_EnergyBar, m_TixUsedSfx, m_FTUXSession1Step3VO, m_LeaderboardToggle, m_PlayPlace, m_Buttons,
		m_LevelLayoutAnchor, m_LayoutBackground, m_LevelNumber, m_LevelPlate, m_GesturePlace, m_HeroShift, m_HeroLift, m_TopAnchors, m_MiddleAnchors, m_BottomAnchors, m_3DCamera, m_LevelSfx)
};

}
