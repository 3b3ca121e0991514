#pragma once
#include "PieceFace.h"
#include "RavoZuzaBreakableController.h"
#include "RavoZuzaLevelData.h"
#include "RavoZuzaMovementController.h"
#include "Workshop.h"
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::RavoZuza
{

// The rules: saws cut the slab, what is cut off from the piece crumbles, and when no block is left the piece flies into its
// picture. A level is done with its last piece, and lost when a saw meets one.
class RavoZuzaGameController : public Component
{
public:
	static constexpr const char* LEVEL_SAVE_KEY = "RAVO_ZUZA_LEVEL"; // levels that have been completed
	static constexpr const char* SEED_SAVE_KEY = "RAVO_ZUZA_LEVEL_SEED";
	static constexpr int MAX_LEVELS = 10;

	Event<bool> OnLevelOver; // true: it is done

	void LoadLevel();
	void StartGame();
	void StopGame();
	void ResetGame(); // the same level after it was lost, else the next one

	int CurrentLevel() const { return m_CurrentLevel; } // from 0
	size_t CurrentStage() const { return m_CurrentStage; }
	const RavoZuzaLevelData& Level() const { return *m_CurrentLevelData; }
	const RavoZuzaBreakableController& Slab() const { return *m_BreakableController; }
	RavoZuzaMovementController& Slide() const { return *m_MovementController; }
	const std::vector<glm::ivec2>& PieceCells() const { return m_PieceCells; } // where it lay in the slab at first
	bool IsAnimatingPiece() const { return m_IsAnimating || m_BeatStageTimerOn; } // no saw can hurt it any more
	static int TemplateOf(int level); // all come in order, then again and again in another

protected:
	void OnWake() override { m_SuccessStartPos = m_SuccessVisual->LocalPosition(); }
	void OnPhysicsStep() override;
	void OnFrame() override;

private:
	RavoZuzaStageData& Stage() const { return *m_CurrentLevelData->Stages()[m_CurrentStage]; }
	bool IsLastStage() const { return m_CurrentStage + 1 >= m_CurrentLevelData->Stages().size(); }
	void SetStageActiveForGameplay(size_t stage);
	void RestartGame();

	void MeetObstacles(glm::vec2 from, glm::vec2 to);
	void Cut(RavoZuzaObstacle& obstacle, glm::vec2 slab);
	void DestroyCubePath(RavoZuzaBlock& block, RavoZuzaObstacle& obstacle);
	void CheckPathForDestruction(RavoZuzaBlock& start);
	void MarkCubeAsDestroyed(RavoZuzaBlock& block);
	void KeepLevel();
	void CrumbleNext();
	void SayUhOh(const std::vector<RavoZuzaBlock*>& group);

	void LookOut();
	void OnNearMiss();
	void LoseGame(RavoZuzaObstacle& obstacle, glm::ivec2 cell);

	void CompleteStage();
	void OnPieceLanded();
	void OnStageCompleteDone();
	void GoToPayoff();

	Ref<RavoZuzaBreakableController> m_BreakableController;
	Ref<RavoZuzaMovementController> m_MovementController;
	Ref<SceneObject> m_PictureBlock;    // to be copied
	std::vector<std::string> m_Pictures; // of the levels' templates, as whole drawings
	Ref<Radaz::Sprites::RadazSprite> m_PuzzlePictureUnderlay; // what the pieces will make, faint
	Ref<SceneObject> m_SuccessVisual;   // the frame of the picture
	Ref<PieceFace> m_Face;
	Ref<Workshop> m_Workshop;
	Ref<Burst> m_Particles, m_Dust, m_Click, m_Confetti;
	Ref<SceneObject> m_UhOh;
	Ref<AudioClip> m_CutSFX, m_CrumbleSFX, m_UhOhSFX, m_NearSFX, m_FreeSFX, m_ClickSFX, m_TeethSFX, m_DoneSFX, m_OopsSFX, m_HelmetSFX;

	Ref<RavoZuzaLevelData> m_CurrentLevelData;
	int m_CurrentLevel = 0;
	size_t m_CurrentStage = 0;
	std::vector<glm::ivec2> m_PieceCells;
	std::vector<RavoZuzaBlock*> m_Bitten, m_BlocksForDestruction; // the second crumble one after the other
	size_t m_DestroyBlockIndex = 0;
	float m_DestroyBlockTimer = 0, m_BeatStageTimer = 0;          // seconds
	bool m_BeatStageTimerOn = false, m_IsAnimating = false;
	bool m_IsPlaying = false, m_LostGame = false;
	bool m_IsStartled = false, m_IsBreathless = false;            // the piece, by what is near
	glm::vec3 m_SuccessStartPos{0};

	FIELDS(m_BreakableController, m_MovementController, m_PictureBlock, m_Pictures, m_PuzzlePictureUnderlay, m_SuccessVisual, m_Face, m_Workshop, m_Particles, m_Dust, m_Click, m_Confetti,
		m_UhOh, m_CutSFX, m_CrumbleSFX, m_UhOhSFX, m_NearSFX, m_FreeSFX, m_ClickSFX, m_TeethSFX, m_DoneSFX, m_OopsSFX, m_HelmetSFX)
};

}
