#pragma once
#include "Graphic.h"
#include <engine/drawing/Sprite.h>

namespace Engine
{

// Shows a sprite as large as its rectangle; without one, a plain area of its colour.
//
//     <Image sprite="ui/icon-music" drawnScale="0.6" color="#1A0F3C"/>                    as large as it is drawn, or a part of it
//     <Image sprite="grownups/glass"/><RectTransform size="640 360"/>                     its corners keep their size
//     <Image sprite="ui/icon-music" keepsAspect="true"/><RectTransform size="64 64"/>     as large as fits, in the middle
//
//     <Image sprite="grownups/box-wall" isTiled="true"/><RectTransform anchors="All"/>    again and again from the upper left corner
//     <Image sprite="ui/row-disc" fill="Clockwise" amount="0.4"/>                         a part of it: how far something is
//
// Sprites whose drawing says that they can be pulled (data-slice) keep their corners; all others are stretched as a whole.
// A sprite ends at its ink: icons that shall look equally large need a square each and `keepsAspect`.
class Image : public Graphic
{
public:
	enum class Fill { All, FromLeft, FromRight, FromBottom, FromTop, Clockwise, CounterClockwise }; // the last two begin at the top

	Engine::Sprite* GetSprite() const { return sprite; }
	void SetSprite(Engine::Sprite* value);
	void SetOverride(Engine::Sprite* value); // takes its place as long as there is one: a control's state
	void SetKeepsAspect(bool value);
	void SetTiled(bool value);
	void SetFill(Fill value);
	float Amount() const { return amount; } // of it that is seen, 0 to 1
	void SetAmount(float value);

	LayoutSize NaturalSize(int axis) const override;

protected:
	void Write(Mesh& mesh) const override;
	Material* UsualMaterial() const override;
	uint32_t SourceVersion() const override { return Picture() ? Picture()->GetMesh()->Version() : 0; } // it changes with the window

private:
	Engine::Sprite* Picture() const { return m_Override ? m_Override : sprite; }
	Rectangle Shown(glm::vec2 drawn) const;
	void WritePulled(const Mesh& drawing, Mesh::Lists& to) const;
	void WriteTiles(const Mesh& drawing, Mesh::Lists& to) const;
	void KeepFilled(Mesh::Lists& shape) const;

	Ref<Engine::Sprite> sprite;
	bool keepsAspect = false;
	float drawnScale = 1; // of the size that it wants, and of tiles
	bool isTiled = false;
	Fill fill = Fill::All;
	float amount = 1;

	Ref<Engine::Sprite> m_Override;

	FIELDS(sprite, keepsAspect, drawnScale, isTiled, fill, amount)
};

}
