#include "GameManager.h"
#include <engine/core/Scenes.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::VeruVuv
{

namespace
{

constexpr float WorstMistake = 0.2f; // units, more with every hop, for the worst player gets tired

class Steersman : public HoldingAutopilot
{
protected:
	void OnWake() override
	{
		m_Game = Scenes::FindOne<GameManager>();
		m_Ball = Scenes::FindOne<PlayerController>();
	}

	void Play() override
	{
		if (!m_Ball->IsAlive()) return Touches::Release(0);
		if (std::exchange(m_Landings, m_Game->Landings()) != m_Game->Landings()) m_Mistake = Mistake() * WorstMistake * float(m_Landings);
		if (!Touches::IsPointerDown())
		{
			m_StartX = m_Ball->Owner().Position().x;
			return Touches::Press(0, Middle());
		}
		const float way = m_Game->NextPlatform().Owner().Position().x + m_Mistake - m_StartX;
		Touches::Move(0, Middle() + glm::vec2(way / m_Ball->MaxBallDistance() * float(Screen::Width()), 0));
	}

private:
	Ref<GameManager> m_Game;
	Ref<PlayerController> m_Ball;
	int m_Landings = 0;
	float m_Mistake = 0;
	float m_StartX = 0; // of the ball when the finger came down
};

const AutopilotFor<Steersman> s_Steersman("VERU_VUV_GAMEPLAY");

}

}
