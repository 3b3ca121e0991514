/*
 * Shows a planet's rockets as a column of sprites that is reused from planet to planet. Setting up
 * fills the column and fits the plate to it; each throw then empties one sprite.
 */
#include "DartUI.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::VevuZuvodo
{

REGISTER(DartUI)

using Radaz::Sprites::RadazSprite;

namespace
{

constexpr const char* DART_ON_STRING = "rocket-full";
constexpr const char* DART_OFF_STRING = "rocket-empty";
constexpr float PlateMargin = 26; // above the highest and below the lowest one, together
constexpr int DartsAsDrawn = 8;   // that the plate has room for

}

void DartUI::SetUpDartUI(int totalDarts)
{
	m_TotalDarts = totalDarts;
	// The column only grows; sprites beyond the total are switched off below and wait for a planet
	// that needs them.
	while (int(m_UIDarts.size()) < totalDarts)
	{
		RadazSprite* dart = Copy(*m_DartUIPrefab, &Owner());
		dart->Owner().SetLocalPosition(m_DartSpacing * float(m_UIDarts.size()));
		m_UIDarts.push_back(dart);
	}
	for (size_t i = 0; i < m_UIDarts.size(); ++i)
	{
		m_UIDarts[i]->Owner().SetActive(int(i) < totalDarts);
		m_UIDarts[i]->SwitchSprite(DART_ON_STRING);
	}
	m_Plate->SetSize({0, m_DartSpacing.y * float(totalDarts) + PlateMargin});
	// Moves by half the change in height: five rockets 30 apart make it 45 lower than eight.
	m_Plate->Owner().SetLocalPosition({0, m_DartSpacing.y * float(totalDarts - DartsAsDrawn) / 2, 0});
}

void DartUI::UpdateDartUI(int usedDarts)
{
	// Counts from 1: of eight rockets, the first one used is index 7, the highest.
	RadazSprite& dart = *m_UIDarts.at(size_t(m_TotalDarts - usedDarts));
	dart.SwitchSprite(DART_OFF_STRING);
	Tween::PunchScale(&dart.Owner(), {0.4f, 0.4f, 0}, 0.25f, 2, 0.5f);
}

}
