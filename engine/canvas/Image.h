#pragma once
#include "Graphic.h"
#include <engine/drawing/Sprite.h>

namespace Engine
{

// Shows a sprite as large as its rectangle; without one, a plain area of its colour.
//
//     <Image sprite="ui/icon-music" drawnScale="0.6" color="#1A0F3C"/>                    as large as it is drawn, or a part of it
//     <Image sprite="grownups/sheet"/><RectTransform size="640 360"/>                     its corners keep their size
//     <Image sprite="ui/icon-music" keepsAspect="true"/><RectTransform size="64 64"/>     as large as fits, in the middle
//
// Sprites whose drawing says that they can be pulled (data-slice) keep their corners; all others are stretched as a whole.
// A sprite ends at its ink: icons that shall look equally large need a square each and `keepsAspect`.
class Image : public Graphic
{
public:
	Engine::Sprite* GetSprite() const { return sprite; }
	void SetSprite(Engine::Sprite* value);
	void SetOverride(Engine::Sprite* value); // takes its place as long as there is one: a control's state
	bool KeepsAspect() const { return keepsAspect; }
	void SetKeepsAspect(bool value);

	LayoutSize NaturalSize(int axis) const override;

protected:
	void Write(Mesh& mesh) const override;
	Material* UsualMaterial() const override;
	uint32_t SourceVersion() const override { return Picture() ? Picture()->GetMesh()->Version() : 0; } // it changes with the window

private:
	Engine::Sprite* Picture() const { return m_Override ? m_Override : sprite; }
	Rectangle Shown(glm::vec2 drawn) const;

	Ref<Engine::Sprite> sprite;
	bool keepsAspect = false;
	float drawnScale = 1; // of the size that it wants

	Ref<Engine::Sprite> m_Override;

	FIELDS(sprite, keepsAspect, drawnScale)
};

}
