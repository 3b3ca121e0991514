#pragma once
#include <Radaz.TouchInput/Components/TouchBlocker.h>

namespace Radaz::UI
{

// Keeps fingers that land on a canvas element from touching what stands behind it in the world.
//
//     <object name="Veil"><VUIImage color="#1A0F3C99"/><RectTransform anchors="All"/><VUITouchBlocker/> ...
class VUITouchBlocker : public TouchInput::Components::TouchBlocker
{
protected:
	void AddNeeded() override;
	void OnWake() override { OnRectangleChanged(); }
	void OnRectangleChanged() override;

	FIELDS()
};

}
