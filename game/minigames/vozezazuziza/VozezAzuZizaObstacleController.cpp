/*
 * Plans the thorns by the comet's height and takes them from pools. Each physics step may place
 * the planned thorn, which then plans the next one and perhaps puts energy halfway to it; the step
 * may also take away the lowest thing, and then updates moods and near misses. Things are placed
 * from below upwards, so the front of m_Obstacles is the lowest. Whatever leaves that list goes
 * through RemoveObstacle, back to the pool it came from.
 */
#include "VozezAzuZizaObstacleController.h"
#include <engine/core/GlobalRandom.h>
#include <engine/physics3d/Physics3D.h>

namespace RadazTrovapark::VozezAzuZiza
{

REGISTER(VozezAzuZizaObstacleController)

namespace
{

constexpr int MAX_WALLS_IN_A_ROW_ON_SAME_SIDE = 4;
constexpr float MIN_SAME_SIDE_OBSTACLE_SPAWN_DISTANCE = 0.66f;
constexpr float MIN_DIFF_SIDE_OBSTACLE_SPAWN_DISTANCE = 2.66f;
constexpr float MIN_CENTER_OBSTACLE_SPAWN_DISTANCE = 3;
constexpr float MAX_OBSTACLE_SPAWN_DISTANCE = 6.66f;
constexpr float OBSTACLE_MIN_SIZE = 1.5f, OBSTACLE_MAX_SIZE = 4; // how far from the middle of the shaft that of a thorn is
constexpr float CENTER_OBSTACLE_MAX_POSITION = 1;
constexpr float SPAWN_HEIGHT = 8.6f;          // above the comet
constexpr float RESET_OBSTACLE_OFFSET = 5.12f; // below it

constexpr float ENERGY_SPAWN_BOUND = 1.3f;
constexpr float MINIMUM_DISTANCE_BETWEEN_SPAWNS = 1.5f; // of energy from the thorns above and below it
constexpr float EnergyChance = 0.5f;          // where there is room for it
constexpr int UsualCount = 5; // on screen, of a kind

constexpr float WaryBelow = 3, WaryAbove = 1; // units between it and the comet
constexpr float NearReach = 0.25f;

}

void VozezAzuZizaObstacleController::OnWake()
{
	m_ObstaclePools = {PoolOf(m_RightSideObstacle), PoolOf(m_LeftSideObstacle), PoolOf(m_CenterObstacle)}; // as eObstacleType counts
	m_EnergyPool = PoolOf(m_Energy);
}

// The pool keeps the maker, so that holds its own reference to the template. A copy is dyed once,
// when it is made; after that, getting and releasing it only switch it on and off.
VozezAzuZizaObstacleController::ObstaclePool VozezAzuZizaObstacleController::PoolOf(const Ref<VozezAzuZizaObstacle>& original)
{
	const auto make = [this, original]
	{
		VozezAzuZizaObstacle* obstacle = Copy(*original, &Owner());
		m_ColorController->Dye(obstacle->Owner());
		return obstacle;
	};
	ObstaclePool pool(make, {}, [](VozezAzuZizaObstacle* obstacle) { obstacle->Owner().SetActive(true); }, [](VozezAzuZizaObstacle* obstacle) { obstacle->Owner().SetActive(false); });
	pool.Fill(UsualCount);
	return pool;
}

// RemoveObstacle shortens the list, which ends the loop. The planned distance is 0 only before the
// first round, as each later plan is at least 0.66; so it must be read before it is drawn anew.
void VozezAzuZizaObstacleController::Reset()
{
	m_IsActive = false;
	while (!m_Obstacles.empty()) RemoveObstacle(*m_Obstacles.back());
	m_NearObstacle = nullptr;
	m_SameSideObstaclesInARow = 1;
	const bool isFirstRound = m_NextObstacleDistance == 0; // then the first thorn is on the right: the comet begins at the other wall
	m_NextObstacleType = !isFirstRound && GlobalRandom::Value() > 0.5f ? eObstacleType::LEFT : eObstacleType::RIGHT;
	m_NextObstacleDistance = GlobalRandom::Range(MIN_SAME_SIDE_OBSTACLE_SPAWN_DISTANCE, MAX_OBSTACLE_SPAWN_DISTANCE);
}

void VozezAzuZizaObstacleController::OnPhysicsStep()
{
	if (!m_IsActive) return;
	if (m_PlayerController->TravelDistance() >= m_NextObstacleDistance) SpawnNext();
	// One look at the front is enough, because nothing further back is lower. A thing placed 8.6
	// above the comet goes when it is more than 5.12 below.
	if (!m_Obstacles.empty() && m_PlayerController->TravelDistance() - m_Obstacles.front()->Owner().Position().y > RESET_OBSTACLE_OFFSET) RemoveObstacle(*m_Obstacles.front());
	WarnObstacles();
	WatchNearMiss();
}

// ---- who comes when

void VozezAzuZizaObstacleController::SpawnNext()
{
	// The planned type has to be used before ChooseNext overwrites it, and likewise the old
	// distance is kept to measure the gap.
	SpawnDeathZone(m_NextObstacleType);
	const float before = m_NextObstacleDistance;
	ChooseNext();
	const float gap = m_NextObstacleDistance - before;
	// Energy sits in the middle of the gap, so a gap above 3 leaves more than 1.5 on both sides:
	// with a gap of 4 it is 2 above this thorn and 2 below the next.
	if (gap > 2 * MINIMUM_DISTANCE_BETWEEN_SPAWNS && GlobalRandom::Value() < EnergyChance) SpawnEnergy(gap / 2);
}

// Counts the thorn just placed, then draws the type and distance of the next. Without centre
// thorns between, a change of side sets the count to 1 and three more on that side bring it to 4,
// which is no longer below the limit: the next one must be on the other side. A centre thorn
// leaves the count as it is.
void VozezAzuZizaObstacleController::ChooseNext()
{
	const eObstacleType last = m_NextObstacleType;
	if (last != eObstacleType::CENTER) m_SameSideObstaclesInARow = (last == eObstacleType::LEFT) == m_LastSpawnedLeft ? m_SameSideObstaclesInARow + 1 : 1;
	m_LastSpawnedLeft = last == eObstacleType::LEFT;

	if (last == eObstacleType::CENTER || m_SameSideObstaclesInARow < MAX_WALLS_IN_A_ROW_ON_SAME_SIDE)
		m_NextObstacleType = eObstacleType(GlobalRandom::Range(0, m_PlayerController->PlayTime() > ZivudOvavaConfig::Values().VerticalObstacleStartsAt ? 3 : 2));
	else
	{
		m_NextObstacleType = m_LastSpawnedLeft ? eObstacleType::RIGHT : eObstacleType::LEFT;
		// The forced thorn is on the other side, so its own turn here sets the count to 1.
		m_SameSideObstaclesInARow = 0;
	}

	const bool isOnSameSide = (m_NextObstacleType == eObstacleType::LEFT) == m_LastSpawnedLeft;
	// A change of side needs more room than a thorn on the same side, since the comet has to get
	// across between them.
	const float least = m_NextObstacleType == eObstacleType::CENTER ? MIN_CENTER_OBSTACLE_SPAWN_DISTANCE
		: isOnSameSide ? MIN_SAME_SIDE_OBSTACLE_SPAWN_DISTANCE : MIN_DIFF_SIDE_OBSTACLE_SPAWN_DISTANCE;
	m_NextObstacleDistance += GlobalRandom::Range(least, MAX_OBSTACLE_SPAWN_DISTANCE);
}

void VozezAzuZizaObstacleController::SpawnDeathZone(eObstacleType type)
{
	// Side thorns stand 1.5 to 4 from the middle, and the sign picks the wall: 2 becomes -2 on the
	// left. The smaller the number, the narrower the way past.
	const float x = type == eObstacleType::CENTER ? GlobalRandom::Range(-CENTER_OBSTACLE_MAX_POSITION, CENTER_OBSTACLE_MAX_POSITION)
		: GlobalRandom::Range(OBSTACLE_MIN_SIZE, OBSTACLE_MAX_SIZE) * (type == eObstacleType::LEFT ? -1.f : 1.f);
	Place(m_ObstaclePools[size_t(type)], {x, m_PlayerController->TravelDistance() + SPAWN_HEIGHT});
}

void VozezAzuZizaObstacleController::SpawnEnergy(float above)
{
	Place(m_EnergyPool, {GlobalRandom::Range(-ENERGY_SPAWN_BOUND, ENERGY_SPAWN_BOUND), m_PlayerController->TravelDistance() + SPAWN_HEIGHT + above});
}

void VozezAzuZizaObstacleController::Place(ObstaclePool& pool, glm::vec2 place)
{
	VozezAzuZizaObstacle* obstacle = pool.Get();
	obstacle->StandAt(place);
	// It must stand at its place already, for its position is where the search is made. It joins
	// the list only afterwards.
	ClearRoomFor(*obstacle);
	m_Obstacles.emplace_back(obstacle);
}

void VozezAzuZizaObstacleController::ClearRoomFor(const VozezAzuZizaObstacle& obstacle)
{
	const glm::vec3 size = obstacle.Need<BoxCollider3D>().Size();
	// Twice its collider's size across and upwards, and so deep that a different z makes no
	// difference. The search may find the new thorn itself, which has to stay.
	for (const auto& collider : Physics3D::OverlapBox(obstacle.Owner().Position(), {2 * size.x, 2 * size.y, 200}, {1, 0, 0, 0}, {.layers = m_ObstacleSpawnLayerMask}))
		if (auto* other = collider->Get<VozezAzuZizaObstacle>(); other && other != &obstacle) RemoveObstacle(*other);
}

void VozezAzuZizaObstacleController::RemoveObstacle(VozezAzuZizaObstacle& obstacle)
{
	// What is no longer in the list has been released already; a second release would put the same
	// thorn into its pool twice.
	if (std::erase(m_Obstacles, &obstacle) == 0) return;
	(obstacle.IsEnergy() ? m_EnergyPool : m_ObstaclePools[size_t(obstacle.Type())]).Release(&obstacle);
}

// ---- what they think of the comet

void VozezAzuZizaObstacleController::WarnObstacles()
{
	for (const auto& obstacle : m_Obstacles)
	{
		const float above = obstacle->Owner().Position().y - m_PlayerController->TravelDistance();
		obstacle->BeWary(above > -WaryAbove && above < WaryBelow);
	}
}

// A near miss is told when it ends: something was within the wider radius in the last step and
// nothing is now. So a slow pass counts once, and going straight from one thorn to another tells
// nothing yet.
void VozezAzuZizaObstacleController::WatchNearMiss()
{
	const float radius = m_PlayerController->Radius() + NearReach;
	const auto near = Physics3D::OverlapSphere(m_PlayerController->Owner().Position(), radius, {.layers = m_DangerLayerMask, .most = 1});
	VozezAzuZizaObstacle* obstacle = near.empty() ? nullptr : near.front()->Get<VozezAzuZizaObstacle>();
	if (m_NearObstacle && !obstacle) NearlyHit(*m_NearObstacle);
	m_NearObstacle = obstacle;
}

}
