#pragma once
#include "ViewComponent.h"

namespace Radaz::Analytics { class TelemetryContext; }

namespace Radaz::Flow
{

enum class ViewStateId { Loaded, Opening, Opened, Closing, Closed, FocusLosing, FocusLost };

// A screen of the app. It is a component on the top object of a scene; that object has the scene's name, and
// assets/XML/Flow.xml names both. The flow manager loads the scene when an action leads there, and calls:
//
//     OnViewLoading  its scene is there; while IsLoading is true (StartLoading, StopLoading) the old screen stays on
//     OnViewLoaded   it is the top view now; here it reads its parameters and builds itself
//     OpenView       -> StartOpeningSequence -> OnViewOpened: touches are back on
//     LoseFocus      another view lies down on it    -> StartFocusLosingSequence -> OnFocusLost
//     GainFocus      that view has gone              -> StartFocusGainingSequence -> OnFocusGain
//     HandleAction   an action led to it while it was on top already
//     CloseView      -> StartClosingSequence -> OnViewClosed: its scene goes at the end of the frame
//
// To animate a step, override its sequence and call the base's, or the matching On..., when the movement is over. Until then
// the player can't do anything. Whoever overrides one of the others calls the base first.
//
//     class SettingsView : public View
//     {
//     public:
//         void OnViewLoaded(const SharedParameters& parameters) override
//         {
//             View::OnViewLoaded(parameters);
//             m_Title->text = GetParameter(TITLE); // ParameterKey<std::string>
//         }
//         void StartClosingSequence() override { Tween::Scale(&Owner(), 0, 0.3f).OnComplete(this, &SettingsView::OnViewClosed); }
//     };
//
// What a view adds to the parameters as it closes or loses focus reaches the next one.
class View : public Patterns::Observer::SubjectObserver
{
public:
	ViewStateId CurrentStateId = ViewStateId::Closed;
	SharedParameters Parameters = Engine::Parameters::Make(); // those of the last step
	std::vector<Ref<ViewComponent>> ViewComponents;          // of its object and all below, hidden ones too
	std::string Key;                                         // in the flow document
	bool IsLoading = false;

	ViewStateId State() const { return CurrentStateId; }
	const std::string& FromViewKey() const { return _fromViewKey; }     // that was current when this one was loaded
	const std::string& FromActionKey() const { return _fromActionKey; } // that led here

	void StartLoading() { IsLoading = true; }
	void StopLoading() { IsLoading = false; }
	void InitViewComponents();

	bool HasParameter(std::string_view key) const { return Parameters->Has(key); }
	template <class T> T GetParameter(ParameterKey<T> key, std::type_identity_t<T> otherwise = {}) const { return Parameters->Get(key, std::move(otherwise)); }

	virtual bool HandlesQueuedActions() const { return true; } // that arrived while the flow was busy
	virtual bool InitialLoadingState() const { return false; } // what IsLoading begins with

	virtual void OnViewLoaded(const SharedParameters& parameters);
	virtual void OpenView(const SharedParameters& parameters);
	virtual void GainFocus(const SharedParameters& parameters);
	virtual void CloseView(const SharedParameters& parameters);
	virtual void LoseFocus(const SharedParameters& parameters);
	virtual void HandleAction(const std::string& action, const SharedParameters& parameters);
	virtual bool OnTriggerAction(const std::string& action, const SharedParameters& parameters); // false refuses it
	virtual void OnViewLoading(const SharedParameters& parameters);
	virtual void StartOpeningSequence();
	virtual void StartFocusGainingSequence();
	virtual void StartClosingSequence();
	virtual void StartFocusLosingSequence();
	virtual void OnViewOpened();
	virtual void OnFocusGain();
	virtual void OnViewClosed();
	virtual void OnFocusLost();

protected:
	void OnWake() override;

private:
	void Enter(ViewStateId state, const SharedParameters& parameters);
	void Reach(ViewStateId state);

	// One that fails is logged, and the others are told all the same: a view that got stuck here would keep the whole app.
	template <class... Wanted, class... Given>
	void Tell(void (ViewComponent::*step)(Wanted...), const Given&... given);

	void BeginTelemetry();
	void EndTelemetry();

	std::string _fromViewKey, _fromActionKey;
	std::shared_ptr<Analytics::TelemetryContext> _telemetryContext;

	FIELDS()
};

}
