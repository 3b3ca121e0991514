#pragma once
#include <engine/drawing/Color.h>
#include <engine/text/TextLayout.h>
#include <string_view>

namespace Engine
{

// Texts and buttons on top of everything, for developers. There is nothing to set up or to take away: whoever wants one
// there asks for it in each frame, from a frame hook. Places and sizes are in pixels, from the screen's upper left corner.
//
//     if (Overlay::Button({0, 0}, {200, 60}, m_IsOpen ? "Hide" : "Show")) m_IsOpen = !m_IsOpen;
//     if (m_IsOpen) Overlay::Label({0, 60}, {200, 30}, "3 files", {.fontSize = 20});
//
// What comes later lies on top. As long as all ask for the same, the picture isn't drawn again. Scripts can tap them in the
// order in which they are asked for: Overlay1, Overlay2, ...
class Overlay
{
public:
	struct Style
	{
		float fontSize = 24;
		Engine::Color color = Engine::Color::White;
		Engine::Color background = Engine::Color::Clear;
		TextAnchor anchor = TextAnchor::UpperLeft; // where in its place the text stands
	};

	static void Label(glm::vec2 place, glm::vec2 size, std::string_view text, const Style& style);

	// True in the frame in which a finger comes down on it. Nobody else hears of that finger.
	static bool Button(glm::vec2 place, glm::vec2 size, std::string_view text, float fontSize = 24);

	// Can be written in once it was touched, until Enter or a touch elsewhere. True when the text has changed.
	static bool TextField(glm::vec2 place, glm::vec2 size, std::string& text, float fontSize = 24);

	// A window onto a long list. All that is asked for before EndScroll counts its place from the list's upper left corner;
	// only what fits in whole is shown. Fingers pull it; infinity as its place shows the end.
	//     Overlay::BeginScroll({0, 100}, {540, 600}, m_Scroll);
	//     for (size_t i = 0; i < m_Lines.size(); ++i) Overlay::Label({0, i * 30}, {540, 30}, m_Lines[i], {.fontSize = 20});
	//     Overlay::EndScroll();
	static void BeginScroll(glm::vec2 place, glm::vec2 size, float& scroll);
	static void EndScroll();
};

}
