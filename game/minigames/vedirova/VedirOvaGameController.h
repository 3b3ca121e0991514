#pragma once
#include "Garden.h"
#include "VedirOvaPlayerController.h"
#include <game/frame/texts/LocalizedPulseText.h>

namespace RadazTrovapark::VedirOva
{

// Leads from flower to flower and from level to level.
class VedirOvaGameController : public Component
{
public:
	static constexpr const char* VEDIR_OVA_LEVEL_KEY = "VEDIR_OVA_LEVEL_KEY";
	static constexpr int PlayAgainLevel = 4; // who has played once begins there, and nothing further on is kept

	Event<int> PointsWon;
	Event<float> GameIsLost; // over in so many seconds

	void InitializeGame();
	void ResetGame();
	void StartGame() { m_Player->EnableShooting(true); }
	void StopGame();

	int CurrentLevel() const { return m_CurrentLevel; }

protected:
	void OnWake() override;

private:
	struct Plan // of a flower
	{
		int layers;
		std::string obstacleSequence;
	};

	const LevelData& Level() const;
	void BeginAt(int level);
	void SpawnTargets();
	void ShowNextTarget();
	void ActivateTarget();
	void SetPlayerColorAfterDelay();
	void OnLayerFinished();
	void OnTargetFinished();
	void JumpAfterDelay();
	void KeepLevel(int level);
	void BeginNextLevelTransition();
	void OnHit(SceneObject* beetle, float overAfter);
	void OnNearMiss(SceneObject* beetle);

	std::vector<Ref<VedirOvaTarget>> m_TargetsInTurn; // two: the next one is there before the last has gone
	Ref<VedirOvaPlayerController> m_Player;
	Ref<Garden> m_Garden;
	Ref<LocalizedPulseText> m_PulseText;

	Ref<VedirOvaTarget> m_Target;                     // the current one
	std::vector<Plan> m_Targets;
	int m_CurrentTarget = 0, m_CurrentLevel = 0;

	FIELDS(m_TargetsInTurn, m_Player, m_Garden, m_PulseText)
};

}
