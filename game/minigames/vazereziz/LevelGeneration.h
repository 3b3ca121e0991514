#pragma once
#include "CaveLight.h"
#include "Gate.h"
#include "Obstacle.h"
#include "TombstoneController.h"

namespace RadazTrovapark::VazeReziz
{

// Builds the cave ahead of the ball out of the rocks that it has left behind. It rises and falls in sections, a target hangs
// here and there, and whenever enough points have been made, a gate opens the next section.
class LevelGeneration : public Component
{
public:
	Event<> GateSpawned; // as soon as it is decided, up to a section before the ball gets there

	void Initialize(const Configurations::GamePlayValues& values);
	void ResetLevel();

	const std::vector<Ref<Obstacle>>& Obstacles() const { return m_Obstacles; }
	Obstacle& StartObstacle() const;
	const Obstacle& ObstacleAt(float x) const;
	float HeightAt(float x) const { return ObstacleAt(x).Owner().Position().y; } // of the cave's middle
	Obstacle* FindForGrapple(glm::vec2 ball, glm::vec2 direction) const; // none when the rope meets no ceiling
	Target* NextTarget(float x) const; // that hasn't been hit or passed
	void PassGate(); // the light changes

	Ref<Gate> NextGate;
	Ref<TombstoneController> Tombstone;

protected:
	void OnPhysicsStep() override;

private:
	void PlaceNext();
	bool CanSpawnGate();
	float GetNextPillarYChange() const;
	Target::eTargetType NextTargetType();

	Ref<Obstacle> m_ObstaclePrefab;
	Ref<Target> m_TargetPrefab;
	Ref<SceneObject> m_Camera;
	Ref<ScoreController> m_ScoreController;
	Ref<CaveLight> m_Light;

	const Configurations::GamePlayValues* m_Config = nullptr;
	std::vector<Ref<Obstacle>> m_Obstacles; // used in turn, as are the targets
	std::vector<Ref<Target>> m_Targets;
	size_t m_NextObstacle = 0, m_NextTarget = 0;
	int m_Number = 0;
	float m_NextX = 0;
	int m_PillarCount = 0;       // in this section
	float m_SectionHeight = 0, m_CurrentChange = 0;
	int m_CurrentLevel = 1;
	int m_PreviousScore = 0;     // when the last gate was decided
	bool m_ShouldSpawnGate = false;
	int m_SpawnCount = 0;
	int m_Look = 0, m_ShownLook = 0;
	Target::eTargetType m_PrevSpawnedTargetType = Target::eTargetType::ANGLED;

	FIELDS(NextGate, Tombstone, m_ObstaclePrefab, m_TargetPrefab, m_Camera, m_ScoreController, m_Light)
};

}
