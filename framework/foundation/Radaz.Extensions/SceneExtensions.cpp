/*
 * Helpers that walk or change the tree of scene objects: layers, local placement, paths, search by
 * name and the box round renderers. Layer names are turned into numbers first and then take the
 * same way as numbers. Paths are built upwards through the parents, while the search goes down
 * through the children.
 */
#include "SceneExtensions.h"
#include "StringExtensions.h"
#include <engine/core/Layers.h>
#include <engine/drawing/Renderer.h>

namespace Radaz::Extensions
{

void SceneObjectExtensions::SetLayer(SceneObject& self, int layerIndex, bool isRecursive)
{
	if (isRecursive) self.SetLayerOfAll(layerIndex);
	else self.SetLayer(layerIndex);
}

void SceneObjectExtensions::SetLayer(SceneObject& self, std::string_view layerName, bool isRecursive)
{
	SetLayer(self, Layers::Number(layerName), isRecursive);
}

void TransformExtensions::SetIdentity(SceneObject& self)
{
	self.SetLocalScale(1);
	self.SetLocalPosition(glm::vec3(0));
	self.SetLocalRotation(glm::quat(1, 0, 0, 0));
}

void TransformExtensions::SetLossyScale(SceneObject& self, glm::vec3 lossyScale)
{
	// World over local scale is what the parents contribute, and it is divided out. With local 2
	// and world 6, a wanted 12 gives 12 * 2 / 6 = 4, which the parents' 3 makes 12. No axis of the
	// world scale may be 0.
	self.SetLocalScale(lossyScale * self.LocalScale() / self.WorldScale());
}

std::string TransformExtensions::GetRelativePath(const SceneObject& self, const SceneObject* root)
{
	std::string path = self.Name();
	// Names are put in front on the way up. A null root is never met, so the path then begins at
	// the top.
	for (const SceneObject* above = self.Parent(); above && above != root; above = above->Parent()) path = above->Name() + "/" + path;
	return path;
}

void TransformExtensions::FindChildrenByName(SceneObject& self, std::vector<SceneObject*>& children, std::string_view name, bool ignoreCase)
{
	const auto comparison = ignoreCase ? StringComparison::InvariantCultureIgnoreCase : StringComparison::InvariantCulture;
	// Matches are appended and the list isn't cleared, so results of several calls can be
	// gathered. Each object comes before its children.
	if (StringExtensions::Contains(self.Name(), name, comparison)) children.push_back(&self);
	for (SceneObject* child : self.Children()) FindChildrenByName(*child, children, name, ignoreCase);
}

Bounds ComponentExtensions::GetCompositeRendererBounds(const Component& self, bool includeChildren, bool includeInactive)
{
	// Starts as a box of no size at the origin, which is also the result when there is no
	// renderer. Empty bounds are left out, and includeInactive matters only together with
	// includeChildren.
	Bounds all = Bounds::Around(glm::vec3(0), glm::vec3(0));
	const auto renderers = includeChildren ? self.Owner().GetAllBelow<Renderer>(includeInactive) : self.Owner().GetAll<Renderer>();
	for (const Renderer* renderer : renderers)
		if (const Bounds bounds = renderer->WorldBounds(); !bounds.IsEmpty()) all.Add(bounds);
	return all;
}

}
