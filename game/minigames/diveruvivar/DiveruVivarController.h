#pragma once
#include "DiveruVivarBlock.h"
#include "DiveruVivarProgression.h"
#include <engine/animation/ClipPlayer.h>
#include <game/frame/effects/Burst.h>
#include <game/frame/texts/ProgressBarWithBest.h>

namespace RadazTrovapark::DiveruVivar
{

class DiveruVivarCameraController;
class DiveruVivarIntroSequence;
class DiveruVivarShootingController;
class DiveruVivarWinSequence;

// The tower and the rules: what has fallen or popped counts, enough of it brings the prize down, and who hits that or fells all
// of the tower has won.
class DiveruVivarController : public Component
{
public:
	Event<int> LevelComplete; // its number
	Event<int> LevelLost;     // its index

	void RestartGame(); // the level that the player has reached, behind the start screen
	void StartGame();
	void EnablePlay();  // the camera has arrived
	void WinGame();
	void StopGame();    // whatever still falls or flies decides nothing any more
	int Level() const { return m_Level; }

	// What the player does.
	void FiredProjectile();
	void StartLoseGameTimer(); // that was the last ball
	void CameraMoved(float height);
	void CameraRotated() { if (!m_IsOver) HideHintAnimation(); } // it turns on for a while after the end
	void UpdateMeshesFromIntroHeight(float height);

	// What blocks tell.
	void KnockBlock(bool fromHit);
	void AddPossiblePowerUp(int blockIndex) { m_PossiblePowerUpIndex.push_back(blockIndex); }
	void IncreaseFallingBlockCount();
	void DecreaesFallingBlockCount() { m_FallingBlockCount = std::max(0, m_FallingBlockCount - 1); }
	void ThrowBits(const DiveruVivarBlock& block) { m_Bits.at(size_t(block.Color()))->At(block.Owner().Position()); }
	void ActivateLinePowerup(glm::vec3 place, std::vector<DiveruVivarBlock*> blocks);
	void ActivateBombParticle(glm::vec3 place);
	void ClearBlocksForColor(TOWER_COLOR color, glm::vec3 place);

	// What is there.
	Mesh* GetMeshFromEnum(TOWER_COLOR color) const { return m_BlockMeshes.at(size_t(color)); }
	Mesh* InactiveMesh() const { return m_InactiveMesh; }
	Mesh* RainbowMesh() const { return m_RainbowMesh; }
	TOWER_COLOR GetUsableColorExcluding(TOWER_COLOR color) const;
	const std::vector<DiveruVivarBlock*>& Tower() const { return m_Tower; }
	float TopOfTower() const;
	bool IsOver() const { return m_IsOver; }

protected:
	void OnPhysicsStep() override;
	void OnFrame() override;
	void OnLateFrame() override;

private:
	// Blocks that go one after the other.
	struct Row
	{
		std::vector<DiveruVivarBlock*> blocks;
		size_t next = 0;
		float timer = 0;
	};

	void ResetGameData();
	void LoadTower();
	void GenerateColors();
	void ActivateStartOfTower();
	int CalculateRowsToShow(float height) const;
	void ShowFaces(BLOCK_EXPRESSION face) const; // in the rows that are in play
	void EnableWinObject();
	void LoseGame();
	void SpawnPowerUp();
	int FindBlockIndexForPowerUp();
	void ClearNext(Row& row);
	void LeanAgainstTurn();
	void PlayHintAnimation();
	void HideHintAnimation();
	void StopHint(); // it doesn't come again

	Ref<DiveruVivarCameraController> m_CameraController;
	Ref<DiveruVivarShootingController> m_ShootingController;
	Ref<DiveruVivarIntroSequence> m_IntroSequence;
	Ref<DiveruVivarWinSequence> m_WinSequence;
	Ref<ProgressBarWithBest> m_ProgressBar;
	Ref<ClipPlayer> m_SwipeHint;           // hidden while it isn't wanted
	Ref<DiveruVivarBlock> m_Prefab;
	std::vector<Ref<Mesh>> m_BlockMeshes;  // one for each colour
	Ref<Mesh> m_InactiveMesh, m_RainbowMesh;
	std::vector<Ref<Burst>> m_Bits;        // of a block that pops, one for each colour
	Ref<Burst> m_PowerParticle, m_BombParticle;
	float m_Gap = 2.87f;                   // radius of the ring

	Progression::TowerDifficultyData m_LevelDifficulty;
	int m_Level = 0;
	std::vector<DiveruVivarBlock*> m_Made, m_Tower;    // the tower has the first ones of those that were ever made
	std::vector<TOWER_COLOR> m_ColorEnumsThisRound;
	float m_BlockHeight = 0;
	int m_BlocksToWin = 0, m_CurrentBlockTotal = 0;
	int m_LastIndexActivated = 0;                      // the lowest block in play
	bool m_IsOver = false, m_HasEnabledWinObject = false;
	float m_LoseGameTimer = 0;                         // seconds that are left; 0: it doesn't run

	int m_CurrentHitCounter = 0;                       // in this shot
	bool m_HasSpawnedPowerupForHit = false;
	std::vector<int> m_PossiblePowerUpIndex;
	Row m_LineBurst, m_Rainbow;
	int m_FallingBlockCount = 0;

	glm::vec3 m_LookedAt{0};                           // by all blocks
	float m_Lean = 0, m_LeanSpeed = 0;                 // of all blocks, while the tower is turned; degrees

	float m_SwipeTimer = 0;                            // seconds until the hint comes again; 0: it doesn't
	float m_HintEnd = 0;                               // seconds until it goes by itself; 0: it doesn't

	FIELDS(m_CameraController, m_ShootingController, m_IntroSequence, m_WinSequence, m_ProgressBar, m_SwipeHint, m_Prefab, m_BlockMeshes, m_InactiveMesh,
		m_RainbowMesh, m_Bits, m_PowerParticle, m_BombParticle, m_Gap)
};

}
