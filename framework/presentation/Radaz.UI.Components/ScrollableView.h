#pragma once
#include "ClipShaders.h"
#include "ScrollMotion.h"
#include "UIButton.h"
#include <Radaz.TouchInput/Components/TouchableComponent.h>
#include <engine/physics3d/Colliders3D.h>

namespace Radaz::UI::Components
{

// A window onto something larger, which is pulled along one axis below it and cut off at its edges: long texts, pages of
// settings. Its object has a BoxCollider3D, the window; so has the content, for its size. Observers are told a TouchPhase:
// began, moved, ended.
//
//     <object name="Rules"><BoxCollider3D m_Size="640 800 1"/><ScrollableView ScrollingObject="#rules"/>
//       <object id="rules"><BoxCollider3D m_Size="640 2400 1"/> ... </object>
//     </object>
class ScrollableView : public Patterns::Observer::Subject, public TouchInput::ITouchable
{
public:
	Ref<SceneObject> ScrollingObject;
	std::vector<Ref<UIButton>> ButtonsToCancelOnMove; // besides those in the content
	Radaz::TouchInput::TouchPriority TouchPriority = Radaz::TouchInput::TouchPriority::Interface6;
	bool IsVertical = true;
	bool HandleMultiTouches = true;
	bool IsClipBoxToScreen = false; // the window ends where the picture does
	Ref<SceneObject> ParentRoot;    // its place counts as the picture's middle then, for what still moves in from beside it

	// What cuts it off, for windows that show their edges in a way of their own; see ClipShaders.h.
	std::string VerticalClipShader = ClipShader::Height, HorizontalClipShader = ClipShader::Width;
	std::string VerticalTextClipShader = ClipShader::TextHeight, HoriontalTextClipShader = ClipShader::TextWidth;

	void SnapTopOrLeft();     // to the beginning
	void SnapBottomOrRight(); // to the end
	void MoveWithDelta(float delta); // units up, or to the right
	virtual void Refresh();   // after it has got other contents

	bool OnTouchBegan(const TouchInput::TouchEvent& touch) override;
	void OnTouchEnded(const TouchInput::TouchEvent&) override;
	void OnTouchMoved(const TouchInput::TouchEvent& touch) override;

protected:
	void OnStart() override;
	void OnFrame() override;
	void OnDestroy() override;

private:
	struct Extent // along the axis, in the direction of reading
	{
		float from, length;
	};
	Extent ExtentOf(const Bounds& bounds) const;
	Bounds WindowBounds();
	Bounds ContentBounds();
	glm::vec2 PlaceOf(const TouchInput::TouchEvent& touch) const;
	void GoTo(float position);
	void Show();
	void CancelButtons();

	std::unique_ptr<TouchInput::Components::TouchableComponent> m_Touch;
	Ref<Collider> m_WindowBox, m_ContentBox; // looked up when they are needed first
	ScrollMotion m_Motion;      // how much of the content lies before the window
	Bounds m_Window, m_Content; // as last seen
	glm::vec2 m_BeganAt{0};
	bool m_IsDragging = false;

	FIELDS(ScrollingObject, ButtonsToCancelOnMove, TouchPriority, IsVertical, HandleMultiTouches, IsClipBoxToScreen, ParentRoot,
		VerticalClipShader, HorizontalClipShader, VerticalTextClipShader, HoriontalTextClipShader)
};

}
