/*
 * Passes the touches on as events and claims each one that begins, whether or not the magnet can
 * follow it.
 */
#include "ScoopInputHandler.h"

namespace RadazTrovapark::RidazEdizo
{

REGISTER(ScoopInputHandler)

void ScoopInputHandler::RegisterInput()
{
	BeginTouching({.Priority = m_TouchPriority, .SwallowsTouches = m_SwallowsTouches, .HandleMultipleTouch = m_UseMultiTouches, .ShouldCancelPreviousTouches = m_CancelPreviousTouches});
}

bool ScoopInputHandler::OnTouchBegan(const TouchEvent& touch)
{
	OnFingerBegin(touch.Position);
	return true;
}

}
