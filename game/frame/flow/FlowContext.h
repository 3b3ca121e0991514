#pragma once
#include <Radaz.Flow/ViewComponent.h>
#include <Radaz.Patterns/States/Context.h>
#include <engine/core/Parameters.h>

namespace RadazTrovapark::Flow
{

class FlowContext;

// A state of a view's state machine, told what happens to the view while it is the current one.
class FlowState : public Radaz::Patterns::States::State
{
public:
	void AssignContext(Radaz::Patterns::States::Context& context) override;

	virtual void Initialize(const SharedParameters& /*parameters*/) {} // the view was loaded; all states are told
	virtual void LoseFocus(const SharedParameters& /*parameters*/) {}
	virtual void OnFocusLost() {}
	virtual void GainFocus(const SharedParameters& /*parameters*/) {}
	virtual void OnFocusGain() {}
	virtual void CloseView(const SharedParameters& /*parameters*/) {}
	virtual void OnViewClosed() {}

protected:
	Ref<FlowContext> m_FlowContext;

	FIELDS()
};

// A state machine that begins when its view has opened. It stands beside a FlowContextViewComponent.
class FlowContext : public Radaz::Patterns::States::Context
{
public:
	FlowState* CurrentFlowState() const { return dynamic_cast<FlowState*>(CurrentState()); }

	virtual std::string StartStateId() const { return {}; }
	virtual void Initialize(const SharedParameters& parameters);
	virtual void StartFlow() { SetCurrentState(StartStateId()); }

	FIELDS()
};

// Takes what happens to the view to the state machine on the same object.
class FlowContextViewComponent : public Radaz::Flow::ViewComponent
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewOpened() override { m_FlowContext->StartFlow(); }
	void LoseFocus(const SharedParameters& parameters) override { Tell(&FlowState::LoseFocus, parameters); }
	void OnFocusLost() override { Tell(&FlowState::OnFocusLost); }
	void GainFocus(const SharedParameters& parameters) override { Tell(&FlowState::GainFocus, parameters); }
	void OnFocusGain() override { Tell(&FlowState::OnFocusGain); }
	void CloseView(const SharedParameters& parameters) override { Tell(&FlowState::CloseView, parameters); }
	void OnViewClosed() override { Tell(&FlowState::OnViewClosed); }

private:
	template <class... Wanted, class... Given> void Tell(void (FlowState::*what)(Wanted...), const Given&... given)
	{
		if (FlowState* state = m_FlowContext ? m_FlowContext->CurrentFlowState() : nullptr) (state->*what)(given...);
	}

	Ref<FlowContext> m_FlowContext;

	FIELDS()
};

}
