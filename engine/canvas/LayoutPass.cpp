/*
 * Works out sizes and places for a stretch of the canvas's list, in which the descendants of an
 * element follow right after it. For each axis, Measure goes backwards, so that children know
 * their wishes before their parent sums them up, and Give goes forwards, so that a parent has its
 * size before it divides it. Widths are finished before heights are measured, as heights may
 * depend on them. An element gets its place either from its group's Arrange or from its own
 * anchors in Give.
 */
#include "LayoutPass.h"
#include "Graphic.h"
#include "LayoutElement.h"

namespace Engine
{

std::vector<LayoutChild> LayoutPass::s_Children;

void LayoutPass::Run(int begin, int end)
{
	for (int axis = 0; axis < 2; ++axis)
	{
		for (int i = end; i-- > begin;) if (m_Elements[i].rect->IsActiveAndEnabled()) Measure(i, axis);
		for (int i = begin; i < end; ++i) Give(i, axis);
	}
}

bool LayoutPass::IsInGroup(int element) const
{
	const Canvas::Element& each = m_Elements[element];
	if (!each.isChild || !m_Elements[each.parent].rect->Part<LayoutGroup>()) return false;
	// A LayoutElement decides alone, so even an empty graphic keeps its room if it has one that
	// doesn't ignore the layout.
	if (const auto* wishes = each.rect->Part<LayoutElement>()) return !wishes->IgnoresLayout();
	const ElementSize& size = each.rect->WantedSize();
	const auto* graphic = each.rect->Part<Graphic>();
	// An empty graphic without a size of its own takes no room, and so leaves no double gap in a
	// row.
	return !(size.IsAuto(0) && size.IsAuto(1) && graphic && graphic->IsEmpty());
}

std::span<const LayoutChild> LayoutPass::ChildrenInGroup(int element, int axis)
{
	const bool isExpanding = m_Elements[element].rect->Part<LayoutGroup>()->IsExpanding(axis);
	// The list is shared by all groups: a span that was returned holds until the next call, so it
	// must be used up before another group is asked.
	s_Children.clear();
	// Jumps from one child to the next past everything below it.
	for (int i = element + 1; i < m_Elements[element].end; i = m_Elements[i].end)
	{
		RectTransform* rect = m_Elements[i].rect;
		if (!rect->IsActiveAndEnabled() || !IsInGroup(i)) continue;
		s_Children.push_back({rect, rect->Wants(axis)});
		// Raises the share to at least 1, so that children with a larger one still get more than
		// the others.
		if (isExpanding) s_Children.back().size.flexible = std::max(s_Children.back().size.flexible, 1.f);
	}
	return s_Children;
}

LayoutSize LayoutPass::SizeOfContent(int element, int axis)
{
	const RectTransform& rect = *m_Elements[element].rect;
	if (const LayoutGroup* group = rect.Part<LayoutGroup>())
	{
		LayoutSize size = group->Measure(ChildrenInGroup(element, axis), axis);
		size.minimum += group->PaddingBothSides(axis);
		size.preferred += group->PaddingBothSides(axis);
		return size;
	}
	const Graphic* graphic = rect.Part<Graphic>();
	return graphic ? graphic->NaturalSize(axis) : LayoutSize();
}

// What it says itself comes before what its content wants.
void LayoutPass::Measure(int element, int axis)
{
	RectTransform& rect = *m_Elements[element].rect;
	const ElementSize& own = rect.WantedSize();
	// A size of its own counts as fixed just where the anchors don't stretch, as there the length
	// depends on the parent.
	const bool isFixed = !own.IsAuto(axis) && !rect.GetAnchors().IsStretched(axis);
	LayoutSize size = isFixed ? LayoutSize{own.value[axis], own.value[axis], 0} : SizeOfContent(element, axis);
	if (const auto* wishes = rect.Part<LayoutElement>()) wishes->ApplyTo(size, axis);
	// ApplyTo may have set a minimum above the preferred size, and ArrangeRow needs them in order.
	size.preferred = std::max(size.preferred, size.minimum);
	rect.m_Wants[axis] = size;
}

// A group that is switched off leaves its children as they are: a layout can be worked out once, and then each part goes its
// own way.
bool LayoutPass::IsLeftByGroup(const RectTransform& rect)
{
	const SceneObject* above = rect.Owner().Parent();
	// The group must be the one that placed it: an element that has moved to another parent, or
	// whose parent is hidden, falls back to its anchors.
	if (!rect.m_IsPlaced || rect.m_GroupAbove != above || !above->IsActiveInHierarchy()) return false;
	// Get also finds a group that is switched off, which Part would not.
	const auto* group = above->Get<LayoutGroup>();
	return group && !group->IsEnabled();
}

void LayoutPass::StayInPlace(RectTransform& rect, const Rectangle& around, int axis)
{
	const float begin = axis == 0 ? around.x : around.y, length = axis == 0 ? around.width : around.height;
	const float low = rect.anchors.low[axis], high = rect.anchors.high[axis];
	// Turns the placed size back into one relative to the anchors, so that FitAxis arrives at the
	// same length. Placed 300 wide in 400 with anchors from 0 to 1, the size becomes 300 - 400 =
	// -100.
	rect.size.value[axis] = rect.m_Size[axis] - length * (high - low);
	rect.m_AnchorPoint[axis] = begin + length * glm::mix(low, high, rect.pivot[axis]);
}

// Its own size, unless the group above has given it one already, then those of its children if it is a group.
void LayoutPass::Give(int element, int axis)
{
	RectTransform& rect = *m_Elements[element].rect;
	const bool isCanvas = m_Elements[element].parent < 0;
	if (isCanvas ? !rect.m_IsPlaced : !IsInGroup(element))
	{
		const Rectangle around = m_Elements[element].isChild ? m_Elements[m_Elements[element].parent].rect->Rect() : Rectangle();
		if (IsLeftByGroup(rect)) StayInPlace(rect, around, axis);
		// The mark must outlast axis 0, because IsLeftByGroup asks for it again on axis 1; after
		// that the element is on its own.
		rect.m_IsPlaced = rect.m_IsPlaced && axis == 0;
		rect.FitAxis(axis, around, rect.m_Wants[axis].preferred);
	}
	LayoutGroup* group = rect.Part<LayoutGroup>(); // none while it is hidden
	if (!group) return;
	// The children get their places here, before the loop in Run reaches them, so that groups
	// among them already know their size. Padding wider than the element leaves a room of 0, not
	// less.
	group->Arrange(ChildrenInGroup(element, axis), axis, std::max(rect.Size()[axis] - group->PaddingBothSides(axis), 0.f));
}

}
