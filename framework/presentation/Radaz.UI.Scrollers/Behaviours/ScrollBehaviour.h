#pragma once
#include <engine/core/Namespace.h>
#include <array>

namespace Radaz::UI::Scrollers
{
class ScrollItemController;
}

namespace Radaz::UI::Scrollers::Behaviours
{

// Moves a scroller's list: exactly with the finger that holds it, to an entry, round and round. Beyond an end it follows
// ever less, and glides back. What happens when a finger lets go is up to the derived ones; here the list stays.
//
// Places count from the list's beginning, towards later entries.
class ScrollBehaviour
{
public:
	explicit ScrollBehaviour(ScrollItemController& controller);
	virtual ~ScrollBehaviour() = default;

	float ScrollVelocity;    // of programmatic scrolls, in units a second
	bool IsScrollable = true; // the list is longer than what can be seen of it

	bool IsHeld() const { return m_Motion == Motion::Held; }
	bool IsScrolling() const { return m_Motion != Motion::Still && !IsHeld(); }
	bool IsScrollingMomentum() const { return m_Motion == Motion::Coasting; }
	bool IsScrollControllerMoved() const { return m_HasMoved; } // since a finger came down, or by itself

	void ScrollTo(float velocity, int index, bool scrollToClosest, bool ignoreCurrentIndex);
	void ScrollLoop(float velocity, bool upward); // until StopScroll; upward: towards later entries
	void Coast(float velocity);                   // slows down and stops
	virtual void StopScroll();
	void ResetScrollState();
	void Update(float seconds);

	virtual void Hold();          // a finger is on the list
	void Drag(float way);         // so far has it gone since then
	void Release(bool isScroll);

protected:
	virtual void OnReleased(float velocity);
	void GoTo(float position, float velocity);
	void Settle(); // onto the selected entry, if the list snaps

	ScrollItemController& m_Controller;

private:
	enum class Motion { Still, Held, Coasting, GoingTo, Looping, Returning };
	struct Sample
	{
		double time = -1;
		float position = 0;
	};

	void Move(float position);
	void Finish();
	float Stretched(float position) const; // what is seen of a pull beyond an end
	float Pulled(float stretched) const;   // and back
	float ReleaseVelocity() const;

	Motion m_Motion = Motion::Still;
	bool m_HasMoved = false;
	float m_Velocity = 0;
	float m_Target = 0;
	float m_HeldAt = 0;
	std::array<Sample, 8> m_Samples; // the latest places while it is held, in turn
	size_t m_SampleCount = 0;
};

// Flies on when it is flung.
class MomentumScrollBehaviour : public ScrollBehaviour
{
public:
	using ScrollBehaviour::ScrollBehaviour;
	void Scroll360(); // all the way round, once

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
