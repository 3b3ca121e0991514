/*
 * Lays out two rectangles side by side and derives the height of the group from its width, by the
 * proportions of the picture. Arranging the horizontal axis first looks at which side is hidden,
 * as this can change the ratio that the widths and the height are worked out from.
 */
#include "SplitLayoutGroup.h"
#include <algorithm>

namespace Radaz::UI::Layouts
{

REGISTER(SplitLayoutGroup)

int SplitLayoutGroup::CountActive(const Rectangles& elements)
{
	return int(std::ranges::count_if(elements, [](const auto& each) { return each && each->Owner().IsActiveInHierarchy(); }));
}

float SplitLayoutGroup::ImageHeight(float room) const
{
	const Sprite* sprite = _image ? _image->GetSprite() : nullptr;
	// Without a sprite a drawing of width 1 stands in, so that the default ratio becomes its
	// height.
	const glm::vec3 drawn = sprite ? sprite->GetMesh()->GetBounds().Size() : glm::vec3(1, _defaultInverseRatio, 0);
	return drawn.x > 0 ? ImageWidth(room) * drawn.y / drawn.x : 0;
}

// What is left of one side decides on the height from then on.
void SplitLayoutGroup::FollowHidden()
{
	// Active children over the square of their number: 2 of 2 give 2 / 4 = 0.5, 1 of 2 gives 0.25.
	const auto shareOf = [](const Rectangles& side) { return side.empty() ? 0 : float(CountActive(side)) / float(side.size() * side.size()); };
	const bool isLeftHidden = CountActive(_leftChildren) == 0, isRightHidden = CountActive(_rightChildren) == 0;
	if (isLeftHidden && !_leftChildren.empty()) _widthRatio = shareOf(_rightChildren);
	else if (isRightHidden && !_rightChildren.empty()) _widthRatio = shareOf(_leftChildren);
}

LayoutSize SplitLayoutGroup::Measure(std::span<const LayoutChild> children, int axis) const
{
	if (axis == 0) return HorizontalLayoutGroup::Measure(children, axis);
	const float height = ImageHeight(Rect().Size().x - Padding().x - Padding().z);
	return {height, height, 0};
}

void SplitLayoutGroup::Arrange(std::span<const LayoutChild> children, int axis, float room)
{
	if (axis == 0) FollowHidden();
	// A side that lists no children counts as shown.
	const bool hasLeft = _leftChildren.empty() || CountActive(_leftChildren) > 0, hasRight = _rightChildren.empty() || CountActive(_rightChildren) > 0;
	// With a room of 410, a spacing of 10 and a ratio of 0.75, the left gets 300, the right 100,
	// starting at 310. A picture of 200 by 100 then makes the group 150 high.
	const float left = !hasLeft ? 0 : hasRight ? ImageWidth(room) : room;
	const float right = !hasRight ? 0 : hasLeft ? room - Spacing() - left : room;
	for (const LayoutChild& child : children)
	{
		const bool isLeft = child.rect == _leftTransform;
		if (!isLeft && child.rect != _rightTransform) continue;
		if (axis == 1) Place(child, axis, 0, room);
		else Place(child, axis, isLeft ? 0 : room - right, isLeft ? left : right);
	}
}

}
