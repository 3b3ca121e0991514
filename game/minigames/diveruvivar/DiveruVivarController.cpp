/*
 * Builds a round tower from a pool of blocks, wakes it from the top down, counts what the blocks
 * report and decides between win and loss. RestartGame builds it, StartGame runs the intro, and
 * the intro calls EnablePlay, which puts the topmost rows in play. After that KnockBlock drives
 * the progress bar, power-ups, the prize and the win, while physics steps pop queued blocks and
 * run the delay before a loss. m_LastIndexActivated divides sleeping blocks below from woken ones
 * above, and once m_IsOver is set KnockBlock counts nothing more.
 */
#include "DiveruVivarController.h"
#include "DiveruVivarAudioController.h"
#include "DiveruVivarCameraController.h"
#include "DiveruVivarIntroSequence.h"
#include "DiveruVivarShootingController.h"
#include "DiveruVivarWinSequence.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Time.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/meta/telemetry/Telemetry.h>

namespace RadazTrovapark::DiveruVivar
{

REGISTER(DiveruVivarController)

using Radaz::Saving::SaveManager;

namespace
{

constexpr int NUMBER_OF_BLOCKS_PER_ROW = 15, NUMBER_OF_ROWS_TO_SHOW = 8;
constexpr int BlocksToShow = NUMBER_OF_BLOCKS_PER_ROW * NUMBER_OF_ROWS_TO_SHOW;
constexpr int BLOCKS_FOR_POWERUP = 5;
constexpr float LAYER_CHANCE = 0.5f, RAINBOW_CHANCE = 0.2f; // a draw above the first is a layer, one below the second a rainbow
constexpr float LOSE_GAME_DELAY = 1;
constexpr float POWERUP_BLOCK_POP_DELAY = 0.03f;
constexpr int COUNT_FOR_LARGE_SOUND = 6;
constexpr float SWIPE_HINT_WAIT_TIME = 10;
constexpr float PROGRESS_BAR_FADE_TIME = 0.5f;
constexpr float GazeSpeed = 12;      // part of the way in a second
constexpr float MostLean = 3, LeanForSpeed = 0.02f;
constexpr float Stiffness = 260, Damping = 10, LongestSwing = 0.04f;

std::string BestKey(int level) { return fmt::format("DIVERU_VIVAR_LEVEL_BEST_{}", level); }

}

// ---- the level ----

void DiveruVivarController::RestartGame()
{
	StopHint();
	m_ProgressBar->Initialize();
	m_IntroSequence->Initialize();
	// Has to come before LoadTower, which takes rows and colours from the difficulty loaded here.
	ResetGameData();
	LoadTower();
	m_CameraController->ResetGame();
	m_WinSequence->Reset();
}

void DiveruVivarController::ResetGameData()
{
	m_Level = std::max(0, HighScoreManager::Instance().LoadCurrentLevelID(eGames::DIZA_DIDOVO));
	m_LevelDifficulty = Progression::DiveruVivarProgression::Document().GetDataForLevel(m_Level);
	m_ShootingController->SetBallCount(m_LevelDifficulty.m_NumBalls);
	m_ProgressBar->SetLevelNumber(m_Level + 1);
	// The best share is saved as a whole percentage, so 41 becomes 0.41.
	m_ProgressBar->SetBestProgressForLevel(float(SaveManager::Instance().Load(BestKey(m_Level), 0)) / 100);
	m_IsOver = m_HasEnabledWinObject = false;
	m_LoseGameTimer = 0;
	m_FallingBlockCount = m_CurrentBlockTotal = m_CurrentHitCounter = 0;
	// Pops still queued from the last try would otherwise hit the new tower, whose blocks come
	// from the same pool.
	m_LineBurst = m_Rainbow = {};
	m_PossiblePowerUpIndex.clear();
}

// Draws without putting back, so no colour comes twice. It needs at least as many meshes as
// colours asked for, or the list runs empty.
void DiveruVivarController::GenerateColors()
{
	std::vector<TOWER_COLOR> left;
	for (size_t color = 0; color < m_BlockMeshes.size(); ++color) left.push_back(TOWER_COLOR(color));
	m_ColorEnumsThisRound.clear();
	for (int i = 0; i < m_LevelDifficulty.m_NumColors; ++i)
	{
		const auto drawn = left.begin() + GlobalRandom::Range(0, int(left.size()));
		m_ColorEnumsThisRound.push_back(*drawn);
		left.erase(drawn);
	}
}

// Neighbouring rows interlock.
void DiveruVivarController::LoadTower()
{
	GenerateColors();
	const size_t count = size_t(m_LevelDifficulty.m_Height * NUMBER_OF_BLOCKS_PER_ROW);
	while (m_Made.size() < count) m_Made.push_back(Copy(*m_Prefab, &Owner()));
	for (auto* block : m_Made) block->PutAway();
	m_Tower.assign(m_Made.begin(), m_Made.begin() + ptrdiff_t(count));
	m_BlockHeight = m_Tower.front()->GetColliderHeight();
	for (int index = 0; index < int(count); ++index)
	{
		// Indices go round each row, and from the bottom row up. Blocks are 360 / 15 = 24 degrees
		// apart and even rows are shifted by half a block: index 0 stands at 12 degrees, index 15
		// at 0.
		const int row = index / NUMBER_OF_BLOCKS_PER_ROW, place = index % NUMBER_OF_BLOCKS_PER_ROW;
		const float angle = ((row % 2 == 0 ? 0.5f : 0.f) + float(place)) * 360 / NUMBER_OF_BLOCKS_PER_ROW;
		const glm::vec3 position(std::cos(glm::radians(angle)) * m_Gap, float(row) * m_BlockHeight, std::sin(glm::radians(angle)) * m_Gap);
		m_Tower[size_t(index)]->Stand(*this, index, position, RotationFromAngles({0, 90 - angle, 0}));
		m_Tower[size_t(index)]->ChangeColor(m_ColorEnumsThisRound[size_t(GlobalRandom::Range(0, int(m_ColorEnumsThisRound.size())))]);
	}
	m_LastIndexActivated = int(count);
	m_BlocksToWin = int(m_LevelDifficulty.m_WinPercent * float(count));
}

void DiveruVivarController::StartGame()
{
	Telemetry::SetExtraGameProperty("vuzi_dozide_switch", "False");
	m_IntroSequence->StartSequence(m_Level > 0);
}

void DiveruVivarController::EnablePlay()
{
	m_ProgressBar->Show();
	m_ProgressBar->FadeIn(PROGRESS_BAR_FADE_TIME);
	ActivateStartOfTower();
	m_ShootingController->ResetGame();
	// Shown without an end time, so it stays until something such as a turn or a shot hides it.
	PlayHintAnimation();
}

// ---- rows wake up as the camera comes down ----

void DiveruVivarController::ActivateStartOfTower()
{
	// Wakes the top 8 rows, 120 blocks: of 150, indices 149 down to 30. Fewer than 8 rows would
	// take the index below zero, which the minimum in the progression rules out.
	for (const int first = int(m_Tower.size()) - BlocksToShow; m_LastIndexActivated > first;) m_Tower[size_t(--m_LastIndexActivated)]->SetBodyActive();
}

// Gives a block index, not a number of rows: where the lowest row begins that should be awake at
// this height. With blocks 1 high and a height of 20, 20 - 1 - 8 = 11, plus 1 makes row 12, so
// 180.
int DiveruVivarController::CalculateRowsToShow(float height) const
{
	return (int((height - m_BlockHeight - NUMBER_OF_ROWS_TO_SHOW * m_BlockHeight) / m_BlockHeight) + 1) * NUMBER_OF_BLOCKS_PER_ROW;
}

void DiveruVivarController::CameraMoved(float height)
{
	const int lowest = CalculateRowsToShow(height);
	// Keeps the loop from running past the first block when the camera is low.
	if (lowest < 0) return;
	for (int woken = 0; m_LastIndexActivated > lowest; ++woken)
	{
		m_Tower[size_t(--m_LastIndexActivated)]->SetBodyActive();
		if (woken % NUMBER_OF_BLOCKS_PER_ROW == 0) DiveruVivarAudioController::PlayRowReveal(woken / NUMBER_OF_BLOCKS_PER_ROW + 1);
	}
}

void DiveruVivarController::UpdateMeshesFromIntroHeight(float height)
{
	const int asleep = std::min(CalculateRowsToShow(height), int(m_Tower.size()) - BlocksToShow);
	for (int index = 0; index < asleep; ++index) m_Tower[size_t(index)]->SetToInactiveMesh();
}

float DiveruVivarController::TopOfTower() const
{
	float top = 0;
	for (const auto* block : m_Tower) if (block->Owner().IsActive() && !block->HasBeenHit()) top = std::max(top, block->Top());
	return top;
}

void DiveruVivarController::ShowFaces(BLOCK_EXPRESSION face) const
{
	for (size_t index = size_t(m_LastIndexActivated); index < std::min(m_Tower.size(), size_t(m_LastIndexActivated + BlocksToShow)); ++index) m_Tower[index]->ShowFace(face);
}

TOWER_COLOR DiveruVivarController::GetUsableColorExcluding(TOWER_COLOR color) const
{
	std::vector<TOWER_COLOR> colors = m_ColorEnumsThisRound;
	if (const auto same = std::find(colors.begin(), colors.end(), color); same != colors.end()) colors.erase(same);
	return colors.at(size_t(GlobalRandom::Range(0, int(colors.size()))));
}

// ---- shots ----

void DiveruVivarController::FiredProjectile()
{
	m_CurrentHitCounter = 0;
	m_HasSpawnedPowerupForHit = false;
	m_PossiblePowerUpIndex.clear();
	if (m_SwipeHint->Owner().IsActive()) HideHintAnimation();
}

// The first, second and sixth block falling at once each have a sound. The count is raised after
// the tests, so 5 here means the sixth.
void DiveruVivarController::IncreaseFallingBlockCount()
{
	if (m_FallingBlockCount == 0) DiveruVivarAudioController::PlaySmallFall();
	if (m_FallingBlockCount == 1) DiveruVivarAudioController::PlayMediumFall();
	if (m_FallingBlockCount == COUNT_FOR_LARGE_SOUND - 1) DiveruVivarAudioController::PlayBigFall();
	++m_FallingBlockCount;
}

// Only knocks with fromHit count for the shot: the first is felt lightly, the second to fourth
// more, and the fifth asks for the power-up. Every knock before the end counts for the level.
void DiveruVivarController::KnockBlock(bool fromHit)
{
	if (m_IsOver) return;
	if (fromHit)
	{
		++m_CurrentHitCounter;
		Vibrate(m_CurrentHitCounter == 1 ? Impact::LIGHT : m_CurrentHitCounter < BLOCKS_FOR_POWERUP ? Impact::MEDIUM : Impact::HEAVY);
		if (m_CurrentHitCounter >= BLOCKS_FOR_POWERUP && !std::exchange(m_HasSpawnedPowerupForHit, true)) SpawnPowerUp();
	}
	// Restarts a wait that is running, but must not start one: 0 means that no hint is due.
	if (m_SwipeTimer > 0) m_SwipeTimer = SWIPE_HINT_WAIT_TIME;
	++m_CurrentBlockTotal;
	m_ProgressBar->SetCurrentProgress(float(m_CurrentBlockTotal * 100 / int(m_Tower.size())) * 0.01f);
	// Tested first, so the last block wins outright instead of bringing the prize down.
	if (m_CurrentBlockTotal >= int(m_Tower.size())) WinGame();
	else if (m_CurrentBlockTotal >= m_BlocksToWin && !m_HasEnabledWinObject) EnableWinObject();
}

// ---- power ----

void DiveruVivarController::SpawnPowerUp()
{
	const float chance = GlobalRandom::Value();
	const PowerUpType type = chance > LAYER_CHANCE ? PowerUpType::LAYER : chance > RAINBOW_CHANCE ? PowerUpType::BOMB : PowerUpType::RAINBOW;
	const int index = FindBlockIndexForPowerUp();
	// The fallback index may belong to a block that is out of play, and then the shot gets no
	// power-up.
	if (index >= int(m_Tower.size()) || !m_Tower[size_t(index)]->IsInPlay()) return;
	m_Tower[size_t(index)]->SetAsPowerUp(type);
	DiveruVivarAudioController::PlayPowerUp();
}

// Whoever was touched by the colour, but had another one and still stands.
int DiveruVivarController::FindBlockIndexForPowerUp()
{
	// Candidates were noted earlier in the shot and may have gone since; with none left, the
	// lowest woken block is taken.
	std::erase_if(m_PossiblePowerUpIndex, [this](int index) { return !m_Tower[size_t(index)]->IsInPlay(); });
	const int count = int(m_PossiblePowerUpIndex.size());
	const int index = count == 0 ? m_LastIndexActivated : m_PossiblePowerUpIndex[size_t(GlobalRandom::Range(0, std::max(1, count - 1)))];
	m_PossiblePowerUpIndex.clear();
	return index;
}

void DiveruVivarController::ActivateLinePowerup(glm::vec3 place, std::vector<DiveruVivarBlock*> blocks)
{
	DiveruVivarAudioController::PlaySpecialSound();
	m_PowerParticle->At(place);
	// A burst still running is merged: everything is sorted again by distance from the new place
	// and next returns to 0, as ClearNext skips what has been hit.
	m_LineBurst.blocks.insert(m_LineBurst.blocks.end(), blocks.begin(), blocks.end());
	std::sort(m_LineBurst.blocks.begin(), m_LineBurst.blocks.end(),
		[place](const auto* a, const auto* b) { return glm::distance(a->Owner().Position(), place) < glm::distance(b->Owner().Position(), place); });
	m_LineBurst.next = 0;
}

void DiveruVivarController::ActivateBombParticle(glm::vec3 place)
{
	DiveruVivarAudioController::PlaySpecialSound();
	m_BombParticle->At(place);
}

void DiveruVivarController::ClearBlocksForColor(TOWER_COLOR color, glm::vec3 place)
{
	DiveruVivarAudioController::PlaySpecialSound();
	m_PowerParticle->At(place);
	for (auto* block : m_Tower) if (block->Color() == color && block->IsInPlay()) m_Rainbow.blocks.push_back(block);
	m_Rainbow.next = 0;
}

// Pops one block at most in each step. The time left over is kept, which holds the pace at 0.03 s:
// steps of 0.02 make 0.02, then 0.04, a pop, and 0.01 remains.
void DiveruVivarController::ClearNext(Row& row)
{
	if (row.blocks.empty() || (row.timer += Time::PhysicsStep()) < POWERUP_BLOCK_POP_DELAY) return;
	row.timer -= POWERUP_BLOCK_POP_DELAY;
	while (row.next < row.blocks.size() && row.blocks[row.next]->HasBeenHit()) ++row.next;
	// next moves on before the call and row isn't used after it, so the row may be refilled or
	// emptied during ClearBlock.
	if (row.next < row.blocks.size()) row.blocks[row.next++]->ClearBlock();
	else row = {};
}

// ---- how it ends ----

void DiveruVivarController::OnPhysicsStep()
{
	ClearNext(m_LineBurst);
	ClearNext(m_Rainbow);
	if (m_LoseGameTimer > 0 && (m_LoseGameTimer -= Time::PhysicsStep()) <= 0) LoseGame();
}

void DiveruVivarController::EnableWinObject()
{
	m_HasEnabledWinObject = true;
	ShowFaces(BLOCK_EXPRESSION::WIN);
	m_WinSequence->PlaySequence();
}

void DiveruVivarController::WinGame()
{
	// The first result stands: a second win, or one after StopGame, does nothing.
	if (std::exchange(m_IsOver, true)) return;
	m_LoseGameTimer = 0;
	m_LineBurst = m_Rainbow = {};
	StopHint();
	m_IntroSequence->HideFiringUI();
	m_ShootingController->SetHasWon();
	m_WinSequence->HitWinObject(m_Tower);
	for (auto* block : m_Tower) block->CancelPop();
	m_ProgressBar->FadeOut(PROGRESS_BAR_FADE_TIME);
	Vibrate(Outcome::SUCCESS);
	// Winning index 4 gives 5, which is both the won level's number and the index of the next one,
	// which is saved.
	const int won = ++m_Level;
	HighScoreManager::Instance().Save(eGames::DIZA_DIDOVO, m_Level);
	LevelComplete(won);
}

void DiveruVivarController::StartLoseGameTimer()
{
	m_IntroSequence->HideFiringUI();
	ShowFaces(BLOCK_EXPRESSION::LOSE);
	// One second in which blocks still falling can win; WinGame clears the timer.
	m_LoseGameTimer = LOSE_GAME_DELAY;
}

void DiveruVivarController::StopGame()
{
	m_IsOver = true;
	m_LoseGameTimer = 0;
}

void DiveruVivarController::LoseGame()
{
	StopGame();
	const int share = int(float(m_CurrentBlockTotal) / float(m_Tower.size()) * 100);
	auto& saves = SaveManager::Instance();
	if (share > saves.Load(BestKey(m_Level), 0)) saves.Save(BestKey(m_Level), share);
	StopHint();
	m_ProgressBar->Hide();
	Vibrate(Outcome::ERROR);
	m_WinSequence->ShowLost();
	LevelLost(m_Level);
}

// ---- how to turn it: until the first turn, then once after each ten seconds in which nothing has happened ----

void DiveruVivarController::OnFrame()
{
	// Two clocks take turns: m_SwipeTimer waits 10 s and shows the hint, m_HintEnd hides it when
	// the clip is over, and hiding starts the wait again. At 0 a clock stands still.
	if (m_HintEnd > 0 && (m_HintEnd -= Time::Frame()) <= 0) HideHintAnimation();
	if (m_SwipeTimer <= 0 || (m_SwipeTimer -= Time::Frame()) > 0) return;
	PlayHintAnimation();
	m_HintEnd = m_SwipeHint->Clip()->Length();
}

void DiveruVivarController::PlayHintAnimation()
{
	m_SwipeHint->Owner().SetActive(true);
	m_SwipeHint->Play();
}

void DiveruVivarController::HideHintAnimation()
{
	StopHint();
	m_SwipeTimer = SWIPE_HINT_WAIT_TIME;
}

void DiveruVivarController::StopHint()
{
	m_SwipeTimer = m_HintEnd = 0;
	m_SwipeHint->Owner().SetActive(false);
}

// ---- the blocks live ----

void DiveruVivarController::OnLateFrame()
{
	LeanAgainstTurn();
	const glm::vec3 camera = m_CameraController->CameraPosition();
	// At 60 frames a second the gaze goes 12 / 60 = 0.2 of the remaining way in each; the cap
	// keeps a long frame from overshooting.
	m_LookedAt = glm::mix(m_LookedAt, m_ShootingController->BallToWatch(), std::min(GazeSpeed * Time::Frame(), 1.f));
	for (auto* block : m_Tower) if (block->Owner().IsActive()) block->Look(camera, m_LookedAt);
}

// Like jelly: they swing out when it stops.
void DiveruVivarController::LeanAgainstTurn()
{
	// A turning speed of 100 aims at 2 degrees, 150 and more at 3. The step is cut to 0.04 s, as
	// with long ones, such as 0.1 s, the spring would swing ever wider.
	const float seconds = std::min(Time::Frame(), LongestSwing), goal = std::clamp(m_CameraController->TurningSpeed() * LeanForSpeed, -MostLean, MostLean);
	if (m_Lean == 0 && goal == 0) return;
	// A damped spring, speed before angle. The damping is weak for this stiffness, so the lean
	// passes its goal before it settles.
	m_LeanSpeed += ((goal - m_Lean) * Stiffness - m_LeanSpeed * Damping) * seconds;
	m_Lean += m_LeanSpeed * seconds;
	// Ends the fading swing at exactly 0. Blocks still get that 0 below, and the early return
	// applies from the next frame.
	if (goal == 0 && std::abs(m_Lean) < 0.02f && std::abs(m_LeanSpeed) < 1) m_Lean = m_LeanSpeed = 0;
	for (auto* block : m_Tower) if (block->Owner().IsActive()) block->Lean(m_Lean);
}

}
