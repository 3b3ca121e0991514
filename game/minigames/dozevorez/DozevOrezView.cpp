/*
 * Drives a round of the swimming game in physics steps: the camera moves to the right, and two
 * timers place obstacles and gems at the spawn anchor. Both come from fixed pools that are used as
 * rings, with an index each for whose turn it is, and a third index for the obstacle to be passed
 * next. The fish reports its hits through events that are bound at loading. Points go through
 * Score, so that the daylight keeps up with them. ResetRound puts the pools and the indices back
 * together, as one without the other would break the order.
 */
#include "DozevOrezView.h"
#include <engine/core/Time.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::DozevOrez
{

REGISTER(DozevOrezView)

namespace
{

constexpr float INITIAL_SPAWNING_TIMER = 1.2f;
constexpr int OBSTACLE_POINTS = 10;
constexpr glm::vec3 Parked{-1000, 0, 0};

// From the field names of DozevOrezConfigData to the preference names that DozevOrezTuning uses as
// well.
const std::map<std::string, std::string> SavedAs = {
	{"CameraSpeed", "DOZEV_OREZ_CAMERA_SPEED"},
	{"SpawningCooldown", "DOZEV_OREZ_OBSTACLES_SPAWNING_COOLDOWN"},
	{"MinimumVariance", "DOZEV_OREZ_OBSTACLES_MINIMUM_VARIANCE"},
	{"MaximumVariance", "DOZEV_OREZ_OBSTACLES_MAXIMUM_VARIANCE"},
	{"MinVerticalClearance", "DOZEV_OREZ_MIN_VERTICAL_CLEARANCE"},
	{"MaxVerticalClearance", "DOZEV_OREZ_MAX_VERTICAL_CLEARANCE"},
	{"GemSpawnRate", "DOZEV_OREZ_GEM_SPAWNING_RATE"},
	{"DiamondSpawnRate", "DOZEV_OREZ_DIAMOND_SPAWNING_RATE"},
	{"TapVelocity", "DOZEV_OREZ_TAP_VELOCITY"},
	{"Gravity", "DOZEV_OREZ_GRAVITY"},
};

// With a pool of five, 3 leads to 4, and 4 back to 0.
int NextInPool(int index) { return (index + 1) % DozevOrezView::MAX_OBSTACLES_POOL; }

}

void DozevOrezView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(DozevOrezConfig::Document(), SavedAs);
	m_ObstaclesTimer.OnDone.Add(this, &DozevOrezView::SpawnObstacle);
	m_GemsTimer.OnDone.Add(this, &DozevOrezView::SpawnGem);
	m_Fish->CharacterHitAction.Add(this, &DozevOrezView::CharacterHit);
	m_Fish->GemHitAction.Add(this, &DozevOrezView::GemHit);
	MakeObstacles();
	m_Onlookers = &Need<Onlookers>();
	m_Onlookers->Watch(m_Fish->Owner());
	GoToStartGameView(Parameters::Make());
}

void DozevOrezView::MakeObstacles()
{
	for (size_t i = 0; i < MAX_OBSTACLES_POOL; ++i)
	{
		// The prefabs take turns: three of them fill the pool as 0, 1, 2, 0, 1. There must be at
		// least one, or the remainder would divide by zero.
		m_Obstacles.push_back(Copy(*m_ObstaclePrefabs[i % m_ObstaclePrefabs.size()], Parked, &Owner()));
		m_Gems.push_back(Copy(*m_GemPrefab, Parked, &Owner()));
	}
}

// ---- the round

void DozevOrezView::StartRound()
{
	TrovaparkView::StartRound();
	m_ObstaclesTimer.Start(INITIAL_SPAWNING_TIMER);
	// With a cooldown of 1.2, obstacles come at 1.2 and 2.4 seconds, and gems at 1.8 and 3.
	m_GemsTimer.Start(INITIAL_SPAWNING_TIMER + DozevOrezConfig::Values().SpawningCooldown / 2); // halfway between two obstacles
	m_Fish->StartCharacter();
	// Has to follow StartCharacter, which sets the velocity to zero and would undo the kick.
	m_Fish->ApplyMomentum();
	if (IsBeginner()) m_TapHint->Show();
}

