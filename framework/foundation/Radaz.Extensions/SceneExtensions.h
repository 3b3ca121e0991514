#pragma once
#include <engine/core/Geometry.h>
#include <engine/core/Scenes.h>
#include <string>
#include <string_view>
#include <vector>

namespace Radaz::Extensions
{

class SceneObjectExtensions
{
public:
	template <class T> static T* GetOrAddComponent(SceneObject& self)
	{
		T* found = self.Get<T>();
		return found ? found : self.Add<T>();
	}

	static void SetLayer(SceneObject& self, int layerIndex, bool isRecursive);
	static void SetLayer(SceneObject& self, std::string_view layerName, bool isRecursive);
	static void ChangeLayersRecursively(SceneObject& self, int layerIndex) { SetLayer(self, layerIndex, true); }
	static void ChangeLayersRecursively(SceneObject& self, std::string_view layerName) { SetLayer(self, layerName, true); }
};

class SceneExtensions
{
public:
	template <class T> static T* FindRootComponent(const Scene& self) // on the top objects themselves, not below them
	{
		for (SceneObject* root : self.Roots()) if (T* found = root->Get<T>()) return found;
		return nullptr;
	}
	template <class T> static bool TryGetRootComponent(const Scene& self, T*& result) { return (result = FindRootComponent<T>(self)) != nullptr; }
};

class TransformExtensions
{
public:
	static void SetIdentity(SceneObject& self); // local scale 1, no turn, at its parent's place
	static void ResetLocalValues(SceneObject& self) { SetIdentity(self); }
	static void SetLossyScale(SceneObject& self, glm::vec3 lossyScale); // the scale in the world

	// "Body/Arm": from just below `root`, or from the top when it is none of the parents.
	static std::string GetRelativePath(const SceneObject& self, const SceneObject* root);

	// All whose names contain the text, the object itself first.
	static void FindChildrenByName(SceneObject& self, std::vector<SceneObject*>& children, std::string_view name, bool ignoreCase);
};

class ComponentExtensions
{
public:
	// The box round all renderers, and round the world's origin too.
	static Bounds GetCompositeRendererBounds(const Component& self, bool includeChildren, bool includeInactive);
};

}
