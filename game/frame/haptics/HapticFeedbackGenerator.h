#pragma once
#include <Radaz.Patterns/Singleton/SingletonComponent.h>

// Short vibrations: of three strengths for what is touched, lands or hits, and patterns for how something went. The player
// can switch them off.
class HapticFeedbackGenerator : public Radaz::Patterns::Singleton::SingletonComponent<HapticFeedbackGenerator>
{
public:
	enum class eImpactHapticFeedbackType { HEAVY, LIGHT, MEDIUM };
	enum class eNotificationHapticFeedbackType { ERROR, SUCCESS, WARNING };

	static constexpr const char* ENABLED_SAVE_KEY = "HapticsEnabled";

	void GenerateImpactHapticFeedback(eImpactHapticFeedbackType feedbackType);
	void GenerateNotificationHapticFeedback(eNotificationHapticFeedbackType feedbackType);

	bool IsEnabled() const { return m_IsEnabled; }
	void SetIsEnabled(bool isEnabled); // and remembers it

protected:
	void Initialize() override;

private:
	bool m_IsEnabled = true;

	FIELDS()
};

namespace RadazTrovapark
{

// For games, in short: Vibrate(Impact::LIGHT) for what is touched, Vibrate(Outcome::SUCCESS) for how something went.
using Impact = HapticFeedbackGenerator::eImpactHapticFeedbackType;
using Outcome = HapticFeedbackGenerator::eNotificationHapticFeedbackType;
inline void Vibrate(Impact impact) { HapticFeedbackGenerator::Instance().GenerateImpactHapticFeedback(impact); }
inline void Vibrate(Outcome outcome) { HapticFeedbackGenerator::Instance().GenerateNotificationHapticFeedback(outcome); }

}
