/*
 * Draws a movable window anew in each frame from a few stored values. Begin handles the title and
 * the finger on it, then sets the places from which Line and Button count on, so it must come
 * first. Lines belong between Begin and End, inside the scrolled area.
 */
#include "GUIWindow.h"
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <engine/overlay/Overlay.h>
#include <engine/text/Font.h>

namespace Radaz::Debugging
{

namespace
{

constexpr Color Backdrop{0, 0, 0, 0.75f};
constexpr float FontSize = 16, LineHeight = 22, ButtonWidth = 100;

}

void GUIWindow::DrawTitle(std::string_view title, glm::vec2 size)
{
	const Touch* finger = Touches::FindTaken(m_Finger);
	// A touch that has just begun under the same id is a new one, so the window lets go.
	if (!finger || finger->phase == TouchPhase::Began) m_Finger = -1;
	else m_Place += finger->delta * glm::vec2(1, -1);
	// Leaves a piece of the title as wide as it is high on the screen, so that it can be dragged
	// back.
	m_Place = glm::clamp(m_Place, {size.y - size.x, 0}, glm::vec2(Screen::Width(), Screen::Height()) - size.y);

	if (!Overlay::Button(m_Place, size, title, FontSize)) return;
	// The press doesn't tell which finger it was, so the one that began in this frame is taken.
	for (int id = 0; id < Touches::Most; ++id)
		if (const Touch* touch = Touches::FindTaken(id); touch && touch->phase == TouchPhase::Began) m_Finger = id;
}

void GUIWindow::Begin(std::string_view title, float height, int buttons)
{
	m_Width = float(Screen::Width()) - ButtonWidth;
	const glm::vec2 top(m_Width, 2 * LineHeight);
	DrawTitle(title, top);
	const glm::vec2 place(m_Place.x, m_Place.y + top.y), size(m_Width, height - top.y);
	Overlay::Label(place, size, "", {.background = Backdrop});
	if (m_FramesToEnd > 0)
	{
		--m_FramesToEnd;
		m_Scroll = std::numeric_limits<float>::infinity();
	}
	Overlay::BeginScroll(place, size, m_Scroll);
	// Lines count from the top of the scrolled area, buttons from the top of the window on the
	// screen.
	m_NextLine = 0;
	m_NextButton = m_Place.y;
	m_ButtonHeight = height / float(buttons);
}

void GUIWindow::Line(std::string_view text, const Color& color)
{
	const float width = m_Width - 4;
	// Reckons each byte as wide as the font is high: with a width of 896, up to 55 bytes skip the
	// measuring.
	const bool isShort = float(text.size()) * FontSize < width; // letters are higher than wide
	const auto lines = isShort || !Font::Main() ? std::vector{TextLayout::Line{0, text.size()}} : TextLayout::Lines(text, Font::Main()->Letters(), {.size = FontSize}, width);
	for (const auto& [begin, end] : lines)
	{
		Overlay::Label({4, m_NextLine}, {width, LineHeight}, text.substr(begin, end - begin), {.fontSize = FontSize, .color = color});
		m_NextLine += LineHeight;
	}
}

void GUIWindow::End() { Overlay::EndScroll(); }

bool GUIWindow::Button(std::string_view text)
{
	const glm::vec2 place(m_Place.x + m_Width, m_NextButton);
	m_NextButton += m_ButtonHeight;
	return Overlay::Button(place, {ButtonWidth, m_ButtonHeight}, text, 14);
}

}
