/*
 * Makes an endless cave out of 18 obstacles and 4 targets that are used in turn. When the leftmost
 * obstacle is far enough behind the camera, PlaceNext puts it at the right end and decides its
 * height, its opening and whether it gets a gate or a target. The score drives the level, which
 * rises as soon as a gate is due and so runs ahead of the ball. Initialize fills both lists and
 * has to come before ResetLevel.
 */
#include "LevelGeneration.h"
#include <engine/core/AnyByWeight.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(LevelGeneration)

using namespace Configurations;
using eTargetType = Target::eTargetType;

namespace
{

constexpr int ObstacleCount = 18, TargetCount = 4;
constexpr int PillarFrequency = 15;     // pieces in a section
constexpr int TargetSpawnFrequency = 7;
constexpr float OffScreenOffset = -10;  // from the camera
constexpr int ObstaclesBeforeStart = 5;
constexpr float GateTop = 5, GateBottom = -7; // from the middle of the cave

struct TargetSpawnRule
{
	eTargetType type;
	int minLevel;
};

constexpr TargetSpawnRule TargetSpawnRules[] = {{eTargetType::DEFAULT, 1}, {eTargetType::ANGLED, 1}, {eTargetType::SWINGING, 1}, {eTargetType::MOVING_VERT, 2}, {eTargetType::MOVING_HORIZ, 3}};

}

void LevelGeneration::Initialize(const GamePlayValues& values)
{
	m_Config = &values;
	for (int i = 0; i < ObstacleCount; ++i) m_Obstacles.push_back(Copy(*m_ObstaclePrefab, &Owner()));
	for (int i = 0; i < TargetCount; ++i) m_Targets.push_back(Copy(*m_TargetPrefab, &Owner()));
}

void LevelGeneration::ResetLevel()
{
	m_CurrentLevel = 1;
	m_NextObstacle = m_NextTarget = 0;
	m_Number = m_PillarCount = m_PreviousScore = m_SpawnCount = m_Look = m_ShownLook = 0;
	m_SectionHeight = m_CurrentChange = 0;
	m_ShouldSpawnGate = false;
	// Five obstacles lie to the left of the start, so the one with index 5 stands at x = 0.
	m_NextX = -ObstaclesBeforeStart * Obstacle::Width;
	for (const auto& obstacle : m_Obstacles) obstacle->ReleaseTarget(); // all at once, or a later one takes away what an earlier one has just got
	NextGate->Hide();
	Tombstone->Reset();
	m_Light->Show(0, 0);
	for (int i = 0; i < ObstacleCount; ++i) PlaceNext();
}

// Holds only from ResetLevel until that obstacle is placed again further on.
Obstacle& LevelGeneration::StartObstacle() const { return *m_Obstacles[ObstaclesBeforeStart]; }

// The obstacle whose middle is nearest to x; the list must not be empty.
const Obstacle& LevelGeneration::ObstacleAt(float x) const
{
	const auto distance = [x](const Ref<Obstacle>& obstacle) { return std::abs(obstacle->Owner().Position().x - x); };
	return **std::min_element(m_Obstacles.begin(), m_Obstacles.end(), [&](const auto& a, const auto& b) { return distance(a) < distance(b); });
}

void LevelGeneration::OnPhysicsStep()
{
	// Before Initialize there is nothing to place.
	if (m_Obstacles.empty()) return;
	while (m_Obstacles[m_NextObstacle]->Owner().Position().x < m_Camera->Position().x + OffScreenOffset) PlaceNext();
}

