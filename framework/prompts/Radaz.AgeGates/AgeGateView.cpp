/*
 * Runs one showing of a gate, from the flow's parameters to the final result. OnWake stops
 * multi-touch, then OnViewLoaded picks the question, configures the gate and starts the challenge.
 * A result is stored in _result and sent to the flow as an action; CloseView later reports it to
 * telemetry and to the caller's callback. Two global settings are borrowed meanwhile, multi-touch
 * and the random state, and each has to be given back.
 */
#include "AgeGateView.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/core/Log.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <fmt/format.h>

namespace Radaz::AgeGates
{

REGISTER(AgeGateView)

using Analytics::RadazTelemetry;
using Flow::FlowManager;
using Keys = AgeGateView::FlowParameterKeys;

void AgeGateView::OnWake()
{
	VUIView::OnWake();
	const auto found = Owner().GetAllBelow<IAgeGateViewUi>(true);
	m_UI = found.empty() ? nullptr : found.front();
	// Remembered before it is switched off, so that CloseView can restore what was there, even if
	// it was off already.
	_inputMultitouchEnabledValue = Touches::IsMultiTouchEnabled();
	Touches::SetMultiTouchEnabled(false);
	if (!TouchInput::TouchManager::IsInstanceNull()) TouchInput::TouchManager::Instance().CancelAllTouches(); // the one that opened it
}

void AgeGateView::OnViewLoaded(const SharedParameters& parameters)
{
	VUIView::OnViewLoaded(parameters);
	// The state has to be saved before Seed overwrites it; OnViewClosed puts it back.
	_randomState = GlobalRandom::GetState(); // levels depend on it; questions must not repeat
	GlobalRandom::Seed(int(Time::Utc().time_since_epoch().count()));
	_opened = GetParameter(Keys::OpenedAction);
	_closed = GetParameter(Keys::ClosedAction);
	_firingLocation = GetParameter(Keys::FiringLocation);

	// This path leaves _result as it is, so closing before any verdict is reported as Cancelled.
	if (m_UI) m_UI->CloseButtonAction = {this, [this] { FlowManager::Instance().TriggerAction(ActionAfter(AgeGateChallengeResult::Cancelled)); }}; // first: it has to work whatever becomes of the question
	AgeGate->ChallengeType = DetermineAgeGateType();
	// The type and the settings are in place before the question starts.
	Configure();
	AgeGate->ActivateChallenge();
	// A limit of zero or less keeps the challenge's own. It is set after activation, as it belongs
	// to the challenge and not to the gate.
	if (const int most = GetParameter(Keys::MaxAttempts); most > 0) AgeGate->Challenge()->SetMaxRetryCount(most);
	RadazTelemetry::LogEvent(fmt::format("{}AgeGate.{}.Open", _firingLocation.empty() ? "" : _firingLocation + ".", EnumName(AgeGate->ChallengeType)), {}, true);

	AgeGate->ResultReceived.Add(this, &AgeGateView::OnAgeGateResultReceived);
}

void AgeGateView::Configure() const
{
	AgeGates::AgeGate& gate = *AgeGate;
	gate.ChallengeObserver = GetParameter(Keys::ChallengeObserver);
	gate.IsBirthYearSaved = GetParameter(Keys::SaveBirthYear, false);
	gate.ShowResultMessage = GetParameter(Keys::ShowResultMessage, true);
	// Without parameters from the caller the gate keeps those it has.
	if (const auto given = GetParameter(Keys::ChallengeParameters)) gate.ChallengeParameters = given;
	if (const auto title = GetParameter(Keys::TitleMessage); !title.empty()) gate.LocalizedTitle = AgeGateUtilities::GetLocalizedText(title);
	if (gate.Labels()) gate.Labels()->SetBottomTitle(AgeGateUtilities::GetLocalizedText(GetParameter(Keys::NoteMessage, "AGEGATE_LEAVING_APP")));
	if (!m_UI) return;
	m_UI->SetShowChallengeMessage(GetParameter(Keys::ShowChallengeMessage, true));
	m_UI->SetShowCloseButton(GetParameter(Keys::ShowCloseButton, true));
	m_UI->SetFullScreenCloseButtonEnabled(GetParameter(Keys::FullScreenCloseButton, true));
	m_UI->SetShowLeavingAppDisclaimer(GetParameter(Keys::ShowNote, true));
	m_UI->SetShowTitle(GetParameter(Keys::ShowTitle, true));
}

// The first that isn't Default wins: the question of the place, then the general one of the
// document, then the caller's. If "Drawer" is set to ExitGate, a builder that asks for Age there
// gets ExitGate, unless it forces its own type.
AgeGateChallengeType AgeGateView::DetermineAgeGateType() const
{
	const AgeGateConfiguration* configuration = AgeGateInitializer::Configuration();
	if (configuration && !GetParameter(Keys::ForceBuilderChallengeType))
	{
		AgeGateChallengeType type = _firingLocation.empty() ? AgeGateChallengeType::Default : configuration->GetLocationOverride(_firingLocation);
		if (type == AgeGateChallengeType::Default) type = configuration->AgeGateChallengeType;
		if (type != AgeGateChallengeType::Default) return type;
	}
	// Both keys have the same name and differ in the type of their value. The written name is
	// tried first, then the enum value.
	if (Parameters->Has(Keys::ChallengeTypeName)) return AgeGates::AgeGate::GetChallengeType(GetParameter(Keys::ChallengeTypeName));
	return GetParameter(Keys::ChallengeType);
}

void AgeGateView::OnAgeGateResultReceived(AgeGateChallengeResult result)
{
	_result = result;
	if (result == AgeGateChallengeResult::Success && !_firingLocation.empty()) RecordSuccess();
	// PARAMETER is passed on as it came, so the next step in the flow gets it back along with the
	// result.
	const auto told = Parameters::Make({{Keys::Parameter, Parameters->Find(Keys::Parameter)}, {Keys::Result, result}});
	if (!FlowManager::IsInstanceNull()) FlowManager::Instance().TriggerAction(ActionAfter(result), told);
}

// Failed and Cancelled take the same way out; whoever needs to tell them apart reads RESULT or the
// closing callback.
std::string AgeGateView::ActionAfter(AgeGateChallengeResult result) const { return result == AgeGateChallengeResult::Success ? "SUCCESS" : "CLOSE"; }

// Counts successes for each place across showings. The first one at "RateApp" saves 1 under
// AGE_GATE_SUCCESSES_RateApp and sets the user property RateApp_AgeGateSuccess to "1". Without a
// SaveManager neither happens.
void AgeGateView::RecordSuccess() const
{
	if (Saving::SaveManager::IsInstanceNull()) return;
	auto& saved = Saving::SaveManager::Instance();
	const std::string key = "AGE_GATE_SUCCESSES_" + _firingLocation;
	const int count = saved.Load(key, 0) + 1;
	saved.Save(key, count);
	RadazTelemetry::SetUserProperty(_firingLocation + "_AgeGateSuccess", std::to_string(count));
}

void AgeGateView::OpenView(const SharedParameters& parameters)
{
	VUIView::OpenView(parameters);
	_opened();
}

void AgeGateView::CloseView(const SharedParameters& parameters)
{
	// Unhooked first, so that neither a late answer nor another tap can trigger the flow again
	// while the view closes.
	AgeGate->ResultReceived.RemoveAllOf(this);
	if (m_UI) m_UI->CloseButtonAction = {};
	VUIView::CloseView(parameters);
	// There may be no challenge to ask; the count is 0 then.
	const int attempts = AgeGate->Challenge() ? AgeGate->Challenge()->AttemptsCount : 0;
	RadazTelemetry::LogEvent("AgeGate", {{"result", EnumName(_result)}, {"type", EnumName(AgeGate->ChallengeType)}, {"location", _firingLocation.empty() ? FromViewKey() : _firingLocation},
		{"failedAttempts", std::to_string(attempts)}});
	Touches::SetMultiTouchEnabled(_inputMultitouchEnabledValue); // before others hear of it: a page that opens now remembers how it was
	_closed(_result);
}

void AgeGateView::OnViewClosed()
{
	VUIView::OnViewClosed();
	// Undoes the seeding of OnViewLoaded: numbers drawn while the gate was open don't shift the
	// sequence that levels use.
	GlobalRandom::SetState(_randomState);
}

}
