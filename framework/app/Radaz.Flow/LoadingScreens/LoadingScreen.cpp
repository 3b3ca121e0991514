#include "LoadingScreen.h"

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
	std::exchange(ShowDelegate, {})();
}

void LoadingScreen::OnHidden()
{
	std::exchange(HideDelegate, {})();
	SetBusy(false);
	if (DeactivateAfterLoading) Owner().SetActive(false);
	if (DestroyOnHidden()) DestroyLoadingScreen();
}

}
