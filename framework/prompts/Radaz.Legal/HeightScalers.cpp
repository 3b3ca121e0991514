/*
 * Sets heights by the window's shape or by another element.
 */
#include "HeightScalers.h"
#include <engine/device/Device.h>

namespace Radaz::Legal::Views
{

REGISTER(AspectRatioHeightScaler)
REGISTER(RelativeHeightScaler)

bool AspectRatioHeightScaler::IsEqualToScreenOrientation() { return Screen::Width() < Screen::Height(); }

void AspectRatioHeightScaler::OnWake()
{
	// In a window of 900 by 1600, a height of 90 becomes 160.
	if (IsEqualToScreenOrientation()) Rect().SetSizeDelta({0, Rect().SizeDelta().y * float(Screen::Height()) / float(Screen::Width())});
}

void RelativeHeightScaler::Fit()
{
	// Writes only on a difference, as a new size may lead back here through OnRectangleChanged.
	if (_container && Rect().Size().y != _container->Size().y * _fraction) Rect().SetSize(1, _container->Size().y * _fraction);
}

}
