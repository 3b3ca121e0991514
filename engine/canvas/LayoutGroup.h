#pragma once
#include "CanvasPart.h"
#include <engine/text/TextLayout.h>
#include <span>

namespace Engine
{

// One of those that a group gives room: its active children, but for those whose LayoutElement says `ignoresLayout`.
struct LayoutChild
{
	RectTransform* rect;
	LayoutSize size; // on the axis in question
};

enum class Expand { None, Wide, High, All };

// Places the children of its element, and says how much room they need. Each child gets its preferred size if there is room,
// and less of it if there isn't, but never less than its minimum; what is left over goes to those that are flexible. What no
// child takes stays round all of them, as the alignment says.
//
// Those with another idea override two functions. Axis 0 goes from left to right, axis 1 from top to bottom; all lengths are
// without the padding. Both axes are measured and given one after the other, so that in Measure(children, 1) the widths of all
// children are final: texts have wrapped.
class LayoutGroup : public CanvasPart
{
public:
	float Spacing() const { return spacing; }
	void SetSpacing(float value) { Change(spacing, value); }
	glm::vec4 Padding() const { return padding; }
	void SetPadding(glm::vec4 value) { Change(padding, value); }
	Expand Expands() const { return expands; }
	void SetExpands(Expand value) { Change(expands, value); }
	TextAnchor Alignment() const { return alignment; }
	void SetAlignment(TextAnchor value) { Change(alignment, value); }

	virtual LayoutSize Measure(std::span<const LayoutChild> children, int axis) const = 0;
	virtual void Arrange(std::span<const LayoutChild> children, int axis, float room) = 0;

protected:
	void EnterWorld() override { Rect().Join<LayoutGroup>(*this); }
	void LeaveWorld() override { Rect().Leave<LayoutGroup>(*this); }

	// For Arrange: where a child begins, and how long it is there.
	void Place(const LayoutChild& child, int axis, float begin, float length);

	// The two ways to lay out an axis: one after the other, or all beside the axis, each for itself.
	LayoutSize MeasureRow(std::span<const LayoutChild> children) const;
	LayoutSize MeasureBeside(std::span<const LayoutChild> children) const;
	void ArrangeRow(std::span<const LayoutChild> children, int axis, float room);
	void ArrangeBeside(std::span<const LayoutChild> children, int axis, float room);

	float AlignedPart(int axis) const { return float(axis == 0 ? int(alignment) % 3 : int(alignment) / 3) / 2; } // 0 begin, 1 end

	template <class T> void Change(T& field, const T& value)
	{
		if (field == value) return;
		field = value;
		Rect().MarkForLayout();
	}

private:
	friend class LayoutPass;
	bool IsExpanding(int axis) const { return int(expands) & (axis + 1); }
	float PaddingBefore(int axis) const { return padding[axis]; }
	float PaddingBothSides(int axis) const { return padding[axis] + padding[axis + 2]; }

	float spacing = 0;
	glm::vec4 padding{0}; // left, top, right, bottom
	TextAnchor alignment = TextAnchor::MiddleCenter;
	Expand expands = Expand::None; // in which directions all children count as flexible, so that none of the room is left over

	FIELDS(spacing, padding, alignment, expands)
};

// Children side by side, from left to right.
//
//     <object name="Buttons"><HorizontalLayoutGroup spacing="24"/> ...
class HorizontalLayoutGroup : public LayoutGroup
{
public:
	LayoutSize Measure(std::span<const LayoutChild> children, int axis) const override { return axis == 0 ? MeasureRow(children) : MeasureBeside(children); }
	void Arrange(std::span<const LayoutChild> children, int axis, float room) override { axis == 0 ? ArrangeRow(children, axis, room) : ArrangeBeside(children, axis, room); }

	FIELDS()
};

// Children below each other.
//
//     <object name="List"><VerticalLayoutGroup spacing="16" padding="32 24 32 24"/> ...
class VerticalLayoutGroup : public LayoutGroup
{
public:
	LayoutSize Measure(std::span<const LayoutChild> children, int axis) const override { return axis == 1 ? MeasureRow(children) : MeasureBeside(children); }
	void Arrange(std::span<const LayoutChild> children, int axis, float room) override { axis == 1 ? ArrangeRow(children, axis, room) : ArrangeBeside(children, axis, room); }

	FIELDS()
};

}
