/*
 * Passes vibration requests to the Android worker as long as the player's setting allows them.
 * Initialize prepares the worker and loads that setting, so it has to run first.
 */
#include "HapticFeedbackGenerator.h"
#include "HapticFeedbackWorker_Android.h"
#include <Radaz.Saving/SaveManager.h>

REGISTER(HapticFeedbackGenerator)

using Radaz::Saving::SaveManager;

void HapticFeedbackGenerator::Initialize()
{
	SingletonComponent::Initialize();
	HapticFeedbackWorker_Android::Init();
	// Vibration is on until a choice has been saved.
	m_IsEnabled = SaveManager::Instance().Load(ENABLED_SAVE_KEY, true);
}

void HapticFeedbackGenerator::SetIsEnabled(bool isEnabled)
{
	m_IsEnabled = isEnabled;
	SaveManager::Instance().Save(ENABLED_SAVE_KEY, isEnabled);
	SaveManager::Instance().Save();
}

void HapticFeedbackGenerator::GenerateImpactHapticFeedback(eImpactHapticFeedbackType feedbackType)
{
	// The worker receives the plain number, so the order of the enum's values matters to it.
	if (m_IsEnabled) HapticFeedbackWorker_Android::GenerateImpactHapticFeedback(int(feedbackType));
}

void HapticFeedbackGenerator::GenerateNotificationHapticFeedback(eNotificationHapticFeedbackType feedbackType)
{
	if (m_IsEnabled) HapticFeedbackWorker_Android::GenerateNotificationHapticFeedback(int(feedbackType));
}
