#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/Event.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark::Direde
{

// The rings of the target, and the time that hits add to. It begins with the first shot.
class ScoreController : public Component
{
public:
	struct Score
	{
		float m_CenterDistance = 0; // it begins there
		int m_Points = 0;
		float m_AddedTime = 0;      // seconds
		FIELDS(m_CenterDistance, m_Points, m_AddedTime)
	};

	Event<> TimeIsUp;

	void Reset();
	void StartTime(); // if it isn't running
	void QuitGame() { m_IsRunning = false; }
	int OnTargetHit(float distanceToTargetCenter); // answers the number of the ring, the outermost is 0

	const Score& Ring(int number) const { return m_Scores[size_t(number)]; }
	float TimeLeft() const { return m_TimeLeft; }

protected:
	void OnPhysicsStep() override;

private:
	void ShowTime();

	std::vector<Score> m_Scores; // the outermost first
	float m_StartTime = 20;
	Ref<TextMesh> m_TimerText;

	bool m_IsRunning = false;
	float m_TimeLeft = 0;
	int m_ShownTime = -1;

	FIELDS(m_Scores, m_StartTime, m_TimerText)
};

}
