#pragma once
#include "Renderer.h"

namespace Engine
{

// Who has the mesh that a MeshRenderer on the same object shows.
struct IMeshSource
{
	virtual ~IMeshSource() = default;
	virtual const Mesh* MeshToDraw() const = 0;

	// The size that others lay it out by; a text's has nothing to do with the pictures of its letters.
	virtual Bounds MeshBounds() const
	{
		const Mesh* mesh = MeshToDraw();
		return mesh ? mesh->GetBounds() : Bounds();
	}
};

// Holds a mesh.
class MeshFilter : public Component, public IMeshSource
{
public:
	Mesh* SharedMesh() const { return m_Mesh; }
	void SetMesh(Mesh* mesh) { m_Mesh = mesh; }
	Mesh* OwnMesh(); // a copy, from the first time it is asked for

	const Mesh* MeshToDraw() const override { return m_Mesh; }

private:
	Ref<Mesh> m_Mesh;
	bool m_HasOwnMesh = false;

	FIELDS(m_Mesh)
};

// Shows the mesh that another component of its object has: a MeshFilter, a text, a sprite.
class MeshRenderer : public Renderer
{
public:
	const Mesh* MeshToDraw() const override;

protected:
	Bounds LocalBounds() const override;

private:
	IMeshSource* Source() const;

	mutable Ref<Component> m_SourceOwner; // looked up when first needed
	mutable IMeshSource* m_Source = nullptr;

	FIELDS()
};

}
