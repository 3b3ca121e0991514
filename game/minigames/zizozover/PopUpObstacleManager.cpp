/*
 * Hands out a small ring of pieces: number n of the course stands in slot n % 5, so from the sixth
 * on each takes over the oldest one. Initialize must come before Reset, which builds the first
 * two; SpawnObstacle then adds one a call.
 */
#include "PopUpObstacleManager.h"
#include "ZizoZoverPhysicObject.h"

namespace RadazTrovapark::ZizoZover
{

REGISTER(PopUpObstacleManager)

namespace
{

constexpr int MAX_OBSTACLES_POOL = 5;
constexpr int INITIAL_SPAWNED_OBSTACLES = 2; // flat, to warm up
constexpr int LEVEL_OBSTACLE_LENGTH = 10;    // pieces before the last one

}

void PopUpObstacleManager::Initialize(SceneObject& lead)
{
	for (int i = 0; i < MAX_OBSTACLES_POOL; ++i)
	{
		m_Obstacles.push_back(Copy(*m_ObstaclePrefab, &Owner()));
		m_Obstacles.back()->Initialize(*m_Supplies, lead);
	}
}

void PopUpObstacleManager::Reset()
{
	m_CurrentObstacleAmmount = 0;
	for (const auto& obstacle : m_Obstacles) obstacle->Reset();
	for (int i = 0; i < INITIAL_SPAWNED_OBSTACLES; ++i) SpawnObstacle();
}

void PopUpObstacleManager::SpawnObstacle()
{
	const int index = m_CurrentObstacleAmmount++;
	const auto at = [this](int number) -> PopUpObstacle& { return *m_Obstacles[size_t(number % MAX_OBSTACLES_POOL)]; };
	const bool isFlat = index < INITIAL_SPAWNED_OBSTACLES || index > LEVEL_OBSTACLE_LENGTH; // behind the end stands the castle
	const PopUpObstacle::Size previous = index > 0 ? at(index - 1).CurrentSize() : PopUpObstacle::Size();
	// Number 10 is the last with a stack and the first tagged as the finish; those after it are
	// flat but carry the same tag.
	at(index).BuildObstacle(index, previous, isFlat, index >= LEVEL_OBSTACLE_LENGTH);
}

int PopUpObstacleManager::HighestStack(float from, float to) const
{
	int highest = 0;
	for (const auto& obstacle : m_Obstacles)
	{
		// StackBegin is the middle of the first column, so this lies half a UNIT past the stack's
		// right edge.
		const float end = obstacle->StackBegin() + float(obstacle->CurrentSize().width) * UNIT;
		if (obstacle->Owner().IsActive() && end > from && obstacle->StackBegin() < to) highest = std::max(highest, obstacle->CurrentSize().height);
	}
	return highest;
}

HungryFish& PopUpObstacleManager::FishAt(float x) const
{
	const auto distance = [x](const Ref<PopUpObstacle>& obstacle)
	{
		const SceneObject& fish = obstacle->Fish().Owner();
		return fish.IsActiveInHierarchy() ? std::abs(fish.Position().x - x) : INFINITY;
	};
	// Closed holes count as infinitely far. With none open the first piece's fish is the answer.
	return (*std::min_element(m_Obstacles.begin(), m_Obstacles.end(), [&](const auto& a, const auto& b) { return distance(a) < distance(b); }))->Fish();
}

}
