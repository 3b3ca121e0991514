/*
 * Gives a timeline clip a behaviour that sends a single haptic impulse of the chosen strength.
 */
#include "HapticControlAsset.h"

namespace RadazTrovapark
{

REGISTER(HapticControlAsset)

namespace
{

class HapticControlBehaviour : public TimelineBehaviour
{
public:
	explicit HapticControlBehaviour(HapticFeedbackGenerator::eImpactHapticFeedbackType impact) : Impact(impact) {}

	void OnFrame(float, float) override
	{
		// The exchange sets the flag and returns its old value, so just the first frame of this
		// behaviour gets through.
		if (!std::exchange(m_HasPlayedFeedback, true)) HapticFeedbackGenerator::Instance().GenerateImpactHapticFeedback(Impact);
	}

private:
	HapticFeedbackGenerator::eImpactHapticFeedbackType Impact;
	bool m_HasPlayedFeedback = false;
};

}

std::unique_ptr<TimelineBehaviour> HapticControlAsset::CreatePlayable() { return std::make_unique<HapticControlBehaviour>(Impact); }

}
