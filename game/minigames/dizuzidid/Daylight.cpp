/*
 * Tints the scenery and the sun's rays with a light chosen by score. Shine keeps the colour shown
 * last in m_Light, so a fade that is cut short continues from there without a jump.
 */
#include "Daylight.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::DizuZidid
{

REGISTER(Daylight)

namespace { constexpr float FadingTime = 3; }

void Daylight::OnWake()
{
	m_Light = m_Lights.front();
	for (SceneObject* part : m_Scenery)
		for (auto* sprite : part->GetAllBelow<Radaz::Sprites::RadazSprite>()) m_Lit.push_back({sprite, sprite->Color()});
}

void Daylight::Show(int score)
{
	// With 20 points each and four lights, 45 points give light 2 and 80 start over at 0.
	const size_t hour = size_t(score / m_PointsOfEach) % m_Lights.size();
	if (std::exchange(m_Hour, hour) == hour) return;
	Tweens::Kill(this);
	if (score == 0) return Shine(m_Lights[hour]); // a new round
	Tween::Run(this, m_Light, m_Lights[hour], FadingTime, [this](const Color& light) { Shine(light); });
}

void Daylight::Shine(const Color& light)
{
	m_Light = light;
	// Multiplies the colour stored at waking, not the present one, or the tints would pile up.
	for (const auto& [sprite, color] : m_Lit) sprite->SetColor(color * light);
	m_Rays->OwnMaterial()->SetColor(light);
}

}
