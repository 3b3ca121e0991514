#pragma once
#include <Radaz.Patterns/Observer/Observer.h>
#include <engine/core/Parameters.h>

namespace Radaz::Flow
{

class View;

// A part of a view that goes through its life with it: a toolbar that slides in, music that stops when a popup covers the
// screen. It stands anywhere below the view's object, which calls it at each step; see View.h for their order.
class ViewComponent : public Patterns::Observer::SubjectObserver
{
public:
	Ref<View> CurrentView;

	// Whether the view may be left by this action. All components are asked.
	virtual bool OnTriggerAction(const std::string& /*action*/, const SharedParameters& /*parameters*/) { return true; }

	virtual void CloseView(const SharedParameters& /*parameters*/) {}
	virtual void GainFocus(const SharedParameters& /*parameters*/) {}
	virtual void HandleAction(const std::string& /*action*/, const SharedParameters& /*parameters*/) {}
	virtual void LoseFocus(const SharedParameters& /*parameters*/) {}
	virtual void OnFocusGain() {}
	virtual void OnFocusLost() {}
	virtual void OnViewClosed() {}
	virtual void OnViewLoaded(const SharedParameters& /*parameters*/) {}
	virtual void OnViewOpened() {}
	virtual void OpenView(const SharedParameters& /*parameters*/) {}
	virtual void OnViewLoading(const SharedParameters& /*parameters*/) {}
	virtual void StartClosingSequence() {}
	virtual void StartFocusGainingSequence() {}
	virtual void StartFocusLosingSequence() {}
	virtual void StartOpeningSequence() {}

protected:
	void OnDestroy() override;
};

}
