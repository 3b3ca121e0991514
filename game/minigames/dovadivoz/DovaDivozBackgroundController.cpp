#include "DovaDivozBackgroundController.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::DovaDivoz
{

REGISTER(DovaDivozBackgroundController)

namespace
{

constexpr float SkyTime = 4;
constexpr float SceneryTime = 0.9f;

}

void DovaDivozBackgroundController::ShowHeight(int platforms)
{
	const int before = std::exchange(m_Height, platforms);
	const bool atOnce = platforms == 0;
	if (atOnce) m_Sky->SetColors(m_Skies.front().colors);
	else for (const Sky& sky : m_Skies) if (platforms >= sky.from && before < sky.from) m_Sky->FadeTo(sky.colors, SkyTime);
	for (const Scenery& scenery : m_Scenery)
	{
		const auto isThere = [&](int height) { return height >= scenery.from && height < scenery.until; };
		if (!atOnce && isThere(platforms) == isThere(before)) continue;
		const glm::vec3 place = isThere(platforms) ? glm::vec3(0) : glm::vec3(scenery.away, 0);
		Tweens::Kill(scenery.object);
		Tween::MoveLocal(scenery.object, place, atOnce ? 0 : SceneryTime).Ease(isThere(platforms) ? Ease::OutBack : Ease::InQuad);
	}
}

}
