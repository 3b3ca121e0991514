/*
 * Plays by itself: it holds a finger down and steers the ball towards where the next platform will
 * be, or lets go when the ball isn't alive.
 */
#include "GameManager.h"
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::VeruVuv
{

namespace
{

class Steersman : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Game = Scenes::FindOne<GameManager>();
		m_Ball = Scenes::FindOne<PlayerController>();
	}

	void Play() override
	{
		if (!m_Ball->IsAlive()) return LetGo();
		if (!IsHolding())
		{
			m_StartX = m_Ball->Owner().Position().x;
			return Hold();
		}
		const bool landsBefore = m_Ball->SecondsUntilLanding() < Ahead(); // then it thinks of the one behind that
		const PathController& record = m_Game->NextPlatform(landsBefore);
		// Only the same platform seen in two frames in a row gives a speed; after a change the
		// difference would be the gap between two platforms, so it counts as 0.
		const float x = record.Owner().Position().x, speed = std::exchange(m_Record, &record) == &record ? (x - m_RecordX) / Time::Frame() : 0;
		m_RecordX = x;
		Hold(Middle + glm::vec2((Ahead(x, speed) - m_StartX) / m_Ball->MaxBallDistance(), 0));
	}

private:
	Ref<GameManager> m_Game;
	Ref<PlayerController> m_Ball;
	const PathController* m_Record = nullptr; // that it aims at
	float m_RecordX = 0;
	float m_StartX = 0; // of the ball when the finger came down
};

const AutopilotFor<Steersman> s_Steersman("VERU_VUV_GAMEPLAY");

}

}
