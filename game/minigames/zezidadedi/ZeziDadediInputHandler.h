#pragma once
#include "ZeziDadediPlayer.h"
#include <Radaz.TouchInput/Components/TouchableComponent.h>

namespace RadazTrovapark::ZeziDadedi
{

// The finger that pushes the player's marble, wherever it lies on the picture.
class ZeziDadediInputHandler : public Component, public Radaz::TouchInput::ITouchable
{
public:
	using TouchEvent = Radaz::TouchInput::TouchEvent;
	bool OnTouchBegan(const TouchEvent& touch) override;
	void OnTouchMoved(const TouchEvent& touch) override;
	void OnTouchEnded(const TouchEvent&) override { m_Player->OnFingerUp(); }

protected:
	void OnWake() override;
	void OnDestroy() override { m_TouchComponent.reset(); }

private:
	Ref<ZeziDadediPlayer> m_Player;
	std::unique_ptr<Radaz::TouchInput::Components::TouchableComponent> m_TouchComponent;
	glm::vec2 m_LastTouchPosition{0};

	FIELDS(m_Player)
};

}
