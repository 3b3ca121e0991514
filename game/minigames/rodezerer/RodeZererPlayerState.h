#pragma once
#include "eRodeZererPlayerState.h"
#include <Radaz.Patterns/States/Context.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::RodeZerer
{

class RodeZererPlayerContext;

// One thing that the climber does. What moves him does so in physics steps, so he swings alike at any frame rate.
class RodeZererPlayerState : public Radaz::Patterns::States::State
{
public:
	void AssignContext(Radaz::Patterns::States::Context& context) override;
	void OnBegin() override;
	virtual void Reset() {} // a new round

protected:
	virtual void Step() {}
	void OnPhysicsStep() override;

	RodeZererPlayerContext& Player() const { return *m_RodeZererPlayerContext; }
	float Seconds() const { return m_Seconds; } // since it began

private:
	Ref<RodeZererPlayerContext> m_RodeZererPlayerContext;
	float m_Seconds = 0;

	FIELDS()
};

}
