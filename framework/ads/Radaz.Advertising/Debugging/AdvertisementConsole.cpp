/*
 * Collects what ads report and shows it to developers in a window. LogMessage passes each line to
 * the app's log if that is switched on, and in development builds also keeps it in s_State, from
 * which DrawWindow draws anew in each frame. The two ways are independent, so the window has its
 * lines even while the log is off.
 */
#include "AdvertisementConsole.h"
#include <Radaz.Debugging/BuildInfo.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Debugging/DisplayDebugButtons.h>
#include <deque>
#include <engine/core/EnumNames.h>
#include <engine/device/Device.h>
#include <engine/overlay/Overlay.h>

namespace Radaz::Advertising::Debugging
{

REGISTER(AdvertisementConsole)

using Radaz::Debugging::BuildInfo;

namespace
{

constexpr size_t MostLines = 200;
// Indexed by the value of eLevel, so the order must be the same, and a new level needs a colour
// here.
constexpr Color ColorsOfLevels[]{{0, 1, 0, 1}, {1, 1, 1, 1}, {1, 0.92f, 0.016f, 1}, {1, 0, 0, 1}};

struct AdvertisementEvent
{
	std::string log;
	AdvertisementConsole::eLevel level;
};

struct State
{
	bool isEnabled = false;
	std::deque<AdvertisementEvent> contents; // also before there is a window: who opens it wants to know why none has come
};
PerRun<State> s_State;

}

bool AdvertisementConsole::IsEnabled() { return s_State->isEnabled; }
void AdvertisementConsole::SetIsEnabled(bool isEnabled) { s_State->isEnabled = isEnabled; }
void AdvertisementConsole::ClearConsole() { s_State->contents.clear(); }

void AdvertisementConsole::LogMessage(eLevel level, std::string_view text)
{
	if (s_State->isEnabled) Radaz::Debugging::Devorla::Log("Ads", fmt::format("{}: {}", EnumName(level), text));
	if (!BuildInfo::IsDevelopmentBuild()) return;
	s_State->contents.push_back({std::string(text), level});
	// One line comes and at most one goes: the 201st pushes out the oldest.
	if (s_State->contents.size() > MostLines) s_State->contents.pop_front();
	// Lines may come before the component exists; they are kept, and there is just nothing to
	// scroll.
	if (!IsInstanceNull()) Instance().m_Window.ScrollToBottom();
}

void AdvertisementConsole::OnFrame()
{
	if (!BuildInfo::IsDevelopmentBuild()) return;
	if (m_IsShown) return DrawWindow();
	const glm::vec2 size(Screen::Width() / 10, Screen::Height() / 16);
	if (Radaz::Debugging::DisplayDebugButtons::DisplayDebugButton() && Overlay::Button({(float(Screen::Width()) - size.x) / 2, 10}, size, "Show Ad\nConsole", 13)) Show();
}

void AdvertisementConsole::DrawWindow()
{
	m_Window.Begin("Ads", 600, 7);
	// The filter only hides lines; they come back with "All".
	for (const auto& [log, level] : s_State->contents) if (!m_Filter || m_Filter == level) m_Window.Line(log, ColorsOfLevels[int(level)]);
	m_Window.End();

	const auto filter = [&](std::string_view name, std::optional<eLevel> level)
	{
		// For "All" both sides are empty and therefore equal, so it carries the mark at the start.
		if (!m_Window.Button(fmt::format("{}{}", m_Filter == level ? "> " : "", name))) return;
		m_Filter = level;
		m_Window.ScrollToBottom();
	};
	filter("All", {});
	for (const eLevel level : {eLevel::SUCCESS, eLevel::INFO, eLevel::WARNING, eLevel::ERROR}) filter(EnumName(level), level);
	// The lines have been drawn by now, so clearing can't disturb the loop over them.
	if (m_Window.Button("Clear Console")) ClearConsole();
	if (m_Window.Button("Hide Ad\nConsole")) Hide();
}

}
