#pragma once
#include "GameOverSequencer.h"
#include "ScoreDigits.h"
#include "eGameOverState.h"
#include <Radaz.Audio.Voiceovers/Assets/VoiceoverResource.h>
#include <Radaz.Patterns/States/Context.h>
#include <Radaz.Sprites/RadazSprite.h>
#include <Radaz.UI.Components/ButtonLook.h>
#include <Radaz.Utilities/Timer.h>
#include <engine/animation/Animator.h>
#include <engine/core/Claims.h>
#include <engine/core/Parameters.h>
#include <engine/drawing/Camera.h>
#include <game/frame/leaderboard/LeaderboardToggle.h>
#include <game/frame/registry/eGames.h>
#include <game/frame/stage/Tint.h>

namespace RadazTrovapark::GameOver
{

// Runs the game-over screen: finds out what there is to show, fills the picture with the game's colour, and lets one of its
// states show it. "Again" comes with the colour, and can be pressed a second later: who still plays for his life doesn't mean it.
class GameOverContext : public Radaz::Patterns::States::Context
{
public:
	static constexpr const char* REPLAY_AD_LOCATION = "ReplayButton"; // where an ad may come, after "again"

	void Initialize(const SharedParameters& parameters, Callback<> closeButtonFired);
	void StartSequence();
	void FallSilent(); // the player leaves: the tune of this round, and what the host still has to say, come too late
	void OnSequenceComplete() { m_LeaderboardToggle->OnOthersThere(); } // the state has shown how the round went
	void CloseView(); // the picture is covered

	// What the states show, and where.
	const eGameOverState& GameOverState() const { return *m_GameOverState; }
	const eGames& GameId() const { return *m_GameId; }
	SceneObject* Hero() const { return m_ActiveSequencer ? m_ActiveSequencer->Hero() : nullptr; }
	Engine::Camera& Camera() const { return *m_3DCamera; }
	SceneObject& ScoreAnchor() const { return *m_ScoreAnchor; }
	ScoreDigits& ScoreTexts() const { return *m_ScoreTexts; }
	Radaz::Sprites::RadazSprite& LayoutBackground() const { return *m_LayoutBackground; }
	bool IsRankUp() const { return m_Leaderboard->IsRankUp(); }
	GameOverLeaderboard& Leaderboard() const { return *m_Leaderboard; }
	const Curve& BottomCurve() const { return m_BottomCurve; }

protected:
	void OnWake() override;
	void OnFrame() override;
	void OnDestroy() override;

private:
	int FindScore(const Parameters& parameters);
	void OfferLeaderboard(int score);
	void OnGameSpecificSequenceComplete();
	void ShowNextButton();
	void Breathe();
	void OnBackgroundFillBegins();
	void OnBackgroundFillComplete();
	void TellOfTheWayHome();
	void LetHostSpeak() const;
	void OnFreeNextButtonFired();
	void GoHome();
	void ShowGame(bool isShown);

	Ref<Engine::Camera> m_3DCamera;                   // only measured
	Ref<Radaz::UI::Components::UIButton> m_NextButton, m_HomeButton;
	Ref<SceneObject> m_HomeButtonTransform;
	Ref<MeshRenderer> m_GameOverlay;                  // the hexagons
	Ref<Shader> m_HexFillShader, m_OnFillCompleteShader; // of theirs, while they fill the picture and once they have; may be missing
	Ref<Animator> m_Stage;
	Ref<Tint> m_StageColor;
	Ref<SceneObject> m_GameSpecificSequencerAnchor;
	Ref<SceneObject> m_ScoreAnchor, m_ScoreTextAnchor;
	Ref<ScoreDigits> m_ScoreTexts;
	Ref<GameOverLeaderboard> m_Leaderboard;           // on which he climbs
	Ref<LeaderboardToggle> m_LeaderboardToggle;       // when he doesn't
	Ref<Radaz::Sprites::RadazSprite> m_LayoutBackground;
	Curve m_BottomCurve;
	float m_SequenceStartDelay = 0;
	Ref<Radaz::Audio::Voiceovers::Assets::VoiceoverResource> m_GameOverVOs, m_HighScoreVOs, m_SeasonBestVOs, m_FirstHighScoreVOs, m_LevelCompleteVo;
	Ref<AudioClip> m_PayoffStartSFX, m_RestartButtonSFX, m_ButtonsSFX;

	const eGames* m_GameId = nullptr;
	const eGameOverState* m_GameOverState = nullptr;
	Ref<GameOverSequencer> m_ActiveSequencer;         // of the game; it ends with the screen
	Callback<> m_CloseButtonFired;
	Radaz::Utilities::Timer m_MusicTimer;
	float m_NextButtonScale = 1;
	double m_HouseIsNamedAt = 0;                      // by the host; 0: it isn't
	Claim m_GUICameraAlone;

	FIELDS(m_3DCamera, m_NextButton, m_HomeButton, m_HomeButtonTransform, m_GameOverlay, m_HexFillShader, m_OnFillCompleteShader, m_Stage, m_StageColor, m_GameSpecificSequencerAnchor, m_ScoreAnchor, m_ScoreTextAnchor,
		m_ScoreTexts, m_Leaderboard, m_LeaderboardToggle, m_LayoutBackground, m_BottomCurve, m_SequenceStartDelay, m_GameOverVOs, m_HighScoreVOs, m_SeasonBestVOs, m_FirstHighScoreVOs, m_LevelCompleteVo, m_PayoffStartSFX, m_RestartButtonSFX, m_ButtonsSFX)
};

}
