/*
 * Checks the hardware layer from a single display up to the service that hands out devices by
 * interface. The tests set the screen size, the reachability or a plugin's answer first and then
 * read the device, with frames run in between where a change has to be noticed. One test goes
 * through the module initializer and a scene with a camera, the others build the display or the
 * service themselves.
 */
#include "TestRun.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Hardware/HardwareService.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <engine/device/Plugins.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Drawing.h>

using namespace Radaz::Hardware;

TEST_CASE("The display tells its shape, and what of it the content takes")
{
	TestRun run;
	Drawing::SetScreenSize(1920, 1080);
	run.Frame();
	Display display;
	display.SetMaxAspectRatio(1.5f);
	const Rectangle area = display.ContentArea();
	// At most 1080 * 1.5 = 1620 of the 1920 pixels are content, and the remaining 300 are split
	// into 150 on either side.
	CHECK(glm::vec4(area.x, area.y, area.width, area.height) == glm::vec4(150, 0, 1620, 1080));
	CHECK(display.IsLandscape());
	int changes = 0;
	display.AspectRatioChanged.Add([&](Display&) { ++changes; });
	// Half the size is still 16:9, so no change may be told; turning it upright is the first real
	// one.
	Drawing::SetScreenSize(960, 540);
	run.Frames(2);
	CHECK(changes == 0);
	Drawing::SetScreenSize(540, 960);
	run.Frames(2);
	CHECK(changes == 1);
	CHECK(display.IsPortrait());
	// Not each density has a scale: 200 gives 0, though 163 and 400 give one.
	const std::pair<float, int> scales[] = {{163, 1}, {200, 0}, {326, 2}, {400, 3}};
	for (const auto& [dpi, scale] : scales) CHECK(Display::DensityScaleOf(dpi) == scale);
}

TEST_CASE("In the app, what lies beyond the cameras' bars is no content")
{
	TestRun run;
	Resources::Need<Radaz::Initialization::ModuleInitializer<>>("Initialization/Hardware").Initialize();
	const auto display = Radaz::Core::CoreServices::Get<HardwareService>()->GetDevice<IDisplay>();
	run.AddFile("scenes/room.xml", R"(<scene uses="Radaz.Cameras.Behaviours"><object><Camera/><ViewportAspectConstraint/></object></scene>)");
	const auto& camera = Scenes::Load("room")->Roots()[0]->Need<Camera>();
	// The shape is held between 0.5625 and 0.75: 1920 / 1080 is cut down to 0.75, 400 / 960 =
	// 0.417 is raised to 0.5625, and 660 / 960 = 0.6875 passes unchanged.
	const std::pair<glm::ivec2, float> windows[] = {{{540, 960}, 0.5625f}, {{1920, 1080}, 0.75f}, {{400, 960}, 0.5625f}, {{660, 960}, 0.6875f}};
	for (const auto& [size, aspect] : windows)
	{
		Drawing::SetScreenSize(size.x, size.y);
		run.Frames(2);
		CHECK(display->ContentAspectRatio() == doctest::Approx(aspect));
		CHECK(camera.Aspect() == doctest::Approx(aspect)); // one that keeps to the content
	}
}

TEST_CASE("Readings are of this machine, or say that they aren't known")
{
	TestRun run;
	HardwareService hardware;
	CHECK(hardware.GetDevice<ICpu>()->Frequency() >= 0);
	const auto battery = hardware.GetDevice<IBattery>();
	// A negative level is accepted just when the status admits that it is unknown.
	CHECK((battery->Level() >= 0 || battery->Status() == BatteryStatus::Unknown));
	if (!Drawing::IsProcessorACard()) CHECK_FALSE(hardware.GetDevice<IGpu>()->MemorySize());
	Device::SetInternetReachability(Reachability::None);
	CHECK_FALSE(hardware.GetDevice<INetworkAdapter>()->IsInternetAvailable());
	const auto display = hardware.GetDevice<IDisplay>();
	display->SetResolution({600, 800});
	CHECK(display->Resolution() == glm::vec2(600, 800));
	CHECK(display->NativeAspectRatio() == 0.75f); // there is no other screen
}

TEST_CASE("A full disk is noticed to the byte")
{
	TestRun run;
	HardwareService hardware;
	// One byte decides: 49,999,999 free bytes are too few, 50,000,000 are enough.
	for (const int64_t space : {49'999'999, 50'000'000})
	{
		Plugins::SetAnswer("com.radaz.hardware.AndroidStorage", "getAvailableFreeSpace", space);
		CHECK(hardware.GetDevice<IStorage>()->HasDiskSpace() == (space == 50'000'000));
	}
	std::shared_ptr<IDisplay> display;
	CHECK(hardware.TryGetDevice(display));
	CHECK(hardware.GetDevices<IDisplay>() == std::vector{display});
	// An index with no device behind it gives false here, whereas GetDevice throws.
	CHECK_FALSE(hardware.TryGetDevice(display, 5));
	CHECK_THROWS(hardware.GetDevice<IDisplay>(-1));
}
