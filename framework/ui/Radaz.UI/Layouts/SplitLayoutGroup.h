#pragma once
#include <engine/canvas/Image.h>
#include <engine/canvas/LayoutGroup.h>

namespace Radaz::UI::Layouts
{

// A picture at the left, all else at the right, both as high as the picture is at its width. When everything on one side is
// hidden, the other side gets the whole width.
//
//     <SplitLayoutGroup _image="#photo" _leftTransform="#left" _leftChildren="#photo" _rightTransform="#right" _rightChildren="#title #text"/>
class SplitLayoutGroup : public HorizontalLayoutGroup
{
public:
	LayoutSize Measure(std::span<const LayoutChild> children, int axis) const override;
	void Arrange(std::span<const LayoutChild> children, int axis, float room) override;

private:
	using Rectangles = std::vector<Ref<RectTransform>>;

	static int CountActive(const Rectangles& elements);
	void FollowHidden();
	float ImageWidth(float room) const { return (room - Spacing()) * _widthRatio; }
	float ImageHeight(float room) const;

	Ref<Image> _image;
	Ref<RectTransform> _leftTransform, _rightTransform;
	Rectangles _leftChildren, _rightChildren;
	float _widthRatio = 0.75f;       // of the width, that the picture takes
	float _defaultInverseRatio = 0;  // height / width of the left side while there is no picture

	FIELDS(_image, _leftTransform, _rightTransform, _leftChildren, _rightChildren, _widthRatio, _defaultInverseRatio)
};

}
