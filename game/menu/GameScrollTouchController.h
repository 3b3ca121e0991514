#pragma once
#include "GameScrollController.h"
#include <Radaz.TouchInput/Components/TouchableComponent.h>

namespace RadazTrovapark::MainMenu
{

// Hands the wheel all that fingers do on it, as long as nothing lies on the menu.
class GameScrollTouchController : public Component, public Radaz::TouchInput::ITouchable
{
public:
	bool OnTouchBegan(const Radaz::TouchInput::TouchEvent& touch) override;
	void OnTouchMoved(const Radaz::TouchInput::TouchEvent& touch) override;
	void OnTouchEnded(const Radaz::TouchInput::TouchEvent& touch) override;

protected:
	void OnWake() override;
	void OnDestroy() override { m_TouchComponent = nullptr; }

private:
	Ref<GameScrollController> m_GameScroller;
	Radaz::TouchInput::TouchPriority m_TouchPriority = Radaz::TouchInput::TouchPriority::Interface6;
	std::unique_ptr<Radaz::TouchInput::Components::TouchableComponent> m_TouchComponent;

	FIELDS(m_GameScroller, m_TouchPriority)
};

}
