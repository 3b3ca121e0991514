/*
 * Translates fingers into the calls of a button. While fingers move, it is down as long as any
 * claimed one is over it, else up. When one ends, the button fires or is cancelled only if no
 * other still presses it.
 */
#include "ButtonComponent.h"
#include "../TouchManager.h"

namespace Radaz::TouchInput::Components
{

namespace { constexpr int NoFinger = -1; }

bool ButtonComponent::FingerBegin(const TouchEvent& touch)
{
	FingerBeginPosition = touch.Position;
	return ButtonObj->OnButtonDown();
}

void ButtonComponent::FingerCancel(const TouchEvent&) { if (ButtonObj) ButtonObj->OnButtonCancel(); }

void ButtonComponent::FingerMove(const TouchEvent& touch)
{
	// Measured from where the latest finger came down, as each new one overwrites that place.
	if (CancelThreshold > 0 && glm::distance(FingerBeginPosition, touch.Position) >= CancelThreshold) GetTouchHandler().CancelAllTouches();
	if (!ButtonObj) return;
	if (IsPressedByAny(NoFinger)) ButtonObj->OnButtonDown();
	else ButtonObj->OnButtonUp();
}

// One that was hidden under the finger isn't fired.
void ButtonComponent::FingerEnd(const TouchEvent& touch)
{
	// The finger that ends is left out, since it may still be among the claimed ones.
	if (!ButtonObj || IsPressedByAny(touch.FingerId)) return;
	const bool isOnButton = TouchManager::Instance().IsOver(touch.FingerId, Owner()) && Owner().IsActiveInHierarchy();
	if (isOnButton) ButtonObj->OnButtonFire();
	else ButtonObj->OnButtonCancel();
}

bool ButtonComponent::IsPressedByAny(int exceptFingerId) const
{
	const auto& held = GetTouchHandler().ClaimedTouches();
	return std::any_of(held.begin(), held.end(), [&](const auto& finger)
	{
		return finger.first != exceptFingerId && TouchManager::Instance().IsOver(finger.first, Owner());
	});
}

}
