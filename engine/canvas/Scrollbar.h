#pragma once
#include "SlidingControl.h"

namespace Engine
{

// Shows which part of something long is seen, by the place and the length of its handle, and moves it.
//
//     <Scrollbar direction="TopToBottom" handle="#handle" size="0.25"/>
class Scrollbar : public SlidingControl
{
public:
	Event<float> Changed;

	float Value() const { return value; } // 0 at the begin, 1 at the end
	void SetValue(float wanted, bool tells = true);
	float Size() const { return size; }   // the part that is seen
	void SetSize(float wanted);

protected:
	float Share() const override { return value; }
	void SlideTo(float share) override { SetValue(share); }
	float Step() const override { return 0.1f; }
	float HandleLength() const override { return size; }
	bool ComesAtOnce() const override { return false; } // it lies where the thumb does that holds the device

private:
	float value = 0, size = 0.2f;

	FIELDS(value, size)
};

}
