/*
 * Limits a gate to questions that can be typed and passes its result to hooks that derived views
 * override.
 */
#include "NumberAgeGateView.h"

namespace Radaz::AgeGates::Legacy
{

REGISTER(NumberAgeGateView)

void NumberAgeGateView::OnViewLoaded(const SharedParameters& parameters)
{
	// Subscribed before the base class loads, so that a challenge created during loading still
	// reaches ConfigureChallenge.
	AgeGate->ChallengeCreated.Add(this, &NumberAgeGateView::ConfigureChallenge);
	AgeGate->ResultReceived.Add(this, &NumberAgeGateView::OnResult);
	AgeGateView::OnViewLoaded(parameters);
}

AgeGateChallengeType NumberAgeGateView::DetermineAgeGateType() const
{
	using Type = AgeGateChallengeType;
	// A view's own type wins without the check below.
	if (const Type own = GetChallengeType(); own != Type::Default) return own;
	const Type type = AgeGateView::DetermineAgeGateType();
	const bool canBeTyped = type == Type::Age || type == Type::BirthYear || type == Type::Multiplication || type == Type::AccessCode;
	// A document that asks for Shape, for example, gets Sequence.
	return canBeTyped ? type : Type::Sequence;
}

void NumberAgeGateView::OnResult(AgeGateChallengeResult result)
{
	if (result == AgeGateChallengeResult::Success) OnSuccess();
	else if (result == AgeGateChallengeResult::Failed) OnFailed();
	else OnCancelled();
}

}
