/*
 * Keeps the backdrop as wide as the camera's picture, and fades it and the colours of the rocks
 * over to another look. Show takes an index into CaveLooks, 0 to 3.
 */
#include "CaveLight.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(CaveLight)

using Radaz::Sprites::RadazSprite;

namespace
{

struct CaveLook
{
	const char* light;
	uint32_t farRocks, nearRocks;
};

constexpr float DrawnWidth = 768;

constexpr CaveLook CaveLooks[] = {{"cave-amber", 0xFFA728, 0xE87A16}, {"cave-pink", 0xF45CC4, 0xC4218F}, {"cave-blue", 0x4FB0EA, 0x2A76C2}, {"cave-mint", 0x4ACDB4, 0x168F8C}};

void Dye(const std::vector<Ref<RadazSprite>>& rocks, uint32_t color, float seconds)
{
	for (RadazSprite* rock : rocks)
	{
		Tweens::Kill(rock);
		Tween::To(rock, [rock] { return rock->Color(); }, [rock](const Color& now) { rock->SetColor(now); }, Color::FromHex(color), seconds);
	}
}

}

void CaveLight::OnLateFrame()
{
	// The picture is 2 * z * tan(half the angle) high at distance z, and the aspect makes a width
	// of it: 10 units away, at 90 degrees and an aspect of 1.5, it is 20 high and 30 wide.
	const float width = 2 * Owner().LocalPosition().z * std::tan(glm::radians(m_Camera->fieldOfView / 2)) * m_Camera->Aspect();
	Owner().SetLocalScale(width / DrawnWidth);
}

void CaveLight::Show(int look, float seconds)
{
	Tweens::Kill(this);
	m_NextLight->Owner().SetActive(true);
	m_NextLight->SwitchSprite(CaveLooks[look].light);
	Tween::Run(this, 0.f, 1.f, seconds, [this](float alpha) { m_NextLight->SetAlpha(alpha); }).OnComplete(this, [this, look]
	{
		// By now the upper light covers this one, so the swap below it isn't seen.
		m_Light->SwitchSprite(CaveLooks[look].light);
		m_NextLight->Owner().SetActive(false);
	});
	Dye(m_FarRocks, CaveLooks[look].farRocks, seconds);
	Dye(m_NearRocks, CaveLooks[look].nearRocks, seconds);
}

}
