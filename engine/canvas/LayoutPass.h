#pragma once
#include "Canvas.h"
#include "LayoutGroup.h"

namespace Engine
{

// Lays out a part of a canvas's list: four loops, in none of which an element is visited twice.
class LayoutPass
{
public:
	explicit LayoutPass(std::vector<Canvas::Element>& elements) : m_Elements(elements) {}

	void Run(int begin, int end);

private:
	void Measure(int element, int axis);
	void Give(int element, int axis);
	LayoutSize SizeOfContent(int element, int axis);
	bool IsInGroup(int element) const;
	static bool IsLeftByGroup(const RectTransform& rect);
	static void StayInPlace(RectTransform& rect, const Rectangle& around, int axis);
	std::span<const LayoutChild> ChildrenInGroup(int element, int axis);

	std::vector<Canvas::Element>& m_Elements;
	static std::vector<LayoutChild> s_Children; // of the group that is being asked
};

}
