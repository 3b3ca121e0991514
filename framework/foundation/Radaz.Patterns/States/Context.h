#pragma once
#include "../Observer/Observer.h"

namespace Radaz::Patterns::States
{

class Context;

// One state of a state machine. It sets IsDone to ask for the next one.
class State : public Observer::SubjectObserver
{
public:
	Event<State&> OnStateBegin;
	Event<> OnStateDone; // raised once when the state ends; its handlers are forgotten then

	bool IsDone = false;
	std::string StateId;
	std::string NextStateID; // of the state that follows by default

	Context* CurrentContext() const { return m_CurrentContext; }
	void SetCurrentContext(Context* context) { m_CurrentContext = context; }

	virtual void AssignContext(Context& context) { m_CurrentContext = &context; }
	virtual void OnBegin();
	virtual void OnEnd();
	virtual void UpdateState() {}
	virtual void LateFrameState() {}
	virtual std::string GetNextStateId() { return NextStateID; }

protected:
	bool IsRunning = false; // between begin and end

private:
	Ref<Context> m_CurrentContext;

	FIELDS(StateId, NextStateID)
};

// A state machine: it steps its current state each frame and goes on to the next when that one is done. It begins idle;
// its owner sets the first state. All machines stand still while the pause manager is paused.
class Context : public Observer::SubjectObserver
{
public:
	std::vector<Ref<State>> States;

	static bool IsPaused();
	static void SetIsPaused(bool isPaused);

	State* CurrentState() const { return m_CurrentState; }
	const std::string& PreviousStateId() const { return m_PreviousStateId; }

	virtual void AssignContextToAllStates(); // and forgets empty entries
	virtual State* GetState(std::string_view stateId) const;
	virtual void SetCurrentState(std::string_view stateId); // an unknown one leaves the machine idle

protected:
	int ContextID = 0; // the machines are numbered as they wake

	void OnWake() override;
	void OnFrame() override;
	void OnLateFrame() override;

private:
	Ref<State> m_CurrentState;
	std::string m_PreviousStateId;

	FIELDS(States)
};

}
