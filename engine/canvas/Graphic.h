#pragma once
#include "RectTransform.h"
#include <engine/animation/IAnimatedFields.h>
#include <engine/drawing/Renderer.h>

namespace Engine
{

// What can be seen of a canvas element: the base of pictures and texts. It is a renderer like those in the world, so that all
// leave in the same draw calls.
//
// A kind of its own overrides Write, which makes its mesh anew after something has changed, and NaturalSize, by which layouts
// give it room.
class Graphic : public Renderer, public IAnimatedFields
{
public:
	const Color& GetColor() const { return color; }
	void SetColor(const Color& value);

	// Multiplies the colour, and belongs to the control that it is part of: buttons show by it that they are pressed.
	const Color& Tint() const { return m_Tint; }
	void SetTint(const Color& value);
	void FadeTint(const Color& to, float seconds, bool isRealTime = true, bool withAlpha = true);

	bool IsTouchable() const { return isTouchable; } // else fingers go through to what lies behind
	void SetTouchable(bool value) { isTouchable = value; }

	RectTransform& Rect() const;

	virtual LayoutSize NaturalSize([[maybe_unused]] int axis) const { return {}; } // heights are asked for when the width is final

	virtual bool IsEmpty() const { return false; } // a group gives it neither room nor a gap, unless a size was said

	const Mesh* MeshToDraw() const override;
	void OnFieldsAnimated() override { MarkMeshAndLayout(); }

protected:
	void AddNeeded() override;
	void EnterWorld() override;
	void LeaveWorld() override;

	// Fills the empty mesh, round the object's place and as large as Rect().Rect(). Colours are those of the picture itself; the
	// graphic's own and its tint come on top.
	virtual void Write(Mesh& mesh) const = 0;

	// What shows it, unless somebody has put a material of his own on the renderer: that one stays and only gets the texture.
	virtual Material* UsualMaterial() const = 0;

	// Another number when something has changed that it is made from and that doesn't tell.
	virtual uint32_t SourceVersion() const { return 0; }

	void MarkMesh() { m_IsStale = true; } // it is written before the next picture
	void MarkMeshAndLayout();             // and may want another size

private:
	bool IsFarFromSight() const;
	void WriteAnew();
	void UseUsualMaterial();
	void ShowColor();

	Color color;
	bool isTouchable = true;

	mutable RectTransform* m_Rect = nullptr; // as long as its object
	Color m_Tint;
	Mesh m_Mesh;
	std::vector<Color> m_Colors; // as they were written
	glm::vec4 m_WrittenIn{0};    // size and pivot
	uint32_t m_WrittenVersion = 0;
	bool m_IsStale = true;
	bool m_HasNewColor = false;
	Ref<Material> m_UsualMaterial;

	FIELDS(color, isTouchable)
};

}
