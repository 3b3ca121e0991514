#pragma once
#include <engine/canvas/CanvasPart.h>

namespace Radaz::UI::Utilities
{

// Keeps an element, and what is anchored in it, off the notches and round corners of the screen.
//
//     <object name="Screen"><RectTransform anchors="All"/><SafeAreaPadding/> ...
class SafeAreaPadding : public CanvasPart
{
public:
	static void ApplySafeArea(RectTransform& rectangle);

protected:
	void OnWake() override { ApplySafeArea(Rect()); }

	FIELDS()
};

}
