#include "TangramGameController.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/core/Scenes.h>
#include <engine/device/Touches.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::Tangram
{

namespace
{

constexpr float WorstMistake = 260; // units
constexpr int DragFrames = 14;

class Layer : public HoldingAutopilot
{
protected:
	void OnWake() override { m_Game = Scenes::FindOne<TangramGameController>(); }
	void Play() override
	{
		if (!m_Game->IsPlaying()) return Touches::Release(0);
		if (!Touches::IsPointerDown()) return Begin();
		const TangramPuzzlePiece* piece = m_Game->CurrentPuzzlePiece();
		if (!piece || m_FramesLeft == 0) return Touches::Release(0);
		const TangramPuzzle& puzzle = m_Game->Puzzle();
		const glm::vec2 target = glm::vec2(puzzle.Figure().ToWorld(puzzle.PlaceOf(piece->Cells()))) + m_Mistake;
		const glm::vec2 way = (target - glm::vec2(piece->Owner().Position())) / float(m_FramesLeft--);
		m_Finger += way;
		Touches::Move(0, PixelOf(m_Finger));
	}

private:
	static glm::vec2 PixelOf(glm::vec2 place) { return glm::vec2(Radaz::Cameras::CameraManager::Instance().MainCamera()->WorldToScreen({place, 0})); }

	// Takes the next piece that doesn't lie where it did when the figure was made.
	void Begin()
	{
		for (size_t i = 0; i < m_Game->PieceCount(); ++i)
		{
			const size_t index = ++m_Last % m_Game->PieceCount();
			const TangramPuzzlePiece& piece = m_Game->PieceAt(index);
			const auto& cells = m_Game->LiesOn(index);
			if (cells && cells->front().square == piece.Cells().front().square) continue;
			m_Mistake = {Mistake() * WorstMistake, Mistake() * WorstMistake};
			m_FramesLeft = DragFrames;
			m_Finger = piece.SeenAt();
			return Touches::Press(0, PixelOf(m_Finger));
		}
	}

	Ref<TangramGameController> m_Game;
	size_t m_Last = 0;
	int m_FramesLeft = 0;
	glm::vec2 m_Finger{0}, m_Mistake{0};
};

const AutopilotFor<Layer> s_Layer("TANGRAM");

}

}
