/*
 * Chooses the board for a level number: a drawn one first, then one made from the seeds of its
 * range, and otherwise one from the endless list. BoardOf notes whether the endless list was used,
 * and OnLevelComplete moves on in that list only then, so it has to follow the BoardOf of the
 * level that was played. The place in the list and whether it was played through are saved and
 * come back with Load, which must run first.
 */
#include "LevelList.h"
#include <Radaz.Configurations/DataServerClient.h>
#include <Radaz.Extensions/VectorExtensions.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark::DavoVuvu
{

using Radaz::Saving::SaveManager;

namespace
{

constexpr const char* JSON_PATH_FORMAT = "DavoVuvuLevels/{}";
constexpr const char* JSON_LEVEL_RANGE_FORMAT = "Levels{}-{}";
constexpr const char* GENERATED_LEVELS_JSON = "EndlessLevels";
constexpr const char* CONFIG_KEY_POSITIONS = "Positions";
constexpr const char* CONFIG_KEY_START_POSITION = "StartPosition";
constexpr const char* CONFIG_KEY_SEEDS = "Seeds";
constexpr const char* CurrentSaveKey = "DavoVuvuCurrentGeneratedLevel";
constexpr const char* CompletedAllSaveKey = "DavoVuvuCompletedAllGeneratedLevels";

JsonValue Read(const std::string& levelId, const char* member)
{
	return Radaz::Configurations::DataServerClient::GetJsonFileForKey(fmt::format(JSON_PATH_FORMAT, levelId))->GetObjectValue(member, {});
}

glm::ivec2 CellIn(const JsonValue& text) { return Radaz::Extensions::Vector2IntExtensions::Parse(text.Text()); }

Board Turned(Board board, int quarters)
{
	for (int i = 0; i < quarters; ++i)
	{
		// A quarter turn about the origin: (2, 1) becomes (-1, 2). The start turns along, or it
		// could end up off the floor.
		for (glm::ivec2& cell : board.floor) cell = {-cell.y, cell.x};
		board.start = {-board.start.y, board.start.x};
	}
	return board;
}

}

void LevelList::Load()
{
	for (const JsonValue& seed : Read(GENERATED_LEVELS_JSON, CONFIG_KEY_SEEDS).List()) if (seed.IsNumber()) m_GeneratedLevelSeeds.push_back(FromJson<int>(seed));
	m_CurrentGeneratedLevelNb = SaveManager::Instance().Load(CurrentSaveKey, 1);
	m_CompletedAllGeneratedLevels = SaveManager::Instance().Load(CompletedAllSaveKey, false);
}

Board LevelList::BoardOf(int number)
{
	m_WasLastLevelGenerated = false;
	if (const auto drawn = Drawn(number)) return *drawn;
	if (const auto ofRange = OfRange(number)) return *ofRange;
	m_WasLastLevelGenerated = true;
	return Endless();
}

// A board of a single tile could never be completed: that takes a slide.
std::optional<Board> LevelList::Drawn(int number)
{
	const std::string id = fmt::format("Level{}", number);
	Board board;
	for (const JsonValue& cell : Read(id, CONFIG_KEY_POSITIONS).List()) board.floor.push_back(CellIn(cell));
	if (board.floor.size() < 2) return {};
	board.start = CellIn(Read(id, CONFIG_KEY_START_POSITION));
	// A start that is not on the floor counts as no drawn board, and BoardOf goes on to the
	// ranges.
	return board.Has(board.start) ? std::optional(board) : std::nullopt;
}

std::optional<Board> LevelList::OfRange(int number)
{
	const auto& ranges = DavoVuvuConfigs::Values().LevelRanges;
	const auto range = std::find_if(ranges.begin(), ranges.end(), [=](const LevelRange& each) { return each.Min <= number && number <= each.Max; });
	if (range == ranges.end()) return {};
	// The seeds are read only when the range changes. m_LoadedRange begins at 0, which stands for
	// none, since level numbers start at 1.
	if (std::exchange(m_LoadedRange, range->Min) != range->Min) m_LevelRangeSeeds = Read(fmt::format(JSON_LEVEL_RANGE_FORMAT, range->Min, range->Max), CONFIG_KEY_SEEDS).List();
	const size_t index = size_t(number - range->Min);
	// In a range from 11 to 20, level 13 has index 2. If the list is shorter than its range, the
	// level comes from the endless list.
	if (index >= m_LevelRangeSeeds.size()) return {};
	const auto entry = [&](int i) { return int(m_LevelRangeSeeds[index][i].NumberOr(0)); };
	return m_LevelGenerator.GenerateLevel(entry(0), entry(1), entry(2));
}

Board LevelList::Endless()
{
	if (m_GeneratedLevelSeeds.empty()) throw std::runtime_error(std::string(GENERATED_LEVELS_JSON) + " has no seeds");
	// The remainder keeps a saved number usable when the list has become shorter: 57 with 50 seeds
	// takes index 7. The check above keeps the divisor from being 0.
	const Board board = m_LevelGenerator.GenerateLevel(m_GeneratedLevelSeeds[size_t(m_CurrentGeneratedLevelNb) % m_GeneratedLevelSeeds.size()], 0, 0);
	return m_CompletedAllGeneratedLevels ? Turned(board, GlobalRandom::Range(0, 4)) : board;
}

void LevelList::OnLevelComplete()
{
	if (!m_WasLastLevelGenerated) return;
	const int count = int(m_GeneratedLevelSeeds.size());
	// Counts up only until the list has been played through. With 50 seeds, 49 becomes 50 and
	// completes it, and the number is replaced by a random one below before it is saved.
	if (!m_CompletedAllGeneratedLevels && ++m_CurrentGeneratedLevelNb >= count)
	{
		m_CompletedAllGeneratedLevels = true;
		SaveManager::Instance().Save(CompletedAllSaveKey, true);
	}
	if (m_CompletedAllGeneratedLevels) m_CurrentGeneratedLevelNb = GlobalRandom::Range(0, count);
	SaveManager::Instance().Save(CurrentSaveKey, m_CurrentGeneratedLevelNb);
}

}
