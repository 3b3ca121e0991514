/*
 * Lays the world ahead of the knight and clears it away behind him. UpdatePosition asks
 * m_PathSpawner for more path; the spawner's events come back here to place tiles, scenery and
 * imps. The tile counts go on to m_Progression, whose events change the difficulty or lay a gate
 * to another biome. That biome's pieces are used from the moment its path is laid, but
 * BiomeEntered waits until the height given to UpdatePosition reaches the gate.
 */
#include "VudadozazeLevelController.h"
#include "VudadozazeCollectable.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/core/EnumNames.h>
#include <engine/physics2d/Physics2D.h>

namespace RadazTrovapark::Vudadozaze
{

REGISTER(VudadozazeLevelController)

namespace
{

constexpr int PRE_BIOME_CHANGE_DELTA = -4;
constexpr int PRE_BIOME_CHANGE_GATE_POSITION = 2;
constexpr int BiomeChangeCounts = 6;  // tiles, before the gate and after it, towards the next change
constexpr float SCREEN_GENERATION_BUFFER = 250;
constexpr float GateHeight = 250;     // is still in sight for a while when its ground no longer is

constexpr int StartLanes = 5, StartLength = 6; // tiles
constexpr float EnemyDepth = -0.1f;
constexpr int PathPieceTypes = 3;

constexpr int MIN_GAP_BETWEEN_BACKGROUND_SPAWNS = 4; // tiles
constexpr float BACKGROUND_ELEMENT_SPAWN_RATE = 0.5f;
constexpr float BACKGROUND_ELEMENT_SIDE_BUFFER = 100;
constexpr float FarthestScenery = 260;               // from the middle
constexpr float SceneryRadius = 40;
constexpr int SPRITE_KEY_COUNTS[] = {10, 6};         // kinds in each world

}

void VudadozazeLevelController::OnWake()
{
	// These have to be in place before Init, which lays the first tiles at once.
	m_PathSpawner.m_OnTileSpawned.Add(this, &VudadozazeLevelController::OnTileSpawned);
	m_PathSpawner.m_OnPathSectionGenerated.Add(this, &VudadozazeLevelController::SpawnSectionEnemies);
	m_Progression.m_OnBiomeChanged.Add(this, &VudadozazeLevelController::SetCurrentBiome);
	m_Progression.m_OnDifficultyChanged.Add(this, &VudadozazeLevelController::SetDifficulty);
}

void VudadozazeLevelController::Init(Radaz::SeededRandom::Random& random, const VudadozazeConfigData& configs)
{
	SeedRandom(random);
	for (AlongPath* each : AllAlong()) each->Reset();
	m_GatesAhead.clear();
	m_TilesSinceLastSpawned = m_CurrentDifficulty = 0;
	m_CameraLead = configs.CameraMaxYDeltaOffset;
	// Set before any path is laid, as it picks the pieces and the starting segment. The list needs
	// at least one biome, or at() throws.
	m_CurrentBiome = configs.Biomes.at(0).Biome;
	m_Progression.Init(configs);
	m_PathSpawner.Init(*m_Random, configs, VudadozazeSegmentConfig::Values().Segments);
	LayStart();
	m_Progression.OnPathGenerated(AddStartingSegment());
	UpdatePosition(0);
}

// So wide that nobody who taps at once runs off before he can tap again.
void VudadozazeLevelController::LayStart()
{
	// Five columns and five rows before START_POSITION, so that the sixth tile of lane 0 lies
	// right on it.
	const glm::ivec2 first = VudadozazePathSpawner::START_POSITION - glm::ivec2(StartLength - 1);
	for (int lane = 0; lane < StartLanes; ++lane)
	{
		for (int i = 0; i < (lane == 0 ? StartLength : StartLength - 1); ++i)
		{
			const bool isFrontEdge = lane == 0 || i == 0;
			const ePathPieceType type = !isFrontEdge ? ePathPieceType::NoPillar : (lane + i) % 2 ? ePathPieceType::Pillar_Right : ePathPieceType::Pillar_Left;
			// A step in i goes up to the right and a step in lane up to the left: lane 2 with i 1
			// lies at first + (-1, 3).
			OnTileSpawned({first + glm::ivec2(i - lane, i + lane), type, lane == 0, false});
		}
	}
}

int VudadozazeLevelController::AddStartingSegment() { return m_PathSpawner.AddDesignedSegment(fmt::format("{}StartSegment", EnumName(m_CurrentBiome))); }

void VudadozazeLevelController::UpdatePosition(float yPosition)
{
	// With a half height of 300 and a lead of 50 the reach is 600. From height 0, path is laid
	// until its end is in row 28, at 616.
	const float reach = Radaz::Cameras::CameraManager::Instance().MainCamera()->orthographicSize + m_CameraLead + SCREEN_GENERATION_BUFFER;
	while (PlaceOfTile(m_PathSpawner.CurrentPathEnd()).y <= yPosition + reach)
	{
		const int generated = m_PathSpawner.GeneratePath();
		// Without new tiles the end stays where it is, and the loop would not stop.
		if (generated == 0) break;
		m_Progression.OnPathGenerated(generated);
	}
	for (AlongPath* each : AllAlong()) each->CleanUp(yPosition - reach - (each == m_Gates ? GateHeight : 0));
	// Gates are added as the path climbs, so the first is the lowest. At most one is entered in a
	// call.
	if (m_GatesAhead.empty() || yPosition < m_GatesAhead.front().height) return;
	// Copied, since the erase takes the entry away.
	const eBiome entered = m_GatesAhead.front().biome;
	m_GatesAhead.erase(m_GatesAhead.begin());
	BiomeEntered(entered);
}

void VudadozazeLevelController::SetDifficulty(int difficulty)
{
	m_CurrentDifficulty = difficulty;
	m_PathSpawner.SetDifficulty(difficulty);
}

// Four tiles to the left and four back; in the middle of these stands the gate.
void VudadozazeLevelController::SetCurrentBiome(eBiome biome)
{
	if (biome == m_CurrentBiome) return;
	// Changed before the sections are laid, so that the path up to the gate has the new look
	// already.
	m_CurrentBiome = biome;
	m_PathSpawner.EndFirstBiome();
	m_PathSpawner.GenerateSection(PRE_BIOME_CHANGE_DELTA);
	m_PathSpawner.GenerateSection(PRE_BIOME_CHANGE_GATE_POSITION);
	m_Progression.OnPathGenerated(BiomeChangeCounts);
	// Worked out between the two sections, because the next one moves the path's end on.
	const glm::vec2 gate = PlaceOfTile(VudadozazePathSpawner::NextPathPosition(m_PathSpawner.CurrentPathEnd(), true));
	m_Gates->Place(size_t(biome), WithDepth(gate));
	m_GatesAhead.push_back({gate.y, biome});
	m_PathSpawner.GenerateSection(PRE_BIOME_CHANGE_GATE_POSITION);
	m_Progression.OnPathGenerated(BiomeChangeCounts);
	AddStartingSegment();
}

void VudadozazeLevelController::OnTileSpawned(const PathTile& tile)
{
	const glm::vec2 place = PlaceOfTile(tile.place);
	AlongPath& path = tile.isMainPath ? *m_Path : *m_SidePaths;
	// The pieces stand in three for each biome: type 2 of Pirate is 1 * 3 + 2 = 5.
	SceneObject& piece = path.Place(size_t(m_CurrentBiome) * PathPieceTypes + size_t(tile.type), WithDepth(place));
	piece.SetLocalScale({tile.isGoingRight ? 1 : -1, 1, 1});
	if (tile.isMainPath) SpawnBackgroundElements(place);
}

void VudadozazeLevelController::SpawnSectionEnemies(const PathSection& section)
{
	const glm::vec2 first = PlaceOfTile(section.first), last = PlaceOfTile(section.last);
	for (int i = 1; i <= section.numberOfEnemies; ++i)
	{
		// Two imps stand at 1/3 and 2/3 of the way, so the corners stay free.
		const glm::vec2 place = glm::mix(first, last, float(i) / float(section.numberOfEnemies + 1));
		SceneObject& enemy = m_Enemies->Place(0, WithDepth(place, EnemyDepth));
		// A section that leads left has an imp that looks right, towards the knight.
		enemy.Need<VudadozazeCollectable>().OnSpawned(first.x > last.x, m_CurrentDifficulty, m_CurrentBiome);
	}
}

// Beside a tile, on the side where there is room.
void VudadozazeLevelController::SpawnBackgroundElements(glm::vec2 tile)
{
	static const uint32_t s_Path = Layers::Mask({"Path"});
	// The first try is at the fourth tile, and a failed one is repeated at the next. Random values
	// are drawn only when they are needed, so a change in the order of these tests changes all
	// that follows from the same seed.
	if (++m_TilesSinceLastSpawned < MIN_GAP_BETWEEN_BACKGROUND_SPAWNS || m_Random->value() >= BACKGROUND_ELEMENT_SPAWN_RATE) return;
	constexpr float Distance = TILE_X_SIZE + BACKGROUND_ELEMENT_SIDE_BUFFER, Room = FarthestScenery - Distance;
	// Distance is 140 and Room 120. A tile at x 160 has no room on its right, so the piece goes to
	// the left, between -260 and 20.
	const bool isRight = std::abs(tile.x) > Room ? tile.x < 0 : m_Random->value() > 0.5f;
	const glm::vec2 place(isRight ? m_Random->Range(tile.x + Distance, FarthestScenery) : m_Random->Range(-FarthestScenery, tile.x - Distance), tile.y);
	// The count is not set back here, so the next tile of the main path may try again.
	if (!Physics2D::OverlapCircle(place, SceneryRadius, {.layers = s_Path, .most = 1}).empty()) return;
	m_TilesSinceLastSpawned = 0;
	// The kinds of both worlds share one list, where those of Pirate begin at 10.
	const int before = m_CurrentBiome == eBiome::Medieval ? 0 : SPRITE_KEY_COUNTS[0];
	const int kind = m_Random->Range(0, SPRITE_KEY_COUNTS[size_t(m_CurrentBiome)]);
	m_Scenery->Place(size_t(before + kind), WithDepth(place)).SetLocalScale({m_Random->value() > 0.5f ? 1 : -1, 1, 1});
}

}
