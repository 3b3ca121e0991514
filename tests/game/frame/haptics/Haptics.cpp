/*
 * Checks which vibrations get as far as the device, by reading the recorded plugin calls, and that
 * the switch for them is kept. The calls pile up during a run, so a vibration that is held back
 * shows as an unchanged list.
 */
#include "TestRun.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/animation/Timeline.h>
#include <engine/core/Preferences.h>
#include <engine/device/Plugins.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

using Radaz::Saving::SaveManager;
using Impact = HapticFeedbackGenerator::eImpactHapticFeedbackType;
using NotificationFeedback = HapticFeedbackGenerator::eNotificationHapticFeedbackType;

namespace
{

std::vector<std::string> Felt()
{
	const std::string haptics = "com.Haptics.HapticFeedbackGenerator.Generate";
	std::vector<std::string> felt;
	// Cutting off the common beginning leaves the kind and its number, such as
	// ImpactHapticFeedback(2) for a medium impact.
	for (const std::string& call : Plugins::Calls()) if (call.starts_with(haptics)) felt.push_back(call.substr(haptics.size()));
	return felt;
}

}

TEST_CASE("Vibrations reach the device until the player switches them off")
{
	TestRun run;
	auto& haptics = HapticFeedbackGenerator::Instance();
	haptics.GenerateImpactHapticFeedback(Impact::MEDIUM);
	haptics.GenerateNotificationHapticFeedback(NotificationFeedback::SUCCESS);
	const std::vector<std::string> both{"ImpactHapticFeedback(2)", "NotificationHapticFeedback(1)"};
	CHECK(Felt() == both);

	haptics.SetIsEnabled(false);
	haptics.GenerateImpactHapticFeedback(Impact::HEAVY);
	CHECK(Felt() == both);
}

TEST_CASE("Vibration that is switched off stays off when the app is killed at once")
{
	// The folders are declared outside the block because the second run still reads the copy after
	// the first has ended.
	const TemporaryFolder device, killed;
	{
		TestRun run(device.path);
		Preferences::Open(device.path / "preferences");
		HapticFeedbackGenerator::Instance().SetIsEnabled(false);
		// The copy is taken while the first run is still alive, so it holds nothing that would
		// only be written at its end. Without this wait it could also miss a save that is still
		// under way.
		SaveManager::Instance().WaitUntilWritten();
		std::filesystem::copy(device.path, killed.path, std::filesystem::copy_options::recursive);
	}
	TestRun run(killed.path);
	Preferences::Open(killed.path / "preferences");
	CHECK_FALSE(HapticFeedbackGenerator::Instance().IsEnabled());
}

TEST_CASE("A clip of a timeline vibrates once")
{
	TestRun run;
	run.AddFile("scenes/hit.xml", "<scene><object><Timeline m_PlaysOnStart='true'/><HapticControlAsset at='0.1' length='0.5' Impact='LIGHT'/></object></scene>");
	Scenes::Load("hit");
	run.Seconds(1);
	// The clip covers many frames, from 0.1 to 0.6 s, yet only its beginning may send a call.
	CHECK(Felt() == std::vector<std::string>{"ImpactHapticFeedback(1)"});
}
