#pragma once
#include "HubVotingButton.h"
#include <game/meta/energy/EnergyBar.h>

namespace RadazTrovapark::MainMenu
{

// What the player finds round the wheel. Each stays hidden as long as a new player doesn't know it.
class MenuButtons : public Component
{
public:
	void ShowTixButton();
	void HideTixButton() { SetShown(m_EnergyBar->Owner(), false); }
	Energy::EnergyBar& EnergyBar() const { return *m_EnergyBar; }

	void ShowNameButton();
	void HideNameButton() { SetShown(*m_NameButton, false); }
	const SceneObject& NameButton() const { return *m_NameButton; }

	void ShowVoteButton();
	void HideVoteButton() { SetShown(m_VoteButton->Owner(), false); }
	HubVotingButton& VoteButton() const { return *m_VoteButton; }

	void ShowSettingsButton() { SetShown(*m_SettingsButton, true); }
	void HideSettingsButton() { SetShown(*m_SettingsButton, false); }

	void ShowHubButton(); // with the sibling apps, where they can be shown
	void HideHubButton(bool comesBack = false);

	void HideAll();

protected:
	void OnWake() override;

private:
	static bool HasName();
	static void SetShown(SceneObject& object, bool isShown);

	Ref<Energy::EnergyBar> m_EnergyBar;
	Ref<HubVotingButton> m_VoteButton;
	Ref<SceneObject> m_NameButton, m_ShowsName; // the show's name stands there until the player has one
	Ref<SceneObject> m_SettingsButton;

	FIELDS(m_EnergyBar, m_VoteButton, m_NameButton, m_ShowsName, m_SettingsButton)
};

}