void DozevOrezView::StopRound()
{
	TrovaparkView::StopRound();
	m_Fish->StopCharacter();
	m_TapHint->Leave();
}

void DozevOrezView::PutAway(MovingObstacleController& obstacle)
{
	// The height stays as it was, because SpawnObstacle hands it to BuildObstacle later.
	obstacle.Owner().SetPosition({Parked.x, obstacle.Owner().Position().y, Parked.z});
	// Without the flag, an obstacle parked far to the left would look as if the fish had just
	// passed it, and would score.
	obstacle.PlayerPassed = true;
}

void DozevOrezView::ResetRound()
{
	TrovaparkView::ResetRound();
	m_Daylight->Show(0);
	m_ParentToCamera->JumpToStart();
	m_CurrentObstacleIndex = m_PassedObstacleIndex = m_CurrentGemIndex = 0;
	for (const auto& obstacle : m_Obstacles) PutAway(*obstacle);
	for (const auto& gems : m_Gems) PutAway(*gems);
	m_Combo->Reset();
	m_Edges->Reset();
	m_Fish->Reset();
	m_Onlookers->Rest();
}

// Everything that decides a round happens in physics steps, so it is the same at any frame rate.
void DozevOrezView::OnPhysicsStep()
{
	if (!IsRunning()) return;
	m_ParentToCamera->Move({DozevOrezConfig::Values().CameraSpeed * Time::PhysicsStep(), 0, 0});
	m_ObstaclesTimer.Update();
	m_GemsTimer.Update();
	ScorePassedObstacle();
}

void DozevOrezView::SpawnObstacle()
{
	MovingObstacleController& obstacle = *m_Obstacles[size_t(m_CurrentObstacleIndex)];
	obstacle.BuildObstacle(obstacle.Owner().Position().y, m_SpawnAnchor->Position(), false);
	m_CurrentObstacleIndex = NextInPool(m_CurrentObstacleIndex);
	// The time by which the timer ran over is taken off the next wait, so that delays do not add
	// up: 0.01 too late makes it 1.19 instead of 1.2.
	m_ObstaclesTimer.Start(DozevOrezConfig::Values().SpawningCooldown - m_ObstaclesTimer.DoneTimeOver());
}

void DozevOrezView::SpawnGem()
{
	GemMovingObstacleController& gems = *m_Gems[size_t(m_CurrentGemIndex)];
	gems.BuildObstacle(0, m_SpawnAnchor->Position(), true);
	m_Fish->LookAt(&gems.Owner());
	m_CurrentGemIndex = NextInPool(m_CurrentGemIndex);
	m_GemsTimer.Start(DozevOrezConfig::Values().SpawningCooldown - m_GemsTimer.DoneTimeOver());
}

void DozevOrezView::ScorePassedObstacle()
{
	MovingObstacleController& next = *m_Obstacles[size_t(m_PassedObstacleIndex)];
	// Obstacles are passed in the order they were spawned, so looking at one is enough. Once the
	// fish has passed all that are out, the next in the ring is a parked or an already scored one,
	// and its flag ends the test here.
	if (next.PlayerPassed || m_Fish->TailPosition() < next.RightSidePosition()) return;
	next.PlayerPassed = true;
	m_PassedObstacleIndex = NextInPool(m_PassedObstacleIndex);
	Score(OBSTACLE_POINTS);
}

void DozevOrezView::Score(int points)
{
	AddScore(points);
	m_Daylight->Show(CurrentScore());
}

void DozevOrezView::GemHit(SceneObject&)
{
	m_AudioController->PlayCollectGem();
	Score(m_Combo->Collect(m_Fish->Owner()));
}

// Raised from within the fish's HitObstacle, when the fish has already stopped and looks dizzy.
void DozevOrezView::CharacterHit(SceneObject& obstacle)
{
	m_AudioController->PlayFail();
	StartleEverybody(obstacle);
	EndRun();
}

void DozevOrezView::StartleEverybody(SceneObject& obstacle)
{
	m_Onlookers->Show("startled");
	m_Host->SetTrigger("Surprised");
	// An obstacle may come without a face.
	if (Mood* hit = obstacle.GetBelow<Mood>()) hit->Show("dizzy");
	m_ParentToCamera->Shake({16, 10, 0}, 0.25f);
}

}
