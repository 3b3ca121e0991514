/*
 * Shows the broken drill at the place given, then dims the ambient light once the plug falls;
 * Clear takes back pieces and darkness.
 */
#include "BreakEffect.h"
#include <engine/animation/Tween.h>
#include <engine/drawing/Lighting.h>

namespace RadazTrovapark::RiroZArar
{

REGISTER(BreakEffect)

namespace { constexpr float DarkTime = 0.25f; }

void BreakEffect::Break(glm::vec3 place)
{
	Owner().SetPosition(place);
	Owner().ShowHereAtOnce();
	m_Pieces->SetActive(true);
	m_Shake->ShakeCamera();
}

void BreakEffect::Clear()
{
	// Must come before the light claim ends, since another step of the fade would claim the light
	// again.
	Tweens::Kill(this);
	m_Pieces->SetActive(false);
	m_InTheDark->SetActive(false);
	m_Light.End();
}

void BreakEffect::OnPlugFalls()
{
	m_InTheDark->SetActive(true);
	Tween::Run(this, Color::White, m_Darkness, DarkTime, [this](const Color& light) { m_Light = Lighting::ClaimAmbient(light); });
}

}
