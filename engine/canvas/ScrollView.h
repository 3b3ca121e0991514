#pragma once
#include "LayoutGroup.h"
#include "PointerEvent.h"
#include "Scrollbar.h"

namespace Engine
{

// A window on something longer than itself: fingers pull that through, and it rolls on when they let go. At its ends it gives way
// and springs back. What the arrow keys select comes into sight by itself.
//
//     <object name="List"><ScrollView bar="#bar"/><RectTransform anchors="All" margins="32 226 32 0"/>
//         <object name="Rows"><VerticalLayoutGroup spacing="16" expands="Wide"/> ... </object>
//         <copy of="Prefabs/canvas/Bar" id="bar"/>
//     </object>
//
// Its first child is what it shows: as wide as the window, and as long as it wants. The window itself wants to be as long, but
// never longer than `longest`, and gets by with less.
class ScrollView : public LayoutGroup, public IDragged
{
public:
	// In units from the begin, which is the top or the left edge.
	float Offset() const;
	void SetOffset(float offset); // at once
	void RollTo(float offset);
	void Reveal(const RectTransform& element); // rolls no further than it must
	float OffsetInMiddle(const RectTransform& element) const; // at which it would lie there
	float EndOffset() const;     // 0 when all of it fits in

	float NormalizedPosition() const; // 0 to 1, from the left to the right or from the bottom to the top

	LayoutSize Measure(std::span<const LayoutChild> children, int axis) const override;
	void Arrange(std::span<const LayoutChild> children, int axis, float room) override;

	void OnDragReady(const PointerEvent& event) override;
	void OnDragBegin(const PointerEvent& event) override;
	void OnDrag(const PointerEvent& event) override;
	void OnDragEnd(const PointerEvent& event) override;

protected:
	void AddNeeded() override;
	void EnterWorld() override;
	void LeaveWorld() override;
	void OnFrame() override;

private:
	int Axis() const { return isHorizontal ? 0 : 1; }
	std::pair<float, float> Outside(const RectTransform& element) const;
	float Beyond(float place) const; // its ends; 0 between them
	float PlaceOf(glm::vec2 pixel) const;
	void MoveTo(float place);
	void FollowFinger(float frame);
	void Roll(float frame);
	void SpringTo(float goal, float frame);
	void FollowKeys();
	void ShowBar();
	void OnBarMoved(float share) { SetOffset(share * EndOffset()); }

	bool isHorizontal = false;
	float longest = 0;       // 0: as long as what it shows
	Ref<Scrollbar> bar;      // shown while there is something to roll

	Ref<RectTransform> m_Content;
	bool m_IsPulled = false;
	int m_Finger = 0;        // that pulls it
	float m_Grip = 0;        // where the content was taken
	float m_Speed = 0;       // units per second
	std::optional<float> m_Goal;
	float m_PreviousOffset = 0, m_RecentWay = 0, m_RecentTime = 0; // of the finger
	Ref<SceneObject> m_LastSelected;

	FIELDS(isHorizontal, longest, bar)
};

}
