#pragma once
#include <Radaz.Hardware/IStylus.h>
#include <atomic>
#include <engine/core/Event.h>
#include <engine/device/Device.h>
#include <engine/device/Plugins.h>
#include <optional>

// What the app's window on Android, its activity, tells besides touches and keys.
namespace Radaz::Platforms::Android
{

constexpr const char* ActivityClass = "com.radaz.platforms.android.Activity";

// The stylus, as it was at the beginning of this frame.
class AndroidStylus : public Hardware::IStylus
{
public:
	AndroidStylus();

	float AltitudeAngle() const override;
	float AzimuthAngle() const override;
	glm::vec2 Position() const override;
	float Pressure() const override;
	glm::vec2 Tilt() const override { return TiltOf(AltitudeAngle(), AzimuthAngle()); }
	std::string ToString() const;

	static glm::vec2 TiltOf(float altitude, float azimuth);
};

class AndroidDisplay
{
public:
	static std::optional<Screen::Orientation> GetScreenOrientation(); // as the display is turned; none when it doesn't say
};

// While the app shares the screen with another one, its picture doesn't turn by itself.
class AndroidMultiWindowMode : public PluginProxy
{
public:
	static Event<>& Activated();
	static Event<>& Deactivated();
	static bool IsActive();

	static void Initialize();
	void Answer(std::string_view method, const PluginArguments& arguments) override;
};

// The system takes touches back when it finds that they were a palm.
class ActivityTouchEventProxy
{
public:
	static Event<>& TouchCancelled(); // raised on the activity's thread
	static std::atomic<bool>& IsPalmRejectionEnabled();

	static void Initialize();
	static bool OnTouchCancelled(); // true when the app has taken note
};

}
