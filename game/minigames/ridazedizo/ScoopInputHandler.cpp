#include "ScoopInputHandler.h"

namespace RadazTrovapark::RidazEdizo
{

REGISTER(ScoopInputHandler)

void ScoopInputHandler::RegisterInput()
{
	if (m_TouchComponent) return;
	m_TouchComponent = std::make_unique<Radaz::TouchInput::Components::TouchableComponent>(*this, true);
	m_TouchComponent->RegisterTouchComponent();
}

bool ScoopInputHandler::OnTouchBegan(const TouchEvent& touch)
{
	OnFingerBegin(touch.Position);
	return true;
}

}
