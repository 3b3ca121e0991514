/*
 * Reads stylus, display rotation, split screen and cancelled touches from Android's activity
 * through plugin classes, and registers desktop versions of these that stay at rest. The stylus is
 * sampled once before each frame's update, and its getters only return that sample. The
 * split-screen proxy gets its messages in Answer, which locks or frees the screen's orientation
 * and raises the events. State lives for one run, except the palm switch, which is atomic since
 * touches are cancelled on another thread.
 */
#include "AndroidActivity.h"
#include <Radaz.Types/Errors.h>
#include <engine/core/FrameLoop.h>
#include <engine/core/PerRun.h>
#include <glm/gtc/constants.hpp>

namespace Radaz::Platforms::Android
{

namespace
{

constexpr const char* DisplayClass = "com.radaz.platforms.android.AndroidDisplay";
constexpr const char* MultiWindowClass = "com.radaz.platforms.android.AndroidMultiWindowMode";
constexpr float Pi = glm::pi<float>(), HalfPi = Pi / 2, TwoPi = Pi * 2;
// The index is Android's rotation number, counted in quarter turns from 0 to 3, and is used in
// both directions, so the order matters.
constexpr Screen::Orientation Rotations[]{Screen::Orientation::Portrait, Screen::Orientation::LandscapeLeft, Screen::Orientation::PortraitUpsideDown,
	Screen::Orientation::LandscapeRight};

// A desktop has no stylus, a window that doesn't turn, and no second app beside it: all stays as it is at first.
struct Activity : Plugin
{
	// SampleStylus reads these by index: tilt, orientation, x, y, pressure. A change of order has
	// to be made there too.
	static constexpr const char* StylusFields[]{"mStylusTilt", "mStylusOrientation", "mStylusPositionX", "mStylusPositionY", "mStylusPressure"};

