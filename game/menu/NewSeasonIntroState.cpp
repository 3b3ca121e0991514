/*
 * Interrupts the menu at the start of a new season with a popup, and is done at once when there is
 * none. The stage is focused first; in SESSION_4_STEP_1 the host then speaks before a darkened
 * stage, otherwise the popup follows directly. Each stage of this is started by the callback of
 * the one before, and in a new season IsDone becomes true only after the popup has gone.
 */
#include "NewSeasonIntroState.h"
#include "MainMenuView.h"
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(NewSeasonIntroState)

using Sessions::QZKSession;

namespace { constexpr const char* PopupPath = "Prefabs/menu/NewSeason"; }

void NewSeasonIntroState::OnBegin()
{
	MainMenuState::OnBegin();
	IsDone = !Menu().IsNewSeason();
	if (IsDone) return;
	Menu().Buttons().HideTixButton(); // the season's name hangs there,
	Menu().Buttons().HideNameButton(); // and all start at 0 here
	Menu().Stage().FocusStage({this, &NewSeasonIntroState::OnStageFocused});
}

void NewSeasonIntroState::OnStageFocused()
{
	const bool isFirst = QZKSession::CurrentStep() == Sessions::eSessionSteps::SESSION_4_STEP_1;
	if (!isFirst) return ShowPopup();
	Menu().Host().SlowDownCrowd();
	Menu().Stage().Darken(true, 1);
	Menu().Host().Talk(*m_NewSeasonFTUXDialogue, {this, &NewSeasonIntroState::ShowPopup});
}

void NewSeasonIntroState::ShowPopup()
{
	GameSchedule::GameScheduleService::RememberSeason(); // it doesn't come again tomorrow
	QZKSession::Tell(Sessions::FirstTime::SEASON_SHOWN);
	if (QZKSession::CurrentStep() == Sessions::eSessionSteps::SESSION_4_STEP_3) Dialogue::DialogueManager::Instance().PlayHostVO(m_NewSeasonFTUXVO);
	Copy(*Resources::Need<SceneObject>(PopupPath).Get<NewSeasonPopup>(), m_Place)->Show({this, &NewSeasonIntroState::OnPopUpHidden});
	// Only the way through the host's dialogue has darkened it.
	if (Menu().Stage().IsDark()) Menu().Stage().Darken(false);
	Menu().Host().Celebrate(3);
	Menu().Stage().Lights().PlayBurstParticles(2);
	Menu().SetIsTouchable(true);
}

void NewSeasonIntroState::OnPopUpHidden()
{
	// After a reload nothing here is restored and IsDone stays false, so this state doesn't hand
	// over to the next.
	if (Menu().Need<MainMenuView>().ReloadIfOutdated()) return; // the popup has waited for the player overnight
	Menu().Stage().DeFocusStage();
	Menu().Buttons().ShowTixButton();
	Menu().Buttons().ShowNameButton();
	if (!Menu().OldGame() && !Menu().NewGame()) Menu().Stage().SlideInWheel(); // else it comes with them
	IsDone = true;
}

}
