/*
 * Keeps a short row of road pieces around the bike, each joined to the one before. The position
 * handed to UpdateCarPosition drives it: passing an exit moves the current index on, and passing
 * the second piece's exit drops the oldest and adds a new one. Ids are drawn from a pool without
 * putting them back, and an empty pool is refilled from the locked pieces. Initialize must come
 * first, as it fills the list of all ids that the refill falls back on.
 */
#include "RiderLevelController.h"
#include <game/meta/leaderboards/LeaderboardService.h>

namespace RadazTrovapark::Rider
{

REGISTER(RiderLevelController)

void RiderLevelController::Initialize()
{
	m_AllLevels = VozozovuvConfig::Values().DefaultLevels;
	m_AllLevels.insert(m_AllLevels.end(), VozozovuvConfig::Values().LockedLevels.begin(), VozozovuvConfig::Values().LockedLevels.end());
	m_Templates.push_back(&Resources::Need<SceneObject>(PathOf(POST_OFFICE_LEVEL_NAME)));
	for (const int id : m_AllLevels) m_Templates.push_back(&Resources::Need<SceneObject>(PathOf(std::to_string(id))));
	StartProgression();
}

void RiderLevelController::ResetLevels()
{
	for (; !m_Levels.empty(); m_Levels.pop_back()) Destroy(&m_Levels.back()->Owner());
	m_CurrentLevel = m_LevelsSinceLastPostOffice = 0;
	m_DebugCurrentLevel -= MAX_LOADED_LEVELS; // the same ones again
	if (m_DebugCurrentLevel < 0) m_DebugCurrentLevel = int(VozozovuvConfig::Values().DefaultLevels.size()) - 1;
	StartProgression();
}

// Seeds and refills both pools together: a draw depends on the pool's size as well as on the seed,
// so one without the other would give a different course.
void RiderLevelController::StartProgression()
{
	m_Random.InitState(Leaderboards::LeaderboardService::GetActivitySeed(eGames::VOZOZOVUV));
	m_SpawnableLevels = VozozovuvConfig::Values().DefaultLevels;
	m_LockedLevels = VozozovuvConfig::Values().LockedLevels;
	for (int i = 0; i < MAX_LOADED_LEVELS; ++i) SpawnNextLevel();
}

void RiderLevelController::SpawnNextLevel()
{
	if (int(m_Levels.size()) >= MAX_LOADED_LEVELS)
	{
		Destroy(&m_Levels.front()->Owner());
		m_Levels.erase(m_Levels.begin());
		// The indices have moved down by one with the oldest piece gone, and the current one must
		// follow.
		--m_CurrentLevel;
	}
	const auto& original = Resources::Need<SceneObject>(PathOf(NextId())).Need<RiderLevel>();
	// Entry is measured within the piece, so subtracting it lays its entry anchor on the last
	// exit: with an exit at x 120 and an entry at -10, the copy stands at 130.
	const glm::vec3 start = m_Levels.empty() ? m_LevelStartAnchor->Position() : m_Levels.back()->Exit();
	m_Levels.push_back(Copy(original, start - original.Entry(), &Owner()));
}

std::string RiderLevelController::NextId()
{
	// With a frequency of 4, four numbered pieces come first, then a post office, then four more.
	if (m_LevelsSinceLastPostOffice >= VozozovuvConfig::Values().PostOfficeSpawnFrequency)
	{
		m_LevelsSinceLastPostOffice = 0;
		return POST_OFFICE_LEVEL_NAME;
	}
	++m_LevelsSinceLastPostOffice;
	// Drawn even if a debug setting replaces the id below, so the pools empty and refill as usual.
	int id = DrawId();
	if (VozozovuvConfig::Values().UseDebugLevelOrder)
	{
		id = m_AllLevels[size_t(m_DebugCurrentLevel)];
		m_DebugCurrentLevel = (m_DebugCurrentLevel + 1) % int(m_AllLevels.size());
	}
	return std::to_string(m_DebugTestLevel > 0 ? m_DebugTestLevel : id);
}

int RiderLevelController::DrawId()
{
	if (m_SpawnableLevels.empty()) UnlockLevels(); // fewer pieces than are loaded before the first one is behind the bike
	const int index = m_Random.Range(0, int(m_SpawnableLevels.size()));
	const int id = m_SpawnableLevels.at(size_t(index));
	m_SpawnableLevels.erase(m_SpawnableLevels.begin() + index);
	return id;
}

// With the bike in the first piece the index is 0. Past that exit it is 1; past the next it
// becomes 2, the oldest piece goes and it is 1 again. One piece thus stays behind the bike and one
// lies ahead.
void RiderLevelController::UpdateCarPosition(float xPosition)
{
	if (m_Levels.size() < 2) return;
	if (m_CurrentLevel < int(m_Levels.size()) && xPosition > m_Levels[size_t(m_CurrentLevel)]->Exit().x)
	{
		LevelComplete();
		++m_CurrentLevel;
	}
	if (xPosition > m_Levels[1]->Exit().x) SpawnNextLevel();
}

void RiderLevelController::LevelComplete() { if (m_SpawnableLevels.empty()) UnlockLevels(); }

// Refills the pool with the next chunk. With five locked and chunks of two, it hands out two, two,
// and then all pieces, as the one left is too few for a chunk. A chunk size of 0 also gives all
// pieces, or the pool would stay empty.
void RiderLevelController::UnlockLevels()
{
	const auto count = size_t(VozozovuvConfig::Values().NbUnlockedLevelsPerChunks);
	if (m_LockedLevels.size() < count || count == 0)
	{
		m_SpawnableLevels = m_AllLevels;
		m_LockedLevels.clear();
		return;
	}
	m_SpawnableLevels.assign(m_LockedLevels.begin(), m_LockedLevels.begin() + long(count));
	m_LockedLevels.erase(m_LockedLevels.begin(), m_LockedLevels.begin() + long(count));
}

std::string RiderLevelController::CurrentLevel() const
{
	// A negative index becomes huge in the cast, so one comparison covers both ends.
	return size_t(m_CurrentLevel) < m_Levels.size() ? m_Levels[size_t(m_CurrentLevel)]->LevelName() : INVALID_LEVEL;
}

}
