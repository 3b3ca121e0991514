#pragma once
#include "Crab.h"

namespace RadazTrovapark::ZizoZover
{

// The lead crab, on top of the tower. Each press lifts it by one crab.
class CrabPlayerController : public Crab
{
public:
	enum class End { Bumped, Fallen, Finished };

	Event<End> RunEnded;
	Event<> EndOfObstacleReached; // of a piece of the course

	float Height() const { return (Owner().Position().y - GROUND_HEIGHT) / UNIT; } // in crabs
	void SetWorried(bool isWorried) { Animations().SetWorried(isWorried); }

	void StartMovement();
	void Jump();
	bool SitsOnGround() const; // after a bump
	void FlyWithLifebelt(); // from now on somebody else moves it
	void ResetObject() override;

protected:
	bool CanRaycastGround() const override { return !m_Jumping; } // it hangs for a step, until somebody stands below it
	void ObstacleHit(Collider& obstacle) override;

	void OnWake() override;
	void OnPhysicsStep() override;
	void OnTriggerEnter(Collider& other) override;

private:
	void EndRun(End how);

	glm::vec3 m_InitialPosition{0}; // as the camera sees it
	bool m_Jumping = false;

	FIELDS()
};

}
