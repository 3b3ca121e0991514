#pragma once
#include "FishController.h"
#include "MovingEdgesController.h"
#include "MovingObstacleController.h"
#include <Radaz.Utilities/Timer.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/hints/TapHint.h>
#include <game/frame/texts/InGameScoreUI.h>
#include <game/frame/texts/LocalizedTextShadow.h>

namespace RadazTrovapark::DozevOrez
{

// Gem Swimmer: the camera swims to the right, the fish is kicked up by each press, grumpy things stand in its way, and gems
// float between them. The view is the round, too.
class DozevOrezView : public TrovaparkView
{
public:
	static constexpr int MAX_OBSTACLES_POOL = 5;

	void OnViewLoaded(const SharedParameters& parameters) override;
	void GainFocus(const SharedParameters& parameters) override;
	void StartClosingSequence() override;
	void OnViewClosed() override;
	void GoToStartGameView(const SharedParameters& parameters) override;

	int CurrentScore() const { return m_CurrentScore; }

protected:
	void OnPhysicsStep() override;
	void OnDestroy() override;

private:
	void MakeObstacles();
	void MoveCamera(); // the round begins
	void StopCamera();
	void ResetCameraPosition();
	void ReplayButtonHit();

	void SpawnObstacle();
	void SpawnGem();
	void ScorePassedObstacle();

	void UpdateScore(int increase);
	void GemHit(SceneObject& gem);
	void PulseComboText();
	void ResetComboText();
	void CharacterHit(SceneObject& obstacle);
	void StartleEverybody(SceneObject& obstacle);

	Ref<SceneObject> m_ParentToCamera; // goes along with the camera
	Ref<SceneObject> m_SpawnAnchor;    // where obstacles and gems appear
	std::vector<Ref<MovingObstacleController>> m_ObstaclePrefabs; // in turn
	Ref<GemMovingObstacleController> m_GemPrefab;
	Ref<MovingEdgesController> m_Edges;
	Ref<FishController> m_Fish;
	Ref<InGameScoreUI> m_CurrentScoreText;
	Ref<LocalizedTextShadow> m_ComboText;
	Ref<DozevOrezAudioController> m_AudioController;
	Ref<Animator> m_Host;              // watches from a bubble
	Ref<ParticleSystem> m_Sparkles;    // behind the fish while gems follow each other
	Ref<Hints::TapHint> m_TapHint;

	int m_CurrentScore = 0;
	int m_CurrentGemBonus = 0; // gems that were eaten one soon after the other
	bool m_GameRunning = false;
	Ref<SceneObject> m_MainCamera;
	glm::vec3 m_InitialCameraPosition{0, 0, -1000};
	Radaz::Utilities::Timer m_ObstaclesTimer, m_GemsTimer, m_ComboTimer;
	std::vector<Ref<MovingObstacleController>> m_Obstacles;
	std::vector<Ref<GemMovingObstacleController>> m_Gems;
	int m_CurrentObstacleIndex = 0; // the next to appear
	int m_PassedObstacleIndex = 0;  // the next to be passed
	int m_CurrentGemIndex = 0;
	std::vector<Ref<Mood>> m_Faces; // of everybody but the fish

	FIELDS(m_ParentToCamera, m_SpawnAnchor, m_ObstaclePrefabs, m_GemPrefab, m_Edges, m_Fish, m_CurrentScoreText, m_ComboText, m_AudioController, m_Host,
		m_Sparkles, m_TapHint)
};

}
