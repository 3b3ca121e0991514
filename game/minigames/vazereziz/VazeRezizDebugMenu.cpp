/*
 * Lets a debug build change the game's numbers while play stands still. LoadSavedValues gathers
 * pointers into the configuration, notes the usual value behind each and then puts the saved one
 * there. From then on OnFrame draws a row for each pointer, writes a change through Change and
 * saves it. Lines, m_Values and m_Usual share one index, so their order must agree, and the
 * configuration must outlive the menu.
 */
#include "VazeRezizDebugMenu.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/App.h>
#include <engine/core/Time.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <engine/overlay/Overlay.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(VazeRezizDebugMenu)

using Radaz::Saving::SaveManager;

namespace
{

struct Line
{
	const char* name;
	const char* saveKey;
	float step;
};

// The order is that of the pointers in LoadSavedValues; the last two rows appear only if there are
// thresholds for them.
constexpr Line Lines[] = {{"Speed on the rope", "DebugVazeRezizBaseSpeed", 0.5f}, {"More with each level", "DebugVazeRezizSpeedIncrease", 0.1f},
	{"Points for a rim", "DebugVazeRezizBaseTargetScore", 5}, {"Most gems in a row", "DebugVazeRezizMaxCombo", 1}, {"Points for a gate", "DebugVazeRezizGateScore", 10},
	{"Points to the first gate", "DebugVazeRezizSegment1Threshold", 10}, {"Points to the next one", "DebugVazeRezizSegmentThreshold", 10}};

}

void VazeRezizDebugMenu::LoadSavedValues(Configurations::GamePlayValues& values)
{
	if (!App::IsDebugBuild()) return;
	m_Values = {&values.BaseSpeed, &values.SpeedIncrease, &values.BaseTargetScore, &values.MaxCombo, &values.GateScore};
	// Lines has two rows for gates, so further thresholds are left out. The pointers lead into the
	// vector, which must not grow afterwards.
	for (size_t gate = 0; gate < std::min<size_t>(values.LevelThreshold.size(), 2); ++gate) m_Values.push_back(&values.LevelThreshold[gate].ScoreRequired);
	for (size_t i = 0; i < m_Values.size(); ++i)
	{
		m_Usual.push_back(std::visit([](auto* value) { return float(*value); }, m_Values[i]));
		Change(i, SaveManager::Instance().Load(Lines[i].saveKey, m_Usual[i]));
	}
}

void VazeRezizDebugMenu::Change(size_t value, float to)
{
	// A whole number loses its fraction, 12.7 becomes 12, and anything below zero becomes zero.
	std::visit([to](auto* changed) { *changed = std::decay_t<decltype(*changed)>(std::max(to, 0.f)); }, m_Values[value]);
}

void VazeRezizDebugMenu::OpenMenu(bool isOpen)
{
	m_IsOpen = isOpen;
	Time::SetScale(isOpen ? 0 : 1);
}

// Otherwise the time scale would stay at zero after the menu has gone.
void VazeRezizDebugMenu::OnDisable() { if (m_IsOpen) OpenMenu(false); }

void VazeRezizDebugMenu::OnFrame()
{
	if (!App::IsDebugBuild()) return;
	if (Keys::WasPressed(Key::Tab)) OpenMenu(!m_IsOpen);
	if (!m_IsOpen) return;
	const glm::vec2 screen(Screen::Width(), Screen::Height()), cell = screen / glm::vec2(5, 16);
	const auto button = [&](float column, float row, float width, std::string_view text)
	{
		return Overlay::Button(glm::vec2(column, row + 3) * cell, glm::vec2(width, 1) * cell - 2.f, text, cell.y * 0.3f);
	};
	for (size_t i = 0; i < m_Values.size(); ++i)
	{
		const float row = float(i), value = std::visit([](auto* each) { return float(*each); }, m_Values[i]);
		float changed = value;
		if (button(0, row, 3, fmt::format("{}: {:.2f}", Lines[i].name, value))) changed = m_Usual[i];
		if (button(3, row, 1, "-")) changed -= Lines[i].step;
		if (button(4, row, 1, "+")) changed += Lines[i].step;
		if (changed == value) continue;
		Change(i, changed);
		SaveManager::Instance().Save(Lines[i].saveKey, changed);
	}
	if (button(0, float(m_Values.size()), 5, "Close (a touch on a name: as usual)")) OpenMenu(false);
}

}
