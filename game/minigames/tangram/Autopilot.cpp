/*
 * Plays the puzzle by itself, dragging one piece a turn to the place it has in the generated
 * figure. m_Last lives on between turns, so a piece that fails to land doesn't hold up the others.
 */
#include "TangramGameController.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::Tangram
{

namespace
{

class Layer : public Autopilot
{
protected:
	void OnWake() override { m_Game = Scenes::FindOne<TangramGameController>(); }

	// Takes the next piece that doesn't lie where it did when the figure was made.
	void Play() override
	{
		if (!m_Game->IsPlaying()) return;
		for (size_t i = 0; i < m_Game->PieceCount(); ++i)
		{
			// Counts on before it divides: with 5 pieces and m_Last at 0 it tries 1, 2, 3, 4 and
			// then 0.
			const size_t index = ++m_Last % m_Game->PieceCount();
			const TangramPuzzlePiece& piece = m_Game->PieceAt(index);
			const auto& cells = m_Game->LiesOn(index);
			if (cells && cells->front().square == piece.Cells().front().square) continue;
			const TangramPuzzle& puzzle = m_Game->Puzzle();
			const glm::vec2 target = puzzle.Figure().ToWorld(puzzle.PlaceOf(piece.Cells()));
			// A held piece hangs LiftedBy away from the finger, so the finger stops short of the
			// target by as much.
			return Drag(SeenAt({piece.SeenAt(), 0}), SeenAt({target - TangramGameController::LiftedBy, 0}));
		}
	}

private:
	Ref<TangramGameController> m_Game;
	size_t m_Last = 0;
};

const AutopilotFor<Layer> s_Layer("TANGRAM");

}

}
