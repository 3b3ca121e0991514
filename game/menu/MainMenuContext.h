#pragma once
#include "GameScrollController.h"
#include <engine/animation/Animator.h>
#include <game/frame/flow/FlowContext.h>
#include <game/frame/stage/Audience.h>
#include <game/meta/dialogue/DialogueSequence.h>

namespace RadazTrovapark::MainMenu
{

// The names of the menu's states. The menu goes through them one after the other each time it opens, and rests in IDLE_STATE;
// each is a component in its scene, which also says what follows it.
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
	static constexpr float TRANSITION_TIME = 0.3f;

	std::string StartStateId() const override { return eMainMenuStateId::START_STATE; }
	void Initialize(const SharedParameters& parameters) override;
	void StartFlow() override;

	void SlideInWheel(const Callback<>& onDone = {}, bool enableTouch = true);
	void SlideOutWheel(const Callback<>& onDone = {});
	void WheelTouchToggle(bool isEnabled) { m_Scroller->EnableTileTouch(isEnabled); }
	void PlayCrowdCheer();
	void OnSpin();                     // the wheel flies, and everybody waits for the end
	void OnSpinEnded();
	void OnIdleStateStarted(); // the player's turn

private:
	void SlideWheel(float height, const Callback<>& onDone);

	Ref<GameScrollController> m_Scroller;
	Ref<SceneObject> m_WheelAnchor, m_Drum;
	Ref<Audience> m_Crowd;
	Ref<Animator> m_Host;
	Ref<Dialogue::DialogueSequence> m_LaunchDialogue; // said once, when the app has been opened
	float m_WheelOffScreenPosition = -1160; // units below its place, where the dais hides it
	float m_WheelRevealSpeed = 0.5f;        // seconds
	float m_AnchorHeight = 0, m_DrumHeight = 0; // of the wheel in its place

	FIELDS(m_Scroller, m_WheelAnchor, m_Drum, m_Crowd, m_Host, m_LaunchDialogue, m_WheelOffScreenPosition, m_WheelRevealSpeed)
};

// One state of the menu.
class MainMenuState : public Flow::FlowState
{
protected:
	MainMenuContext& Menu() const { return static_cast<MainMenuContext&>(*m_FlowContext); }

	FIELDS()
};

// Closes the menu when the configuration says so.
class StartState : public MainMenuState
{
public:
	static constexpr const char* CONFIG_KEY_LOCKOUT = "Lockout";

	void OnBegin() override;

	FIELDS()
};

class ShowWheelState : public MainMenuState
{
public:
	void OnBegin() override;

private:
	Routine BringWheel();

	FIELDS()
};

// The wheel and the buttons are the player's.
class IdleState : public MainMenuState
{
public:
	void OnBegin() override;

	FIELDS()
};

}
