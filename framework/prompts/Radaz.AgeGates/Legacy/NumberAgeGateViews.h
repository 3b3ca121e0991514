#pragma once
#include "NumberAgeGateView.h"

// Number pads that always ask for the same. Each takes the place of the usual view in a scene:
//
//     <copy of="Prefabs/gates/NumberGate" name="AgeOfReaders"><YearsAgeOldGateView _minimumAge="12"/></copy>
namespace Radaz::AgeGates::Legacy
{

class BirthYearAgeGateView : public NumberAgeGateView
{
protected:
	AgeGateChallengeType GetChallengeType() const override { return AgeGateChallengeType::BirthYear; }

	FIELDS()
};

class MultiplicationAgeGateView : public NumberAgeGateView
{
protected:
	AgeGateChallengeType GetChallengeType() const override { return AgeGateChallengeType::Multiplication; }

	FIELDS()
};

class SequenceAgeGateView : public NumberAgeGateView
{
protected:
	AgeGateChallengeType GetChallengeType() const override { return AgeGateChallengeType::Sequence; }
	void ConfigureChallenge(Challenges::AgeGateChallenge& challenge) override;

private:
	int InputLength = 4; // how many digits it tells

	FIELDS(InputLength)
};

// How old are you? Who is younger than that doesn't pass.
class YearsAgeOldGateView : public NumberAgeGateView
{
protected:
	AgeGateChallengeType GetChallengeType() const override { return AgeGateChallengeType::Age; }
	void ConfigureChallenge(Challenges::AgeGateChallenge& challenge) override;

private:
	int _minimumAge = 13;

	FIELDS(_minimumAge)
};

}
