/*
 * Keeps a value within two limits, which may stand in either order, and shows its share by handle
 * and fill.
 */
#include "Slider.h"

namespace Engine
{

REGISTER(Slider)

void Slider::SetValue(float wanted, bool tells)
{
	wanted = std::clamp(isWhole ? std::round(wanted) : wanted, std::min(minimum, maximum), std::max(minimum, maximum));
	if (value == wanted) return;
	value = wanted;
	ShowShare();
	if (tells) Changed(value);
}

void Slider::SetLimits(float least, float most)
{
	minimum = least;
	maximum = most;
	SetValue(value);
	// SetValue stops early when the value still fits, yet its share of the new range may differ.
	ShowShare();
}

float Slider::Share() const { return minimum == maximum ? 0 : std::clamp((value - minimum) / (maximum - minimum), 0.f, 1.f); }

float Slider::Step() const
{
	constexpr float Usual = 0.1f;
	// One whole number per key press: limits 0 and 5 give 0.2.
	return isWhole && minimum != maximum ? 1 / std::abs(maximum - minimum) : Usual;
}

void Slider::ShowShare()
{
	SlidingControl::ShowShare();
	if (fill) Stretch(*fill, 0, Share());
}

}
