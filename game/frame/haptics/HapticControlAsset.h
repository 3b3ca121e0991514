#pragma once
#include "HapticFeedbackGenerator.h"
#include <engine/animation/Timeline.h>

namespace RadazTrovapark
{

// A vibration in a timeline: one impulse, however long the clip lasts.
//
//     <HapticControlAsset at="1" length="0.1" Impact="HEAVY"/>
class HapticControlAsset : public TimelineClip
{
public:
	HapticFeedbackGenerator::eImpactHapticFeedbackType Impact{};

protected:
	std::unique_ptr<TimelineBehaviour> CreatePlayable() override;

private:
	FIELDS(Impact)
};

}
