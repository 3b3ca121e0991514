#pragma once
#include "GameScrollController.h"
#include "GridBackground.h"
#include "HubVotingButton.h"
#include <engine/animation/Animator.h>
#include <engine/core/Claims.h>
#include <game/frame/FlowConstants.h>
#include <game/frame/flow/FlowContext.h>
#include <game/frame/stage/Audience.h>
#include <game/meta/dialogue/DialogueSequence.h>
#include <game/meta/energy/EnergyBar.h>

namespace Radaz::Audio::Voiceovers::Assets { class VoiceoverResource; }

namespace RadazTrovapark::MainMenu
{

// The names of the menu's states. The menu goes through them one after the other each time it opens, and rests in IDLE_STATE;
// each is a component in its scene, which also says what follows it. Most have nothing to do on most days.
class eMainMenuStateId : public Radaz::Types::TypeSafeEnum
{
public:
	static const eMainMenuStateId START_STATE, LOGO_TRANSITION_STATE, SHOW_WHEEL_STATE, FTUX_STAGE_INTRO, FTUX_NEW_PLAYER, FTUX_RETURN_FROM_FIRST_GAME,
		FTUX_FIRST_TIX_STATE, FTUX_LEADERBOARD_INTRO_STATE, NEW_SEASON_INTRO_STATE, OLD_GAME_OUTRO_STATE, NEW_GAME_INTRO_STATE, RATE_THIS_APP_STATE,
		MARKETING_STATE, INTERNET_REACHABILITY_STATE, IDLE_STATE, VOTING_STATE;

private:
	using TypeSafeEnum::TypeSafeEnum;
};

// The state machine of the main menu, with what its states do to the stage.
class MainMenuContext : public Flow::FlowContext
{
public:
	std::string StartStateId() const override { return eMainMenuStateId::START_STATE; }
	void Initialize(const SharedParameters& parameters) override;
	void StartFlow() override;

	bool IsNewSeason() const { return m_IsNewSeason; } // to be introduced in this visit
	const eGames* OldGame() const { return m_OldGame; } // that leaves in this visit; none on most days
	const eGames* NewGame() const { return m_NewGame; } // that comes
	int FirstDay() const { return m_FirstDay; }         // on which it comes, 2 or 3; later 0
	bool IsWheelIn() const { return m_IsWheelIn; }
	GameScrollController& Wheel() const { return *m_Scroller; }
	Energy::EnergyBar& EnergyBar() const { return *m_EnergyBar; }

	void SlideInWheel(const Callback<>& onDone = {}, bool enableTouch = true);
	void SlideOutWheel(const Callback<>& onDone = {});
	void WheelTouchToggle(bool isEnabled);
	void FocusStage(const Callback<>& onDone = {}); // the camera goes up to the podium
	void DeFocusStage();

	// Each stays hidden as long as a new player doesn't know it.
	void ShowTixButton();
	void HideTixButton() { SetShown(m_EnergyBar->Owner(), false); }
	void ShowNameButton();
	void HideNameButton() { SetShown(*m_NameButton, false); }
	const SceneObject& NameButton() const { return *m_NameButton; }
	void ShowVoteButton();
	void HideVoteButton() { SetShown(m_VoteButton->Owner(), false); }
	HubVotingButton& VoteButton() const { return *m_VoteButton; }

	void Darken(bool isDark, float seconds = 0.3f); // the stage, but neither the desk nor what stands before the wheel
	bool IsDark() const { return m_Night->IsActive(); }
	void ShowDais(bool isShown); // that the wheel comes out of
	void ShowStageOnly(bool isOnly); // without the desk and all that stands round it

	// The host says it from beside the desk; for long talks he comes forward. What is interrupted by another view he says again
	// afterwards, if something waits for its end.
	void Talk(const Dialogue::DialogueSequence& sequence, const Callback<>& onHidden = {});
	void Interrupt();
	void Resume();

	void SetIsTouchable(bool isTouchable); // what lies over the menu always is

	void PlayCrowdCheer();
	void BlastGrid(float seconds) { m_Grid->Blast(seconds); }
	void ThrowConfetti();           // from the middle of the stage
	void Celebrate(float gridTime); // the host, the crowd and the grid
	void OnSpin();                  // the wheel flies, and everybody waits for the end
	void OnSpinEnded();
	void CalmDown();                // the host and the crowd
	void OnIdleStateStarted();      // the player's turn

protected:
	void OnWake() override;
	void OnDestroy() override;

private:
	struct HostTalk
	{
		Ref<const Dialogue::DialogueSequence> sequence;
		Callback<> onHidden;
	};

	void SlideWheel(float height, const Callback<>& onDone);
	void SetWheelSeen(bool isSeen);
	void UpdateTouches();
	void GetExcited(); // the host and the crowd
	void ShowHostInFront(bool isInFront);
	static void SetShown(SceneObject& object, bool isShown);
	eWelcomeBack Welcome(const Parameters& parameters) const;
	void LookForNews();

	Ref<GameScrollController> m_Scroller;
	Ref<SceneObject> m_WheelAnchor, m_Drum, m_WheelTouch, m_Camera;
	Ref<SceneObject> m_Lid; // closes the hole that the wheel leaves
	std::vector<Ref<SceneObject>> m_Dais; // its parts
	Ref<GridBackground> m_Grid;
	Ref<SceneObject> m_Night, m_Confetti;
	Ref<Audience> m_Crowd;
	Ref<SceneObject> m_LightSticks; // that it waves
	Ref<Animator> m_Host;
	Ref<Energy::EnergyBar> m_EnergyBar;
	Ref<HubVotingButton> m_VoteButton;
	Ref<SceneObject> m_NameButton, m_ShowsName; // the show's name stands there until the player has one
	Ref<Dialogue::DialogueSequence> m_LaunchDialogue; // said once, when the app has been opened
	Ref<Radaz::Audio::Voiceovers::Assets::VoiceoverResource> m_VotingHintsVO;
	float m_WheelOffScreenPosition = -1160; // units below its place, where the dais hides it
	float m_WheelRevealSpeed = 0.5f;        // seconds
	float m_AnchorHeight = 0, m_DrumHeight = 0; // of the wheel in its place
	float m_CameraPlace = 0;
	bool m_IsWheelIn = false, m_IsNewSeason = false;
	bool m_IsInterrupted = false, m_IsTouchable = true;
	Claim m_TouchesOff;
	bool m_WheelComesSpinning = false; // once, when the app has been opened
	HostTalk m_Talk; // going on, or interrupted
	const eGames *m_OldGame = nullptr, *m_NewGame = nullptr;
	int m_FirstDay = 0;
	eWelcomeBack m_WelcomeBackMessage = eWelcomeBack::NONE;

	FIELDS(m_Scroller, m_WheelAnchor, m_Drum, m_WheelTouch, m_Camera, m_Lid, m_Dais, m_Grid, m_Night, m_Confetti, m_Crowd, m_LightSticks, m_Host, m_EnergyBar, m_VoteButton, m_NameButton, m_ShowsName, m_LaunchDialogue, m_VotingHintsVO,
		m_WheelOffScreenPosition, m_WheelRevealSpeed)
};

// One state of the menu.
class MainMenuState : public Flow::FlowState
{
protected:
	MainMenuContext& Menu() const { return static_cast<MainMenuContext&>(*m_FlowContext); }

	FIELDS()
};

}
