#include "TestRun.h"
#include <Radaz.Platforms.Android/AndroidActivity.h>
#include <Radaz.Types/Errors.h>

using namespace Radaz::Platforms::Android;

TEST_CASE("The stylus is read once a frame, and forgotten when the activity says no more")
{
	TestRun run;
	const AndroidStylus stylus;
	// Tilt is measured from upright and altitude from the surface: π/2 - 0.5 = 1.0708. A tilt of 0
	// gives 0 all the same, and half a turn either way gives the same azimuth.
	const struct { float tilt, orientation, altitude, azimuth; } cases[] = {{0, 0, 0, 0}, {0.5f, 0, 1.0708f, 0}, {0, -3.1415927f, 0, 1.5708f}, {1, 3.1415927f, 0.5708f, 1.5708f}};
	auto& activity = Plugins::Static(ActivityClass);
	for (const auto& each : cases)
	{
		activity.fields["mStylusTilt"] = each.tilt;
		activity.fields["mStylusOrientation"] = each.orientation;
		// Set anew in each round, because a reading lasts for one frame.
		activity.fields["mStylusPressure"] = 0.5f;
		run.Frame();
		CHECK(stylus.AltitudeAngle() == doctest::Approx(each.altitude).epsilon(0.001));
		CHECK(stylus.AzimuthAngle() == doctest::Approx(each.azimuth).epsilon(0.001));
		CHECK(stylus.Pressure() == 0.5f);
	}
	// From the last case: a tilt of 1 is 1 / (π/2) = 0.63662 of the way to flat, and the
	// orientation of π makes it negative.
	CHECK(stylus.Tilt().y == doctest::Approx(-0.63662));
	run.Frame();
	CHECK(stylus.Pressure() == 0);
	CHECK_THROWS_AS(AndroidStylus::TiltOf(2, 0), Radaz::ArgumentOutOfRangeError);
}

TEST_CASE("Beside another app the picture stays as the display is turned")
{
	constexpr const char *Mode = "com.radaz.platforms.android.AndroidMultiWindowMode", *Display = "com.radaz.platforms.android.AndroidDisplay";
	TestRun run;
	AndroidMultiWindowMode::Initialize();
	const auto say = [&](const char* what)
	{
		// The message is delivered later, so frames have to pass before its effect can be checked.
		PluginProxy::AnswerLater(std::any_cast<std::weak_ptr<PluginProxy>>(Plugins::Static(Mode).fields.at("proxy")), what, {});
		run.Frames(2);
	};
	// Has to be in place before the message, since the orientation to keep depends on it.
	Plugins::SetAnswer(Display, "getDisplaySurfaceRotation", 3);
	say("OnMultiWindowModeActivated");
	CHECK(AndroidMultiWindowMode::IsActive());
	CHECK(Screen::MayTurnTo(Screen::Orientation::LandscapeRight));
	CHECK_FALSE(Screen::MayTurnTo(Screen::Orientation::Portrait));
	say("OnMultiWindowModeDeactivated");
	CHECK_FALSE(AndroidMultiWindowMode::IsActive());
	CHECK(Screen::MayTurnTo(Screen::Orientation::Portrait));
}

TEST_CASE("The app takes note of palms unless that is switched off")
{
	TestRun run;
	ActivityTouchEventProxy::Initialize();
	int palms = 0;
	ActivityTouchEventProxy::TouchCancelled().Add([&] { ++palms; });
	const auto cancel = std::any_cast<std::function<bool()>>(Plugins::Static(ActivityClass).fields.at("mTouchEventProxy"));
	CHECK(cancel());
	ActivityTouchEventProxy::IsPalmRejectionEnabled() = false;
	CHECK_FALSE(cancel());
	CHECK(palms == 1);
}
