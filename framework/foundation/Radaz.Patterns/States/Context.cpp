#include "Context.h"
#include <engine/core/PerRun.h>

namespace Radaz::Patterns::States
{

REGISTER(Context)

namespace
{

PerRun<bool> s_IsPaused;
PerRun<int> s_NextContextID;

}

bool Context::IsPaused() { return *s_IsPaused; }
void Context::SetIsPaused(bool isPaused) { *s_IsPaused = isPaused; }

void State::OnBegin()
{
	OnStateBegin(*this);
	IsRunning = true;
	IsDone = false;
}

void State::OnEnd()
{
	IsRunning = false;
	OnStateDone();
	OnStateDone.Clear();
}

void Context::OnWake()
{
	AssignContextToAllStates();
	ContextID = (*s_NextContextID)++;
}

void Context::AssignContextToAllStates()
{
	std::erase(States, nullptr);
	for (const Ref<State>& state : States) state->AssignContext(*this);
}

State* Context::GetState(std::string_view stateId) const
{
	for (State* state : States) if (state && state->StateId == stateId) return state;
	return nullptr;
}

void Context::SetCurrentState(std::string_view stateId)
{
	const std::string id(stateId); // it may belong to the state that ends now
	if (State* ended = m_CurrentState)
	{
		ended->OnEnd(); // it may destroy itself, and can still be read then
		m_PreviousStateId = ended->StateId;
	}
	m_CurrentState = GetState(id);
	if (m_CurrentState) m_CurrentState->OnBegin();
}

void Context::OnFrame()
{
	if (IsPaused() || !m_CurrentState) return;
	if (m_CurrentState->IsDone) SetCurrentState(m_CurrentState->GetNextStateId());
	if (m_CurrentState) m_CurrentState->UpdateState(); // a new one gets its first step in the same frame
}

void Context::OnLateFrame()
{
	if (!IsPaused() && m_CurrentState) m_CurrentState->LateFrameState();
}

}
