#pragma once
#include <Radaz.UI.Components/ScrollMotion.h>

namespace Radaz::UI::Scrollers
{
class ScrollItemController;
}

namespace Radaz::UI::Scrollers::Behaviours
{

// Moves a scroller's list: with a finger, to an entry, round and round. What happens when a finger lets go is up to the
// derived ones; here the list stays where it is.
class ScrollBehaviour
{
public:
	explicit ScrollBehaviour(ScrollItemController& controller);
	virtual ~ScrollBehaviour() = default;

	float ScrollVelocity;     // of programmatic scrolls, in units a second
	bool IsScrollable = true; // the list is longer than what can be seen of it
	bool IsHandlingPauseManager = false; // stands still while the app is paused

	bool IsHeld() const { return m_Motion.IsHeld(); }
	bool IsScrolling() const { return m_Motion.IsMoving(); }
	bool IsScrollingMomentum() const { return m_Motion.IsCoasting(); }
	bool IsScrollLooping() const { return m_Motion.IsRunning(); }
	float CurrentVelocity() const { return m_Motion.Speed(); }  // units a second; 0 while it stands still or is held
	int ScrollToIndex() const { return m_ScrollToIndex; }       // in the data, of the entry that it goes to, or went to last
	bool IsScrollControllerMoved() const { return m_HasMoved; } // since a finger came down, or by itself
	bool IsCaught() const { return m_IsCaught; }                // the finger on it has stopped it

	void ScrollTo(float velocity, int index, bool scrollToClosest, bool ignoreCurrentIndex);
	void ScrollLoop(float velocity, bool upward); // until StopScroll; upward: towards later entries
	void StopScroll();
	void ResetScrollState();
	void Update(float seconds);

	virtual void Hold();  // a finger is on the list
	void Drag(float way); // so far has it gone since then, towards later entries
	void Release(bool isScroll);

protected:
	virtual void OnReleased(float /*velocity*/) { Settle(); }
	void Settle(bool isTold = true); // onto the selected entry, if the list snaps
	void GoTo(int entry, float velocity, bool isTold = true);
	void TakeLimits();

	ScrollItemController& m_Controller;
	Components::ScrollMotion m_Motion;

private:
	void Finish();

	bool m_HasMoved = false, m_IsCaught = false;
	int m_ScrollToIndex = 0;
};

// Flies on when it is flung.
class MomentumScrollBehaviour : public ScrollBehaviour
{
public:
	using ScrollBehaviour::ScrollBehaviour;
	void Scroll360(); // all the way round, once: upwards, or to the right
	void ScrollAtMomemtumVelocity(float velocity); // as if it had been flung; above 0: upwards, or to the right

protected:
	void OnReleased(float velocity) override;
};

// A pager: the next entry, the one before, or back to where it was.
class OneSlideScrollBehaviour : public ScrollBehaviour
{
public:
	using ScrollBehaviour::ScrollBehaviour;
	void Hold() override;

protected:
	void OnReleased(float velocity) override;

private:
	int m_StartIndex = 0;
	float m_StartPosition = 0;
};

}
