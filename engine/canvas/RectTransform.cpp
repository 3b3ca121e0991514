/*
 * Turns anchors, margins and wanted sizes into an actual size and place, and reads and writes the
 * short forms of anchors and sizes. Fit works from the parent's rectangle and goes on to the
 * elements below; PlaceInGroup takes what a group gives instead, and while that holds, Fit leaves
 * the element alone. Both end in Take, which moves the anchor point and keeps the object's
 * distance from it. A parent has to have its size before its children are fitted, since they read
 * it as it is at that moment.
 */
#include "RectTransform.h"
#include "Canvas.h"
#include <fmt/format.h>

namespace Engine
{

REGISTER(RectTransform)

namespace
{

constexpr float PlaceRounding = 0.001f; // so little away from its place is no move

// An axis that a name leaves at 0.5 counts as not mentioned; by that Read can join "Top" and
// "Right".
const std::pair<std::string_view, Anchors> AnchorNames[] = {{"Center", {}}, {"Left", {{0, 0.5f}, {0, 0.5f}}}, {"Right", {{1, 0.5f}, {1, 0.5f}}},
	{"Bottom", {{0.5f, 0}, {0.5f, 0}}}, {"Top", {{0.5f, 1}, {0.5f, 1}}}, {"Wide", {{0, 0.5f}, {1, 0.5f}}}, {"High", {{0.5f, 0}, {0.5f, 1}}}, {"All", {{0, 0}, {1, 1}}}};

float Low(const Rectangle& rectangle, int axis) { return axis == 0 ? rectangle.x : rectangle.y; }
float Length(const Rectangle& rectangle, int axis) { return axis == 0 ? rectangle.width : rectangle.height; }

}

RectTransform::RectTransform() = default;

RectTransform::~RectTransform()
{
	if (m_Canvas) m_Canvas->ForgetElements();
}

void RectTransform::OnWake()
{
	if (!m_IsPlaced) Fit();
}

void RectTransform::EnterWorld()
{
	if (m_Canvas) MarkForLayout();
	else Engine::Canvas::ForgetAllElements(); // added to an object that has been there
}

void RectTransform::LeaveWorld() { MarkForLayout(); }

void RectTransform::MarkForLayout()
{
	if (m_Canvas) m_Canvas->MarkForLayout();
}

RectTransform* RectTransform::Parent() const { return Owner().Parent() ? Owner().Parent()->Get<RectTransform>() : nullptr; }

// ---- place and size ----

Rectangle RectTransform::Around() const
{
	const RectTransform* parent = Parent();
	return parent ? parent->Rect() : Rectangle();
}

float RectTransform::Span(int axis) const
{
	return (anchors.high[axis] - anchors.low[axis]) * Length(Around(), axis);
}

void RectTransform::TakeMargins()
{
	if (!margins) return;
	// With margins "32 226 32 0" and the pivot in the middle, the size becomes -64 by -226 beyond
	// the span, and the place 0, -113 from the anchor point.
	const glm::vec2 low(margins->x, margins->w), high(margins->z, margins->y);
	margins.reset();
	glm::vec3 place = Owner().LocalPosition();
	for (int axis = 0; axis < 2; ++axis)
	{
		// Without a stretch there are no two edges to keep away from, so the margin of this axis
		// is dropped.
		if (!anchors.IsStretched(axis)) continue;
		size.value[axis] = -low[axis] - high[axis];
		place[axis] = m_AnchorPoint[axis] + glm::mix(low[axis], -high[axis], pivot[axis]);
	}
	Owner().SetLocalPosition(place);
}

void RectTransform::Fit()
{
	// What a group or the canvas has placed stays, and so does what lies below it, since this
	// returns before FitBelow.
	if (m_IsPlaced) return;
	const Rectangle around = Around();
	for (int axis = 0; axis < 2; ++axis) FitAxis(axis, around, m_Size[axis]);
	FitBelow();
}

void RectTransform::FitBelow()
{
	// A child without a rectangle ends the way down, just as Parent finds nothing across such an
	// object.
	for (SceneObject* child : Owner().Children()) if (auto* rect = child->Get<RectTransform>()) rect->Fit();
}

void RectTransform::FitAxis(int axis, const Rectangle& around, float autoSize)
{
	// Comes first, because margins still waiting change the size that is read below.
	TakeMargins();
	const float low = Low(around, axis) + Length(around, axis) * anchors.low[axis];
	const float span = Length(around, axis) * (anchors.high[axis] - anchors.low[axis]);
	// In a parent 1000 wide, anchors from 0 to 1 with a size of -64 give 936. An auto size takes
	// the whole span if stretched, else what the caller hands in, which for Fit is the present
	// size.
	const float actualSize = !size.IsAuto(axis) ? span + size.value[axis] : anchors.IsStretched(axis) ? span : autoSize;
	Take(axis, low + span * pivot[axis], std::max(actualSize, 0.f));
}

void RectTransform::PlaceInGroup(int axis, float begin, float length)
{
	const Rectangle around = Around();
	// Groups count from the top, rectangles from below: with the top at 100, begin 10 and length
	// 40, it reaches from 50 to 90.
	const float low = axis == 0 ? around.x + begin : around.Top() - begin - length;
	const SceneObject* group = Owner().Parent();
	Take(axis, low + length * pivot[axis], length, !m_IsPlaced || m_GroupAbove != group);
	// The width has to be placed before the height. Were the group noted at the width already, the
	// height would no longer count as new there and would keep the old distance.
	if (axis == 0) return;
	m_IsPlaced = true;
	m_GroupAbove = group;
}

void RectTransform::Take(int axis, float anchorPoint, float actualSize, bool isNewThere)
{
	glm::vec3 place = Owner().LocalPosition();
	// The distance from the anchor point outlives the move: an object at 130 with its anchor at
	// 100 goes to 230 when the anchor goes to 200. What is new in a group starts without any.
	const float moved = isNewThere ? 0 : place[axis] - m_AnchorPoint[axis];
	place[axis] = std::abs(moved) < PlaceRounding ? anchorPoint : anchorPoint + moved;
	m_AnchorPoint[axis] = anchorPoint;
	Owner().SetLocalPosition(place);
	if (m_Size[axis] == actualSize) return;
	m_Size[axis] = actualSize;
	m_HasNewSize = true;
}

// ---- what code changes ----

void RectTransform::SetAnchors(const Anchors& value)
{
	// Margins belong to the old anchors, so they become size and position before those are
	// replaced.
	TakeMargins();
	anchors = value;
	Fit();
	MarkForLayout();
}

glm::vec3 RectTransform::AnchoredPosition() const { return Owner().LocalPosition() - glm::vec3(m_AnchorPoint, 0); }
void RectTransform::SetAnchoredPosition(glm::vec3 position) { Owner().SetLocalPosition(position + glm::vec3(m_AnchorPoint, 0)); }

std::array<glm::vec3, 4> RectTransform::WorldCorners() const
{
	const Rectangle rect = Rect();
	return {Owner().ToWorld({rect.x, rect.y, 0}), Owner().ToWorld({rect.x, rect.Top(), 0}), Owner().ToWorld({rect.Right(), rect.Top(), 0}),
		Owner().ToWorld({rect.Right(), rect.y, 0})};
}

void RectTransform::SetSize(int axis, float value)
{
	TakeMargins();
	// Only what goes beyond the span is stored: 900 in a parent of 1000 with stretched anchors is
	// kept as -100, so it still grows with the parent.
	const float wanted = value - Span(axis);
	// Both have to match, as a group may have given it another length while the stored wish stayed
	// the same.
	if (size.value[axis] == wanted && m_Size[axis] == value) return;
	size.value[axis] = wanted;
	Take(axis, m_AnchorPoint[axis], value);
	FitBelow();
	MarkForLayout();
}

void RectTransform::SetSize(glm::vec2 value)
{
	SetSize(0, value.x);
	SetSize(1, value.y);
}

void RectTransform::SetAutoSize(int axis)
{
	size.value[axis] = ElementSize::Auto;
	MarkForLayout();
}

glm::vec2 RectTransform::SizeDelta() const { return m_Size - glm::vec2(Span(0), Span(1)); }
void RectTransform::SetSizeDelta(glm::vec2 delta) { SetSize(delta + glm::vec2(Span(0), Span(1))); }
// The pivot's share of the size delta leads from the pivot back to the corner: -113 - 0.5 * -226
// gives 0, the lower margin from "32 226 32 0".
glm::vec2 RectTransform::LowerLeftOffset() const { return glm::vec2(AnchoredPosition()) - pivot * SizeDelta(); }
glm::vec2 RectTransform::UpperRightOffset() const { return LowerLeftOffset() + SizeDelta(); }
void RectTransform::SetLowerLeftOffset(glm::vec2 offset) { SetOffsets(offset, UpperRightOffset()); }

void RectTransform::SetOffsets(glm::vec2 lowerLeft, glm::vec2 upperRight)
{
	// The size goes first: it may still turn margins into a position, and the offsets must have
	// the last word on that.
	SetSizeDelta(upperRight - lowerLeft);
	SetAnchoredPosition({glm::mix(lowerLeft, upperRight, pivot), Owner().LocalPosition().z});
}

}

