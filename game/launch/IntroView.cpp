/*
 * Lays the loading screen's removal and a white camera background over the launch film. The
 * loading screen stays for the first second, and the camera's old colour, kept on opening, returns
 * on closing.
 */
#include "IntroView.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <engine/animation/Tween.h>
#include <game/meta/transitions/SceneTransitionManager.h>

REGISTER(IntroView)

using Radaz::Cameras::CameraManager;

namespace { constexpr float LoadingScreenTime = 1; } // seconds

void IntroView::OnViewOpened()
{
	LaunchFilm::OnViewOpened();
	m_Background = CameraManager::Instance().MainCamera()->background;
	Tween::Delay(this, LoadingScreenTime, [this] { TakeLoadingScreenAway(); });
}

void IntroView::TakeLoadingScreenAway()
{
	// The flow may have no loading screen; the background still turns white then.
	if (auto* screen = Radaz::Flow::FlowManager::Instance().LoadingScreen()) screen->Owner().SetActive(false);
	CameraManager::Instance().MainCamera()->background = Color::White;
}

void IntroView::StartClosingSequence()
{
	// Hides the screen before the film's own closing starts.
	RadazTrovapark::Transitions::SceneTransitionManager::Instance().HideScreenFade({}, 0);
	LaunchFilm::StartClosingSequence();
}

void IntroView::OnViewClosed()
{
	CameraManager::Instance().MainCamera()->background = m_Background;
	LaunchFilm::OnViewClosed();
}