	Activity()
	{
		Reset();
		Method("resetStylus", [this](auto&) { Reset(); });
	}
	// The f matters: the fields are read back as float, and an int in the std::any would make that
	// throw.
	void Reset() { for (const char* field : StylusFields) fields[field] = 0.f; }
};

struct DisplayOfTheDevice : Plugin
{
	DisplayOfTheDevice()
	{
		// An orientation that isn't in the table gives 4, which GetScreenOrientation takes as
		// unknown.
		Method("getDisplaySurfaceRotation", [](auto&) { return int(std::find(std::begin(Rotations), std::end(Rotations), Screen::CurrentOrientation()) - Rotations); });
	}
};

struct MultiWindowMode : Plugin
{
	MultiWindowMode() { Method("setProxy", [this](const PluginArguments& arguments) { fields["proxy"] = arguments.at(0); }); }
};

const PluginClass<Activity> s_Activity(ActivityClass);
const PluginClass<DisplayOfTheDevice> s_Display(DisplayClass);
const PluginClass<MultiWindowMode> s_MultiWindow(MultiWindowClass);

struct Sample
{
	float altitude = 0, azimuth = 0, pressure = 0;
	glm::vec2 position{0};
};

struct State
{
	Sample stylus;
	std::vector<const std::any*> stylusFields; // of the activity, found once
	std::shared_ptr<AndroidMultiWindowMode> multiWindowMode;
	Event<> activated, deactivated, touchCancelled;
	bool isMultiWindow = false;
};

PerRun<State> s_State;
std::atomic<bool> s_IsPalmRejectionEnabled{true};

float AltitudeOf(float tilt) { return tilt == 0 ? 0 : HalfPi - tilt; }

float AzimuthOf(float orientation)
{
	// Moves Android's range of -Pi to Pi up to 0 to 2 Pi, then on by a quarter turn, and wraps:
	// -Pi/2 becomes Pi, and Pi becomes Pi/2. Exactly 0 stays 0, as at rest.
	return orientation == 0 ? 0 : std::fmod(std::clamp(orientation + Pi, 0.f, TwoPi) + HalfPi, TwoPi);
}

void SampleStylus()
{
	const auto read = [](int field) { return std::any_cast<float>(*s_State->stylusFields[field]); };
	s_State->stylus = {AltitudeOf(read(0)), AzimuthOf(read(1)), read(4), {read(2), read(3)}};
	// What has been read is wiped in the activity, so a pen that sends nothing more reads as 0 in
	// the next frame. One field that isn't 0 is enough, and at rest the call is spared.
	for (int i = 0; i < 5; ++i) if (read(i) != 0) return void(Plugins::Static(ActivityClass).Call("resetStylus", {}));
}

void LockOrientation()
{
	const auto shown = AndroidDisplay::GetScreenOrientation();
	// Runs in each frame while the screen is shared, so the one permitted orientation follows the
	// display when that turns.
	for (const Screen::Orientation each : Rotations) Screen::MayTurnTo(each) = each == shown;
}

const LoadHook s_Hook(LoadPoint::BeforeFirstScene, &AndroidMultiWindowMode::Initialize);

}

AndroidStylus::AndroidStylus()
{
	// Only the first stylus looks up the fields and joins the frame loop; a second one would
	// otherwise sample, and wipe, twice a frame.
	if (!s_State->stylusFields.empty()) return;
	for (const char* field : Activity::StylusFields) s_State->stylusFields.push_back(&Plugins::Static(ActivityClass).fields[field]);
	FrameLoop::Add<AndroidStylus>(FramePhase::PreUpdate, &SampleStylus);
}

float AndroidStylus::AltitudeAngle() const { return s_State->stylus.altitude; }
float AndroidStylus::AzimuthAngle() const { return s_State->stylus.azimuth; }
glm::vec2 AndroidStylus::Position() const { return s_State->stylus.position; }
float AndroidStylus::Pressure() const { return s_State->stylus.pressure; }

glm::vec2 AndroidStylus::TiltOf(float altitude, float azimuth)
{
	// Put as a negation so that NaN, which fails each comparison, is refused as well.
	if (!(altitude >= 0 && altitude <= HalfPi)) throw ArgumentOutOfRangeError("altitude");
	if (!(azimuth >= 0 && azimuth <= TwoPi)) throw ArgumentOutOfRangeError("azimuth");
	if (altitude == 0 && azimuth == 0) return {0, 0}; // there is none
	// An upright pen gives 0, a flat one length 1. An altitude of Pi/4 with an azimuth of Pi/2
	// gives (0, -0.5).
	return glm::vec2(std::cos(azimuth), -std::sin(azimuth)) * (1 - altitude / HalfPi);
}

std::string AndroidStylus::ToString() const
{
	const glm::vec2 position = Position(), tilt = Tilt();
	return fmt::format("AndroidStylus (AltitudeAngle={}, AzimuthAngle={}, Position=({}, {}), Pressure={}, Tilt=({}, {}))", AltitudeAngle(), AzimuthAngle(), position.x, position.y,
		Pressure(), tilt.x, tilt.y);
}

std::optional<Screen::Orientation> AndroidDisplay::GetScreenOrientation()
{
	const int rotation = Plugins::CallStatic<int>(DisplayClass, "getDisplaySurfaceRotation");
	return rotation >= 0 && rotation < int(std::size(Rotations)) ? std::optional(Rotations[rotation]) : std::nullopt;
}

Event<>& AndroidMultiWindowMode::Activated() { return s_State->activated; }
Event<>& AndroidMultiWindowMode::Deactivated() { return s_State->deactivated; }
bool AndroidMultiWindowMode::IsActive() { return s_State->isMultiWindow; }

void AndroidMultiWindowMode::Initialize()
{
	// Kept in the state because the plugin gets only a weak pointer: the proxy would otherwise be
	// gone at the end of this method.
	s_State->multiWindowMode = std::make_shared<AndroidMultiWindowMode>();
	Plugins::Static(MultiWindowClass).Call("setProxy", {std::weak_ptr<PluginProxy>(s_State->multiWindowMode)});
}

void AndroidMultiWindowMode::Answer(std::string_view method, const PluginArguments&)
{
	const bool isActive = method == "OnMultiWindowModeActivated";
	// A repeated message ends here, or the lock would be added to the frame loop again and the
	// event raised twice. Any method name but the activating one counts as the end of split
	// screen.
	if (std::exchange(s_State->isMultiWindow, isActive) == isActive) return;
	if (isActive) FrameLoop::Add<AndroidMultiWindowMode>(FramePhase::Update, &LockOrientation);
	else
	{
		FrameLoop::Remove<AndroidMultiWindowMode>(FramePhase::Update);
		// Frees all four, whatever was permitted before the screen was shared.
		for (const Screen::Orientation each : Rotations) Screen::MayTurnTo(each) = true;
	}
	(isActive ? Activated() : Deactivated())();
}

Event<>& ActivityTouchEventProxy::TouchCancelled() { return s_State->touchCancelled; }
std::atomic<bool>& ActivityTouchEventProxy::IsPalmRejectionEnabled() { return s_IsPalmRejectionEnabled; }

void ActivityTouchEventProxy::Initialize()
{
	// The switch outlives a run, so one that was turned off earlier is turned on again here.
	s_IsPalmRejectionEnabled = true;
	Plugins::Static(ActivityClass).fields["mTouchEventProxy"] = std::function<bool()>(&OnTouchCancelled);
}

bool ActivityTouchEventProxy::OnTouchCancelled()
{
	// When palms aren't rejected, the activity is told that nobody took note, and no event is
	// raised.
	if (!IsPalmRejectionEnabled()) return false;
	TouchCancelled()();
	return true;
}

}
