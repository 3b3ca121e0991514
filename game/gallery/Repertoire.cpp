/*
 * Plays the host's acts in turn, one after more than three seconds without a press. Presses and
 * the timer both go through Do, which restarts the time, so a press also sets where the round goes
 * on. At least one button has to be there.
 */
#include "Repertoire.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::Gallery
{

REGISTER(Repertoire)

namespace
{

constexpr float Each = 3; // seconds
constexpr int KindsOfGlitches = 4;

}

void Repertoire::OnStart()
{
	for (auto* button : Owner().GetAllBelow<Radaz::UI::Components::ButtonLook>())
	{
		// The size before the button is added is its own index.
		button->Need<Radaz::UI::Components::UIButton>().ButtonFiredResponse.Add(this, [this, number = m_Buttons.size()] { Do(number); });
		m_Buttons.emplace_back(button);
	}
	Do(0);
}

void Repertoire::OnFrame()
{
	m_For += Time::Frame();
	if (m_For > Each) Do((m_Current + 1) % m_Buttons.size());
}

void Repertoire::Do(size_t number)
{
	// Pink comes first, so that the button ends up amber even if it was the current one already.
	m_Buttons[m_Current]->SetColor("pink");
	m_Buttons[number]->SetColor("amber");
	m_Current = number;
	m_For = 0;

	const std::string& wanted = m_Buttons[number]->Name();
	if (wanted == "Talk") m_Host->Need<Chatter>().SayNext();
	else if (wanted == "Glitch") m_Host->SetTrigger(fmt::format("Glitch{}", m_Glitches++ % KindsOfGlitches));
	else m_Host->SetTrigger(wanted);
}

}
