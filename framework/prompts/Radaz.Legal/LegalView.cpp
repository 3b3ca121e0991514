/*
 * Runs the legal step of the launch: it shows the notice if one is due and then triggers the next
 * flow action. OnViewOpened picks the path, which for the modern notice may lead through an age
 * gate before ShowPrompt. Confirming saves the notice as seen and closes the dialog, and the
 * dialog's closing leads to GoOn. All paths end there, and a flag lets it act just once.
 */
#include "LegalView.h"
#include "LegalAgeGateChallengeObserver.h"
#include "LegalPromptView.h"
#include "LegalRequirementsManager.h"
#include <Radaz.AgeGates/AgeGateBuilder.h>
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Flow/FlowManager.h>
#include <engine/core/Time.h>

namespace Radaz::Legal::Views
{

REGISTER(LegalView)

using Flow::FlowManager;
using Manager = LegalRequirementsManager;

LegalView::LegalView() = default;
LegalView::~LegalView() = default;

void LegalView::OnViewOpened()
{
	View::OnViewOpened();
	// Taken before any gate or dialog, so the duration reported in OnConfirmed includes the time
	// spent on the age gate.
	m_OpeningTime = Time::RealSinceStart();
	const LegalPopupConfiguration* configuration = Manager::Configuration();
	const bool isModern = configuration && configuration->UseNewPopup;
	// Without a configuration isModern is false and ShouldShowPopup answers no, so GoOn runs. The
	// branches below can therefore dereference the configuration.
	if (!(isModern ? Manager::ShouldShowUpdate() : Manager::ShouldShowPopup())) GoOn();
	else if (!isModern) ShowPrompt(configuration->MessageKey);
	else if (configuration->UseAgeGate) AskForGrownUp();
	else ShowPrompt("");
}

void LegalView::AskForGrownUp()
{
	const char* instruction = Manager::HasSeenLegalPrompt() ? "UPDATE_MESSAGE_GROWNUP_REQUIRED" : "FIRST_MESSAGE_GROWNUP_REQUIRED";
	// The gate gets a bare pointer, so the view owns the observer and keeps the same one when the
	// gate is asked again.
	if (!m_GateObserver) m_GateObserver = std::make_unique<LegalAgeGateChallengeObserver>(instruction);
	AgeGates::AgeGateBuilder gate;
	gate.ChallengeObserver = m_GateObserver.get();
	gate.ChallengeType = AgeGates::AgeGateChallengeType::Multiplication;
	gate.ShowCloseButton = gate.FullScreenCloseButtonEnabled = gate.ShowLeavingAgeGate = false;
	// Wrong answers don't use up the gate, since there is no way past it but solving it.
	gate.MaxAttempts = std::numeric_limits<int>::max();
	gate.TitleMessage = instruction;
	gate.Opened.Add(this, [this]
	{
		// While the gate is open, its node is the current one; it is kept so that the Closed
		// handler can undo the change on the same node.
		m_GateNode = FlowManager::Instance().CurrentViewNode();
		m_GateNode->ExitsOnBack = true;
	});
	gate.Closed.Add(this, [this](AgeGates::AgeGateChallengeResult result)
	{
		if (m_GateNode) m_GateNode->ExitsOnBack = false; // other gates can be left
		// Any result but Success opens a new gate, so the notice can't be reached unsolved.
		if (result != AgeGates::AgeGateChallengeResult::Success) AskForGrownUp(); // some kinds end by themselves
	});
	gate.Succeeded.Add(this, [this] { ShowPrompt(""); });
	gate.ShowAgeGate();
}

// Without a message it is the modern notice, which tells those who know an earlier one what is new.
void LegalView::ShowPrompt(const std::string& messageKey)
{
	const LegalPopupConfiguration& configuration = *Manager::Configuration();
	const std::string news = configuration.GetUpdateMessageKey();
	// News is for players who have confirmed the current MessageKey, and only if the update has a
	// text; the others get the full modern message.
	const bool isNews = !Manager::ShouldShowPopup() && Manager::HasLocalizedString(news);
	Radaz::UI::Views::Dialogs::DialogBuilder dialog;
	dialog.FlowAction = "GO_TO_LEGAL_PROMPT";
	dialog.IsLocalized = true;
	dialog.TitleText = configuration.TitleKey;
	dialog.MessageText = !messageKey.empty() ? messageKey : isNews ? news : configuration.ModernMessageKey;
	dialog.IsCloseButtonActive = configuration.ShowCloseButton;
	dialog.IsBackgroundButtonEnabled = false;
	dialog.FlowParameters.Set(LegalPromptView::LegalConfig, Ref(Manager::Configuration()));
	if (!messageKey.empty()) dialog.FlowParameters.Set(LegalPromptView::LegalPromptText, true);
	dialog.Confirmed.Add(this, &LegalView::OnConfirmed);
	// This runs after a confirmation and after the close button alike. Closing without confirming
	// doesn't pass through OnConfirmed, so nothing is saved and the notice stays due.
	dialog.Closed.Add(this, &LegalView::GoOn);
	LegalPopupTelemetry::LogEvent(LegalPopupTelemetry::Events::PopupShown);
	dialog.ShowDialog();
}

void LegalView::OnConfirmed()
{
	using Tag = LegalPopupConfiguration::LinkTag;
	LegalPopupTelemetry::LogEvent(LegalPopupTelemetry::Events::ConfirmPressed);
	// Saved before the dialog closes, because closing it moves the flow on to the next view.
	Manager::SaveLastShown();
	// The cast drops the fraction: opened at 12.4 and confirmed at 20.1 seconds gives a duration
	// of 7.
	if (Manager::Configuration()->UseNewPopup)
		Analytics::RadazTelemetry::LogEvent("CloseLegalPopup", {{"nb_eula_tapped", std::to_string(Manager::TimesLinkWasClicked(Tag::Eula))},
			{"nb_privacy_tapped", std::to_string(Manager::TimesLinkWasClicked(Tag::PrivacyPolicy))}, {"duration", std::to_string(int(Time::RealSinceStart() - m_OpeningTime))}}, true);
	FlowManager::Instance().TriggerAction(LegalPromptView::CloseAction); // and then on
}

void LegalView::GoOn()
{
	// A second call returns here, so the next action can't be triggered twice and skip a step of
	// the flow.
	if (std::exchange(m_HasGoneOn, true)) return;
	const auto next = GetParameter<std::string>("NEXT_ACTION");
	if (!next.empty()) FlowManager::Instance().TriggerAction(next);
}

}
