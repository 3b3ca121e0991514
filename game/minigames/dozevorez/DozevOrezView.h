#pragma once
#include "FishController.h"
#include "GemCombo.h"
#include "MovingEdgesController.h"
#include "MovingObstacleController.h"
#include <Radaz.Utilities/Timer.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/cameras/FollowCamera.h>
#include <game/frame/faces/Onlookers.h>
#include <game/frame/hints/TapHint.h>
#include <game/frame/stage/Daylight.h>

namespace RadazTrovapark::DozevOrez
{

// Gem Swimmer: the camera swims to the right, each press kicks the fish up, grumpy things stand in its way, and gems float
// between them.
class DozevOrezView : public TrovaparkView
{
public:
	static constexpr int MAX_OBSTACLES_POOL = 5;

	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::ZADO_ZUZ; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;

protected:
	void OnPhysicsStep() override;

private:
	void MakeObstacles();
	void SpawnObstacle();
	void SpawnGem();
	void ScorePassedObstacle();
	void PutAway(MovingObstacleController& obstacle);
	void Score(int points);
	void GemHit(SceneObject& gem);
	void CharacterHit(SceneObject& obstacle);
	void StartleEverybody(SceneObject& obstacle);

	Ref<FollowCamera> m_ParentToCamera; // with all that goes along
	Ref<SceneObject> m_SpawnAnchor;    // where obstacles and gems appear
	std::vector<Ref<MovingObstacleController>> m_ObstaclePrefabs; // in turn
	Ref<GemMovingObstacleController> m_GemPrefab;
	Ref<MovingEdgesController> m_Edges;
	Ref<Daylight> m_Daylight; // other waters with another town, every 500 points
	Ref<FishController> m_Fish;
	Ref<GemCombo> m_Combo;
	Ref<DozevOrezAudioController> m_AudioController;
	Ref<Animator> m_Host;              // watches from a bubble
	Ref<Hints::TapHint> m_TapHint;

	Ref<Onlookers> m_Onlookers;
	Radaz::Utilities::Timer m_ObstaclesTimer, m_GemsTimer;
	std::vector<Ref<MovingObstacleController>> m_Obstacles;
	std::vector<Ref<GemMovingObstacleController>> m_Gems;
	int m_CurrentObstacleIndex = 0;    // the next to appear
	int m_PassedObstacleIndex = 0;     // the next to be passed
	int m_CurrentGemIndex = 0;

	FIELDS(m_ParentToCamera, m_SpawnAnchor, m_ObstaclePrefabs, m_GemPrefab, m_Edges, m_Daylight, m_Fish, m_Combo, m_AudioController, m_Host, m_TapHint)
};

}
