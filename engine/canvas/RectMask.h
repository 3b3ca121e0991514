#pragma once
#include "CanvasPart.h"

namespace Engine
{

// Shows of what lies below its element only what lies inside of its rectangle: the window of a list. Fingers touch nothing
// beyond it either. It cuts along the world's axes, so nobody turns it. Masks inside of masks cut once more.
//
//     <object name="List"><RectTransform anchors="All" margins="32 226 32 0"/><RectMask/> ...
class RectMask : public CanvasPart
{
public:
	Rectangle WorldPart() const; // as it lies now

protected:
	void EnterWorld() override { Rect().Join(*this); }
	void LeaveWorld() override { Rect().Leave(*this); }

	FIELDS()
};

}
