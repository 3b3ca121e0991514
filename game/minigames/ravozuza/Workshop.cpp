/*
 * Fills the cards with solved pictures and lets the onlookers and the host react to the play; a
 * reaction lasts for its time, then both go back to rest.
 */
#include "Workshop.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::RavoZuza
{

REGISTER(Workshop)

namespace { constexpr float JoyTime = 1.4f, FrightTime = 0.9f; } // seconds

void Workshop::ShowSolved(const std::vector<std::string>& pictures)
{
	// With 7 pictures and 5 cards this is 2, so the cards show pictures 2 to 6. With fewer
	// pictures than cards it is 0, and the spare cards are hidden.
	const size_t first = pictures.size() > m_Cards.size() ? pictures.size() - m_Cards.size() : 0;
	for (size_t i = 0; i < m_Cards.size(); ++i)
	{
		SceneObject* picture = m_Cards[i]->Find("picture");
		picture->SetActive(first + i < pictures.size());
		if (picture->IsActive()) picture->Need<Radaz::Sprites::RadazSprite>().SwitchSprite(pictures[first + i]);
	}
}

void Workshop::Cheer(float strength)
{
	m_Tools->Cheer(strength);
	React("glad", "Excited", JoyTime);
}

void Workshop::Startle() { React("startled", "Surprised", FrightTime); }

void Workshop::React(const char* mood, const char* hostClip, float seconds)
{
	m_Onlookers->Show(mood);
	m_Host->SetTrigger(hostClip);
	// Otherwise the delay of an earlier reaction would end this one too soon.
	Tweens::Kill(this);
	Tween::Delay(this, seconds, [this]
	{
		m_Onlookers->Rest();
		m_Host->SetTrigger("Neutral");
	});
}

}
