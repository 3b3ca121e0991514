#pragma once
#include "Material.h"
#include "Mesh.h"
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/Geometry.h>
#include <optional>

namespace Engine
{

class Camera;

// Shows something at its object's place: the base of all that can be seen. Drawing order: solid things first, then all
// others, the farther the earlier; at equal depth what comes later in the hierarchy lies on top.
class Renderer : public Component
{
public:
	~Renderer() override;

	// Shared with others: a change of it shows on all of them.
	Material* SharedMaterial() const { return m_Materials.empty() ? nullptr : m_Materials.front().Get(); }
	void SetSharedMaterial(Material* material);
	const std::vector<Ref<Material>>& SharedMaterials() const { return m_Materials; } // one on top of the other
	void SetSharedMaterials(std::vector<Ref<Material>> materials);

	// This renderer's own. The first time it is asked for, a copy of the shared one takes its place.
	Material* OwnMaterial();
	bool HasOwnMaterial() const { return m_HasOwnMaterial; }

	Bounds WorldBounds() const; // also while it is switched off; empty when there is nothing to show
	bool IsVisible() const { return m_IsVisible; } // some camera saw it in the last frame

	// The part of the world in which it is seen, as through a window: nothing of it is drawn outside. None: all is. Solid
	// bodies are drawn whole.
	const std::optional<Rectangle>& SeenIn() const { return m_SeenIn; }
	void SetSeenIn(const std::optional<Rectangle>& part) { m_SeenIn = part; }

	// What this frame shows. Whoever makes the mesh anew does so here, once a frame.
	virtual const Mesh* MeshToDraw() const = 0;
	virtual glm::mat4 PlaceToDraw() const;

	// Tells who looks, to those that turn to him. Each camera that sees it does so before it draws; the mesh may change then.
	virtual void TurnTo(const Camera&) const {}

protected:
	virtual Bounds LocalBounds() const; // what counts as its size: of most things the mesh's own
	void EnterWorld() override;
	void LeaveWorld() override;

private:
	friend class Stage;

	std::vector<Ref<Material>> m_Materials;
	bool m_HasOwnMaterial = false;
	bool m_IsVisible = false;
	bool m_IsSeen = false;          // by a camera of this frame
	uint32_t m_Order = 0;           // in the hierarchy
	std::optional<Rectangle> m_SeenIn;
	Ref<SceneObject> m_SortedAs;    // the drawing that it is a part of, if any

	FIELDS(m_Materials)
};

// On the top object of a drawing made of many parts, such as a character: all of them are sorted by this object's depth
// and lie on each other as in the hierarchy. In perspective his head would else cover his face.
class DrawnAsOne : public Component
{
protected:
	void EnterWorld() override;
	void LeaveWorld() override;

	FIELDS()
};

}
