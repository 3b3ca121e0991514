/*
 * Sets the drawing interval to 0 once shown, and gives back the earlier one when hidden or
 * destroyed.
 */
#include "ScreenBufferLoadingScreen.h"
#include <engine/drawing/Drawing.h>

namespace Radaz::Flow::LoadingScreens
{

REGISTER(ScreenBufferLoadingScreen)

void ScreenBufferLoadingScreen::OnDestroy()
{
	Thaw();
	LoadingScreen::OnDestroy();
}

void ScreenBufferLoadingScreen::OnShown()
{
	// A second call while frozen must not store the 0 as the value to return to.
	if (!std::exchange(m_IsFrozen, true)) m_EveryBefore = Drawing::SetEvery(0);
	LoadingScreen::OnShown();
}

void ScreenBufferLoadingScreen::OnHidden()
{
	Thaw();
	LoadingScreen::OnHidden();
}

void ScreenBufferLoadingScreen::Thaw()
{
	if (std::exchange(m_IsFrozen, false)) Drawing::SetEvery(m_EveryBefore);
}

}
