/*
 * Turns the gazes and moods below its object towards a hero, leaving out those that belong to the
 * hero.
 */
#include "Onlookers.h"

namespace RadazTrovapark
{

REGISTER(Onlookers)

void Onlookers::Watch(SceneObject& hero)
{
	// Starts afresh, so that watching again doesn't list a face twice.
	m_Faces.clear();
	for (Gaze* gaze : Owner().GetAllBelow<Gaze>(true)) if (!gaze->Owner().IsBelow(hero)) gaze->LookAt(&hero);
	for (Mood* face : Owner().GetAllBelow<Mood>(true)) if (!face->Owner().IsBelow(hero)) m_Faces.push_back(face);
}

void Onlookers::Show(std::string_view mood) { for (const auto& face : m_Faces) face->Show(mood); }
void Onlookers::Rest() { for (const auto& face : m_Faces) face->Rest(); }

}
