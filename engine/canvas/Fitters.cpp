/*
 * Steers the size of a rectangle, by its content or by a fixed shape.
 */
#include "Fitters.h"

namespace Engine
{

REGISTER(ContentSizeFitter)
REGISTER(AspectRatioFitter)

void ContentSizeFitter::EnterWorld()
{
	for (int axis = 0; axis < 2; ++axis) if (Fits(axis)) Rect().SetAutoSize(axis);
}

void ContentSizeFitter::LeaveWorld()
{
	// Writes the present size down as a fixed one, which ends the automatic size.
	for (int axis = 0; axis < 2; ++axis) if (Fits(axis)) Rect().SetSize(axis, Rect().Size()[axis]);
}

void AspectRatioFitter::SetRatio(float value)
{
	ratio = value;
	Fit();
}

void AspectRatioFitter::Fit()
{
	const glm::vec2 size = Rect().Size();
	if (ratio <= 0 || !IsActiveAndEnabled()) return;
	// A width of 640 at ratio 1.6 gives a height of 400.
	if (from == Side::Width) Rect().SetSize(1, size.x / ratio);
	else Rect().SetSize(0, size.y * ratio);
}

}
