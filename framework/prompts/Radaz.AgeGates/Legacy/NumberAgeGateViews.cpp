/*
 * Hands the digit count and the minimum age held by two of the views to their challenges. The
 * casts are to references, so a challenge of another type throws std::bad_cast.
 */
#include "NumberAgeGateViews.h"
#include "../Challenges/TypedChallenges.h"

namespace Radaz::AgeGates::Legacy
{

REGISTER(BirthYearAgeGateView)
REGISTER(MultiplicationAgeGateView)
REGISTER(SequenceAgeGateView)
REGISTER(YearsAgeOldGateView)

void SequenceAgeGateView::ConfigureChallenge(Challenges::AgeGateChallenge& challenge) { dynamic_cast<Challenges::SequenceChallenge&>(challenge).Length = InputLength; }
void YearsAgeOldGateView::ConfigureChallenge(Challenges::AgeGateChallenge& challenge) { dynamic_cast<Challenges::MixedAudienceChallenge&>(challenge).MinAge = _minimumAge; }

}
