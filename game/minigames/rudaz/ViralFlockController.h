#pragma once
#include "ViralAlliedUnit.h"
#include "ViralInput.h"
#include <engine/animation/Curve.h>

namespace RadazTrovapark::Rudaz
{

// The swarm: germs in rings round a middle that swims to where the finger points, faster and faster. They keep their places,
// whichever way it goes.
class ViralFlockController : public Component
{
public:
	Event<ViralAlliedUnit&> VirusJoinedFlock; // not of the first one
	Event<ViralAlliedUnit&> VirusLost;
	Event<ViralAlliedUnit&> LastVirusLost;    // after that

	void Init(ViralAlliedUnit& first);
	void OnGameStart() { m_HasStarted = true; m_Inputs->SetStarted(true); }
	void OnGameOver();

	bool HasStarted() const { return m_HasStarted; }
	glm::vec2 Place() const { return Owner().Position(); }
	float RunTime() const { return m_RunTime; } // seconds since it has started
	float Heading() const { return m_Heading; }
	float CurrentFlockSpeed() const { return m_CurrentFlockSpeed; }
	bool IsRingFull() const; // the outermost one
	float GatherRadius() const { return m_GatherRadius; }
	const std::vector<Ref<ViralAlliedUnit>>& Members() const { return m_Flock; }

	void AddUnitToFlock(ViralAlliedUnit& unit);
	void OnVirusDestroyed(ViralAlliedUnit& unit);

	// Where so many germs are, the innermost first, as seen from the middle.
	static std::vector<glm::vec2> PlacesFor(int count, float ringDistance);

protected:
	void OnPhysicsStep() override;

private:
	void MoveFlock();
	void ReCalculateFlockPositions();

	Ref<ViralInput> m_Inputs;
	Curve m_SpeedCurve;      // factors over the time until it is at its fastest

	std::vector<Ref<ViralAlliedUnit>> m_Flock; // in the order in which they came
	bool m_HasStarted = false;
	float m_RunTime = 0;
	float m_Heading = 0, m_CurrentFlockSpeed = 0, m_GatherRadius = 0;

	FIELDS(m_Inputs, m_SpeedCurve)
};

}
