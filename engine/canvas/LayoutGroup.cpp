/*
 * Does the arithmetic that rows and columns share: along the axis, children add up and divide the
 * room; beside it, each is fitted by itself. Sizes come in with the children, and results leave
 * through Place, which adds the padding that the lengths here leave out.
 */
#include "LayoutGroup.h"
#include <algorithm>

namespace Engine
{

REGISTER(HorizontalLayoutGroup)
REGISTER(VerticalLayoutGroup)

void LayoutGroup::Place(const LayoutChild& child, int axis, float begin, float length)
{
	child.rect->PlaceInGroup(axis, PaddingBefore(axis) + begin, length);
}

LayoutSize LayoutGroup::MeasureRow(std::span<const LayoutChild> children) const
{
	// The gaps count in the minimum as well as the preferred size, since they don't shrink.
	const float gaps = spacing * float(std::max(int(children.size()) - 1, 0));
	LayoutSize all{gaps, gaps, 0};
	for (const LayoutChild& child : children)
	{
		all.minimum += child.size.minimum;
		all.preferred += child.size.preferred;
		all.flexible += child.size.flexible;
	}
	return all;
}

LayoutSize LayoutGroup::MeasureBeside(std::span<const LayoutChild> children) const
{
	LayoutSize all;
	for (const LayoutChild& child : children)
	{
		all.minimum = std::max(all.minimum, child.size.minimum);
		all.preferred = std::max(all.preferred, child.size.preferred);
		all.flexible = std::max(all.flexible, child.size.flexible);
	}
	return all;
}

void LayoutGroup::ArrangeRow(std::span<const LayoutChild> children, int axis, float room)
{
	const LayoutSize all = MeasureRow(children);
	const float wanted = all.preferred - all.minimum, left = std::max(room - all.preferred, 0.f);
	// Two children with a minimum of 50 and a preferred 100, 20 apart, want 120 to 220. A room of
	// 170 grants half of the difference, so each gets 75. Below the minimum nothing is granted and
	// the row is longer than its room.
	const float granted = wanted > 0 ? std::clamp((room - all.minimum) / wanted, 0.f, 1.f) : 1; // of what each wants beyond its minimum
	// Flexible children use up what is left over, so there is nothing to align.
	float begin = all.flexible > 0 ? 0 : (room - glm::mix(all.minimum, all.preferred, granted)) * AlignedPart(axis);
	for (const LayoutChild& child : children)
	{
		const float share = all.flexible > 0 ? left * child.size.flexible / all.flexible : 0;
		const float length = glm::mix(child.size.minimum, child.size.preferred, granted) + share;
		Place(child, axis, begin, length);
		begin += length + spacing;
	}
}

void LayoutGroup::ArrangeBeside(std::span<const LayoutChild> children, int axis, float room)
{
	for (const LayoutChild& child : children)
	{
		const float wanted = child.size.flexible > 0 ? room : std::min(child.size.preferred, room);
		// The minimum comes last and wins, even where the child then sticks out of the room.
		const float length = std::max(wanted, child.size.minimum);
		Place(child, axis, (room - length) * AlignedPart(axis), length);
	}
}

}
