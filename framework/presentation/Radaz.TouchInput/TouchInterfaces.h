#pragma once
#include "TouchEvent.h"

// What the owners of the components in Components/ answer to.
namespace Radaz::TouchInput
{

class IButton
{
public:
	virtual ~IButton() = default;
	virtual bool OnButtonDown() = 0;   // true: accepts the press. Again whenever the finger moves on it
	virtual void OnButtonUp() = 0;     // the finger has slid off, and may come back
	virtual void OnButtonFire() = 0;   // let go on the button
	virtual void OnButtonCancel() = 0; // let go elsewhere, or taken away
};

class ITouchable
{
public:
	virtual ~ITouchable() = default;
	virtual bool OnTouchBegan(const TouchEvent& touch) = 0; // true: accepts the finger
	virtual void OnTouchEnded(const TouchEvent& touch) = 0; // its phase tells whether it was cancelled
	virtual void OnTouchMoved(const TouchEvent& touch) = 0;
};

class ITappable
{
public:
	virtual ~ITappable() = default;
	virtual bool OnTapped(const TouchEvent& touch) = 0; // true: accepts the finger
};

}
