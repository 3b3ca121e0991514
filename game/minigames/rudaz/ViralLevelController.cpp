/*
 * Fills the space round the swarm and empties it again behind it, with everything borrowed from
 * the pools. Each physics step moves the units; once the swarm has started and swum far enough,
 * the fields round it are renewed and moving units are put ahead of it, at rates that depend on
 * the running time. Thorns and blobs belong to their field and go back with it, moving ones go
 * back by distance, and lost germs when they have gone. Init has to come before anything else, as
 * it sets the progression and fills the pools.
 */
#include "ViralLevelController.h"
#include <engine/core/GlobalRandom.h>
#include <engine/core/Time.h>
#include <numeric>

namespace RadazTrovapark::Rudaz
{

REGISTER(ViralLevelController)

namespace
{

constexpr float SPAWNING_GRID_SIZE = 666;
constexpr int LEVEL_GENERATION_RADIUS = 1; // fields on each side of the swarm's
constexpr int INNER_GRID_SIZE = 3;         // squares to a side of a field, with one thorn each at most
constexpr int INNER_GRID_SQUARES = INNER_GRID_SIZE * INNER_GRID_SIZE;
constexpr float INNER_SIZE = SPAWNING_GRID_SIZE / INNER_GRID_SIZE;
constexpr float VIRUS_HALF_SIZE = 12.5f;   // so much of a square stays free at its edges
constexpr float CHECK_SPAWNING_THRESHOLD = 50;
// Deletion has to lie beyond spawning, or a newcomer could be removed at the next cleanup.
constexpr float DYNAMIC_SPAWNING_DISTANCE = 666, DYNAMIC_DELETION_DISTANCE = 800;
constexpr float FORWARD_SPAWN_RANGE_DEGREES = 45;
constexpr float DYNAMIC_CLEANUP_INTERVAL = 2;
constexpr float BACKGROUND_BLOB_SPAWN_RATE = 0.2f, BACKGROUND_BLOB_POSITION_OFFSET_VARIANCE = 150, BACKGROUND_BLOB_SCALE_VARIANCE = 0.5f;

// The last row whose time has come, so the rows must be in ascending order: of rows at 0, 30 and
// 60, a time of 45 gets the one at 30. Before the first row, or without rows, a default Row
// applies.
template <class Row> Row InForce(const std::vector<Row>& rows, float time)
{
	const auto row = std::find_if(rows.rbegin(), rows.rend(), [time](const Row& each) { return each.Time <= time; });
	return row == rows.rend() ? Row{} : *row;
}

glm::vec2 CornerOf(std::pair<int, int> cell) { return glm::vec2(cell.first, cell.second) * SPAWNING_GRID_SIZE; }

// Squares are numbered row by row: 5 is column 2, row 1, with its middle 555 and 333 from the
// corner. The thorn is then moved by up to 111 - 12.5 = 98.5 in some direction, so it stays inside
// its square.
glm::vec2 PlaceIn(std::pair<int, int> cell, int square)
{
	const glm::vec2 middle(float(square % INNER_GRID_SIZE) + 0.5f, float(square / INNER_GRID_SIZE) + 0.5f);
	return CornerOf(cell) + middle * INNER_SIZE + GlobalRandom::InCircle() * (INNER_SIZE / 2 - VIRUS_HALF_SIZE);
}

}

void ViralLevelController::Init(const ViralProgression& progression)
{
	m_Progression = &progression;
	// Before m_Flock->Init, because the germs of the last round are still found through the
	// swarm's members.
	ResetGame();
	m_PoolManager->InitializePools(progression);
	ViralAlliedUnit& first = m_PoolManager->GetVirusFromPool(progression.CurrentVirusSelected());
	// The swarm begins at the origin, which is also where the first fields are laid.
	first.OnSpawned(glm::vec2(0), 0);
	m_Flock->Init(first);
}

// Gives everything that is out back to its pool and empties the lists, so that no unit is both
// listed here and free to be fetched again.
void ViralLevelController::ResetGame()
{
	for (auto* list : {&m_ActiveBacteria, &m_ActiveWaterBears})
	{
		for (const auto& enemy : *list) m_PoolManager->ReturnEnemyToPool(*enemy);
		list->clear();
	}
	for (const auto* list : {&std::as_const(m_ActiveViruses), &std::as_const(m_LostViruses), &m_Flock->Members()}) for (const auto& virus : *list) m_PoolManager->ReturnVirusToPool(*virus);
	m_ActiveViruses.clear();
	m_LostViruses.clear();
	for (auto& [cell, grid] : m_SpawningGrids) RemoveGrid(grid);
	m_SpawningGrids.clear();
}

void ViralLevelController::OnGameStart()
{
	m_NextCleanup = DYNAMIC_CLEANUP_INTERVAL;
	// Not left to OnPhysicsStep, which would wait until the swarm has swum the first 50 units.
	CheckStaticSpawning();
}

void ViralLevelController::OnGameOver()
{
	for (auto* list : {&m_ActiveBacteria, &m_ActiveWaterBears}) for (const auto& enemy : *list) enemy->OnGameOver();
}

// Units go on moving whether or not the swarm has started; spawning and cleanup need a started
// one.
void ViralLevelController::OnPhysicsStep()
{
	StepUnits();
	if (!m_Flock->HasStarted()) return;
	if (glm::distance(m_Flock->Place(), m_LastSpawnCheckLocation) > CHECK_SPAWNING_THRESHOLD)
	{
		CheckStaticSpawning();
		CheckDynamicSpawning();
	}
	if ((m_NextCleanup -= Time::PhysicsStep()) > 0) return;
	// Added rather than set, so that what a step overshoots isn't lost: at -0.01 the next wait is
	// 1.99 seconds.
	m_NextCleanup += DYNAMIC_CLEANUP_INTERVAL;
	CheckDynamicUnitRemoval();
}

void ViralLevelController::StepUnits()
{
	for (auto* list : {&m_ActiveBacteria, &m_ActiveWaterBears}) for (const auto& enemy : *list) enemy->Step();
	for (const auto& virus : m_ActiveViruses) virus->Step();
	// The predicate does the work as well: it steps each lost germ once and hands it back in the
	// same pass in which it leaves the list.
	std::erase_if(m_LostViruses, [this](const Ref<ViralAlliedUnit>& virus)
	{
		virus->Step();
		if (virus->HasGone()) m_PoolManager->ReturnVirusToPool(*virus);
		return virus->HasGone();
	});
}

// ---- what stands still

void ViralLevelController::SetCurrentSpawnRates()
{
	const float time = m_Flock->RunTime();
	m_StaticRates = InForce(ViralConfig::Values().StaticEnemySpawnRates, time);
	m_BacteriaRates = InForce(ViralConfig::Values().BacteriaSpawnRates, time);
	m_WaterBearRates = InForce(ViralConfig::Values().WaterBearSpawnRates, time);
	m_VirusRates = InForce(ViralConfig::Values().VirusSpawnRates, time);
}

void ViralLevelController::CheckStaticSpawning()
{
	m_LastSpawnCheckLocation = m_Flock->Place();
	SetCurrentSpawnRates();
	// Rounded down, not towards zero: x = -10 is in field -1 and x = 10 in field 0. Otherwise the
	// fields on both sides of the origin would share a number.
	const glm::ivec2 middle = glm::floor(m_Flock->Place() / SPAWNING_GRID_SIZE);
	// The larger of both offsets counts, so the fields that are kept form a square of 3 by 3 with
	// the swarm's in the middle.
	const auto isNear = [middle](Cell cell) { return std::max(std::abs(cell.first - middle.x), std::abs(cell.second - middle.y)) <= LEVEL_GENERATION_RADIUS; };
	// Old fields go first, so that their thorns are in the pool again when the new ones ask for
	// some. When the swarm crosses one border, three fields go and three come; the other six stay
	// as they are.
	std::erase_if(m_SpawningGrids, [&](auto& each)
	{
		if (!isNear(each.first)) RemoveGrid(each.second);
		return !isNear(each.first);
	});
	for (int x = -LEVEL_GENERATION_RADIUS; x <= LEVEL_GENERATION_RADIUS; ++x)
		for (int y = -LEVEL_GENERATION_RADIUS; y <= LEVEL_GENERATION_RADIUS; ++y)
			if (const Cell cell{middle.x + x, middle.y + y}; !m_SpawningGrids.contains(cell)) m_SpawningGrids[cell] = SpawnGrid(cell);
}

// Thorns take different squares of the field, so they can't pile up. Their number is drawn from
// the rates in force now; a field keeps its thorns when the rates change later.
ViralLevelController::InnerGrid ViralLevelController::SpawnGrid(Cell cell)
{
	InnerGrid grid;
	const bool isEmpty = GlobalRandom::Value() <= m_StaticRates.ChanceOfEmpty;
	// The upper end of a whole-number Range is excluded, hence Max + 1. More thorns than the 9
	// squares are cut off, as the loop below uses up one square for each.
	const int count = isEmpty ? 0 : std::min(GlobalRandom::Range(m_StaticRates.Min, m_StaticRates.Max + 1), INNER_GRID_SQUARES);
	std::vector<int> squares(INNER_GRID_SQUARES);
	std::iota(squares.begin(), squares.end(), 0);
	for (int i = 0; i < count; ++i)
	{
		const auto square = squares.begin() + GlobalRandom::Range(0, int(squares.size()));
		ViralEnemy& thorn = m_PoolManager->GetEnemyFromPool(eUnitType::STATIC);
		thorn.OnSpawned(PlaceIn(cell, *square), GlobalRandom::Range(0.f, 360.f));
		grid.Enemies.push_back(&thorn);
		squares.erase(square);
	}
	// As long as the rates allow no thorns there are no blobs either; after that about one field
	// in five gets one, even a field that came out empty.
	if (m_StaticRates.Max <= 0 || GlobalRandom::Value() >= BACKGROUND_BLOB_SPAWN_RATE) return grid;

	SceneObject& blob = m_PoolManager->GetBlobFromPool();
	const auto varied = [](float most) { return GlobalRandom::Range(-most, most); };
	// The middle of the field, 333 from its corner, give or take 150 each way. The blob keeps its
	// own depth.
	const glm::vec2 place = CornerOf(cell) + SPAWNING_GRID_SIZE / 2 + glm::vec2(varied(BACKGROUND_BLOB_POSITION_OFFSET_VARIANCE), varied(BACKGROUND_BLOB_POSITION_OFFSET_VARIANCE));
	blob.SetPosition({place, blob.Position().z});
	blob.SetLocalScale(1 + varied(BACKGROUND_BLOB_SCALE_VARIANCE));
	blob.SetLocalAngles({0, 0, GlobalRandom::Range(0.f, 360.f)});
	blob.ShowHereAtOnce();
	blob.SetActive(true);
	grid.BackgroundElement = &blob;
	return grid;
}

void ViralLevelController::RemoveGrid(const InnerGrid& grid)
{
	for (const auto& thorn : grid.Enemies) m_PoolManager->ReturnEnemyToPool(*thorn);
	if (grid.BackgroundElement) m_PoolManager->ReturnBlobToPool(*grid.BackgroundElement);
}

// ---- what moves

void ViralLevelController::CheckDynamicSpawning()
{
	SpawnEnemy(eUnitType::BACTERIA, m_BacteriaRates, m_ActiveBacteria);
	SpawnEnemy(eUnitType::WATER_BEAR, m_WaterBearRates, m_ActiveWaterBears);
	if (int(m_ActiveViruses.size()) >= m_VirusRates.Max) return;
	ViralAlliedUnit& virus = m_PoolManager->GetVirusFromPool(m_Progression->GetRandomUnlockedVirus());
	virus.OnSpawned(PlaceAhead(), GlobalRandom::Range(0.f, 360.f));
	m_ActiveViruses.push_back(&virus);
}

void ViralLevelController::SpawnEnemy(eUnitType type, const DynamicUnitSpawn& rates, std::vector<Ref<ViralEnemy>>& list)
{
	// Caught ones stay in the list until they are far away, so they count towards the maximum,
	// too.
	if (int(list.size()) >= rates.Max) return;
	ViralEnemy& enemy = m_PoolManager->GetEnemyFromPool(type);
	// The speed is worked out from what the swarm does at this moment: a ratio of 0.5 at a flock
	// speed of 200 gives 100.
	enemy.InitEnemy(m_Flock->Owner(), rates.ChaseRadius, rates.SpeedRatio * m_Flock->CurrentFlockSpeed(), rates.TurnRate);
	const glm::vec2 place = PlaceAhead(), way = m_Flock->Place() - place;
	// A water bear faces the swarm from the start, the others look anywhere.
	enemy.OnSpawned(place, type == eUnitType::WATER_BEAR ? HeadingOf(way) : GlobalRandom::Range(0.f, 360.f));
	list.push_back(&enemy);
}

// A point on the circle of 666 round the swarm, at most 45 degrees off its heading.
glm::vec2 ViralLevelController::PlaceAhead() const
{
	const float heading = m_Flock->Heading() + GlobalRandom::Range(-FORWARD_SPAWN_RANGE_DEGREES, FORWARD_SPAWN_RANGE_DEGREES);
	return m_Flock->Place() + WayOf(heading) * DYNAMIC_SPAWNING_DISTANCE;
}

// Thorns aren't looked at, as they go with their fields, and lost germs aren't either, as
// StepUnits returns them.
void ViralLevelController::CheckDynamicUnitRemoval()
{
	const auto isFar = [this](const ViralUnit& unit) { return glm::distance(unit.Place(), m_Flock->Place()) > DYNAMIC_DELETION_DISTANCE; };
	std::erase_if(m_ActiveViruses, [&](const auto& virus)
	{
		if (!isFar(*virus)) return false;
		m_PoolManager->ReturnVirusToPool(*virus);
		return true;
	});
	for (auto* list : {&m_ActiveBacteria, &m_ActiveWaterBears})
		std::erase_if(*list, [&](const auto& enemy)
		{
			if (!isFar(*enemy)) return false;
			m_PoolManager->ReturnEnemyToPool(*enemy);
			return true;
		});
}

}
