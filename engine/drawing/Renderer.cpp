/*
 * Enters renderers on the stage and takes them off it as they come into the world and leave, and
 * finds the materials and meshes they show. A MeshRenderer has no mesh itself: it asks a source on
 * its object, for the bounds as well. OwnMaterial and OwnMesh replace what is shared with a copy
 * when first asked.
 */
#include "Renderer.h"
#include "MeshRenderer.h"
#include "Stage.h"
#include <engine/core/Lifecycle.h>

namespace Engine
{

REGISTER(DrawnAsOne)
REGISTER(MeshFilter)
REGISTER(MeshRenderer)

Renderer::~Renderer() { Stage::Leave(*this); }
void Renderer::EnterWorld() { Stage::Enter(*this); }

void Renderer::LeaveWorld()
{
	Stage::Leave(*this);
	// The flag is cleared before the message goes out, and only a renderer that was visible sends
	// one.
	if (std::exchange(m_IsVisible, false)) Lifecycle::SendVisible(Owner(), false);
}

void DrawnAsOne::EnterWorld() { Stage::SortAsOne(Owner(), true); }
void DrawnAsOne::LeaveWorld() { Stage::SortAsOne(Owner(), false); }

void Renderer::SetSharedMaterial(Material* material)
{
	// Only the first material is replaced; the others stay.
	if (m_Materials.empty()) m_Materials.emplace_back();
	m_Materials.front() = material;
	m_HasOwnMaterial = false;
}

void Renderer::SetSharedMaterials(std::vector<Ref<Material>> materials)
{
	m_Materials = std::move(materials);
	m_HasOwnMaterial = false;
}

Material* Renderer::OwnMaterial()
{
	if (m_HasOwnMaterial && SharedMaterial()) return SharedMaterial();
	SetSharedMaterial(SharedMaterial() ? Material::New(*SharedMaterial()) : Material::New());
	// Must follow SetSharedMaterial, which clears the flag; the other way round, each call would
	// make another copy.
	m_HasOwnMaterial = true;
	return SharedMaterial();
}

glm::mat4 Renderer::PlaceToDraw() const { return Owner().DrawnMatrix(); }

Bounds Renderer::WorldBounds() const { return LocalBounds().Moved(Owner().WorldMatrix()); }

Bounds Renderer::LocalBounds() const
{
	const Mesh* mesh = MeshToDraw();
	return mesh ? mesh->GetBounds() : Bounds();
}

Mesh* MeshFilter::OwnMesh()
{
	if (m_HasOwnMesh && m_Mesh) return m_Mesh;
	m_HasOwnMesh = true;
	m_Mesh = m_Mesh ? m_Mesh->Copied() : Mesh::New();
	return m_Mesh;
}

IMeshSource* MeshRenderer::Source() const
{
	if (!m_SourceOwner)
	{
		m_Source = Get<IMeshSource>();
		// The cast crosses from the interface to the component that implements it. Its Ref decides
		// below whether the plain pointer is still handed out.
		m_SourceOwner = dynamic_cast<Component*>(m_Source);
	}
	return m_SourceOwner ? m_Source : nullptr;
}

const Mesh* MeshRenderer::MeshToDraw() const
{
	const IMeshSource* source = Source();
	return source ? source->MeshToDraw() : nullptr;
}

Bounds MeshRenderer::LocalBounds() const
{
	const IMeshSource* source = Source();
	return source ? source->MeshBounds() : Bounds();
}

}
