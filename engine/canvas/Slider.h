#pragma once
#include "SlidingControl.h"

namespace Engine
{

// A value between two others, set by a handle on a track.
//
//     <object id="slider" name="Volume"><Slider handle="#handle" fill="#fill" value="0.8"/><RectTransform size="400 64"/>
//         <object id="fill"><Image/><RectTransform anchors="All"/></object>
//         <object id="handle"><Image/><RectTransform anchors="Left" size="64 64"/></object>
//     </object>
class Slider : public SlidingControl
{
public:
	Event<float> Changed;

	float Value() const { return value; }
	void SetValue(float wanted, bool tells = true); // held inside of the limits
	void SetLimits(float least, float most);

protected:
	float Share() const override;
	void SlideTo(float share) override { SetValue(glm::mix(minimum, maximum, share)); }
	float Step() const override;
	void ShowShare() override;

private:
	float value = 0, minimum = 0, maximum = 1;
	bool isWhole = false;     // whole numbers only
	Ref<RectTransform> fill;  // reaches from the track's begin to the value

	FIELDS(value, minimum, maximum, isWhole, fill)
};

}
