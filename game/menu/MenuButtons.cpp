/*
 * Shows and hides what stands round the wheel. Each Show method checks for itself whether the
 * player has come far enough and does nothing otherwise, so callers needn't ask first; the
 * settings button alone has no condition. Except for the hub button, which its own manager
 * handles, all go through SetShown and its PopIn.
 */
#include "MenuButtons.h"
#include <Radaz.RadazNetwork.HubButton/RadazNetworkHubButtonManager.h>
#include <game/frame/stage/PopIn.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(MenuButtons)

using GameSchedule::GameScheduleService;
using Radaz::RadazNetwork::Hub::Button::RadazNetworkHubButtonManager;
using Sessions::QZKSession;
using Step = Sessions::eSessionSteps;

bool MenuButtons::HasName() { return !QZKSession::IsCurrentStepBefore(Step::SESSION_1_STEP_5_PART_1); }

void MenuButtons::OnWake() { m_ShowsName->SetActive(!HasName()); } // his name comes a moment later, and nothing gives way to it

void MenuButtons::SetShown(SceneObject& object, bool isShown)
{
	// Hiding skips what is inactive, so HideAll can be called while some buttons have never been
	// shown.
	if (isShown) object.Need<PopIn>().Return();
	else if (object.IsActive()) object.Need<PopIn>().Leave();
}

void MenuButtons::ShowTixButton()
{
	if (!QZKSession::IsCurrentStepBefore(Step::SESSION_1_STEP_5_PART_1) && !GameScheduleService::IsShowingAllGames()) SetShown(m_EnergyBar->Owner(), true);
}

void MenuButtons::ShowNameButton()
{
	if (!HasName()) return;
	// The show's name has to make room, as both stand in the same place.
	m_ShowsName->SetActive(false);
	SetShown(*m_NameButton, true);
	m_NameButton->Need<Radaz::UI::Components::UIButton>().SetEnabled(GameScheduleService::IsShowingAllGames()); // there is no first day then, which would ask for a name
}

void MenuButtons::ShowVoteButton()
{
	// All three must hold; even then the button stays away while there are no games to vote on.
	const bool isKnown = !GameScheduleService::IsShowingAllGames() && QZKSession::HasGoneLive() && !QZKSession::IsCurrentStepBefore(Step::SESSION_4_STEP_3);
	if (isKnown && !GameScheduleService::GetCurrentVoteGames().empty()) SetShown(m_VoteButton->Owner(), true);
}

void MenuButtons::ShowHubButton()
{
	const bool isKnown = !GameScheduleService::IsShowingAllGames() && !QZKSession::IsFirstRound();
	if (isKnown) RadazNetworkHubButtonManager::Instance().ShowHubButton("MainMenu");
}

void MenuButtons::HideHubButton(bool comesBack)
{
	// Asks first whether the manager exists, so that hiding doesn't call on one that is gone. The
	// flag is turned round: HideAll leaves comesBack false and so passes true.
	if (!RadazNetworkHubButtonManager::IsInstanceNull()) RadazNetworkHubButtonManager::Instance().RemoveRadazNetworkHubButton(!comesBack);
}

void MenuButtons::HideAll()
{
	HideHubButton();
	HideTixButton();
	HideNameButton();
	HideVoteButton();
	HideSettingsButton();
}

}
