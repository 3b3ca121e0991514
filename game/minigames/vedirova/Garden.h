#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Animator.h>
#include <engine/animation/ClipPlayer.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::VedirOva
{

// All round the flower: the sky and the hills, which have other colours at each level, those who look on, and the dark that
// comes when the torch goes out.
class Garden : public Component
{
public:
	static constexpr int COLORS_AVAILABLE = 5;

	void SetColors(int index, bool atOnce);
	void SwapBackgrounds(); // rays and rings, in turn
	void WakeFlower();    // one more of the small ones
	void Cheer(bool isGreat);
	void LightFireworks(); // for a whole level: they fill the sky until the next flower comes
	void SunbatheAt(SceneObject& beetle);
	void Frighten();      // and lights out
	void Reset();

private:
	Ref<Radaz::Sprites::RadazSprite> m_Sky, m_NextSky;
	Ref<SceneObject> m_Rays, m_Rings;                  // one of them is seen
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Hills; // the farthest first
	std::vector<Ref<SceneObject>> m_Flowers;
	Ref<Animator> m_Host;
	Ref<Burst> m_Pollen;
	std::vector<Ref<ClipPlayer>> m_Fireworks;
	Ref<Burst> m_FireworkBurst;
	Ref<SceneObject> m_Sunbather;
	Ref<ClipPlayer> m_Night;

	size_t m_Awake = 0;

	FIELDS(m_Sky, m_NextSky, m_Rays, m_Rings, m_Hills, m_Flowers, m_Host, m_Pollen, m_Fireworks, m_FireworkBurst, m_Sunbather, m_Night)
};

}
