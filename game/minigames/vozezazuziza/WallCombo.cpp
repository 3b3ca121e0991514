/*
 * Counts walls reached in time and shows the count on the lamps. Raise sets the time anew,
 * OnPhysicsStep lets it run out, and OnFrame only animates the lamps meanwhile. Nothing runs
 * before the first Raise or after StopGame.
 */
#include "WallCombo.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Time.h>
#include <map>

namespace RadazTrovapark::VozezAzuZiza
{

REGISTER(WallCombo)

namespace
{

const std::map<int, const char*> Names = {{5, "SUPER_COMBO"}, {10, "MEGA_COMBO"}, {20, "ULTRA_COMBO"}, {40, "GALACTIC_COMBO"}, {80, "SUPREME_COMBO"},
	{120, "CRAZY_COMBO"}, {200, "RADICAL_COMBO"}, {500, "EXTREME_COMBO"}};

constexpr float CalloutTime = 1;     // seconds
constexpr float LastMoments = 0.55f; // in which the lamps flicker
constexpr float Flicker = 0.09f;
constexpr int DarkLamps = 4;         // of those that run round

}

// Lamps are numbered from 1 without a gap: the first number that is not found ends the search.
void WallCombo::OnWake()
{
	while (SceneObject* lamp = Owner().Find(fmt::format("lamp-{}/lit", m_Lamps.size() + 1))) m_Lamps.emplace_back(lamp);
}

void WallCombo::Reset()
{
	m_CurrentCombo = m_BestCombo = 1;
	m_TimeLeft = m_RunningTimeLeft = 0;
	ShowLamps(0);
}

int WallCombo::Raise()
{
	const auto& values = ZivudOvavaConfig::Values();
	m_IsPlaying = true;
	// Without time left, or with combos switched off, each wall counts as the first and gives 1
	// point.
	m_CurrentCombo = values.EnableScoreCombos && m_TimeLeft > 0 ? m_CurrentCombo + 1 : 1;
	m_BestCombo = std::max(m_BestCombo, m_CurrentCombo);
	m_TimeLeft = values.MaxTimeIdleForCombo;
	ShowLamps(m_CurrentCombo);
	if (HasName()) CallOut();
	return m_CurrentCombo;
}

std::string WallCombo::Name() const
{
	// Only the exact length has a name: 5 has one and 6 has none, so a callout comes once on the
	// way up.
	const auto name = Names.find(m_CurrentCombo);
	return name == Names.end() ? "" : name->second;
}

float WallCombo::TimeLeft() const { return m_TimeLeft > 0 ? m_TimeLeft / ZivudOvavaConfig::Values().MaxTimeIdleForCombo : 0; }

void WallCombo::CallOut()
{
	Radaz::Audio::AudioManager::Instance().PlaySFX("vozezazuziza/comet_combo");
	m_Host->SetTrigger("Excited");
	m_RunningTimeLeft = CalloutTime;
}

void WallCombo::StopGame() { m_IsPlaying = false; }

void WallCombo::OnPhysicsStep()
{
	if (!m_IsPlaying || m_TimeLeft <= 0) return;
	m_TimeLeft -= Time::PhysicsStep();
	// Past this point the time has just run out, which happens once per combo. The count itself
	// stays until the next Raise, so Combo still tells the last length.
	if (m_TimeLeft > 0) return;
	ShowLamps(0);
	m_Host->SetTrigger("Neutral");
}

void WallCombo::OnFrame()
{
	if (!m_IsPlaying || m_TimeLeft <= 0) return;
	if (m_RunningTimeLeft > 0)
	{
		m_RunningTimeLeft -= Time::Frame();
		// With 8 lamps and 0.5 seconds left this is 4, so the last four are dark. As it falls, the
		// dark part moves on by one lamp at a time; at the end the combo's own lamps return.
		const int first = int(m_RunningTimeLeft * float(m_Lamps.size()) / CalloutTime);
		for (int i = 0; i < int(m_Lamps.size()); ++i) m_Lamps[size_t(i)]->SetActive(m_RunningTimeLeft <= 0 ? i < m_CurrentCombo : (i + first) % int(m_Lamps.size()) >= DarkLamps);
	}
	else if (m_CurrentCombo > 1 && m_TimeLeft < LastMoments) ShowLamps(m_CurrentCombo, std::fmod(m_TimeLeft, 2 * Flicker) < Flicker);
}

void WallCombo::ShowLamps(int count, bool areLit)
{
	// A combo longer than the row of lamps lights them all.
	for (int i = 0; i < int(m_Lamps.size()); ++i) m_Lamps[size_t(i)]->SetActive(areLit && i < count);
}

}
