#pragma once
#include "ZeziDadediPlayer.h"
#include <Radaz.TouchInput/Components/TouchArea.h>

namespace RadazTrovapark::ZeziDadedi
{

// The finger that pushes the player's marble, wherever it lies on the picture.
class ZeziDadediInputHandler : public Radaz::TouchInput::Components::TouchArea
{
public:
	bool OnTouchBegan(const TouchEvent& touch) override;
	void OnTouchMoved(const TouchEvent& touch) override;
	void OnTouchEnded(const TouchEvent&) override { m_Player->OnFingerUp(); }

protected:
	void OnWake() override { BeginTouching(); }

private:
	Ref<ZeziDadediPlayer> m_Player;
	glm::vec2 m_LastTouchPosition{0};

	FIELDS(m_Player)
};

}
