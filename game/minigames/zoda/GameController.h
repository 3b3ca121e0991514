#pragma once
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <Radaz.UI.Components/UIButton.h>

namespace RadazTrovapark::Zoda
{

class NodeController;

// Counts the moves: up when there is no end to them, else down to the last one.
class GameController : public Component
{
public:
	Callback<> m_OnLevelFailed, m_OnLevelComplete;
	Callback<bool> m_OnLevelReset; // true: the lesson begins again, too

	void Initialize(NodeController& board, bool isInfiniteMode);
	void LevelStart();
	void ResetLevel();
	bool CanMakeMove() const { return m_CurrentMoveCount > 0; }
	bool IsInfiniteMode() const { return m_IsInfiniteMode; }
	int MovesToSpare() const { return m_IsInfiniteMode ? std::max(0, m_MovesRequired - m_CurrentMoveCount) : m_CurrentMoveCount; }

private:
	void SetupCounting();
	void OnNodeTapped();
	void OnMoveDone(bool isSuccessful);
	void ShowMoves();

	Ref<Radaz::UI::Components::Text::LocalizedText> m_RemainingMovesText; // what is counted
	Ref<TextMesh> m_RemainingMovesNumberText;
	Ref<Radaz::UI::Components::UIButton> m_ResetButton;
	Color m_DefaultColor, m_OneMoveLeftColor;
	Ref<AudioClip> m_LastMoveSFX;

	int m_MovesRequired = 0, m_CurrentMoveCount = 0;
	Ref<NodeController> m_Board;
	bool m_IsInfiniteMode = true;

	FIELDS(m_RemainingMovesText, m_RemainingMovesNumberText, m_ResetButton, m_DefaultColor, m_OneMoveLeftColor, m_LastMoveSFX)
};

}
