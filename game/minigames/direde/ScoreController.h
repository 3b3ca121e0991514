#pragma once
#include "ArrowsConfig.h"
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/Event.h>
#include <game/frame/texts/Countdown.h>

namespace RadazTrovapark::Direde
{

// The rings of the target, and the time that hits add to. It begins with the first shot.
class ScoreController : public Component
{
public:
	Event<> TimeIsUp;

	void Reset();
	void StartTime(); // if it isn't running
	void QuitGame() { m_IsRunning = false; }
	int OnTargetHit(float distanceToTargetCenter); // answers the number of the ring, the outermost is 0

	const Score& Ring(int number) const { return ArrowsConfig::Values().Scores.at(size_t(number)); }
	float TimeLeft() const { return m_TimeLeft; }

protected:
	void OnPhysicsStep() override;

private:
	Ref<Countdown> m_Countdown;

	bool m_IsRunning = false;
	float m_TimeLeft = 0;

	FIELDS(m_Countdown)
};

}
