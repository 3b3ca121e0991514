#include "AgeGateBuilder.h"
#include "AgeGateView.h"
#include <Radaz.Flow/FlowManager.h>

namespace Radaz::AgeGates
{

using Keys = AgeGateView::FlowParameterKeys;

SharedParameters AgeGateBuilder::CreateFlowParameters() const
{
	const auto onClosed = [events = m_Events, closed = Closed](AgeGateChallengeResult result) // those who listen by now
	{
		if (result == AgeGateChallengeResult::Success) events->Succeeded();
		else if (result == AgeGateChallengeResult::Failed) events->Failed();
		else events->Cancelled();
		closed(result);
	};
	const auto parameters = Parameters::Make({
		{std::string(Keys::Style), Style},
		{std::string(Keys::ClosedAction), Callback<AgeGateChallengeResult>(onClosed)},
		{std::string(Keys::OpenedAction), Callback<>([events = m_Events] { events->Opened(); })},
		{std::string(Keys::MaxAttempts), MaxAttempts},
		{std::string(Keys::SaveBirthYear), SaveBirthYear},
		{std::string(Keys::ShowChallengeMessage), ShowChallengeMessage},
		{std::string(Keys::ShowTitle), ShowTitle},
		{std::string(Keys::ShowCloseButton), ShowCloseButton},
		{std::string(Keys::ShowResultMessage), ShowResultMessage},
		{std::string(Keys::ShowNote), ShowLeavingAgeGate},
		{std::string(Keys::FullScreenCloseButton), FullScreenCloseButtonEnabled},
		{std::string(Keys::ChallengeParameters), ChallengeParameters},
		{std::string(Keys::NoteMessage), NoteMessage},
		{std::string(Keys::ForceBuilderChallengeType), ForceBuilderChallengeType},
		{std::string(Keys::TitleMessage), TitleMessage},
		{std::string(Keys::ChallengeObserver), ChallengeObserver}});
	if (ChallengeType != AgeGateChallengeType::Default) parameters->Set(Keys::ChallengeType, ChallengeType);
	if (!FiringLocation.empty()) parameters->Set(Keys::FiringLocation, FiringLocation);
	for (const auto& [key, value] : FlowParameters->All()) parameters->Set(key, value);
	return parameters;
}

void AgeGateBuilder::ShowAgeGate(const SharedParameters& parameters) const
{
	if (!FlowAction.empty() && !Flow::FlowManager::IsInstanceNull()) Flow::FlowManager::Instance().TriggerAction(FlowAction, parameters);
}

}
