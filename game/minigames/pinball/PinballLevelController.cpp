/*
 * Stacks pooled sections into levels, each beginning where the last one ended, and draws their
 * order from a shuffled bag. Init can run for every round: it loads the level list and the pools
 * once, then rebuilds the bags and takes back the sections in use. OnLevelCompleted keeps the
 * finished level's sections until OnPreviousLevelHidden or the next completion hands them back.
 */
#include "PinballLevelController.h"
#include <Radaz.Debugging/Devorla.h>
#include <engine/core/Resources.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballLevelController)

using Radaz::Debugging::Devorla;
using Radaz::SeededRandom::SeededRandomExtentions;

namespace
{

constexpr const char* RESOURCE_FORMAT_PATH = "Sections/{0}";
constexpr float INITIAL_SPAWN_POSITION = -10;

}

void PinballLevelController::Init(Radaz::SeededRandom::Random& random, const PinballConfigData& configs, PinballInput& inputs)
{
	m_Random = &random;
	m_Configs = configs;
	m_Inputs = &inputs;
	// The bags and m_CurrentLevel point into this vector, so it is filled just once; growing it
	// later would leave them dangling.
	if (m_OriginalBag.empty())
	{
		m_OriginalBag = PinballLevelConfig::Values().Levels;
		for (const PinballLevel& level : m_OriginalBag) for (const std::string& key : level.Sections) AddPool(key);
	}
	InitBags();
	ResetLevels();
	m_LevelStart = m_GeneratedPosition = INITIAL_SPAWN_POSITION;
	AddStartingLevel();
}

void PinballLevelController::InitBags()
{
	m_CurrentBag.clear();
	m_UsedBag.clear();
	for (const PinballLevel& level : m_OriginalBag) if (IsDrawn(level)) m_CurrentBag.push_back(&level);
	SeededRandomExtentions::Shuffle(m_CurrentBag, *m_Random);
}

void PinballLevelController::RefillBag()
{
	SeededRandomExtentions::Shuffle(m_UsedBag, *m_Random);
	m_CurrentBag.insert(m_CurrentBag.end(), m_UsedBag.begin(), m_UsedBag.end());
	m_UsedBag.clear();
}

void PinballLevelController::ResetLevels()
{
	Release(m_CurrentSections);
	OnPreviousLevelHidden();
	m_CurrentLevel = nullptr;
}

void PinballLevelController::AddStartingLevel()
{
	for (const PinballLevel& level : m_OriginalBag) if (level.Name == m_Configs.StartingLevelKey) return SetLevel(level);
}

void PinballLevelController::OnLevelCompleted()
{
	// A level that still waits goes back now, because the next line overwrites the list and its
	// sections would never return to their pools.
	OnPreviousLevelHidden();
	m_SectionsAwaitingRemoval = std::exchange(m_CurrentSections, {});
	if (m_CurrentLevel && IsDrawn(*m_CurrentLevel)) m_UsedBag.push_back(m_CurrentLevel);
	// With LevelNoRepeatIn at 3, the refill comes when two are left, and the finished level is
	// shuffled in behind them. The lower bound of 1 makes an empty bag refill.
	if (int(m_CurrentBag.size()) < std::max(m_Configs.LevelNoRepeatIn, 1)) RefillBag();
	// Still empty means that no level lies within the difficulty range, so the starting one is
	// repeated.
	if (m_CurrentBag.empty()) return AddStartingLevel();
	const PinballLevel* next = m_CurrentBag.front();
	m_CurrentBag.erase(m_CurrentBag.begin());
	SetLevel(*next);
}

void PinballLevelController::SetLevel(const PinballLevel& level)
{
	m_CurrentLevel = &level;
	m_LevelStart = m_GeneratedPosition;
	for (const std::string& key : level.Sections)
	{
		SectionPool* pool = m_SectionPool[key].get();
		// A key whose asset failed to load is skipped and takes up no height.
		if (!pool) continue;
		PinballSection* section = pool->Get();
		m_CurrentSections.push_back(section);
		section->OnSpawned(m_GeneratedPosition);
		// From -10, sections of 12 and 8 units start at -10 and 2 and raise the top to 10.
		m_GeneratedPosition += section->SectionLength();
	}
}

void PinballLevelController::AddPool(const std::string& key)
{
	const auto [place, isNew] = m_SectionPool.try_emplace(key);
	auto& pool = place->second;
	if (!isNew)
	{
		if (pool) pool->Fill(2); // it is seen below while the next level has one, too
		return;
	}
	const std::string path = fmt::format(RESOURCE_FORMAT_PATH, key);
	const Ref<PinballSection> original = Resources::Load<PinballSection>(path);
	if (!original) return Devorla::LogError("Asset " + key + " could not be found at " + path + "!", this);
	pool = std::make_unique<SectionPool>([this, original, key]
	{
		PinballSection* section = Copy(*original, &Owner());
		section->SectionName = key;
		return section;
	});
	pool->ActionOnRelease.Add(this, [](PinballSection* section) { section->OnReturnToPool(); });
	pool->ActionOnCreate.Add(this, [](PinballSection* section) { section->OnReturnToPool(); });
	pool->Fill(1);
}

void PinballLevelController::Release(Sections& sections)
{
	for (const auto& section : sections) m_SectionPool[section->SectionName]->Release(section.Get());
	sections.clear();
}

void PinballLevelController::OnPreviousLevelHidden() { Release(m_SectionsAwaitingRemoval); }

void PinballLevelController::OnPhysicsStep()
{
	for (const auto& section : m_CurrentSections) section->UpdatePaddles(m_Inputs->LeftRotation(), m_Inputs->RightRotation());
}

}
