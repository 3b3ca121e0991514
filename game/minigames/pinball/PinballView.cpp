#include "PinballView.h"
#include <engine/physics2d/Physics2D.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballView)

namespace
{

constexpr float GAME_PHYSICS_GRAVITY = -24;

}

void PinballView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(PinballConfigs::Document());
	m_Random = Radaz::SeededRandom::Root::GetRandomInstance(*this);
	if (!m_Random) m_Random = std::make_shared<Radaz::SeededRandom::Random>(1); // the scene was opened without the app's start
	m_Gravity = Physics2D::ClaimGravity({0, GAME_PHYSICS_GRAVITY});
	m_Units = Physics2D::ClaimUnitsPerMetre(1);
	m_GameController->RoundIsOver.Add(this, [this]
	{
		HideHints();
		EndRound(m_GameController->CurrentScore());
	});
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

void PinballView::OnViewClosed()
{
	m_Gravity.End();
	m_Units.End();
	TrovaparkView::OnViewClosed();
}

void PinballView::StartRound()
{
	m_GameController->OnGameStart();
	if (IsBeginner()) for (const auto& hint : m_TapHints) hint->Show();
}

void PinballView::StopRound()
{
	KeepBest(m_GameController->CurrentScore()); // who goes home before the end has still made these points
	m_GameController->StopGame();
	HideHints();
}

void PinballView::HideHints() { for (const auto& hint : m_TapHints) hint->Leave(); }

}