void LevelGeneration::PlaceNext()
{
	Obstacle& obstacle = *m_Obstacles[m_NextObstacle];
	m_NextObstacle = (m_NextObstacle + 1) % m_Obstacles.size();
	// CanSpawnGate raises the level when it says yes, so it isn't asked again while a gate is
	// still to come.
	if (!m_ShouldSpawnGate) m_ShouldSpawnGate = CanSpawnGate();
	if (++m_PillarCount == PillarFrequency)
	{
		m_PillarCount = 0;
		// The new section begins where the last one was heading: with a change of 3, piece 5 lies
		// 1 higher, piece 14 lies 2.8 higher, and the next section starts at 3.
		m_SectionHeight += m_CurrentChange;
		if (m_Number >= ObstacleCount) m_CurrentChange = GetNextPillarYChange(); // it begins flat
	}
	// A gate that is due waits for the first piece of a section.
	const bool isGate = m_ShouldSpawnGate && m_PillarCount == 0;
	const bool isStart = m_NextX <= 0;
	// The count goes up last, so pieces at the start or on the way to a gate aren't counted. Each
	// seventh of the others has a target.
	const bool hasTarget = !m_ShouldSpawnGate && !isStart && ++m_SpawnCount % TargetSpawnFrequency == 0;
	if (isGate) m_Look = (m_Look + 1) % Pillar::Looks;

	obstacle.Number = m_Number++;
	obstacle.SetPosition({m_NextX, m_SectionHeight + m_CurrentChange * float(m_PillarCount) / PillarFrequency}, m_Look);
	const auto* opening = FindForLevel(m_Config->ObstacleOffsetValues, m_CurrentLevel);
	if (isGate) obstacle.SetOpening(GateTop, GateBottom);
	else if (opening && !m_ShouldSpawnGate) obstacle.SetOpening(*opening, m_CurrentLevel, isStart || hasTarget); // up to a gate they stay as they are
	m_NextX += Obstacle::Width;

	if (isGate)
	{
		// Comes after SetOpening, because the tips of the two pillars are the ends of the gate.
		NextGate->Place(obstacle.Top().Owner().Position(), obstacle.Bottom().Owner().Position());
		m_ShouldSpawnGate = false;
		m_SpawnCount = 0;
	}
	else Tombstone->PlacePrevTombstone(obstacle);
	if (!hasTarget) return;
	obstacle.SetTarget(*m_Targets[m_NextTarget], NextTargetType());
	// The same target comes round after at least 4 * 7 = 28 pieces. There are only 18 obstacles,
	// so the one that had it has been placed anew by then.
	m_NextTarget = (m_NextTarget + 1) % m_Targets.size();
}

bool LevelGeneration::CanSpawnGate()
{
	const auto* rule = FindForLevel(m_Config->LevelThreshold, m_CurrentLevel);
	// Counts only what was scored since the last level: if that began at 12 and 10 are required,
	// the gate is due at 22. Without a rule for this level no gate comes.
	if (!rule || m_ScoreController->CurrentScore() - m_PreviousScore < rule->ScoreRequired) return false;
	++m_CurrentLevel;
	m_PreviousScore = m_ScoreController->CurrentScore();
	GateSpawned();
	return true;
}

float LevelGeneration::GetNextPillarYChange() const
{
	const auto* values = FindForLevel(m_Config->PillarYChangeValues, m_CurrentLevel);
	if (!values) return 0;
	const PillarYChange* change = AnyByWeight(values->PillarYChanges, &PillarYChange::Weight);
	return change ? change->YDifference : 0;
}

eTargetType LevelGeneration::NextTargetType()
{
	eTargetType available[std::size(TargetSpawnRules)] = {eTargetType::DEFAULT};
	int count = 0;
	// The same type doesn't come twice running: at level 1, after ANGLED, the choice is between
	// DEFAULT and SWINGING.
	for (const auto& [type, minLevel] : TargetSpawnRules) if (type != m_PrevSpawnedTargetType && minLevel <= m_CurrentLevel) available[count++] = type;
	return m_PrevSpawnedTargetType = available[GlobalRandom::Range(0, std::max(count, 1))];
}

Obstacle* LevelGeneration::FindForGrapple(glm::vec2 ball, glm::vec2 direction) const
{
	Obstacle* nearest = nullptr;
	float nearestDistance = 0;
	for (Obstacle* obstacle : m_Obstacles)
	{
		const glm::vec2 tip = obstacle->Top().Owner().Position();
		const float far = tip.x + Obstacle::Width / 2 - ball.x; // where the rope would leave the rock again
		// Skips rocks behind him and those the rope would pass below. With a direction of {0.4, 1}
		// and 2 units to the far edge it rises 5, and the tip must not be higher than that above
		// the ball. A direction with x = 0 can't be used.
		if (far < 0 || ball.y + far * direction.y / direction.x < tip.y) continue;
		const float distance = glm::distance(ball, glm::vec2(obstacle->Anchor().Position()));
		// Of the rocks that the rope meets, the one with the nearest ring wins; if it meets none,
		// the result is null.
		if (nearest && distance >= nearestDistance) continue;
		nearest = obstacle;
		nearestDistance = distance;
	}
	return nearest;
}

Target* LevelGeneration::NextTarget(float x) const
{
	// Stays null when no target is waiting to the right of x.
	Target* next = nullptr;
	for (Target* target : m_Targets)
		if (target->IsWaiting() && target->Owner().Position().x > x && (!next || target->Owner().Position().x < next->Owner().Position().x)) next = target;
	return next;
}

void LevelGeneration::PassGate()
{
	// Kept apart from m_Look, which already belongs to the rocks being placed ahead; the light
	// changes only when he gets there.
	m_ShownLook = (m_ShownLook + 1) % Pillar::Looks;
	m_Light->Show(m_ShownLook, 0.8f);
}

}
