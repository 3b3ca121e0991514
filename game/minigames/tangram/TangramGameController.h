#pragma once
#include "FigureShelf.h"
#include "Pot.h"
#include "Room.h"
#include "Sneeze.h"
#include <Radaz.TouchInput/Components/TouchArea.h>
#include <game/frame/effects/Burst.h>
#include <game/frame/hints/DragHint.h>
#include <game/frame/texts/InGameScoreUI.h>

namespace RadazTrovapark::Tangram
{

// A level: its pieces wait in the pots, are dragged by one finger and fall into place, until the hole is full.
class TangramGameController : public Radaz::TouchInput::Components::TouchArea
{
public:
	static constexpr const char* SAVE_KEY_CURRENT_LEVEL = "TangramCurrentLevel";
	static constexpr glm::vec2 LiftedBy{0, 100}; // so that the finger doesn't hide a piece

	void Initialize(Callback<> onPuzzleComplete);
	void LoadNextPuzzle();
	void DebugLoadPuzzle(int level);
	void SetIsPlaying(bool isPlaying);
	bool IsPlaying() const { return m_IsPlaying; }

	int CurrentLevel() const { return m_CurrentLevel; }
	TangramPuzzlePiece* CurrentPuzzlePiece() const { return m_CurrentPuzzlePiece; }
	SceneObject& Hand() const { return *m_Hand; }
	TangramPuzzle& Puzzle() const { return *m_Puzzle; }
	size_t PieceCount() const { return m_PieceCount; }
	TangramPuzzlePiece& PieceAt(size_t index) const { return *m_PuzzlePieces[index]; }
	const std::optional<PieceCells>& LiesOn(size_t index) const { return m_LiesOn[index]; } // none: not on the board

	bool OnTouchBegan(const TouchEvent& touch) override;
	void OnTouchMoved(const TouchEvent& touch) override;
	void OnTouchEnded(const TouchEvent& touch) override;

protected:
	void OnFrame() override;

private:
	int FindPiece(glm::vec2 finger) const; // -1: none
	void PickUp(size_t index);
	void PlacePiece(const PieceCells& cells);
	void ResetPiece();
	void LookAfterFriend(bool isComplete = false);
	void ShakeLaidPieces(glm::vec2 from, float by, const TangramPuzzlePiece* but = nullptr);
	const TangramPuzzlePiece* LaidAt(glm::vec2 place) const;
	void Complete();
	void HintAfter(float seconds);
	void ShowHint();
	void HideHint();

	Ref<InGameScoreUI> m_ScoreUI;
	Ref<TangramPuzzle> m_Puzzle;
	Ref<TangramPuzzlePiece> m_PuzzlePiecePrefab;
	std::vector<Ref<Pot>> m_PieceAnchors;
	Ref<SceneObject> m_Hand; // all eyes follow it
	Ref<Onlookers> m_Everybody;
	std::vector<Ref<FigureShelf>> m_Shelves; // one for each shape of the window
	Ref<Hints::DragHint> m_Hint;
	Ref<Radaz::Sprites::RadazSprite> m_HintPiece; // that it drags
	Ref<Sneeze> m_Sneeze;
	Ref<Room> m_Room;
	Ref<Burst> m_LandingBurst;
	Ref<AudioClip> m_PieceUpSfx, m_PieceRemovedSfx, m_PieceFitsSfx, m_PiecePlacedSfx, m_PieceBackSfx, m_WakesSfx;

	std::optional<TangramGenerator> m_TangramGenerator;
	Callback<> m_OnPuzzleComplete;
	int m_CurrentLevel = 1;
	bool m_IsPlaying = false;

	std::vector<Ref<TangramPuzzlePiece>> m_PuzzlePieces; // one for each pot; the first ones are in use
	std::vector<std::optional<PieceCells>> m_LiesOn;
	size_t m_PieceCount = 0;
	Ref<TangramPuzzlePiece> m_CurrentPuzzlePiece;
	size_t m_Current = 0;
	TangramPuzzle::Landing m_Landing; // of the one in the hand
	glm::vec2 m_LastTouchPosition{0};

	FIELDS(m_ScoreUI, m_Puzzle, m_PuzzlePiecePrefab, m_PieceAnchors, m_Hand, m_Everybody, m_Shelves, m_Hint, m_HintPiece, m_LandingBurst, m_Sneeze, m_Room, m_PieceUpSfx, m_PieceRemovedSfx,
		m_PieceFitsSfx, m_PiecePlacedSfx, m_PieceBackSfx, m_WakesSfx)
};

}
