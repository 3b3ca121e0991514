/*
 * Makes and registers the touch component of an object by the given rules.
 */
#include "TouchArea.h"

namespace Radaz::TouchInput::Components
{

void TouchArea::BeginTouching(const TouchRules& rules)
{
	// A second call changes nothing, not even the rules, until touching has ended.
	if (m_Touch) return;
	m_Touch = std::make_unique<TouchableComponent>(*this, rules.SwallowsTouches);
	m_Touch->GetTouchHandler().HandleMultipleTouch = rules.HandleMultipleTouch;
	m_Touch->GetTouchHandler().ShouldCancelPreviousTouches = rules.ShouldCancelPreviousTouches;
	m_Touch->RegisterTouchComponent(rules.Priority);
}

}