using Engine::Anchors;
using Engine::ElementSize;

void Engine::Value<Anchors>::Read(Anchors& value, const ValueSource& source)
{
	value = {};
	const std::vector<std::string_view> words = Words(source.Text());
	if (!words.empty() && std::string_view("0123456789.-").find(words.front().front()) != std::string_view::npos)
	{
		glm::vec4 numbers(0);
		Value<glm::vec4>::Read(numbers, source);
		value = {{numbers.x, numbers.y}, {numbers.z, numbers.w}};
		return;
	}
	for (const std::string_view word : words)
	{
		const auto found = std::find_if(std::begin(AnchorNames), std::end(AnchorNames), [&](const auto& each) { return each.first == word; });
		if (found == std::end(AnchorNames)) source.Fail(fmt::format("\"{}\" is no anchor; there are Left, Right, Top, Bottom, Center, Wide, High, All and four numbers", word));
		for (int axis = 0; axis < 2; ++axis)
		{
			// "Top Right" sets y by its first word and x by its second. If two words speak of the
			// same axis, the later one wins.
			if (found->second.low[axis] == 0.5f && found->second.high[axis] == 0.5f) continue; // says nothing of it
			value.low[axis] = found->second.low[axis];
			value.high[axis] = found->second.high[axis];
		}
	}
}

std::string Engine::Value<Anchors>::Write(const Anchors& value)
{
	// Only single names are found again; "Top Right" goes out as its four numbers, lower corner
	// first, which Read takes as well.
	for (const auto& [name, anchors] : AnchorNames) if (anchors == value) return std::string(name);
	return Value<glm::vec4>::Write({value.low, value.high});
}

void Engine::Value<ElementSize>::Read(ElementSize& value, const ValueSource& source)
{
	const std::vector<std::string_view> words = Words(source.Text());
	if (words.size() != 2) source.Fail(fmt::format("a size has a width and a height, each a number or \"auto\": \"{}\"", source.Text()));
	for (int axis = 0; axis < 2; ++axis)
	{
		if (words[axis] == "auto") value.value[axis] = ElementSize::Auto;
		else Value<float>::Read(value.value[axis], PartSource(words[axis], source));
	}
}

std::string Engine::Value<ElementSize>::Write(const ElementSize& value)
{
	const auto write = [&](int axis) { return value.IsAuto(axis) ? std::string("auto") : Value<float>::Write(value.value[axis]); };
	return write(0) + " " + write(1);
}
