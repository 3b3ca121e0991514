#pragma once
#include "GameManager.h"

namespace RadazTrovapark::VeruVuv
{

// A hand that holds on and steers: beginners who copy it come down on the first records.
class SteeringHint : public Component
{
public:
	void Show();
	void Hide();

protected:
	void OnFrame() override;

private:
	Ref<GameManager> m_Game;
	Ref<PlayerController> m_Player;

	bool m_IsLeaving = false;

	FIELDS(m_Game, m_Player)
};

}
