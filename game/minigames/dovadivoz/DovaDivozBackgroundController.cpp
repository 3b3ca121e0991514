/*
 * Changes sky and scenery with the height of the tower and passes cheers and gasps on to those who
 * watch. ShowHeight compares the new height with the last, so that only what crosses a threshold
 * changes; Reset puts sky and scenery back to the start.
 */
#include "DovaDivozBackgroundController.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::DovaDivoz
{

REGISTER(DovaDivozBackgroundController)

namespace
{

constexpr float SkyTime = 4;
constexpr float WinkTime = 1.6f; // of planets that have arrived

}

void DovaDivozBackgroundController::OnWake() { m_Onlookers->Watch(*m_Hopper); }

void DovaDivozBackgroundController::Reset()
{
	m_Height = 0;
	// Needs at least one sky; the first is the one a round begins with.
	m_Sky->SetColors(m_Skies.front().colors);
	for (const Scenery& scenery : m_Scenery)
	{
		Tweens::Kill(scenery.object);
		scenery.object->SetLocalPosition(scenery.PlaceAt(0));
	}
	m_Onlookers->Rest();
}

void DovaDivozBackgroundController::ShowHeight(int platforms)
{
	const int before = std::exchange(m_Height, platforms);
	// A sky from 10 fades in on the step from 9 to 10 and not again at 11.
	for (const Sky& sky : m_Skies) if (platforms >= sky.from && before < sky.from) m_Sky->FadeTo(sky.colors, SkyTime);
	for (const Scenery& scenery : m_Scenery)
	{
		const bool isThere = scenery.IsAt(platforms);
		if (isThere == scenery.IsAt(before)) continue;
		Tween::MoveLocal(scenery.object, scenery.PlaceAt(platforms), scenery.seconds).Ease(isThere ? Ease::OutBack : Ease::InQuad);
		if (Mood* face = scenery.object->GetBelow<Mood>(); face && isThere) face->Show("winks", WinkTime);
	}
}

void DovaDivozBackgroundController::Cheer(float strength) { for (const auto& audience : m_Audiences) audience->Cheer(std::min(strength, 1.f)); }
void DovaDivozBackgroundController::Gasp() { m_Onlookers->Show("startled"); }

}
