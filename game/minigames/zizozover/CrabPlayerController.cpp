/*
 * Runs the lead crab from its first step to the end of a run. Jump lifts it by one UNIT at once,
 * and the next physics step lets it hang before gravity may pull again. A bump, a fall down to
 * DEATH_HEIGHT and the finish trigger go through EndRun, which marks it dead before it raises
 * RunEnded.
 */
#include "CrabPlayerController.h"

namespace RadazTrovapark::ZizoZover
{

REGISTER(CrabPlayerController)

namespace
{

constexpr float DEATH_HEIGHT = -500;
constexpr const char* FINISH_TAG = "Finish";
constexpr const char* END_TAG = "Hot";

}

void CrabPlayerController::OnWake()
{
	Crab::OnWake();
	m_InitialPosition = Owner().LocalPosition();
}

void CrabPlayerController::ResetObject()
{
	Crab::ResetObject();
	Owner().SetLocalPosition(m_InitialPosition);
	m_Jumping = false;
	Animations().PlayStartScreenIdle();
}

void CrabPlayerController::StartMovement()
{
	SetAlive(true);
	Animations().PlayWalk();
}

void CrabPlayerController::Jump()
{
	StopFalling();
	Owner().Move({0, UNIT, 0});
	m_Jumping = true;
	Animations().PlayJump();
}

bool CrabPlayerController::SitsOnGround() const
{
	const Body2D& body = Need<Body2D>();
	return Owner().Position().y < GROUND_HEIGHT + 1 && std::abs(body.Velocity().y) < 1 && body.IsTouching(Layers::Mask({"Walls"}));
}

void CrabPlayerController::FlyWithLifebelt()
{
	Need<Body2D>().SetKinematic(true);
	Animations().PlayRescue();
}

void CrabPlayerController::OnPhysicsStep()
{
	Crab::OnPhysicsStep();
	// Cleared after the base step, which asks CanRaycastGround: a crab that stood before the press
	// keeps its footing for this step.
	m_Jumping = false;
	if (IsAlive() && Owner().Position().y <= DEATH_HEIGHT) EndRun(End::Fallen);
}

void CrabPlayerController::ObstacleHit(Collider& obstacle)
{
	Crab::ObstacleHit(obstacle);
	EndRun(End::Bumped);
}

void CrabPlayerController::OnTriggerEnter(Collider& other)
{
	Crab::OnTriggerEnter(other);
	if (!IsAlive()) return;
	if (other.Owner().Tag() == END_TAG) EndOfObstacleReached();
	if (other.Owner().Tag() == FINISH_TAG) EndRun(End::Finished);
}

void CrabPlayerController::EndRun(End how)
{
	SetAlive(false);
	RunEnded(how);
}

}
