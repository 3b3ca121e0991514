#pragma once
#include "Selectable.h"

namespace Engine
{

enum class SlideDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom };

// The base of Slider and Scrollbar: a handle that fingers pull along its track, and arrow keys move by steps. The track is the
// element that the handle lies in; a finger may come down anywhere on the control, and the handle comes to it, at once or
// after a tap, or goes along with its drag.
class SlidingControl : public Selectable, public IDragged
{
public:
	void OnPointerDown(const PointerEvent& event) override;
	void OnPointerClick(const PointerEvent& event) override;
	void OnDragBegin(const PointerEvent& event) override;
	void OnDrag(const PointerEvent& event) override;
	bool FollowsAtOnce() const override { return m_Grip.has_value(); }
	void OnMove(MoveDirection direction) override;

protected:
	void EnterWorld() override;

	virtual float Share() const = 0; // of its way that the handle has gone
	virtual void SlideTo(float share) = 0;
	virtual float Step() const = 0;  // for the keys
	virtual float HandleLength() const { return 0; } // of the track; 0: it keeps its own
	virtual bool ComesAtOnce() const { return true; }
	virtual void ShowShare();

	int Axis() const { return direction >= SlideDirection::BottomToTop; }
	void Stretch(RectTransform& element, float begin, float end) const; // along the track, both as shares of it

private:
	bool IsTurned() const { return direction == SlideDirection::RightToLeft || direction == SlideDirection::TopToBottom; }
	float PlaceOnTrack(const PointerEvent& event) const;
	void Take(const PointerEvent& event);
	void Follow(const PointerEvent& event);

	SlideDirection direction = SlideDirection::LeftToRight;
	Ref<RectTransform> handle;

	std::optional<float> m_Grip; // between the finger and the handle's middle; none: it doesn't hold it

	FIELDS(direction, handle)
};

}
