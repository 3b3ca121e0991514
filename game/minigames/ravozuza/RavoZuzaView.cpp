/*
 * Connects the game's rules to the frame that starts, stops and ends rounds. Loading hooks up the
 * events, loads the level and goes to the start view; the controller then reports the end, which
 * is passed on with the level's number. The hint leaves at the first slide, at a stop or at the
 * end.
 */
#include "RavoZuzaView.h"
#include <Radaz.Flow/FlowManager.h>
#include <engine/core/App.h>
#include <engine/device/Touches.h>
#include <game/frame/cameras/SeenPlace.h>

namespace RadazTrovapark::RavoZuza
{

REGISTER(RavoZuzaView)

namespace { constexpr glm::vec2 BelowFace{0, -70}; constexpr float HintWay = 0.6f; }

void RavoZuzaView::OnViewLoaded(const SharedParameters& parameters)
{
	LevelGameView::OnViewLoaded(parameters);
	m_Controller->OnLevelOver.Add(this, &RavoZuzaView::OnLevelOver);
	m_Controller->Slide().OnMoved.Add(this, &RavoZuzaView::HideHint);
	m_Controller->LoadLevel();
	GoToStartGameView(Parameters::Make());
}

// A hand shows beginners the way past the first saw.
void RavoZuzaView::StartRound()
{
	m_Controller->StartGame();
	if (!IsBeginner()) return;
	// Needs a stage and a saw in the level, as it takes the first of each.
	const glm::vec2 piece = SeenPlace(m_Controller->Level().Stages().front()->PuzzlePiece().Owner().Position()), saw = SeenPlace(m_Controller->Level().Obstacles().front()->Saw().Position());
	// The hand moves only up or down, 0.6 of the way: if the saw is seen 500 units from the piece
	// in height, it goes 300.
	m_Hint->Show(piece + BelowFace, piece + BelowFace + glm::vec2(0, saw.y - piece.y) * HintWay);
}

void RavoZuzaView::StopRound()
{
	m_Controller->StopGame();
	HideHint();
}

void RavoZuzaView::OnFrame()
{
	if (App::IsDebugBuild() && Keys::WasPressed(Key::Tab)) Radaz::Flow::FlowManager::Instance().TriggerAction("GO_TO_RAVO_ZUZA_LEVEL_EDITOR");
}

void RavoZuzaView::OnLevelOver(bool isDone)
{
	HideHint();
	EndLevel(LevelToPlay(), isDone);
}

}
