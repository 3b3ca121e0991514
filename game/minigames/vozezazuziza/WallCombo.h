#pragma once
#include "ZivudOvavaConfig.h"
#include <engine/animation/Animator.h>

namespace RadazTrovapark::VozezAzuZiza
{

// Walls that are reached one soon after the other are worth more and more. Each lights a lamp of the wheel; the lamps flicker
// before the combo is over, and go out with it. It stands on the wheel.
class WallCombo : public Component
{
public:
	int Raise();     // a wall has been reached; answers its points
	void StopGame(); // the lamps stay as they are
	void Reset();

	int Combo() const { return m_CurrentCombo; }
	int BestCombo() const { return m_BestCombo; }
	bool HasName() const { return !Name().empty(); } // it has just grown so long that it is called out
	std::string Name() const; // a text's key
	float TimeLeft() const; // for the next wall: 1 is all, 0 none

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnFrame() override;

private:
	void ShowLamps(int count, bool areLit = true);
	void CallOut();

	Ref<Animator> m_Host;

	std::vector<Ref<SceneObject>> m_Lamps; // the lit ones, clockwise
	int m_CurrentCombo = 1, m_BestCombo = 1;
	float m_TimeLeft = 0; // until it is too late for the next wall
	float m_RunningTimeLeft = 0; // of the light that runs round for a callout
	bool m_IsPlaying = false;

	FIELDS(m_Host)
};

}
