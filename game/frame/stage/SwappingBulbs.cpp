/*
 * Takes two looks, a colour and a size each, from the first two bulbs, and blends all bulbs
 * between them as m_Shown moves between 0 and 1.
 */
#include "SwappingBulbs.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark
{

REGISTER(SwappingBulbs)

namespace { constexpr float SwapInSecond = 4; }

void SwappingBulbs::OnWake()
{
	for (SceneObject* object : Owner().Children())
		if (auto* sprite = object->Get<Radaz::Sprites::RadazSprite>(); sprite && sprite->CurrentSprite() == "bulb") m_Bulbs.emplace_back(sprite);
	for (size_t i = 0; i < 2; ++i)
	{
		// at() throws when there are fewer than two bulbs; the check covers the next line, too.
		m_Colors[i] = m_Bulbs.at(i)->Color();
		m_Sizes[i] = m_Bulbs[i]->Owner().LocalScale().x;
	}
}

void SwappingBulbs::SetColors(const Color& first, const Color& second)
{
	m_Colors[0] = first;
	m_Colors[1] = second;
	Show();
}

void SwappingBulbs::OnFrame()
{
	// Even seconds want 0, odd ones 1. At 4 per second a swap takes a quarter of a second, then
	// the bulbs rest.
	const float wanted = float(int(Time::SinceStart()) % 2);
	if (m_Shown == wanted) return;
	m_Shown = MoveTowards(m_Shown, wanted, SwapInSecond * Time::Frame());
	Show();
}

void SwappingBulbs::Show()
{
	for (size_t i = 0; i < m_Bulbs.size(); ++i)
	{
		const size_t own = i % 2, other = 1 - own;
		m_Bulbs[i]->SetColor(Blend(m_Colors[own], m_Colors[other], m_Shown));
		m_Bulbs[i]->Owner().SetLocalScale(glm::mix(m_Sizes[own], m_Sizes[other], m_Shown));
	}
}

}
