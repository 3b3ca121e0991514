/*
 * Passes start, stop and reset of a round on to the game controller, each after the base class has
 * done its part, and shows beginners a swipe hint. The hint ends when the marble falls, when the
 * view loses focus, or TryTime after a touch is seen.
 */
#include "ZeziDadediView.h"
#include <engine/animation/Tween.h>
#include <engine/device/Touches.h>

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(ZeziDadediView)

namespace { constexpr float TryTime = 1.5f; }

void ZeziDadediView::OnViewLoaded(const SharedParameters& parameters)
{
	CustomCameraView::OnViewLoaded(parameters);
	m_GameController->Initialize({this, [this] { EndRun(); }});
	GoToStartGameView(Parameters::Make());
}

void ZeziDadediView::StartRound()
{
	CustomCameraView::StartRound();
	m_GameController->StartGame();
	if (!IsBeginner()) return;
	m_Hint->Owner().SetActive(true);
	m_Hint->PlayAnimation(Hints::HintManager::HintType::SWIPE_ALL);
}

void ZeziDadediView::StopRound()
{
	CustomCameraView::StopRound();
	m_GameController->StopGame();
}

void ZeziDadediView::ResetRound()
{
	CustomCameraView::ResetRound();
	m_GameController->ResetGame();
}

// The hint stays until the player has tried it for a moment, but never lies over a marble that falls.
void ZeziDadediView::OnFrame()
{
	if (!m_Hint->Owner().IsActive()) return;
	if (m_GameController->IsPlayerFalling()) EndHint();
	else if (Touches::IsPointerDown() && !Tweens::Any(this)) Tween::Delay(this, TryTime, {this, &ZeziDadediView::EndHint});
}

void ZeziDadediView::EndHint()
{
	// Drops a delay that still waits, or it could cut short the hint of a later round.
	Tweens::Kill(this);
	m_Hint->Stop();
	m_Hint->Owner().SetActive(false);
}

void ZeziDadediView::LoseFocus(const SharedParameters& parameters)
{
	CustomCameraView::LoseFocus(parameters);
	EndHint();
}

}
