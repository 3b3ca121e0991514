/*
 * Multiplies an object's scale while the picture has the chosen orientation. With a display it
 * follows each change of aspect; without one it looks once, on waking.
 */
#include "OrientationSpecificScaler.h"

namespace Radaz::UI::Utilities
{

REGISTER(OrientationSpecificScaler)

bool OrientationSpecificScaler::IsEqualToScreenOrientation(Orientation orientation)
{
	return orientation == Orientation::Portrait ? Screen::Width() < Screen::Height() : Screen::Width() > Screen::Height();
}

void OrientationSpecificScaler::OnWake()
{
	_initialScale = Owner().LocalScale();
	const auto display = Hardware::HardwareService::DisplayIfThere();
	if (!display)
	{
		if (IsEqualToScreenOrientation(_orientation)) Owner().SetLocalScale(_initialScale * _scale);
		return;
	}
	display->AspectRatioChanged.Add(this, &OrientationSpecificScaler::OnAspectRatioChanged);
	// Called by hand once, so the scale fits before the first change.
	OnAspectRatioChanged(*display);
}

void OrientationSpecificScaler::OnAspectRatioChanged(Hardware::IDisplay& display)
{
	const bool isPortrait = display.ContentAspectRatio() < 1;
	// Starts from the noted scale each time, so repeated turns don't pile up.
	Owner().SetLocalScale(isPortrait == (_orientation == Orientation::Portrait) ? _initialScale * _scale : _initialScale);
}

}
