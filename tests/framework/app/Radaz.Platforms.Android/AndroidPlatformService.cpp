/*
 * Tries out the Android platform service as a game would: dialogs and spinners that are shown,
 * tapped and hidden, device names, store links and the clearing of data. Dialogs are answered by
 * real touches, which TapButton aims through the dialog's camera. The last test starts the app
 * several times on one device folder to see what outlives a run.
 */
#include "../Radaz.Saving/SavingRun.h"
#include <Radaz.Platforms.Android/AndroidPlatformService.h>
#include <Radaz.Platforms.Dialogs/BusyBox.h>
#include <Radaz.Platforms.Dialogs/DialogBox.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Drawing.h>

using namespace Radaz::Platforms;
using Android::AndroidPlatformService;
using Dialogs::DialogBox;

namespace
{

void TapButton(TestRun& run, const char* name)
{
	// The dialog needs time to open before its button can be hit, and after the tap to close or
	// make way for the next.
	run.Seconds(0.5);
	const SceneObject* button = Scenes::FindObject(name);
	REQUIRE(button);
	const Camera* camera = Scenes::FindOne<DialogBox>()->Owner().GetBelow<Camera>();
	Touches::Press(0, camera->WorldToScreen(button->Position()));
	run.Frames(3);
	Touches::Release(0);
	run.Seconds(0.5);
}

}

TEST_CASE("Dialogs wait for each other, and thousands that say the same are answered at once")
{
	TestRun run;
	AndroidPlatformService platform;
	Drawing::SetScreenSize(540, 960);
	int yes = 0, no = 0;
	const auto ask = [&](const std::string& message)
	{
		const auto dialog = platform.CreateNativeDialog();
		dialog->SetMessage(message);
		dialog->AddButton({1, "No", [&no] { ++no; }});
		// Shares its number 0 with the next button, which takes its place: a tap on "Answer0"
		// counts a yes.
		dialog->AddButton({0, "Wait", {}});
		dialog->AddButton({0, "Yes", [&yes] { ++yes; }});
		dialog->Show();
	};
	for (int i = 0; i < 10'000; ++i) ask("Full");
	ask("Empty");
	CHECK(DialogBox::Waiting() == 10'001);
	TapButton(run, "Answer1");
	// One tap answers the 10,000 equal dialogs, each with its own callback, and leaves just the
	// one with another message.
	CHECK(no == 10'000);
	CHECK(DialogBox::Waiting() == 1);
	TapButton(run, "Answer0");
	CHECK(yes == 1);
	CHECK_FALSE(Scenes::FindOne<DialogBox>());
}

TEST_CASE("A dialog without buttons stays until it is hidden, and a spinner until its work is done")
{
	TestRun run;
	AndroidPlatformService platform;
	const auto dialog = platform.CreateNativeDialog();
	// The same dialog is shown twice with different words, yet a single Hide must close it.
	for (const char* message : {"Wait", "Wait a little longer"})
	{
		dialog->SetMessage(message);
		dialog->Show();
	}
	run.Seconds(1);
	// There is no button that the key could stand for, so the dialog has to stay.
	Keys::Press(Key::Escape);
	run.Seconds(0.5);
	CHECK(Scenes::FindOne<DialogBox>());
	dialog->Hide();
	run.Seconds(0.5);
	CHECK_FALSE(Scenes::FindOne<DialogBox>());

	const auto spinner = platform.CreateNativeSpinner();
	spinner->Show();
	// Hidden and shown again within one frame, the spinner must end up visible.
	spinner->Hide();
	spinner->Show();
	run.Seconds(0.5);
	CHECK(Scenes::FindOne<Dialogs::BusyBox>());
	spinner->Hide();
	run.Frame();
	CHECK_FALSE(Scenes::FindOne<Dialogs::BusyBox>());
}

TEST_CASE("The platform names device and version, and opens store pages")
{
	TestRun run;
	AndroidPlatformService platform;
	CHECK(platform.Version() == Radaz::Types::Version(13, 0));
	// Screen size parts phone from tablet: 6.1 is a phone and 6.9 a tablet, while the last
	// argument set to false gives "Unknown" whatever the size.
	CHECK(AndroidPlatformService::DeviceFamilyOf("pixel 7", 6.1f, true) == "Pixel Phone");
	CHECK(AndroidPlatformService::DeviceFamilyOf("pixel 7", 6.9f, true) == "Pixel Tablet");
	CHECK(AndroidPlatformService::DeviceFamilyOf("pixel 7", 6.9f, false) == "Unknown");
	CHECK_FALSE(Android::AndroidApplicationService().StreamingAssets().FileExists("../../etc/passwd"));
	Links::SetOnlyRecorded(true);
	Android::GoogleDistributionService().OpenProductPage("a b", {{"id", "other"}, {"x", "1"}, {"x", "2"}});
	REQUIRE(Links::Opened().size() == 1);
	// The product's own id wins over the "id" in the parameters, its space is encoded, and the
	// repeated "x" stays twice in order.
	CHECK(Links::Opened()[0].ends_with("details?id=a%20b&x=1&x=2"));
}

TEST_CASE("Who clears the app's data begins anew with the next start")
{
	const TestDevice device;
	const auto play = [&](bool clears)
	{
		SavingRun run(device.path);
		run.Saves().AddEncryptedKey("Level");
		// One key is encrypted and one isn't; if either survived, the player counts as known, so
		// clearing has to remove both.
		const bool isKnown = run.Saves().Load("Level", 0) == 7 || run.Saves().Load("Name", "") == "Ada";
		run.Saves().Save("Level", 7);
		run.Saves().Save("Name", "Ada");
		run.Frame();
		if (clears) AndroidPlatformService().ClearData();
		CHECK(App::IsQuitting() == clears);
		App::End();
		return isKnown;
	};
	// The first start finds nothing, the second finds the values and then clears them, so the
	// third finds nothing again.
	CHECK_FALSE(play(false));
	CHECK(play(true));
	CHECK_FALSE(play(false));
}
