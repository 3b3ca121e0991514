#pragma once
#include <engine/core/Class.h>
#include <memory>

namespace Engine
{

class Animator;

// Does something whenever an Animator is in a certain state. It stands in the controller's file as an element with the name
// of its class; each animator has one of its own:
//
//     <m_Behaviours><Footsteps state="Run" m_Sound="Audio/SFX/Step"/></m_Behaviours>
class StateBehaviour : public Object
{
public:
	std::string state; // none: all of its layer

	virtual void OnStateEnter(Animator& /*animator*/, int /*layer*/) {}
	virtual void OnStateUpdate(Animator& /*animator*/, int /*layer*/) {} // in each frame after that
	virtual void OnStateTransitionOut(Animator& /*animator*/, int /*layer*/) {} // the next one begins
	virtual void OnStateExit(Animator& /*animator*/, int /*layer*/) {} // nothing of it is seen any more: after a cross-fade, when that is over

	std::shared_ptr<StateBehaviour> Copy() const;

	FIELDS(state)
};

struct StateBehaviourList : std::vector<std::shared_ptr<StateBehaviour>> {};

template <> struct Value<StateBehaviourList> : PlainValue<StateBehaviourList>
{
	static void Read(StateBehaviourList& value, const ValueSource& source);
	static std::string Write(const StateBehaviourList& value);
};

}
