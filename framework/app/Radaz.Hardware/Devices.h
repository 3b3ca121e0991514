#pragma once
#include <cstdint>
#include <engine/core/Event.h>
#include <engine/core/Geometry.h>
#include <engine/device/Device.h>
#include <engine/device/Window.h>
#include <limits>
#include <optional>

namespace Radaz::Hardware
{

class IBattery
{
public:
	virtual ~IBattery() = default;
	virtual float Level() const = 0; // 0 to 1; -1 without one
	virtual BatteryStatus Status() const = 0;
};

class ICpu
{
public:
	virtual ~ICpu() = default;
	virtual int Count() const = 0;
	virtual int Frequency() const = 0; // megahertz; 0 when it isn't known
	virtual std::string Name() const = 0;
};

// What draws. Numbers are none when nobody knows them, as where the machine's own processor does it.
class IGpu
{
public:
	virtual ~IGpu() = default;
	virtual std::optional<int> ID() const = 0;
	virtual bool IsMultiThreaded() const = 0;   // whether the app draws beside its frames
	virtual std::optional<int> MemorySize() const = 0; // megabytes
	virtual std::string Name() const = 0;
	virtual int ShaderLevel() const = 0;        // the version of the shader language: 320 for 3.20
	virtual std::string Type() const = 0;       // how it is spoken to
	virtual bool UvStartsAtTop() const = 0;     // or a texture's place 0 0 is its lower left corner
	virtual std::string Vendor() const = 0;
	virtual std::optional<int> VendorID() const = 0;
	virtual std::string Version() const = 0;
};

class INetworkAdapter
{
public:
	virtual ~INetworkAdapter() = default;
	bool IsInternetAvailable() const { return Reachability() != Engine::Reachability::None; }
	virtual Engine::Reachability Reachability() const = 0; // what the machine is connected to
};

class ISpeaker
{
public:
	virtual ~ISpeaker() = default;
	virtual float Volume() const = 0;
	virtual float VolumeRatio() const = 0;
	virtual std::string AudioSource() const = 0;
};

class IStorage
{
public:
	static constexpr int64_t RequiredDiskSpace = 50'000'000; // bytes

	virtual ~IStorage() = default;
	virtual int64_t AvailableFreeSpace() const = 0;
	virtual int64_t TotalSize() const = 0;
	bool HasDiskSpace() const { return AvailableFreeSpace() >= RequiredDiskSpace; }
};

// The screen, and the part of it that the app's content takes: all of it, unless it is narrower or wider than the limits.
// Ratios are width / height, sizes pixels, physical sizes inches across.
class Display : public Object
{
public:
	Event<Display&> AspectRatioChanged;

	Display();

	float AspectRatio() const { return m_AspectRatio; }
	float ContentAspectRatio() const;
	Rectangle ContentArea() const { return GetRectWithAspect(ContentAspectRatio(), Resolution()); }
	Rectangle SafeArea() const { return Screen::SafeArea(); } // beside notches and round corners
	Rectangle ContentSafeArea() const;
	glm::vec2 Resolution() const { return {Screen::Width(), Screen::Height()}; }
	void SetResolution(glm::ivec2 resolution) { Window::SetSize(resolution); }
	glm::vec2 NativeResolution() const { return Screen::NativeSize(); } // of the whole screen
	float NativeAspectRatio() const { return NativeResolution().x / NativeResolution().y; }
	Screen::Orientation Orientation() const { return Screen::CurrentOrientation(); }
	int SleepTimeout() const { return Screen::SleepTimeout(); }
	void SetSleepTimeout(int seconds) { Screen::SleepTimeout() = seconds; }
	float DensityDpi() const { return Screen::DotsPerInch(); }
	int DensityScale() const { return DensityScaleOf(DensityDpi()); }
	float PhysicalSize() const { return PixelsToInches(glm::length(Resolution()), DensityDpi()); }
	float ContentPhysicalSize() const;
	bool IsLandscape() const { return !IsUpright(); }
	bool IsPortrait() const { return IsUpright() && m_AspectRatio < 1; }
	bool IsFullScreen() const { return Screen::IsFull(); }
	void SetFullScreen(bool isFull) { Screen::SetFull(isFull); }

	float MinAspectRatio() const { return m_MinAspectRatio; }
	void SetMinAspectRatio(float ratio) { m_MinAspectRatio = std::max(ratio, 0.f); }
	float MaxAspectRatio() const { return m_MaxAspectRatio; }
	void SetMaxAspectRatio(float ratio) { m_MaxAspectRatio = std::max(ratio, 0.f); }

	static Rectangle GetRectWithAspect(float aspect, glm::vec2 maxSize); // in its middle
	static float PixelsToInches(float pixels, float dpi) { return dpi > 0 ? pixels / dpi : 0; }
	static int DensityScaleOf(float dpi); // 0 between 163 and 326

private:
	static bool IsUpright();
	void OnSizeChanged();

	float m_AspectRatio;
	float m_MinAspectRatio = 0, m_MaxAspectRatio = std::numeric_limits<float>::max();
};
using IDisplay = Display;

}
