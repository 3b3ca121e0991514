/*
 * Keeps the layers and sprites of each world together and fades from one world to the next. While
 * it fades in, the next world is moved forward and the old one stays visible behind it. When the
 * fade is done, the old one is switched off and the new one goes back to its own depth.
 */
#include "Skies.h"

namespace RadazTrovapark::Vudadozaze
{

REGISTER(Skies)

using Radaz::Sprites::RadazSprite;

namespace { constexpr float Before = -1; } // the other sky, while it fades in

void Skies::World::SetActive(bool isActive) const { for (const auto& layer : layers) layer->SetActive(isActive); }
void Skies::World::SetAlpha(float alpha) const { for (const auto& sprite : sprites) sprite->SetAlpha(alpha); }

void Skies::OnWake()
{
	// In the order of eBiome, as Show takes the biome for the index.
	for (const auto* layers : {&m_Medieval, &m_Pirate})
	{
		World& world = m_Worlds.emplace_back();
		for (const auto& layer : *layers)
		{
			world.layers.push_back(layer);
			for (RadazSprite* sprite : layer->GetAllBelow<RadazSprite>(true)) world.sprites.push_back(sprite);
		}
	}
	for (const World& world : m_Worlds) world.SetActive(&world == &m_Worlds.front());
}

void Skies::Show(eBiome biome, float seconds)
{
	if (size_t(biome) == m_Shown) return;
	// Ended before the next begins, so that two changes don't work on the same layers.
	m_Change.Kill(true);
	// The old index is read before m_Shown gets the new one. The callbacks keep these references,
	// so m_Worlds must not grow after OnWake.
	const World &before = m_Worlds[m_Shown], &next = m_Worlds.at(m_Shown = size_t(biome));
	const auto shift = [](const World& world, float by) { for (const auto& layer : world.layers) layer->SetLocalPosition(layer->LocalPosition() + glm::vec3(0, 0, by)); };
	next.SetActive(true);
	shift(next, Before);
	m_Change = Tween::Run(this, 0.f, 1.f, seconds, [&next](float alpha) { next.SetAlpha(alpha); }).Ease(Ease::Linear).OnComplete(this, [=, &before, &next]
	{
		before.SetActive(false);
		shift(next, -Before);
	});
}

}
