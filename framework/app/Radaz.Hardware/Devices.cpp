/*
 * Follows the window's shape and works out the rectangle that the content takes in it. A size
 * change ends in OnSizeChanged, which stores the new ratio before it raises AspectRatioChanged, so
 * a listener that asks for ContentArea gets the new one.
 */
#include "Devices.h"
#include <engine/core/Numbers.h>

namespace Radaz::Hardware
{

namespace { float AspectOf(glm::vec2 size) { return size.y > 0 ? size.x / size.y : 0; } }

Display::Display() : m_AspectRatio(AspectOf(Resolution())) { Screen::SizeChanged().Add(this, &Display::OnSizeChanged); }

void Display::OnSizeChanged()
{
	const float aspect = AspectOf(Resolution());
	// A resize from 800 x 600 to 1600 x 1200 raises nothing, though sizes in pixels have changed.
	if (AboutEqual(aspect, m_AspectRatio)) return;
	m_AspectRatio = aspect;
	AspectRatioChanged(*this);
}

float Display::ContentAspectRatio() const
{
	// The lower limit is tested first, so it wins if the two limits ever cross.
	return m_AspectRatio < m_MinAspectRatio ? m_MinAspectRatio : std::min(m_AspectRatio, m_MaxAspectRatio);
}

Rectangle Display::GetRectWithAspect(float aspect, glm::vec2 maxSize)
{
	glm::vec2 size = maxSize;
	// For aspect 1 in 1920 x 1080 the height stays 1080 and the width becomes 1080, which leaves
	// 420 pixels on either side.
	if (aspect > AspectOf(maxSize)) size.y = maxSize.x / aspect;
	else size.x = maxSize.y * aspect;
	const glm::vec2 corner = (maxSize - size) / 2.f;
	return {corner.x, corner.y, size.x, size.y};
}

Rectangle Display::ContentSafeArea() const
{
	const Rectangle content = ContentArea(), safe = Screen::SafeArea();
	const float x = std::max(content.x, safe.x), y = std::max(content.y, safe.y);
	return {x, y, std::min(content.x + content.width, safe.x + safe.width) - x, std::min(content.y + content.height, safe.y + safe.height) - y};
}

float Display::ContentPhysicalSize() const
{
	const Rectangle content = ContentArea();
	return PixelsToInches(glm::length(glm::vec2(content.width, content.height)), DensityDpi());
}

// Tested from the top down: 420 gives 3, 326 gives 2, 200 gives 0 and 160 gives 1.
int Display::DensityScaleOf(float dpi) { return dpi >= 400 ? 3 : dpi >= 326 ? 2 : dpi <= 163 ? 1 : 0; }

bool Display::IsUpright()
{
	const auto orientation = Screen::CurrentOrientation();
	return orientation == Screen::Orientation::Portrait || orientation == Screen::Orientation::PortraitUpsideDown;
}

}
