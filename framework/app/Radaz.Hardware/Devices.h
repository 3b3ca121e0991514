#pragma once
#include <cstdint>
#include <engine/core/Event.h>
#include <engine/core/Geometry.h>
#include <engine/device/Device.h>
#include <limits>

namespace Radaz::Hardware
{

class IBattery
{
public:
	virtual ~IBattery() = default;
	virtual float Level() const = 0; // 0 to 1
};

class ICpu
{
public:
	virtual ~ICpu() = default;
	virtual int Count() const = 0;
	virtual std::string Name() const = 0;
};

class IGpu
{
public:
	virtual ~IGpu() = default;
	virtual std::string Name() const = 0;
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
