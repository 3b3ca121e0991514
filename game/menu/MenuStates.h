#pragma once
#include "GameScrollTouchController.h"
#include "MainMenuContext.h"

namespace RadazTrovapark::MainMenu
{

// Closes the menu when the configuration says so.
class StartState : public MainMenuState
{
public:
	static constexpr const char* CONFIG_KEY_LOCKOUT = "Lockout";

	static bool IsClosed();
	void OnBegin() override;

	FIELDS()
};

// The wheel rises, unless today something else comes first.
class ShowWheelState : public MainMenuState
{
public:
	void OnBegin() override;

private:
	Routine BringWheel();

	FIELDS()
};

// Without the internet nobody knows what is new, and the show goes on as it was.
class InternetReachabilityState : public MainMenuState
{
public:
	std::string GetNextStateId() override;
	void OnBegin() override;

private:
	std::string m_InternetReachableNextState = eMainMenuStateId::NEW_SEASON_INTRO_STATE, m_InternetNotReachableNextState = eMainMenuStateId::IDLE_STATE;

	FIELDS(m_InternetReachableNextState, m_InternetNotReachableNextState)
};

// The wheel and the buttons are the player's.
class IdleState : public MainMenuState
{
public:
	void OnBegin() override;
	void LoseFocus(const SharedParameters&) override { SetTouchable(false); }
	void GainFocus(const SharedParameters&) override { SetTouchable(true); }
	void OnEnd() override;

private:
	Routine Greet();
	void SetTouchable(bool isTouchable);
	void TellNews();
	void GoToVoting();

	Ref<GameScrollTouchController> m_ScrollTouchController;
	Ref<Dialogue::DialogueSequence> m_FtuxSession1Step8DialogueSequence; // about the game that comes tomorrow
	Ref<Dialogue::DialogueSequence> m_FtuxCompleteDialogueSequence;
	bool m_HasBegun = false; // before, in this visit: the player may come back from a vote

	FIELDS(m_ScrollTouchController, m_FtuxSession1Step8DialogueSequence, m_FtuxCompleteDialogueSequence)
};

}
