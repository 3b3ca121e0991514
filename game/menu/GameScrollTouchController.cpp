#include "GameScrollTouchController.h"
#include <Radaz.Flow/FlowManager.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(GameScrollTouchController)

using Radaz::TouchInput::TouchEvent;

namespace
{

bool IsMenuOnTop()
{
	const auto* view = Radaz::Flow::FlowManager::Instance().CurrentView();
	return view && view->Name() == "MainMenu";
}

}

void GameScrollTouchController::OnWake()
{
	m_TouchComponent = std::make_unique<Radaz::TouchInput::Components::TouchableComponent>(*this, false);
	m_TouchComponent->GetTouchHandler().ShouldCancelPreviousTouches = true;
	m_TouchComponent->RegisterTouchComponent(m_TouchPriority);
}

bool GameScrollTouchController::OnTouchBegan(const TouchEvent& touch)
{
	if (!IsMenuOnTop()) return false;
	m_GameScroller->OnTouchBegan(touch);
	return true;
}

void GameScrollTouchController::OnTouchMoved(const TouchEvent& touch)
{
	if (IsMenuOnTop()) m_GameScroller->OnTouchMoved(touch);
}

void GameScrollTouchController::OnTouchEnded(const TouchEvent& touch) { m_GameScroller->OnTouchEnd(touch); }

}
