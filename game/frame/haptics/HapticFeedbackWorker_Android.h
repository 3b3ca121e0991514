#pragma once

// Hands vibrations to the device's plug-in. On a desktop that shakes the game pad.
struct HapticFeedbackWorker_Android
{
	static void Init(); // so that the first vibration comes without delay
	static void GenerateImpactHapticFeedback(int feedbackType);       // 0 heavy, 1 light, 2 medium
	static void GenerateNotificationHapticFeedback(int feedbackType); // 0 error, 1 success, 2 warning
};
