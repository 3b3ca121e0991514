#pragma once
#include "Renderer.h"

namespace Engine
{

// Who has the mesh that a MeshRenderer on the same object shows.
struct IMeshSource
{
	virtual ~IMeshSource() = default;
	virtual const Mesh* MeshToDraw() const = 0;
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

private:
	mutable Ref<Component> m_SourceOwner; // looked up when first needed
	mutable IMeshSource* m_Source = nullptr;

	FIELDS()
};

}
