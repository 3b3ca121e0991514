#pragma once
#include "GameScrollTouchController.h"
#include "MainMenuContext.h"
#include <engine/files/Date.h>

namespace RadazTrovapark::MainMenu
{

// Closes the menu when the configuration says so.
class StartState : public MainMenuState
{
public:
	static constexpr const char* CONFIG_KEY_LOCKOUT = "Lockout";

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

// The wheel and the buttons are the player's.
class IdleState : public MainMenuState
{
public:
	void OnBegin() override;
	void OnEnd() override;
	void UpdateState() override;
	void OnFocusGain() override { m_ScrollTouchController->StartInactivityTimer(); }
	void OnFocusLost() override { m_ScrollTouchController->StopInactivityTimer(); }

private:
	void TellNews();

	Ref<GameScrollTouchController> m_ScrollTouchController;
	Ref<Dialogue::DialogueSequence> m_FtuxSession1Step8DialogueSequence; // about the game that comes tomorrow
	Ref<Dialogue::DialogueSequence> m_FtuxCompleteDialogueSequence;
	std::chrono::sys_days m_Day; // that the menu was made for

	FIELDS(m_ScrollTouchController, m_FtuxSession1Step8DialogueSequence, m_FtuxCompleteDialogueSequence)
};

}
