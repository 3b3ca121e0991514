/*
 * Gives the climber's states a clock and a gate: Step runs, and Seconds grows, only while the
 * state is running, not done and not paused.
 */
#include "RodeZererPlayerState.h"
#include "RodeZererPlayerContext.h"

namespace RadazTrovapark::RodeZerer
{

void RodeZererPlayerState::AssignContext(Radaz::Patterns::States::Context& context)
{
	State::AssignContext(context);
	m_RodeZererPlayerContext = dynamic_cast<RodeZererPlayerContext*>(&context);
}

void RodeZererPlayerState::OnBegin()
{
	State::OnBegin();
	// States are used again, so an override of OnBegin has to call this one, or its clock would go
	// on from the last time.
	m_Seconds = 0;
}

void RodeZererPlayerState::OnPhysicsStep()
{
	if (!IsRunning || IsDone || Radaz::Patterns::States::Context::IsPaused()) return;
	m_Seconds += Time::PhysicsStep();
	Step();
}

}
