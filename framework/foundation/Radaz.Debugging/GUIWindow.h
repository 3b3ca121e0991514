#pragma once
#include <engine/drawing/Color.h>
#include <glm/vec2.hpp>
#include <string_view>

namespace Radaz::Debugging
{

// A window for developers, above everything: coloured lines, the latest last, and a column of buttons beside them. A finger on
// its title moves it. Whoever has one draws it in each frame:
//
//     m_Window.Begin("3 ads", 600, 2);              // 600 pixels high, with two buttons
//     for (const Line& line : m_Lines) m_Window.Line(line.text, line.color);
//     m_Window.End();
//     if (m_Window.Button("Clear")) m_Lines.clear();
//     if (m_Window.Button("Hide")) m_IsShown = false;
class GUIWindow
{
public:
	void Begin(std::string_view title, float height, int buttons);
	void Line(std::string_view text, const Color& color); // a long one goes on in the next
	void End();
	bool Button(std::string_view text); // true in the frame in which it is pressed
	void ScrollToBottom() { m_FramesToEnd = 2; } // how long the list has become is known a frame later

private:
	void DrawTitle(std::string_view title, glm::vec2 size);

	glm::vec2 m_Place{0, 84};
	int m_Finger = -1; // that moves it
	float m_Scroll = 0;
	int m_FramesToEnd = 0;
	float m_Width = 0, m_NextLine = 0, m_NextButton = 0, m_ButtonHeight = 0; // while it is drawn
};

}
