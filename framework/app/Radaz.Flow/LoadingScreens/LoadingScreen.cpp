/*
 * Marks the screen as busy when it is asked to show or hide, starts the matching sequence, and
 * tells the waiting callbacks when that reports its end.
 */
#include "LoadingScreen.h"
#include <engine/core/Log.h>

namespace Radaz::Flow::LoadingScreens
{

REGISTER(LoadingScreen)

void LoadingScreen::OnDestroy()
{
	ShowDelegate.Clear();
	HideDelegate.Clear();
}

void LoadingScreen::Show(const Callback<>& show, const SharedParameters& flowParameters)
{
	FlowParameters = flowParameters;
	if (show) ShowDelegate.Add(show);
	Owner().SetActive(true);
	// Set before the sequence starts, as that may end within the call and clear it again.
	SetBusy(true);
	StartShowSequence();
}

void LoadingScreen::Hide(const Callback<>& hide)
{
	if (hide) HideDelegate.Add(hide);
	SetBusy(true);
	StartHideSequence();
}

void LoadingScreen::OnShown()
{
	SetBusy(false);
	Log::Guard(this, std::exchange(ShowDelegate, {})); // the flow waits behind it, whatever goes wrong there
}

void LoadingScreen::OnHidden()
{
	Log::Guard(this, std::exchange(HideDelegate, {}));
	SetBusy(false);
	if (DeactivateAfterLoading) Owner().SetActive(false);
	if (DestroyOnHidden()) DestroyLoadingScreen();
}

}
