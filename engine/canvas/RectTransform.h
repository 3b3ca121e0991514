#pragma once
#include <array>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/Geometry.h>
#include <optional>
#include <tuple>

namespace Engine
{

class Canvas;
class CanvasGroup;
class Graphic;
class LayoutElement;
class LayoutGroup;
class RectMask;

// Where in its parent's rectangle an element is held. 0 is the left or lower edge, 1 the right or upper one; where the two
// differ, the element grows with its parent. Files name them: "Left", "Top Right", "Top Wide", "All", or four numbers.
struct Anchors
{
	glm::vec2 low{0.5f}, high{0.5f};

	bool IsStretched(int axis) const { return low[axis] != high[axis]; }
	bool operator==(const Anchors&) const = default;
};

// Width and height. What is "auto" is as large as its content wants: "640 auto".
struct ElementSize
{
	static constexpr float Auto = std::numeric_limits<float>::infinity();

	glm::vec2 value{Auto};

	bool IsAuto(int axis) const { return value[axis] == Auto; }
	bool operator==(const ElementSize&) const = default;
};

// What an element asks of those who give it room: never less than the minimum; the preferred size if there is room; and of
// what is left over a share as large as `flexible` says.
struct LayoutSize
{
	float minimum = 0;
	float preferred = 0;
	float flexible = 0;
};

// The rectangle of a canvas element. Whatever stands on a canvas (pictures, texts, buttons, groups) adds it to its object by
// itself; a scene writes it only to say something.
//
//     <object name="Home" position="-54 -74"><RectTransform anchors="Top Right" size="92 104"/> ...    in the corner
//     <object name="List"><RectTransform anchors="All" margins="32 226 32 0"/> ...                      all but these edges
//     <copy of="Prefabs/canvas/Paper"><RectTransform size="640 auto"/> ...                              as high as what lies on it
//
// The object's own place stays the only truth: it is where the pivot lies. The rectangle remembers where its anchors are,
// and the anchored position is what lies between the two. So tweens, clips and SetPosition move an element like any object,
// and it keeps its distance when the window or its parent gets another size. In a file, an object's position counts from the
// anchors.
//
// A child of a layout group is placed by the group, and by nothing else: its own position in the file says nothing. What
// moves it later moves it away from its place there.
class RectTransform final : public Component
{
public:
	RectTransform();
	~RectTransform() override;

	const Anchors& GetAnchors() const { return anchors; }
	void SetAnchors(const Anchors& value);
	glm::vec2 Pivot() const { return pivot; } // the part of the rectangle that stands at the object's place

	glm::vec3 AnchoredPosition() const; // its z is the object's own
	void SetAnchoredPosition(glm::vec3 position);

	// As it is now, round the object's place. Changes of texts and groups show in it after the next layout, which comes before
	// each picture; Canvas::LayOutNow doesn't wait.
	Rectangle Rect() const { return {-pivot.x * m_Size.x, -pivot.y * m_Size.y, m_Size.x, m_Size.y}; }
	glm::vec2 Size() const { return m_Size; }
	std::array<glm::vec3, 4> WorldCorners() const; // lower left, upper left, upper right, lower right

	// Whatever its anchors are. All below follow at once.
	void SetSize(int axis, float size); // 0: width, 1: height
	void SetSize(glm::vec2 size);
	void SetAutoSize(int axis);         // as large as its content wants, from the next layout on
	const ElementSize& WantedSize() const { return size; }

	// The same in other words: how much larger it is than what its anchors span, and how far its corners lie from them.
	glm::vec2 SizeDelta() const;
	void SetSizeDelta(glm::vec2 delta);
	glm::vec2 LowerLeftOffset() const;
	void SetLowerLeftOffset(glm::vec2 offset); // the other corner stays
	glm::vec2 UpperRightOffset() const;

	RectTransform* Parent() const; // none when the object above is no element
	Engine::Canvas* Canvas() const { return m_Canvas; } // from the first layout on
	const LayoutSize& Wants(int axis) const { return m_Wants[axis]; } // as the last layout found it

	// Whoever changes what an element wants (its text, its wishes) says so; the next layout sees to it.
	void MarkForLayout();

	// The component of that kind on this object, if it is switched on: Part<Graphic>(), of a class from the list below. It says
	// itself when it comes and goes.
	template <class T> T* Part() const { return std::get<T*>(m_Parts); }
	template <class T> void Join(T& part);
	template <class T> void Leave(T& part);

protected:
	void OnWake() override;
	void EnterWorld() override;
	void LeaveWorld() override;

private:
	friend class Engine::Canvas;
	friend class LayoutPass;
	friend class LayoutGroup;

	void TakeMargins();
	void SetOffsets(glm::vec2 lowerLeft, glm::vec2 upperRight);
	Rectangle Around() const; // the parent's rectangle, round the parent's place
	float Span(int axis) const; // between its anchors
	void Fit();               // to its parent as that is now, with all below
	void FitAxis(int axis, const Rectangle& around, float autoSize);
	void FitBelow();
	void PlaceInGroup(int axis, float begin, float length); // from the left, from the top
	void Take(int axis, float anchorPoint, float actualSize, bool isNewThere = false); // all changes end here

	Anchors anchors;
	glm::vec2 pivot{0.5f};
	ElementSize size;                  // on a stretched axis: beyond what the anchors span
	std::optional<glm::vec4> margins;  // left, top, right, bottom; become size and position as soon as it stands somewhere

	glm::vec2 m_AnchorPoint{0};        // where its anchors lie, from the parent's place
	glm::vec2 m_Size{0};
	const SceneObject* m_GroupAbove = nullptr; // that has placed it
	bool m_IsPlaced = false;           // by a group, or as the canvas itself: not by its anchors
	bool m_HasNewSize = false;         // and nobody was told yet

	LayoutSize m_Wants[2];
	std::tuple<Graphic*, LayoutGroup*, LayoutElement*, CanvasGroup*, RectMask*> m_Parts{};
	Ref<Engine::Canvas> m_Canvas;
	int m_Index = -1;                  // in its list

	FIELDS(anchors, pivot, size, margins, m_AnchorPoint, m_Size)
};

template <class T> void RectTransform::Join(T& part)
{
	std::get<T*>(m_Parts) = &part;
	MarkForLayout();
}

template <class T> void RectTransform::Leave(T& part)
{
	if (std::get<T*>(m_Parts) == &part) std::get<T*>(m_Parts) = nullptr;
	MarkForLayout();
}

}

template <> struct Engine::Value<Engine::Anchors> : PlainValue<Engine::Anchors>
{
	static void Read(Engine::Anchors& value, const ValueSource& source);
	static std::string Write(const Engine::Anchors& value);
};

template <> struct Engine::Value<Engine::ElementSize> : PlainValue<Engine::ElementSize>
{
	static void Read(Engine::ElementSize& value, const ValueSource& source);
	static std::string Write(const Engine::ElementSize& value);
};
