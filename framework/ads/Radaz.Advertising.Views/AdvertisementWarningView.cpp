/*
 * Leads through the notice about ads and the question of age, in the order the configuration asks
 * for, and then on to the next scene. The step to come waits in m_Next until OnFrame finds the
 * flow idle; a dialog or gate that closes puts the following step there. The result of a gate goes
 * through Settle, which is shared with the age gate view.
 */
#include "AdvertisementWarningView.h"
#include <Radaz.Advertising/Helpers/AdvertisementHelper.h>
#include <Radaz.AgeGates/AgeGateBuilder.h>
#include <Radaz.AgeGates/UserInfo.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.UI.Views/Dialogs/DialogPromptView.h>
#include <engine/core/App.h>

namespace Radaz::Advertising::Views
{

REGISTER(AdvertisementWarningView)

using AgeGates::AgeGateChallengeResult;
using Helpers::AdvertisementHelper;
using Saving::SaveManager;
using Action = Configurations::AdvertisementAdConfig::eWarningViewAction;

namespace
{

PerRun<Events::EachOnce<>> s_OnDidPassAdWarningView;

// Tells only that a birth year was saved, not which.
bool IsAgeKnown() { return SaveManager::Instance().ContainsKey(AgeGates::UserInfo::SaveManagerKeys::BirthYear); }

}

Events::EachOnce<>& AdvertisementWarningView::OnDidPassAdWarningView() { return *s_OnDidPassAdWarningView; }

void AdvertisementWarningView::OnViewOpened()
{
	View::OnViewOpened();
	m_Next = FirstStep();
}

void AdvertisementWarningView::OnFrame()
{
	// Emptied before the step runs, so a step runs once and may itself set the next.
	if (m_Next && !Flow::FlowManager::Instance().IsBusy()) (this->*std::exchange(m_Next, nullptr))();
}

// When no warning is due, the flow goes straight on. Actions that begin with the message show it
// to everybody. The others ask for the age if the country wants that and it isn't known yet;
// otherwise only the underage see the message.
AdvertisementWarningView::Step AdvertisementWarningView::FirstStep() const
{
	const Action action = AdvertisementHelper::ShouldShowAdvertisementWarning() ? AdvertisementHelper::Configuration()->WarningViewAction : Action::NONE;
	if (action == Action::NONE) return &AdvertisementWarningView::TriggerNextSceneFlowAction;
	if (action == Action::MESSAGE_BOX || action == Action::MESSAGE_BOX_AGE_GATE) return &AdvertisementWarningView::ShowAdvertisementMessageBox;
	if (AdvertisementHelper::IsAdvertisementMixedAudienceGateEnabledByCountry() && !IsAgeKnown()) return &AdvertisementWarningView::ShowAdvertisementAgeGate;
	return AdvertisementHelper::IsUnderage() ? &AdvertisementWarningView::ShowAdvertisementMessageBox : &AdvertisementWarningView::TriggerNextSceneFlowAction;
}

AdvertisementWarningView::Step AdvertisementWarningView::StepAfterMessage() const
{
	const bool asksAge = AdvertisementHelper::Configuration()->WarningViewAction == Action::MESSAGE_BOX_AGE_GATE && !IsAgeKnown();
	return asksAge ? &AdvertisementWarningView::ShowAdvertisementAgeGate : &AdvertisementWarningView::TriggerNextSceneFlowAction;
}

AdvertisementWarningView::Step AdvertisementWarningView::StepAfterAgeGate() const
{
	// Reached only after a passed gate. Somebody of age whose birth year was saved skips the
	// message.
	const bool hasMessage = AdvertisementHelper::Configuration()->WarningViewAction == Action::AGE_GATE_MESSAGE_BOX && (!IsAgeKnown() || AdvertisementHelper::IsUnderage());
	return hasMessage ? &AdvertisementWarningView::ShowAdvertisementMessageBox : &AdvertisementWarningView::TriggerNextSceneFlowAction;
}

void AdvertisementWarningView::ShowAdvertisementMessageBox()
{
	UI::Views::Dialogs::DialogBuilder dialog;
	dialog.IsLocalized = true;
	dialog.TitleText = "AGEGATE_GROWNUPS_TITLE";
	dialog.MessageText = m_DialogMessageKey;
	dialog.ConfirmButtonText = "CONFIRM_BUTTON_MSG";
	dialog.TextSizeOverride = 32;
	// Confirming merely closes the dialog. The next step hangs on Closed, so it follows however
	// the dialog was closed.
	dialog.Confirmed.Add([] { UI::Views::Dialogs::DialogPromptView::CloseView(); });
	dialog.Closed.Add(this, [this] { m_Next = StepAfterMessage(); });
	if (m_Example) dialog.AddContent(Copy(*m_Example));
	dialog.ShowDialog();
}

void AdvertisementWarningView::ShowAdvertisementAgeGate()
{
	const auto& configuration = *AdvertisementHelper::Configuration();
	AgeGates::AgeGateBuilder gate;
	gate.ChallengeType = configuration.ChallengeType;
	gate.FlowAction = AdvertisementHelper::GetFlowAction();
	gate.FullScreenCloseButtonEnabled = AdvertisementHelper::FullScreenCloseButtonEnabled();
	gate.MaxAttempts = 1;
	gate.SaveBirthYear = true;
	gate.ShowResultMessage = gate.ShowLeavingAgeGate = false;
	gate.ShowTitle = gate.ChallengeType != AgeGates::AgeGateChallengeType::Age || configuration.WarningViewAction == Action::AGE_GATE; // else the message had it
	gate.Closed.Add(this, &AdvertisementWarningView::OnAgeGateClosed);
	gate.ShowAgeGate();
}

// Returns whether the flow may go on. A cancelled gate saves nothing, so an earlier result stays,
// yet it counts as not passed: with ExitOnAdvertisementAgeGateFail set, the app quits and this
// returns false.
bool AdvertisementWarningView::Settle(AgeGateChallengeResult result)
{
	const bool hasPassed = result == AgeGateChallengeResult::Success;
	if (result != AgeGateChallengeResult::Cancelled) SaveManager::Instance().Save(PASSED_AGEGATE_KEY, hasPassed);
	const bool ends = !hasPassed && AdvertisementHelper::Configuration()->ExitOnAdvertisementAgeGateFail;
	if (ends) App::Quit();
	return !ends;
}

void AdvertisementWarningView::OnAgeGateClosed(AgeGateChallengeResult result)
{
	// When the app quits, m_Next stays empty and no further step begins.
	if (Settle(result)) m_Next = result == AgeGateChallengeResult::Success ? StepAfterAgeGate() : &AdvertisementWarningView::TriggerNextSceneFlowAction;
}

void AdvertisementWarningView::TriggerNextSceneFlowAction()
{
	// Sent before the flow moves, and also when there was nothing to show.
	OnDidPassAdWarningView()();
	Flow::FlowManager::Instance().TriggerAction(m_NextSceneActionKey, nullptr, {}, m_SceneLoadingMode);
}

}
