/*
 * Packs the settings and listeners of a gate into flow parameters and triggers the flow action
 * that is to open it. The outcome comes back through the callbacks among those parameters, not as
 * a return value.
 */
#include "AgeGateBuilder.h"
#include "AgeGateView.h"
#include <Radaz.Flow/FlowManager.h>

namespace Radaz::AgeGates
{

using Keys = AgeGateView::FlowParameterKeys;

SharedParameters AgeGateBuilder::CreateFlowParameters() const
{
	// Holds copies instead of the builder, which may be gone when the gate closes, like the local
	// one in AccessCodeAgeGate::Show. Whatever is neither success nor failure counts as cancelled,
	// and Closed follows in each case.
	const auto onClosed = [events = m_Events, closed = Closed](AgeGateChallengeResult result) // those who listen by now
	{
		if (result == AgeGateChallengeResult::Success) events->Succeeded();
		else if (result == AgeGateChallengeResult::Failed) events->Failed();
		else events->Cancelled();
		closed(result);
	};
	const auto parameters = Parameters::Make({
		{Keys::Style, Style},
		{Keys::ClosedAction, Callback<AgeGateChallengeResult>(onClosed)},
		{Keys::OpenedAction, Callback<>([events = m_Events] { events->Opened(); })},
		{Keys::MaxAttempts, MaxAttempts},
		{Keys::SaveBirthYear, SaveBirthYear},
		{Keys::ShowChallengeMessage, ShowChallengeMessage},
		{Keys::ShowTitle, ShowTitle},
		{Keys::ShowCloseButton, ShowCloseButton},
		{Keys::ShowResultMessage, ShowResultMessage},
		{Keys::ShowNote, ShowLeavingAgeGate},
		{Keys::FullScreenCloseButton, FullScreenCloseButtonEnabled},
		{Keys::ChallengeParameters, ChallengeParameters},
		{Keys::NoteMessage, NoteMessage},
		{Keys::ForceBuilderChallengeType, ForceBuilderChallengeType},
		{Keys::TitleMessage, TitleMessage},
		{Keys::ChallengeObserver, ChallengeObserver}});
	// Default is left out, so the receiver can tell that no type was chosen.
	if (ChallengeType != AgeGateChallengeType::Default) parameters->Set(Keys::ChallengeType, ChallengeType);
	if (!FiringLocation.empty()) parameters->Set(Keys::FiringLocation, FiringLocation);
	// Set last, so these win: a MaxAttempts of 3 gives way to a 5 under the same key here.
	for (const auto& [key, value] : FlowParameters->All()) parameters->Set(key, value);
	return parameters;
}

void AgeGateBuilder::ShowAgeGate(const SharedParameters& parameters) const
{
	// Without an action or a FlowManager nothing opens, and no listener is called.
	if (!FlowAction.empty() && !Flow::FlowManager::IsInstanceNull()) Flow::FlowManager::Instance().TriggerAction(FlowAction, parameters);
}

}
