#pragma once
#include <Radaz.Flow/ViewComponent.h>
#include <Radaz.Patterns/States/Context.h>
#include <engine/core/Asset.h>
#include <engine/core/Parameters.h>

// What a view's state machine keeps from one visit to the next. Derived ones hold it, and know whether there is anything.
class SaveState : public DataAsset
{
public:
	virtual bool CanResume() const { return false; }
};

namespace RadazTrovapark::Flow
{

class FlowContext;

// A state of a view's state machine, told what happens to the view while it is the current one.
class FlowState : public Radaz::Patterns::States::State
{
public:
	void AssignContext(Radaz::Patterns::States::Context& context) override;

	virtual void Initialize(const SharedParameters& /*parameters*/) {} // the view was loaded; all states are told
	virtual void Resume(const SharedParameters& /*parameters*/) {}     // instead, when it goes on where it was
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

// A state machine that begins when its view has opened, and takes what happens to the view to its current state. It stands
// beside a FlowContextViewComponent.
class FlowContext : public Radaz::Patterns::States::Context
{
public:
	FlowState* CurrentFlowState() const { return dynamic_cast<FlowState*>(CurrentState()); }

	virtual std::string StartStateId() const { return {}; }
	virtual void Initialize(const SharedParameters& parameters);
	virtual void Resume(const SharedParameters& parameters, SaveState& saveState); // as the last visit left it
	virtual void StartFlow() { SetCurrentState(StartStateId()); }

	virtual void LoseFocus(const SharedParameters& parameters) { Tell(&FlowState::LoseFocus, parameters); }
	virtual void OnFocusLost() { Tell(&FlowState::OnFocusLost); }
	virtual void GainFocus(const SharedParameters& parameters) { Tell(&FlowState::GainFocus, parameters); }
	virtual void OnFocusGain() { Tell(&FlowState::OnFocusGain); }
	virtual void SaveAndClose() {}  // the view closes: where there is a SaveState, what is needed to go on goes there
	virtual void CleanAndClose() {} // where there is none
	virtual void CloseView(const SharedParameters& parameters) { Tell(&FlowState::CloseView, parameters); }
	virtual void OnViewClosed() { Tell(&FlowState::OnViewClosed); }

private:
	template <class... Wanted, class... Given> void Tell(void (FlowState::*what)(Wanted...), const Given&... given)
	{
		if (FlowState* state = CurrentFlowState()) (state->*what)(given...);
	}

	FIELDS()
};

// Takes what happens to the view to the state machine on the same object. One whose machine shall go on where it was answers
// with a SaveState.
class FlowContextViewComponent : public Radaz::Flow::ViewComponent
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewOpened() override { m_FlowContext->StartFlow(); }
	void LoseFocus(const SharedParameters& parameters) override { Tell(&FlowContext::LoseFocus, parameters); }
	void OnFocusLost() override { Tell(&FlowContext::OnFocusLost); }
	void GainFocus(const SharedParameters& parameters) override { Tell(&FlowContext::GainFocus, parameters); }
	void OnFocusGain() override { Tell(&FlowContext::OnFocusGain); }
	void CloseView(const SharedParameters& parameters) override;
	void OnViewClosed() override { Tell(&FlowContext::OnViewClosed); }

protected:
	virtual ::SaveState* SaveState() const { return nullptr; }

private:
	template <class... Wanted, class... Given> void Tell(void (FlowContext::*what)(Wanted...), const Given&... given)
	{
		if (m_FlowContext) (m_FlowContext.Get()->*what)(given...); // a view may close before it was loaded
	}

	Ref<FlowContext> m_FlowContext;

	FIELDS()
};

}
