/*
 * Takes a view through loading, opening, focus changes and closing. Each request stores the
 * parameters and new state, notifies observers, passes the step on to the view components, and
 * then starts a sequence whose end reports back to the flow manager. The manager counts on that
 * report to go on with the change of view. Telemetry starts when the view has opened and ends when
 * it has closed.
 */
#include "View.h"
#include "FlowManager.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <engine/core/Log.h>

namespace Radaz::Flow
{

REGISTER(View)

using Analytics::RadazTelemetry;

void ViewComponent::OnDestroy()
{
	SubjectObserver::OnDestroy();
	CurrentView = nullptr;
}

void View::OnWake()
{
	IsLoading = InitialLoadingState();
	InitViewComponents();
}

void View::InitViewComponents()
{
	// Emptied first, so that a repeated call lists no component twice.
	ViewComponents.clear();
	for (ViewComponent* component : Owner().GetAllBelow<ViewComponent>(true))
	{
		component->CurrentView = this;
		ViewComponents.emplace_back(component);
	}
}

// Calls one step on each component in list order, skipping those that are gone by then. Each call
// has its own guard, so trouble in one doesn't keep the next from hearing. The two packs are
// separate because a step may take a const reference where the argument is deduced as a plain
// type.
template <class... Wanted, class... Given>
void View::Tell(void (ViewComponent::*step)(Wanted...), const Given&... given)
{
	const auto components = ViewComponents; // the list may change on the way
	for (const Ref<ViewComponent>& component : components)
		if (component) Log::Guard(component, [&] { (component.Get()->*step)(given...); });
}

void View::Enter(ViewStateId state, const SharedParameters& parameters)
{
	// Stored before the state is announced, since Reach hands these parameters to the observers.
	Parameters = parameters;
	Reach(state);
}

void View::Reach(ViewStateId state)
{
	CurrentStateId = state;
	Log::Guard(this, [this] { NotifyObservers(Parameters); }); // the flow waits for what comes next
}

void View::OnViewLoaded(const SharedParameters& parameters)
{
	// Both keys are kept now, because the manager's own move on with later changes of view.
	_fromViewKey = FlowManager::Instance().LastActiveViewKey;
	_fromActionKey = FlowManager::Instance().LastUsedActionKey;
	Enter(ViewStateId::Loaded, parameters);
	Tell(&ViewComponent::OnViewLoaded, parameters);
}

void View::OpenView(const SharedParameters& parameters)
{
	Enter(ViewStateId::Opening, parameters);
	Tell(&ViewComponent::OpenView, parameters);
	StartOpeningSequence();
}

void View::GainFocus(const SharedParameters& parameters)
{
	// Shares the Opening and Opened states with OpenView; only the steps that the components get
	// tell the two apart.
	Enter(ViewStateId::Opening, parameters);
	Tell(&ViewComponent::GainFocus, parameters);
	StartFocusGainingSequence();
}

void View::CloseView(const SharedParameters& parameters)
{
	Enter(ViewStateId::Closing, parameters);
	Tell(&ViewComponent::CloseView, parameters);
	StartClosingSequence();
}

void View::LoseFocus(const SharedParameters& parameters)
{
	Enter(ViewStateId::FocusLosing, parameters);
	Tell(&ViewComponent::LoseFocus, parameters);
	StartFocusLosingSequence();
}

void View::HandleAction(const std::string& action, const SharedParameters& parameters) { Tell(&ViewComponent::HandleAction, action, parameters); }
void View::OnViewLoading(const SharedParameters& parameters) { Tell(&ViewComponent::OnViewLoading, parameters); }

bool View::OnTriggerAction(const std::string& action, const SharedParameters& parameters)
{
	bool isAllowed = true;
	const auto components = ViewComponents;
	// One refusal is enough, yet the loop goes on, so the remaining components hear of the action
	// too. A view without components allows it.
	for (const Ref<ViewComponent>& component : components) if (component && !component->OnTriggerAction(action, parameters)) isAllowed = false;
	return isAllowed;
}

void View::StartOpeningSequence()
{
	Tell(&ViewComponent::StartOpeningSequence);
	// Follows as soon as the components' calls return; nothing here waits for an animation they
	// may have begun.
	OnViewOpened();
}

void View::StartFocusGainingSequence()
{
	Tell(&ViewComponent::StartFocusGainingSequence);
	OnFocusGain();
}

void View::StartClosingSequence()
{
	Tell(&ViewComponent::StartClosingSequence);
	OnViewClosed();
}

void View::StartFocusLosingSequence()
{
	Tell(&ViewComponent::StartFocusLosingSequence);
	OnFocusLost();
}

void View::OnViewOpened()
{
	Reach(ViewStateId::Opened);
	// The manager counts the view as open before the components hear of it.
	FlowManager::Instance().OnViewOpenedOrFocusGained();
	Tell(&ViewComponent::OnViewOpened);
	if (CurrentStateId != ViewStateId::Closed) BeginTelemetry(); // who was just told may have closed it at once
}

// What is reported from now on belongs to this view, until it closes.
void View::BeginTelemetry()
{
	const auto node = FlowManager::Instance().CurrentViewNode();
	if (!node) return;
	// The context is kept even when nothing is tracked; EndTelemetry asks the same context, so it
	// ends only what was started here.
	_telemetryContext = std::make_shared<Analytics::TelemetryContext>(node->ContextName, node->TrackTelemetry);
	if (!_telemetryContext->TrackTelemetry()) return;
	RadazTelemetry::StartContext(_telemetryContext);
	RadazTelemetry::StartTimedEvent(node->ContextName);
}

void View::EndTelemetry()
{
	// Taken out first, so a second call, or one for a view that never opened, does nothing.
	const auto context = std::exchange(_telemetryContext, nullptr);
	if (!context || !context->TrackTelemetry()) return;
	RadazTelemetry::EndTimedEvent(context->ContextName());
	RadazTelemetry::EndContext();
}

void View::OnFocusGain()
{
	Reach(ViewStateId::Opened);
	FlowManager::Instance().OnViewOpenedOrFocusGained();
	Tell(&ViewComponent::OnFocusGain);
}

// The next view may come up inside of the manager's call, and this one's scene may be on its way out when it returns.
void View::OnViewClosed()
{
	Reach(ViewStateId::Closed);
	// With no manager left there is nobody to report to, but the components are still told.
	if (!FlowManager::IsInstanceNull()) FlowManager::Instance().OnViewClosedOrFocusLost(Parameters);
	Tell(&ViewComponent::OnViewClosed);
	EndTelemetry();
}

// Leaves telemetry running: a view that only loses focus keeps its context, and OnFocusGain starts
// no second one.
void View::OnFocusLost()
{
	Reach(ViewStateId::FocusLost);
	FlowManager::Instance().OnViewClosedOrFocusLost(Parameters);
	Tell(&ViewComponent::OnFocusLost);
}

}
