#pragma once
#include "SpriteName.h"
#include <engine/core/Component.h>
#include <engine/drawing/Mesh.h>

namespace Radaz::Sprites
{

// Lets the ParticleSystem on the same object throw sprites about instead of dots. They must lie on one page of the atlas.
//
//     <ParticleSystem .../><SpriteParticles sprites="dozevorez/drop-mint dozevorez/ray"/>
class SpriteParticles : public Component
{
public:
	std::vector<SpriteName> sprites;

protected:
	void OnWake() override;
	void OnLateFrame() override;
	void OnDestroy() override;

private:
	void ShowIfChanged();

	std::vector<Ref<Mesh>> m_Pictures;
	float m_ScreenScale = 0; // that they were made for

	FIELDS(sprites)
};

}
