#pragma once
#include "VudadozazeConfig.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::Vudadozaze
{

// The sky and the clouds of each world. The next one fades in over the one before.
class Skies : public Component
{
public:
	void Show(eBiome biome, float seconds = 1);

protected:
	void OnWake() override;

private:
	struct World
	{
		std::vector<Ref<SceneObject>> layers;
		std::vector<Ref<Radaz::Sprites::RadazSprite>> sprites;

		void SetActive(bool isActive) const;
		void SetAlpha(float alpha) const;
	};

	std::vector<Ref<SceneObject>> m_Medieval, m_Pirate; // from the farthest to the nearest

	std::vector<World> m_Worlds;
	size_t m_Shown = 0;
	Tween m_Change;

	FIELDS(m_Medieval, m_Pirate)
};

}
