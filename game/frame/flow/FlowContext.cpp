/*
 * Carries a view's events to its state machine. On loading, all FlowStates get either Initialize
 * or Resume, before StartFlow picks the current one; later events reach only that one.
 */
#include "FlowContext.h"

namespace RadazTrovapark::Flow
{

REGISTER(FlowContextViewComponent)

void FlowState::AssignContext(Radaz::Patterns::States::Context& context)
{
	State::AssignContext(context);
	// Null if the context is no FlowContext.
	m_FlowContext = dynamic_cast<FlowContext*>(&context);
}

void FlowContext::Initialize(const SharedParameters& parameters)
{
	for (const auto& state : States) if (auto* flowState = dynamic_cast<FlowState*>(state.Get())) flowState->Initialize(parameters);
}

void FlowContext::Resume(const SharedParameters& parameters, SaveState&)
{
	for (const auto& state : States) if (auto* flowState = dynamic_cast<FlowState*>(state.Get())) flowState->Resume(parameters);
}

void FlowContextViewComponent::OnViewLoaded(const SharedParameters& parameters)
{
	m_FlowContext = &Need<FlowContext>();
	::SaveState* saved = SaveState();
	if (saved && saved->CanResume()) m_FlowContext->Resume(parameters, *saved);
	else m_FlowContext->Initialize(parameters);
}

void FlowContextViewComponent::CloseView(const SharedParameters& parameters)
{
	// Saving or cleaning comes first, while the current state hasn't yet been told that the view
	// closes.
	Tell(SaveState() ? &FlowContext::SaveAndClose : &FlowContext::CleanAndClose);
	Tell(&FlowContext::CloseView, parameters);
}

}
