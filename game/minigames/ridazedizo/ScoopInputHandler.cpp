#include "ScoopInputHandler.h"

namespace RadazTrovapark::RidazEdizo
{

REGISTER(ScoopInputHandler)

void ScoopInputHandler::RegisterInput()
{
	if (m_TouchComponent) return;
	m_TouchComponent = std::make_unique<Radaz::TouchInput::Components::TouchableComponent>(*this, m_SwallowsTouches);
	m_TouchComponent->GetTouchHandler().HandleMultipleTouch = m_UseMultiTouches;
	m_TouchComponent->GetTouchHandler().ShouldCancelPreviousTouches = m_CancelPreviousTouches;
	m_TouchComponent->RegisterTouchComponent(m_TouchPriority);
}

bool ScoopInputHandler::OnTouchBegan(const TouchEvent& touch)
{
	OnFingerBegin(touch.Position);
	return true;
}

}
