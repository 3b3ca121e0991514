/*
 * Runs the levels of the game and connects its parts. Initialize loads the progress, puts up the
 * first board and links the events of player, grid, touch and scenery. Once the grid reports that
 * all tiles are done, OnAllTilesChanged hands a sequencer to the callback and saves the progress.
 * It doesn't put up the next board; that takes another call of SetupNextLevel.
 */
#include "DavoVuvuGameController.h"
#include "levels/WayToPaint.h"
#include <engine/core/GlobalRandom.h>
#include <game/frame/scores/HighScoreManager.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(DavoVuvuGameController)

namespace
{

constexpr float MAX_LEVEL_X_BOUNDS = 420, MAX_LEVEL_Y_BOUNDS = 520; // units
constexpr float MAX_LEVEL_UPSCALE = 1.25f;

}

void DavoVuvuGameController::Initialize(Callback<DavoVuvuGameOverSequencer&> levelComplete)
{
	m_LevelComplete = std::move(levelComplete);
	m_Levels.Load();
	// A negative saved number becomes level 0.
	m_CurrentLevelNb = std::max(0, HighScoreManager::Instance().LoadCurrentLevelID(eGames::VIZI_VOROR));
	m_PlayerController->Initialize();
	m_GridController->Initialize({this, &DavoVuvuGameController::OnAllTilesChanged});
	m_GridController->OnPainted.Add(m_Town.Get(), &Town::Wake);
	m_GridController->OnPainted.Add(m_Shelf.Get(), &TinShelf::Wake);
	m_TouchController->Initialize({m_PlayerController.Get(), &DavoVuvuPlayerController::StartMove});
	// The listeners below are added after the first board is up, so they miss what the player
	// controller raises during its setup; those of OnPainted above don't.
	SetupNextLevel();
	m_PlayerController->OnMoveDone.Add(m_GridController.Get(), &DavoVuvuGridController::OnPlayerMoveDone);
	m_PlayerController->OnMoveDone.Add(m_TouchController.Get(), &DavoVuvuTouchController::UpdateLastTouchPosition);
	m_PlayerController->OnHardWall.Add(m_Town.Get(), &Town::Hop);
	m_PlayerController->OnHardWall.Add(m_Shelf.Get(), &TinShelf::Hop);
	m_PlayerController->OnCantMove.Add(m_TouchController.Get(), &DavoVuvuTouchController::UpdateLastTouchPosition);
	m_PlayerController->OnMoveStart.Add(m_GridController.Get(), &DavoVuvuGridController::OnPlayerMoveStart);
}

void DavoVuvuGameController::SetupNextLevel()
{
	m_CurrentLevelData->Show(m_Levels.BoardOf(CurrentLevel()));
	const float ratio = m_CurrentLevelData->FitInto({MAX_LEVEL_X_BOUNDS, MAX_LEVEL_Y_BOUNDS}, MAX_LEVEL_UPSCALE);
	const auto& floor = m_CurrentLevelData->FloorTilemap();
	// The pond is filled first, because the shelf needs its result.
	m_Shelf->Fill(floor, m_Pond->Fill(floor));
	// The index is kept, since the sequencer gets the same colour at the end of the level.
	m_LastColorIndex = GlobalRandom::Other(m_LastColorIndex, int(m_Colors.size()));
	const Color& color = m_Colors[size_t(m_LastColorIndex)];
	m_PlayerController->UpdateLevel(*m_CurrentLevelData, color, ratio);
	m_GridController->UpdateLevel(*m_CurrentLevelData, color);
	m_LevelUI->UpdateLevel(CurrentLevel());
}

Direction DavoVuvuGameController::NextWay() const
{
	const auto &floor = m_CurrentLevelData->FloorTilemap(), &paint = m_CurrentLevelData->PaintedFloorTilemap();
	// Both questions are asked with cells of the floor's grid, beginning at the one under the
	// ball.
	return WayToPaint(floor.CellAt(m_PlayerController->Owner().Position()), [&](glm::ivec2 cell) { return floor.HasTile(cell); }, [&](glm::ivec2 cell) { return paint.HasTile(cell); });
}

void DavoVuvuGameController::OnAllTilesChanged()
{
	m_TouchController->CancelTouches();
	m_Town->Dance();
	auto* sequencer = Copy(*m_GameOverSequencerPrefab, &Owner());
	sequencer->Initialize(m_PlayerController->Animator(), m_Colors[size_t(m_LastColorIndex)]);
	// Called before the number goes up, so m_CurrentLevelNb is still that of the finished level.
	// After level 4, 5 is saved, and the next start begins there.
	m_LevelComplete(*sequencer);
	HighScoreManager::Instance().Save(eGames::VIZI_VOROR, ++m_CurrentLevelNb);
	m_Levels.OnLevelComplete();
}

}
