/*
 * Sets up a centred row of hearts and blinks them out from the last to the first. Init comes
 * before the other calls and again for each new run, as it restores the count and the hearts.
 */
#include "DidadAvuroLives.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::DidadAvuro
{

REGISTER(DidadAvuroLives)

using Radaz::Sprites::RadazSprite;

namespace
{

constexpr float LIFE_SIZE_WITH_SPACE = 60;
constexpr float FLASH_DURATION = 0.6f;
constexpr int FLASH_REPETITIONS = 6;

}

void DidadAvuroLives::Init(int count)
{
	m_Left = count;
	if (int(m_Lives.size()) != count)
	{
		for (const auto& life : m_Lives) Destroy(&life->Owner());
		m_Lives.clear();
		for (int i = 0; i < count; ++i)
		{
			SceneObject* life = Copy(*m_LifePrefab, &m_Row->Owner());
			// Three hearts stand at -60, 0 and 60.
			life->SetLocalPosition({(float(i) - float(count - 1) / 2) * LIFE_SIZE_WITH_SPACE, 0, 0});
			m_Lives.push_back(life->GetBelow<RadazSprite>(true));
		}
	}
	for (const auto& life : m_Lives)
	{
		// A blink still running would overwrite the alpha set next.
		Tweens::Kill(life);
		life->SetAlpha(1);
	}
	m_Row->Owner().SetActive(false);
}

void DidadAvuroLives::Show() { if (m_Left > 0) m_Row->Return(); }
void DidadAvuroLives::Leave() { m_Row->Leave(); }
// Counted down first, the number left is also the index: of three hearts, number 2 goes out.
void DidadAvuroLives::Lose() { if (m_Left > 0) Blink(*m_Lives[size_t(--m_Left)]); }

void DidadAvuroLives::Blink(RadazSprite& heart)
{
	Tween::Run(&heart, 0.f, 1.f, FLASH_DURATION, [&heart](float part)
	{
		const float light = (std::sin(part * 2 * glm::pi<float>() * FLASH_REPETITIONS) + 1) / 2;
		// The sine ends at half light, so the last step has to set 0 itself.
		heart.SetAlpha(part < 1 ? light : 0);
	}).Ease(Ease::Linear);
}

}
