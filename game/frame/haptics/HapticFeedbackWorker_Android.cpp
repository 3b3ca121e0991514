/*
 * Calls a plug-in by name to make vibrations, and supplies one of that name that rumbles the game
 * pad, where the feedback type picks strength and duration from a table.
 */
#include "HapticFeedbackWorker_Android.h"
#include <engine/device/GamePad.h>
#include <engine/device/Plugins.h>

namespace
{

constexpr const char* ClassName = "com.Haptics.HapticFeedbackGenerator";

struct Shake
{
	float strength, seconds;
};

// The order follows the feedback types: 1, light, gives a strength of 0.3 for 0.03 seconds.
constexpr Shake Impacts[] = {{0.9f, 0.06f}, {0.3f, 0.03f}, {0.6f, 0.04f}};
constexpr Shake Notifications[] = {{0.8f, 0.25f}, {0.4f, 0.12f}, {0.6f, 0.18f}};

struct HapticsOnDesktop : Plugin
{
	HapticsOnDesktop()
	{
		GamePad::Open();
		Method("GenerateImpactHapticFeedback", [](const PluginArguments& arguments) { Play(Impacts, arguments); });
		Method("GenerateNotificationHapticFeedback", [](const PluginArguments& arguments) { Play(Notifications, arguments); });
	}

	static void Play(const Shake (&shakes)[3], const PluginArguments& arguments)
	{
		// The cast throws unless the argument is exactly an int, and the type must be 0 to 2, the
		// rows there are.
		const Shake& shake = shakes[std::any_cast<int>(arguments.at(0))];
		GamePad::Rumble(shake.strength, shake.seconds);
	}
};

const PluginClass<HapticsOnDesktop> s_Class(ClassName);

}

void HapticFeedbackWorker_Android::Init() { Plugins::Static(ClassName); }

void HapticFeedbackWorker_Android::GenerateImpactHapticFeedback(int feedbackType)
{
	Plugins::CallStaticAny(ClassName, "GenerateImpactHapticFeedback", {feedbackType});
}

void HapticFeedbackWorker_Android::GenerateNotificationHapticFeedback(int feedbackType)
{
	Plugins::CallStaticAny(ClassName, "GenerateNotificationHapticFeedback", {feedbackType});
}
