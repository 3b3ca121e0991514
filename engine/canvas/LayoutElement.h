#pragma once
#include "CanvasPart.h"

namespace Engine
{

// What an element wants, in place of what its content does. Each has a width and a height; -1 says nothing.
//
//     <LayoutElement minimum="176 -1"/>               may get narrower than its own size, but not so much
//     <LayoutElement flexible="1 -1"/>                takes what the others in the row leave over
//     <LayoutElement ignoresLayout="true"/>           stands in a group, but where its anchors say
class LayoutElement : public CanvasPart
{
public:
	static constexpr float Unset = -1;

	void SetMinimum(int axis, float value) { Set(minimum[axis], value); }
	float Preferred(int axis) const { return preferred[axis]; }
	void SetPreferred(int axis, float value) { Set(preferred[axis], value); }
	float Flexible(int axis) const { return flexible[axis]; }
	void SetFlexible(int axis, float value) { Set(flexible[axis], value); }
	bool IgnoresLayout() const { return ignoresLayout; }

	void ApplyTo(LayoutSize& size, int axis) const;

protected:
	void EnterWorld() override { Rect().Join<LayoutElement>(*this); }
	void LeaveWorld() override { Rect().Leave<LayoutElement>(*this); }

private:
	void Set(float& field, float value);

	glm::vec2 minimum{Unset};
	glm::vec2 preferred{Unset};
	glm::vec2 flexible{Unset};
	bool ignoresLayout = false;

	FIELDS(minimum, preferred, flexible, ignoresLayout)
};

}
