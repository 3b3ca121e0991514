#pragma once
#include "../AgeGateView.h"

namespace Radaz::AgeGates::Legacy
{

// A gate with a number pad that stands in the world, for screens without a canvas. It asks for whatever can be typed; where a
// document wants pictures or a list, it asks for numbers.
//
//     gate.FlowAction = "GO_TO_NUMBER_AGE_GATE"; // of an AgeGateBuilder
class NumberAgeGateView : public AgeGateView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;

protected:
	AgeGateChallengeType DetermineAgeGateType() const override;

	// For views that always ask for the same, whatever documents and callers say.
	virtual AgeGateChallengeType GetChallengeType() const { return AgeGateChallengeType::Default; } // default: they say
	virtual void ConfigureChallenge(Challenges::AgeGateChallenge&) {}                               // before it is posed

	// For views of a kind of their own. They are called before the flow goes on; whoever closes the gate calls none of them.
	virtual void OnCancelled() {}
	virtual void OnFailed() {}
	virtual void OnSuccess() {}

private:
	void OnResult(AgeGateChallengeResult result);

	FIELDS()
};

}
