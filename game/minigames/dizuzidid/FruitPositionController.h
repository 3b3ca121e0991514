#pragma once
#include "Hoop.h"
#include <Radaz.Utilities/Timer.h>
#include <engine/physics2d/Colliders2D.h>

namespace RadazTrovapark::DizuZidid
{

enum class eFruitType { FRUIT, GOLDEN_FRUIT };

// Where the fruits float. The one that was caught comes again elsewhere; now and then there is a golden one.
class FruitPositionController : public Component
{
public:
	using Values = Configurations::FruitPositionControllerValues;

	Event<eFruitType, glm::vec3> OnFruitCaught; // and where

	void Initialize(const Values& values) { m_Values = values; }
	void Begin();
	void Stop() { m_IsRunning = false; }
	void Leave(); // both fruits
	void Reset();
	void OnCatch(SceneObject& fruit, glm::vec3 direction);
	void Step(float remainingTime); // in each physics step of the round
	SceneObject& Fruit() const { return *m_Fruit; }
	SceneObject& GoldenFruit() const { return *m_GoldenFruit; } // hidden while there is none

protected:
	void OnWake() override;

private:
	void PlaceFruit(SceneObject& fruit, glm::vec3 place);
	glm::vec3 GetRandomPosition(const SceneObject& fruit);
	void OnRandomTimer();
	void OnCooldownEnd();
	void OnGlobalTimer();
	void SpawnGoldenFruit();

	Ref<SceneObject> m_Fruit, m_GoldenFruit;
	Ref<SceneObject> m_GoldenFace; // turned away shortly before it leaves
	std::vector<Ref<BoxCollider2D>> m_SpawnAreas;
	Ref<Hoop> m_Hoop;

	Values m_Values;
	bool m_IsRunning = false;
	float m_RemainingTime = 0;
	Radaz::Utilities::Timer m_RandomGoldenFruitTimer, m_GlobalGoldenFruitTimer;
	bool m_IsCoolingDown = false;        // the random one came, and stays so long
	bool m_HasRandomFruitSpawned = false;
	std::vector<const BoxCollider2D*> m_AvailableSpawnAreas;

	FIELDS(m_Fruit, m_GoldenFruit, m_GoldenFace, m_SpawnAreas, m_Hoop)
};

}
