/*
 * Keeps the player's unlocked skins, the chosen one and the points towards the next, and saves
 * them. Init reads them back; in a round AddPoints collects, OnGameOver saves the points or
 * reports that the goal is reached, and then UnlockNextVirus has to follow.
 */
#include "ViralProgression.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/EnumNames.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Log.h>
#include <fmt/format.h>
#include <optional>
#include <sstream>

namespace RadazTrovapark::Rudaz
{

using Radaz::Saving::SaveManager;

namespace
{

constexpr const char* NEXT_VIRUS_PROGRESSION_SAVED_KEY = "NEXT_VIRUS_PROGRESSION_SAVED_KEY";
constexpr const char* UNLOCKED_VIRUSES_SAVED_KEY = "UNLOCKED_VIRUSES_SAVED_KEY";
constexpr const char* CURRENTLY_SELECTED_VIRUS_SAVE_KEY = "CURRENTLY_SELECTED_VIRUS_SAVE_KEY";
constexpr char SEPERATOR = ';';

// Indexed by eVirus, so both must keep the same order.
constexpr const char* VIRUS_PICTURES[ViralProgression::NumberOfViruses] = {
	"CommonCold", "Ecoli", "Listeria", "DengueCold", "Salmonela", "Leprosy", "Ebola", "Varicella", "Tetanos", "Zika", "Plague", "Tuberculosis",
	"HepA", "HepB", "HepC", "HepE", "Papilloma", "Toro", "Mumps", "Polio", "Rabies", "Measles", "Variola"};

// Empty for an unknown name, which is logged, so that one bad entry in the saved data doesn't
// spoil the rest.
std::optional<eVirus> Parse(const std::string& name)
{
	const auto virus = EnumValue<eVirus>(name);
	if (virus && size_t(*virus) < ViralProgression::NumberOfViruses) return virus;
	Log::Error(fmt::format("No germ is called \"{}\"", name));
	return {};
}

}

const char* PictureOf(eVirus virus) { return VIRUS_PICTURES[size_t(virus)]; }

void ViralProgression::Init(const ViralConfigData& configs)
{
	m_Configs = configs;
	auto& saved = SaveManager::Instance();
	m_CurrentProgressionToNextVirus = saved.Load(NEXT_VIRUS_PROGRESSION_SAVED_KEY, 0);
	LoadUnlockedViruses();
	m_CurrentlySelectedVirus = Parse(saved.Load(CURRENTLY_SELECTED_VIRUS_SAVE_KEY, m_Configs.StartingVirus)).value_or(eVirus::COMMON_COLD);
	// Last, because the goal depends on how many skins have been loaded.
	FindNextUnlock();
}

void ViralProgression::LoadUnlockedViruses()
{
	m_UnlockedViruses.clear();
	// Without saved data the player owns the starting skin. Empty, unknown and repeated names are
	// skipped.
	std::istringstream names(SaveManager::Instance().Load(UNLOCKED_VIRUSES_SAVED_KEY, m_Configs.StartingVirus));
	for (std::string name; std::getline(names, name, SEPERATOR);)
	{
		if (name.empty()) continue;
		const std::optional<eVirus> virus = Parse(name);
		if (virus && !IsVirusUnlocked(*virus)) m_UnlockedViruses.push_back(*virus);
	}
}

void ViralProgression::FindNextUnlock()
{
	const auto& points = m_Configs.PointsRequiredForVirusUnlock;
	const bool isComplete = NumberOfUnlockedViruses() >= NumberOfViruses;
	// The number of unlocked skins is the index, and the last entry serves for all further ones:
	// with {0, 100, 250}, one skin gives 100 and five give 250.
	m_NextUnlockAt = isComplete || points.empty() ? -1 : points[std::min(m_UnlockedViruses.size(), points.size() - 1)];
}

void ViralProgression::AddPoints(int points)
{
	// Points beyond the goal are dropped: 90 + 30 of 100 stays at 100. Without a goal nothing is
	// added.
	if (m_NextUnlockAt > 0) m_CurrentProgressionToNextVirus = std::min(m_CurrentProgressionToNextVirus + points, m_NextUnlockAt);
}

bool ViralProgression::OnGameOver()
{
	// Nothing is saved in this case, as UnlockNextVirus writes a zero.
	if (HasReachedNextUnlock()) return true;
	SaveManager::Instance().Save(NEXT_VIRUS_PROGRESSION_SAVED_KEY, m_CurrentProgressionToNextVirus);
	return false;
}

eVirus ViralProgression::UnlockNextVirus()
{
	// Asked before the list grows. Only to be called while a skin is left, as otherwise
	// COMMON_COLD would be listed twice.
	const eVirus won = NextVirusToUnlock();
	m_UnlockedViruses.push_back(won);
	std::string names;
	for (eVirus each : m_UnlockedViruses) (names += EnumName(each)) += SEPERATOR;
	SaveManager::Instance().Save(UNLOCKED_VIRUSES_SAVED_KEY, names);
	m_CurrentProgressionToNextVirus = 0;
	SaveManager::Instance().Save(NEXT_VIRUS_PROGRESSION_SAVED_KEY, 0);
	FindNextUnlock();
	SelectVirus(won);
	return won;
}

void ViralProgression::SelectVirus(eVirus virus)
{
	m_CurrentlySelectedVirus = virus;
	SaveManager::Instance().Save(CURRENTLY_SELECTED_VIRUS_SAVE_KEY, std::string(EnumName(virus)));
}

eVirus ViralProgression::NextVirusToUnlock() const
{
	// Skins are won in the order of the enum.
	for (int i = 0; i < NumberOfViruses; ++i) if (!IsVirusUnlocked(eVirus(i))) return eVirus(i);
	return eVirus::COMMON_COLD;
}

eVirus ViralProgression::GetRandomUnlockedVirus() const
{
	return m_UnlockedViruses.empty() ? eVirus::COMMON_COLD : m_UnlockedViruses[size_t(GlobalRandom::Range(0, NumberOfUnlockedViruses()))];
}

bool ViralProgression::IsVirusUnlocked(eVirus virus) const { return std::find(m_UnlockedViruses.begin(), m_UnlockedViruses.end(), virus) != m_UnlockedViruses.end(); }

}
