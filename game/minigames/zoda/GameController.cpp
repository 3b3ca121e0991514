/*
 * Keeps the move count of a level and decides whether it is won or lost. A tap that is a move
 * changes the count at once through OnNodeTapped, but the result is judged later in OnMoveDone,
 * when the flood has come to rest. Initialize leaves taps off, so LevelStart has to follow before
 * anyone can play.
 */
#include "GameController.h"
#include "NodeController.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>
#include <game/meta/telemetry/Telemetry.h>

namespace RadazTrovapark::Zoda
{

REGISTER(GameController)

namespace
{

constexpr const char* LOCALIZED_KEY_REMAINING_MOVES = "REMAINING_MOVES";
constexpr const char* LOCALIZED_KEY_MOVES_USED = "MOVES_USED";

void TellTelemetry(int moves) { Telemetry::SetExtraGameProperty(Telemetry::DAVAREZ_MOVE_COUNT_TELEMETRY_PROPERTY, std::to_string(moves)); }

}

void GameController::Initialize(NodeController& board, bool isInfiniteMode)
{
	m_Board = &board;
	m_IsInfiniteMode = isInfiniteMode;
	SetupCounting();
	// Removed before it is added, so that a second Initialize on the same board doesn't make one
	// press reset the level twice.
	m_ResetButton->ButtonFiredResponse.RemoveAllOf(this);
	m_ResetButton->ButtonFiredResponse.Add(this, &GameController::ResetLevel);
	board.m_OnMoveDone.RemoveAllOf(this);
	board.m_OnMoveDone.Add(this, &GameController::OnMoveDone);
	board.EnabledTaps(false);
	board.ResizeBoard();
}

void GameController::SetupCounting()
{
	m_Board->SetTapCallback({this, &GameController::OnNodeTapped});
	m_MovesRequired = m_Board->CurrentLevelData().Data().RequiredMoves;
	m_CurrentMoveCount = m_IsInfiniteMode ? 0 : m_MovesRequired;
	m_RemainingMovesText->SetKey(m_IsInfiniteMode ? LOCALIZED_KEY_MOVES_USED : LOCALIZED_KEY_REMAINING_MOVES);
	ShowMoves();
}

void GameController::ShowMoves()
{
	m_RemainingMovesNumberText->text = m_IsInfiniteMode ? std::to_string(m_CurrentMoveCount) : fmt::format("{}/{}", m_CurrentMoveCount, m_MovesRequired);
	// The comparison with m_MovesRequired keeps a level of a single move from opening in the
	// warning colour: 1/1 stays default, 1/3 and 0/3 warn.
	const bool isNearEnd = !m_IsInfiniteMode && m_CurrentMoveCount <= 1 && m_CurrentMoveCount != m_MovesRequired;
	m_RemainingMovesNumberText->color = isNearEnd ? m_OneMoveLeftColor : m_DefaultColor;
}

void GameController::LevelStart()
{
	m_Board->EnabledTaps(true);
	m_Board->SetButtonColors();
	TellTelemetry(0);
}

void GameController::ResetLevel()
{
	m_Board->ResetLevel();
	SetupCounting();
	LevelStart();
	m_OnLevelReset(true);
}

void GameController::OnNodeTapped()
{
	m_CurrentMoveCount += m_IsInfiniteMode ? 1 : -1;
	ShowMoves();
	Tween::PunchScale(&m_RemainingMovesNumberText->Owner(), glm::vec3(0.25f), 0.25f, 1);
	if (!m_IsInfiniteMode && m_CurrentMoveCount == 1) Radaz::Audio::AudioManager::Instance().PlaySFX(m_LastMoveSFX);
	Vibrate(Impact::LIGHT);
}

void GameController::OnMoveDone(bool isSuccessful)
{
	TellTelemetry(m_MovesRequired - m_CurrentMoveCount);
	// Success is tested first, so a last move that solves the board wins although the count is 0.
	if (isSuccessful)
	{
		m_Board->EnabledTaps(false);
		m_OnLevelComplete();
	}
	else if (!m_IsInfiniteMode && m_CurrentMoveCount <= 0)
	{
		m_Board->EnabledTaps(false);
		m_OnLevelFailed();
	}
}

}
