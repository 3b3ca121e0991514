/*
 * Gives the first tickets in one step of the first session and is done at once in any other. The
 * energy bar fills while copies of a ticket fly to it. The bar's callback, not the last ticket's
 * landing, brings in the wheel, reports the step and ends the state.
 */
#include "FirstTixState.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(FirstTixState)

using Energy::EnergyManager;
using Sessions::QZKSession;

namespace
{

constexpr int Tickets = 14;
constexpr float Distance = 0.1f, FlyTime = 0.6f; // seconds
constexpr glm::vec3 From{0, -200, 0};

}

void FirstTixState::OnBegin()
{
	MainMenuState::OnBegin();
	IsDone = QZKSession::CurrentStep() != Sessions::eSessionSteps::SESSION_1_STEP_5_PART_1;
	if (IsDone) return;
	Menu().Buttons().ShowTixButton();
	Menu().Buttons().EnergyBar().StartTixFtux(float(EnergyManager::Config().MaximumEnergy), {this, &FirstTixState::OnTixGiven}, true);
	Radaz::Audio::AudioManager::Instance().PlaySFX("show/tickets", false, 0.12f);
	ThrowTickets();
}

void FirstTixState::ThrowTickets()
{
	const glm::vec3 bar = Menu().Buttons().EnergyBar().Owner().Position();
	for (int i = 0; i < Tickets; ++i)
	{
		SceneObject* ticket = Copy(*m_Ticket, From, m_Sky);
		// Ticket 0 leaves at once and ticket 13 after 1.3 seconds, landing at 1.9; neighbours turn
		// opposite ways.
		const float after = float(i) * Distance, side = i % 2 ? 1.f : -1.f;
		ticket->SetLocalScale(0);
		Tween::Scale(ticket, 1, 0.15f).After(after).Ease(Ease::OutBack);
		// The two easings bend the path: halfway through the flight a ticket has covered a quarter
		// of its way across but three quarters of its height.
		Tween::Move(ticket, Axis::X, bar.x, FlyTime).After(after).Ease(Ease::InQuad);
		Tween::Move(ticket, Axis::Y, bar.y, FlyTime).After(after).Ease(Ease::OutQuad);
		Tween::Turn(ticket, side * 170, FlyTime).After(after).OnComplete(ticket, [ticket] { Destroy(ticket); });
	}
}

void FirstTixState::OnTixGiven()
{
	Menu().Stage().SlideInWheel();
	QZKSession::Tell(Sessions::FirstTime::TIX_GIVEN);
	Menu().SetIsTouchable(true);
	IsDone = true;
}

}
