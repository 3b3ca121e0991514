/*
 * Turns the score into an hour, and the hour into a light and a distant sight. Sprites are tinted
 * from the colours they had on waking, so changes of light don't pile up.
 */
#include "Daylight.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark
{

REGISTER(Daylight)

namespace
{

constexpr float FadingTime = 3;
constexpr float SinkingTime = 1.5f, BehindHills = -480; // units

}

void Daylight::OnWake()
{
	// Needs at least one light in m_Lights.
	m_Light = m_Lights.front();
	for (SceneObject* part : m_Scenery)
		for (auto* sprite : part->GetAllBelow<Radaz::Sprites::RadazSprite>(true)) m_Lit.push_back({sprite, sprite->Color()});
}

void Daylight::Show(int score)
{
	// With 20 points for each and three lights, 45 gives hour 2 and the third light; 60 gives hour
	// 3 and the first again.
	const size_t hour = size_t(score / m_PointsOfEach);
	if (std::exchange(m_Hour, hour) == hour) return;
	const Color light = m_Lights[hour % m_Lights.size()];
	Tweens::Kill(this);
	if (score == 0) Shine(light);
	else Tween::Run(this, m_Light, light, FadingTime, [this](const Color& color) { Shine(color); });
	if (!m_Sights.empty()) ShowSight(score == 0);
}

void Daylight::Shine(const Color& light)
{
	m_Light = light;
	for (const auto& [sprite, color] : m_Lit) sprite->SetColor(color * light);
	if (m_Rays) m_Rays->OwnMaterial()->SetColor(light);
}

void Daylight::ShowSight(bool isNewRound)
{
	SceneObject& before = *m_Sights[std::exchange(m_Sight, m_Hour % m_Sights.size())];
	SceneObject& now = *m_Sights[m_Sight];
	for (const auto& sight : m_Sights)
	{
		Tweens::Kill(sight);
		sight->SetActive(sight == &now || (sight == &before && !isNewRound));
	}
	if (isNewRound) return now.SetLocalPosition(glm::vec3(0));
	Tween::MoveLocal(&before, Axis::Y, BehindHills, SinkingTime).Ease(Ease::InQuad).OnComplete(&before, [&before] { before.SetActive(false); });
	now.SetLocalPosition({0, BehindHills, 0});
	// Waits until the other has sunk, and arrives after 3 seconds, together with the light.
	Tween::MoveLocal(&now, Axis::Y, 0, SinkingTime).After(SinkingTime).Ease(Ease::OutQuad);
}

}
