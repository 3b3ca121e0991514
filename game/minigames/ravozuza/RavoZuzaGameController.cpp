/*
 * Runs a game in which a slab of blocks round a puzzle piece is slid against saws until no block
 * is left. A physics step moves the slab, lets the saws cut and hurt, then updates the warnings; a
 * frame crumbles loose blocks and, after a short pause, ends the stage. From there control passes
 * through the callbacks of the stage's sequence to the next stage or to the finished picture.
 * m_LostGame, m_IsAnimating and m_IsPlaying decide whether saws count, so whatever starts or ends
 * a stage has to keep them right.
 */
#include "RavoZuzaGameController.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Time.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>
#include <game/frame/random/Random.h>
#include <game/frame/scores/HighScoreManager.h>
#include <numeric>

namespace RadazTrovapark::RavoZuza
{

REGISTER(RavoZuzaGameController)

using Radaz::Audio::AudioManager;
using Radaz::Saving::SaveManager;

namespace
{

constexpr float BlockWidth = 0.98f, PieceBlockWidth = 0.7f; // cells, as saws feel them: the piece forgives a scratch
constexpr float LongestStep = 0.5f;                         // of the slab between two looks at the saws
constexpr float BREAK_BLOCK_DELAY = 0.0025f, BEAT_STAGE_DELAY = 0.5f; // seconds
constexpr size_t HeavyGroup = 21, LoudGroup = 6;            // blocks
constexpr float DangerAt = 1.3f, StartledAt = 2.6f, BreathlessAt = 0.9f, CalmAgainAt = 1.7f; // cells from the teeth
constexpr float SUCCESS_SCALE_TIME = 0.75f, SUCCESS_TEXTURE_SCALE = 2;
constexpr glm::vec3 SuccessPlace{12, 4, 22};
constexpr float TowardsCamera = -10;                        // degrees

}

// The first MAX_LEVELS levels come in order. Later ones read a shuffled list, which is made anew
// at each call but comes out the same while the saved seed does, so a level keeps its template.
int RavoZuzaGameController::TemplateOf(int level)
{
	if (level < MAX_LEVELS) return level;
	std::vector<int> numbers(MAX_LEVELS);
	std::iota(numbers.begin(), numbers.end(), 0);
	Radaz::SeededRandom::Random random(SaveManager::Instance().Load(SEED_SAVE_KEY, 0));
	Radaz::SeededRandom::SeededRandomExtentions::Shuffle(numbers, random);
	return numbers[size_t((level + 1) % MAX_LEVELS)];
}

// ---- levels and stages ----

void RavoZuzaGameController::LoadLevel()
{
	m_CurrentLevel = std::max(0, SaveManager::Instance().Load(LEVEL_SAVE_KEY, 0));
	if (m_CurrentLevelData) m_CurrentLevelData->DestroyLevel();
	m_CurrentLevelData = Copy(Resources::Need<RavoZuzaLevelData>(fmt::format("Prefabs/ravozuza/Level_{}", TemplateOf(m_CurrentLevel))), &Owner());
	m_CurrentLevelData->LoadLevel(*m_PictureBlock);
	const std::string& image = m_CurrentLevelData->PuzzleImagePath();
	m_PuzzlePictureUnderlay->SwitchSprite(image.empty() ? m_Pictures.at(size_t(TemplateOf(m_CurrentLevel))) : image);
	std::vector<std::string> solved;
	for (int level = 0; level < m_CurrentLevel; ++level) solved.push_back(m_Pictures.at(size_t(TemplateOf(level))));
	m_Workshop->ShowSolved(solved);
	RestartGame();
}

void RavoZuzaGameController::RestartGame()
{
	m_LostGame = m_IsAnimating = false;
	// Cancels the delayed helmet of LoseGame, which is tied to this object and would otherwise
	// come down on the restarted piece.
	Tweens::Kill(this);
	Tweens::Kill(m_SuccessVisual.Get());
	m_SuccessVisual->SetLocalPosition(m_SuccessStartPos);
	m_SuccessVisual->SetLocalAngles({0, 0, 0});
	m_SuccessVisual->SetLocalScale(1);
	m_CurrentLevelData->InitObstacles();
	SetStageActiveForGameplay(0);
}

// After a loss the same level begins again at its first stage. After a win LoadLevel reads the
// number that KeepLevel has raised.
void RavoZuzaGameController::ResetGame() { m_LostGame ? RestartGame() : LoadLevel(); }

void RavoZuzaGameController::StartGame()
{
	m_IsPlaying = true;
	m_MovementController->SetLocked(false);
}

void RavoZuzaGameController::StopGame()
{
	m_IsPlaying = false;
	m_MovementController->SetLocked(true);
}

void RavoZuzaGameController::SetStageActiveForGameplay(size_t stage)
{
	m_CurrentStage = stage;
	m_BlocksForDestruction.clear();
	m_DestroyBlockIndex = 0;
	m_BeatStageTimerOn = m_IsStartled = m_IsBreathless = false;
	m_BeatStageTimer = 0;
	for (const auto& each : m_CurrentLevelData->Stages()) if (each != &Stage()) each->HideStage();
	Stage().ShowStage(m_MovementController->Owner());
	m_CurrentLevelData->ApplyClipForPuzzle(Stage());

	RavoZuzaPuzzlePiece& piece = Stage().PuzzlePiece();
	m_PieceCells = piece.PieceBlocks();
	// From the piece's own cells to those of the slab. The order must stay, since LookOut uses the
	// index to tell the piece which block is in danger; LoseGame subtracts the start again.
	for (glm::ivec2& cell : m_PieceCells) cell += Stage().PuzzleStart();
	m_MovementController->Reset();
	m_BreakableController->AddBlocksToController(Stage().SlabCells(), m_PieceCells, m_MovementController->Owner());

	m_Face->Sit(piece);
	m_Face->LookAt(*Stage().Gap());
	m_Workshop->Watch(piece.Owner());
}

// ---- saws and slab ----

void RavoZuzaGameController::OnPhysicsStep()
{
	if (!m_CurrentLevelData) return;
	const glm::vec2 before = m_MovementController->Place();
	m_MovementController->Step();
	if (m_IsPlaying && !m_LostGame && !m_IsAnimating)
	{
		MeetObstacles(before, m_MovementController->Place());
		// A loss in this step must keep its squeezed face, which LookOut could replace.
		if (!m_LostGame) LookOut();
	}
}

void RavoZuzaGameController::OnFrame()
{
	CrumbleNext();
	if (m_BeatStageTimerOn && !m_LostGame && (m_BeatStageTimer += Time::Frame()) >= BEAT_STAGE_DELAY) CompleteStage();
}

void RavoZuzaGameController::MeetObstacles(glm::vec2 from, glm::vec2 to)
{
	// A step of 1.2 cells gives 1 + 2 parts of 0.4 each, so that a fast slab doesn't jump past a
	// saw. A slab at rest still gets one part, because saws may come to it.
	const int parts = 1 + int(glm::distance(from, to) / LongestStep);
	for (int part = 1; part <= parts; ++part)
	{
		const glm::vec2 slab = glm::mix(from, to, float(part) / float(parts));
		for (const auto& obstacle : m_CurrentLevelData->Obstacles())
		{
			Cut(*obstacle, slab);
			// Saws go on cutting blocks while this holds, but the piece can't be hurt.
			if (IsAnimatingPiece()) continue;
			for (const glm::ivec2 cell : m_PieceCells) if (obstacle->DistanceTo(slab + glm::vec2(cell), PieceBlockWidth / 2) <= 0) return LoseGame(*obstacle, cell);
		}
	}
}

void RavoZuzaGameController::Cut(RavoZuzaObstacle& obstacle, glm::vec2 slab)
{
	// Gathered first, since DestroyCubePath takes blocks out of the very list that is searched
	// here.
	m_Bitten.clear();
	for (RavoZuzaBlock* block : m_BreakableController->BlocksOnShape())
		if (obstacle.DistanceTo(slab + glm::vec2(block->GridCoordinates()), BlockWidth / 2) <= 0) m_Bitten.push_back(block);
	for (RavoZuzaBlock* block : m_Bitten) DestroyCubePath(*block, obstacle);
}

void RavoZuzaGameController::DestroyCubePath(RavoZuzaBlock& block, RavoZuzaObstacle& obstacle)
{
	const glm::vec3 place = block.Owner().Position();
	// Empties the cell before the neighbours are checked, or CutOffWith could still find a way to
	// the piece through this block.
	MarkCubeAsDestroyed(block);
	// The small nudge keeps normalize from dividing by zero when the block is right at the saw's
	// middle.
	block.FlyOff(glm::normalize(CellOf(place) - obstacle.Place() + glm::vec2(0.01f, 0)));
	obstacle.Bite();
	m_Particles->At(place + glm::vec3(0, 1, 0));
	AudioManager::Instance().PlaySFX(m_CutSFX);
	Vibrate(Impact::LIGHT);
	// One cut can split the slab into several parts, so each neighbour is asked for itself.
	for (const glm::ivec2 side : Sides) if (RavoZuzaBlock* next = m_BreakableController->BlockAt(block.GridCoordinates() + side)) CheckPathForDestruction(*next);
}

void RavoZuzaGameController::CheckPathForDestruction(RavoZuzaBlock& start)
{
	if (start.m_IsDoomed) return;
	const auto& group = m_BreakableController->CutOffWith(start);
	if (group.empty()) return;
	// Queued nearest first, so the crumbling runs away from the cut. The flag keeps a block from
	// being queued twice.
	for (RavoZuzaBlock* block : group) if (!std::exchange(block->m_IsDoomed, true)) m_BlocksForDestruction.push_back(block);
	if (group.size() >= LoudGroup) SayUhOh(group);
}

// The part has noticed that nothing holds it any more.
void RavoZuzaGameController::SayUhOh(const std::vector<RavoZuzaBlock*>& group)
{
	glm::vec3 sum{0};
	for (const RavoZuzaBlock* block : group) sum += block->Owner().Position();
	m_UhOh->SetPosition(sum / float(group.size()) + glm::vec3(0, 2.5f, -1.5f));
	// A second group soon after the first would otherwise be hidden too early by the pending
	// Vanish.
	Tweens::Kill(m_UhOh.Get());
	Tween::Appear(m_UhOh, 1, 0.12f);
	Tween::Vanish(m_UhOh, 0.15f).After(0.5f);
	AudioManager::Instance().PlaySFX(m_UhOhSFX);
	if (group.size() >= HeavyGroup) m_Workshop->Cheer(0.6f);
}

void RavoZuzaGameController::MarkCubeAsDestroyed(RavoZuzaBlock& block)
{
	if (m_BreakableController->UpdateBlockCount(block) > 0) return;
	m_BeatStageTimerOn = true;
	// Loose blocks go on crumbling after a loss, so the last one may fall then; that must not
	// count as a win.
	if (IsLastStage() && !m_LostGame) KeepLevel();
}

// At once: who goes home while the last piece flies has done the level, too.
void RavoZuzaGameController::KeepLevel()
{
	SaveManager::Instance().Save(LEVEL_SAVE_KEY, m_CurrentLevel + 1);
	HighScoreManager::Instance().Save(eGames::DODOZE_DIDIVU, m_CurrentLevel + 1); // for the wheel, which shows it
}

// One block a frame, however short the delay: a large group crumbles away bit by bit.
void RavoZuzaGameController::CrumbleNext()
{
	if (m_BlocksForDestruction.empty() || (m_DestroyBlockTimer += Time::Frame()) < BREAK_BLOCK_DELAY) return;
	m_DestroyBlockTimer = 0;
	RavoZuzaBlock& block = *m_BlocksForDestruction[m_DestroyBlockIndex];
	if (m_BreakableController->BlockAt(block.GridCoordinates()) == &block) // and no saw was quicker
	{
		// The neighbours needn't be checked here: whatever hangs together with this block was
		// queued with it.
		MarkCubeAsDestroyed(block);
		block.Crumble();
		m_Dust->At(block.Owner().Position() + glm::vec3(0, 1, 0));
		AudioManager::Instance().PlaySFX(m_CrumbleSFX);
		Vibrate(m_BlocksForDestruction.size() < HeavyGroup ? Impact::LIGHT : Impact::HEAVY);
	}
	// Groups cut off meanwhile are added behind, so the list is emptied only once its end is
	// reached.
	if (++m_DestroyBlockIndex < m_BlocksForDestruction.size()) return;
	m_BlocksForDestruction.clear();
	m_DestroyBlockIndex = 0;
}

// ---- the piece and what it fears ----

void RavoZuzaGameController::LookOut()
{
	const glm::vec2 slab = m_MovementController->Place();
	const auto& obstacles = m_CurrentLevelData->Obstacles();
	const auto isInDanger = [&](glm::ivec2 cell)
	{
		return std::any_of(obstacles.begin(), obstacles.end(), [&](const auto& obstacle) { return obstacle->DistanceTo(slab + glm::vec2(cell), BlockWidth / 2) < DangerAt; });
	};
	for (RavoZuzaBlock* block : m_BreakableController->BlocksOnShape()) isInDanger(block->GridCoordinates()) ? block->ChangeMeshToOverlap() : block->ChangeMeshToRegular();
	for (size_t i = 0; i < m_PieceCells.size(); ++i) Stage().PuzzlePiece().ShowDanger(i, !IsAnimatingPiece() && isInDanger(m_PieceCells[i]));
	if (IsAnimatingPiece()) return;

	float nearest = 1e9f;
	const RavoZuzaObstacle* feared = nullptr;
	for (const auto& obstacle : obstacles)
		for (const glm::ivec2 cell : m_PieceCells)
			if (const float distance = obstacle->DistanceTo(slab + glm::vec2(cell), PieceBlockWidth / 2); distance < nearest)
			{
				nearest = distance;
				feared = obstacle.Get();
			}
	// Acts on a change alone, so that the face isn't set anew in each step. feared can't be null
	// where it is used, as a distance below 2.6 must have come from a saw.
	if (const bool isStartled = nearest < StartledAt; isStartled != m_IsStartled)
	{
		m_IsStartled = isStartled;
		m_Face->LookAt(isStartled ? feared->Saw() : *Stage().Gap());
		isStartled ? m_Face->Show("startled") : m_Face->Show("calm");
	}
	// Distances of 0.8, 1.2 and 0.8 make one near miss, since it takes more than 1.7 to arm it
	// again; 0.8, 1.8 and 0.8 make two.
	if (nearest < BreathlessAt && !std::exchange(m_IsBreathless, true)) OnNearMiss();
	if (nearest > CalmAgainAt) m_IsBreathless = false;
}

void RavoZuzaGameController::OnNearMiss()
{
	m_Face->Show("breathless", 0.5f);
	AudioManager::Instance().PlaySFX(m_NearSFX);
}

void RavoZuzaGameController::LoseGame(RavoZuzaObstacle& obstacle, glm::ivec2 cell)
{
	// From here on OnPhysicsStep skips the saws, OnFrame no longer ends the stage, and ResetGame
	// restarts this level.
	m_LostGame = true;
	m_MovementController->Stop();
	m_MovementController->SetLocked(true);
	Stage().PuzzlePiece().HideBlock(cell - Stage().PuzzleStart());
	obstacle.BeSorry();
	m_Face->LookAt(obstacle.Saw());
	m_Face->Show("squeezed");
	m_Workshop->Startle();
	Vibrate(Outcome::ERROR);
	AudioManager::Instance().PlaySFX(m_OopsSFX);
	Tween::Delay(this, 0.35f, [this]
	{
		m_Face->Show("sorry");
		m_Face->PutHelmetOn();
		AudioManager::Instance().PlaySFX(m_HelmetSFX, 0.2f);
	});
	// The loss is reported at once, without waiting for the helmet.
	OnLevelOver(false);
}

// ---- a piece is free ----

void RavoZuzaGameController::CompleteStage()
{
	// Switched off, or OnFrame would complete the stage again in the next frame.
	m_BeatStageTimerOn = false;
	// Saws are ignored until OnStageCompleteDone clears this.
	m_IsAnimating = true;
	m_MovementController->SetLocked(true);
	m_Face->Show("glad");
	AudioManager::Instance().PlaySFX(m_FreeSFX);
	m_Workshop->Cheer(0.8f);
	m_CurrentLevelData->RemoveClipFromPuzzle();
	Stage().PlaySequence({this, &RavoZuzaGameController::OnPieceLanded}, {this, &RavoZuzaGameController::OnStageCompleteDone});
}

void RavoZuzaGameController::OnPieceLanded()
{
	const RavoZuzaPuzzlePiece& piece = Stage().PuzzlePiece();
	m_Click->At(piece.Owner().Position() + PlaceOf(piece.Middle(), 2));
	AudioManager::Instance().PlaySFX(m_ClickSFX);
	AudioManager::Instance().PlaySFX(m_TeethSFX, 0.15f);
	Vibrate(Impact::MEDIUM);
	for (const auto& obstacle : m_CurrentLevelData->Obstacles()) obstacle->BeGlad();
}

void RavoZuzaGameController::OnStageCompleteDone()
{
	m_IsAnimating = false;
	if (IsLastStage()) return GoToPayoff();
	SetStageActiveForGameplay(m_CurrentStage + 1);
	// The game may have been stopped during the sequence; then the slab must stay locked.
	m_MovementController->SetLocked(!m_IsPlaying);
}

// The frame comes up with the whole picture in it.
void RavoZuzaGameController::GoToPayoff()
{
	// m_IsAnimating has just been cleared, so this is what keeps the saws out now.
	m_IsPlaying = false;
	Stage().HideStage();
	m_Face->Leave();
	m_CurrentLevelData->HangPuzzleOn(*m_SuccessVisual);
	Tween::Scale(m_SuccessVisual, SUCCESS_TEXTURE_SCALE, SUCCESS_SCALE_TIME).Ease(Ease::OutBack);
	Tween::Turn(m_SuccessVisual, {TowardsCamera, 0, 0}, SUCCESS_SCALE_TIME);
	Tween::MoveLocal(m_SuccessVisual, SuccessPlace, SUCCESS_SCALE_TIME).Ease(Ease::OutQuad);
	m_Confetti->At(SuccessPlace);
	m_Workshop->Cheer(1);
	AudioManager::Instance().PlaySFX(m_DoneSFX);
	Vibrate(Outcome::SUCCESS);
	OnLevelOver(true);
}

}
