/*
 * Draws a foldable list of class names anew every frame from Class::All(); only the open state,
 * the filter and the scroll position last between frames.
 */
#include "ClassList.h"
#include <engine/device/Device.h>
#include <engine/overlay/Overlay.h>

namespace RadazTrovapark::Gallery
{

REGISTER(ClassList)

void ClassList::OnFrame()
{
	const float width = float(Screen::Width()), unit = width / 18; // one row
	const float top = float(Screen::Height()) * 0.55f;
	if (Overlay::Button({0, top}, {width * 0.3f, unit * 1.4f}, m_IsOpen ? "Hide" : "Classes", unit * 0.8f)) m_IsOpen = !m_IsOpen;
	if (!m_IsOpen) return;
	// A new filter can shorten the list, so scrolling starts again from the top.
	if (Overlay::TextField({width * 0.32f, top}, {width * 0.68f, unit * 1.4f}, m_Filter, unit * 0.8f)) m_Scroll = 0;
	Overlay::BeginScroll({0, top + unit * 1.6f}, {width, unit * 8}, m_Scroll);
	float y = 0;
	for (const Class* each : Class::All())
	{
		// Matches anywhere in the full name, and upper and lower case count as different.
		if (each->fullName.find(m_Filter) == std::string::npos) continue;
		Overlay::Label({unit / 2, y}, {width, unit}, each->fullName, {.fontSize = unit * 0.7f});
		y += unit;
	}
	Overlay::EndScroll();
}

}
