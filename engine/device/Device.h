#pragma once
#include <engine/core/Event.h>
#include <engine/core/Geometry.h>
#include <string>
#include <vector>

namespace Engine
{

// The screen as the app sees it. There is one, and the window is all of it.
class Screen
{
public:
	enum class Orientation { Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight };

	static int Width();
	static int Height();
	static glm::ivec2 NativeSize();        // of the screen that the window is on; without one, of what would be the window
	static Rectangle SafeArea() { return {0, 0, float(Width()), float(Height())}; }
	static std::vector<Rectangle> Cutouts() { return {}; } // what a camera takes of it
	static Orientation CurrentOrientation() { return Width() > Height() ? Orientation::LandscapeLeft : Orientation::Portrait; }
	static float DotsPerInch();            // as on a phone, unless it was set
	static void SetDotsPerInch(float dots);
	static Event<>& SizeChanged();         // raised in the next frame, before the frame hooks

	static bool IsFull();
	static void SetFull(bool isFull);

	static constexpr int NeverSleep = -1, SystemSleep = -2;
	static int& SleepTimeout(); // seconds without a touch until it goes dark; only these two tell a difference

	// Kept for those who ask; a window doesn't turn or dim.
	static bool& MayTurnTo(Orientation orientation);
	static float& Brightness();
};

enum class Reachability { None, Carrier, LocalNetwork };
enum class BatteryStatus { Unknown, Charging, Discharging, NotCharging, Full }; // unknown where there is none

// What is known about the device. The app takes itself for one on Android; the machine below supplies the rest.
class Device
{
public:
	static constexpr std::string_view Platform = "Android";
	static constexpr bool IsHandheld = true;
	static constexpr std::string_view ProductName = "Trovapark";
	static constexpr std::string_view PackageIdentifier = "com.radaz.trovapark";
	static constexpr std::string_view Version = "1.0.0";
	static constexpr int BuildNumber = 1;

	static std::string SystemText(); // "Android OS 13.0 / API-33"
	static std::string Model();
	static std::string Name();
	static std::string Processor();
	static int ProcessorCount();
	static int ProcessorMegahertz(); // 0 where the machine doesn't tell
	static int MemoryMegabytes();
	static float BatteryLevel();     // 0 to 1, or -1 without a battery
	static Engine::BatteryStatus BatteryStatus();

	static Reachability InternetReachability();
	static void SetInternetReachability(Reachability reachability); // switches the network off and on, for scripts
	static Event<>& ReachabilityChanged();
	static Reachability ConnectedNetwork(); // what the machine is connected to, whatever lies beyond; none while it is switched off

	// The same for as long as the app is installed here, of at least 10 characters. Saved games are bound to it.
	static const std::string& UniqueIdentifier();
	static bool IsIdentifierUnread(); // it lies on the disk as another account's, say, and this run has one of its own
	static void SetUniqueIdentifier(std::string identifier);
};

// Opens web pages and mails outside of the app: https and mailto only, and never through a shell.
class Links
{
public:
	static bool Open(const std::string& address);
	static const std::vector<std::string>& Opened(); // in this run
	static void SetOnlyRecorded(bool isOnlyRecorded); // headless runs and tests
};

}
