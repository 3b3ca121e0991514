/*
 * Copies a tree of scene objects in two passes that share one map from originals to copies. The
 * first makes the objects and their components, parents before children; the second fills in the
 * components' fields, with the finished map at hand for references. Copy then names the clone and
 * hands it to Lifecycle::Place last, once its fields are set. InCopy finds a component's
 * counterpart by its position in the list, and CopyAsset copies a single asset with an empty map.
 */
#include "Class.h"
#include "Component.h"
#include "Layers.h"
#include "Lifecycle.h"
#include "Resources.h"
#include "Scenes.h"

namespace Engine
{

// Copies are made asleep, so that all fields are set and the place is right before anything wakes.
class Copier
{
public:
	SceneObject* CopyTree(const SceneObject& original, SceneObject* parent)
	{
		SceneObject* copy = Lifecycle::NewAsleep(parent);
		m_Copied[&original] = copy;
		copy->SetName(original.Name());
		copy->SetTag(original.Tag());
		copy->SetLayer(original.Layer());
		copy->SetActive(original.IsActive());
		copy->SetLocalPosition(original.LocalPosition());
		copy->SetLocalRotation(original.LocalRotation());
		copy->SetLocalScale(original.LocalScale());
		for (const Component* component : original.Components()) CopyComponent(*component, *copy);
		for (const SceneObject* child : original.Children()) CopyTree(*child, copy);
		return copy;
	}

	// References need all copies to exist, so fields come last.
	void CopyFields()
	{
		for (const auto& [original, type] : m_Components)
		{
			void* to = type->Self(*m_Copied[original]);
			void* from = type->Self(const_cast<Component&>(*original));
			for (const Class::Field& field : type->fields) field.type->copy(field.In(to), field.In(from), m_Copied);
		}
	}

private:
	void CopyComponent(const Component& original, SceneObject& owner)
	{
		const Class& type = Class::Of(original);
		auto* copy = static_cast<Component*>(type.make().release());
		m_Copied[&original] = copy;
		// Only addresses are noted here, so the originals must stay alive until CopyFields has
		// run.
		m_Components.emplace_back(&original, &type);
		Lifecycle::AddAsleep(owner, copy, original.IsEnabled());
	}

	CopiedObjects m_Copied;
	std::vector<std::pair<const Component*, const Class*>> m_Components;
};

namespace
{

// A template can't know in which layer its copies will stand.
void TakeLayer(SceneObject& copy, const SceneObject* parent)
{
	// The same parent goes down the whole tree: under a parent on layer 5, a child on Default gets
	// 5, while one on layer 7 keeps it, and its own children are still visited.
	if (!parent || parent->Layer() == Layers::Default) return;
	if (copy.Layer() == Layers::Default) copy.SetLayer(parent->Layer());
	for (SceneObject* child : copy.Children()) TakeLayer(*child, parent);
}

}

SceneObject* Lifecycle::CopyAsleep(const SceneObject& original, SceneObject* parent)
{
	Copier copier;
	SceneObject* copy = copier.CopyTree(original, parent);
	copier.CopyFields();
	if (Lifecycle::IsTemplate(original)) TakeLayer(*copy, parent);
	return copy;
}

namespace
{

SceneObject* CopyAsClone(const SceneObject& original, const SceneObject* parent)
{
	SceneObject* copy = Lifecycle::CopyAsleep(original, nullptr);
	// The copy was made without a parent, so the same step inside CopyAsleep did nothing; here the
	// future parent is known.
	if (Lifecycle::IsTemplate(original)) TakeLayer(*copy, parent);
	copy->SetName(original.Name() + "(Clone)");
	return copy;
}

}

SceneObject* Copy(const SceneObject& original, SceneObject* parent, Keep keep)
{
	SceneObject* copy = CopyAsClone(original, parent);
	Lifecycle::Place(*copy, parent, keep);
	return copy;
}

SceneObject* Copy(const SceneObject& original, glm::vec3 position, SceneObject* parent, glm::quat rotation)
{
	SceneObject* copy = CopyAsClone(original, parent);
	// There is no parent yet, so these local values are the world's, which is what Keep::World
	// goes by below.
	copy->SetLocalPosition(position);
	copy->SetLocalRotation(rotation);
	Lifecycle::Place(*copy, parent, Keep::World);
	return copy;
}

Component* InCopy(const Component& original, const SceneObject* copy)
{
	// Relies on CopyTree adding components in the original's order: the third there is the third
	// here. Neither list may have changed since the copy was made.
	const auto& components = original.Owner().Components();
	const auto index = std::find(components.begin(), components.end(), &original) - components.begin();
	return copy->Components()[index];
}

DataAsset* CopyAsset(const DataAsset& original)
{
	const Class& type = Class::Of(original);
	// Owned here until Resources takes it, so an error while copying fields doesn't leak it.
	std::unique_ptr<DataAsset> copy(static_cast<DataAsset*>(type.make().release()));
	copy->SetName(original.Name());
	void *to = type.Self(*copy), *from = type.Self(const_cast<DataAsset&>(original));
	for (const Class::Field& field : type.fields) field.type->copy(field.In(to), field.In(from), {});
	return Resources::Add(std::move(copy));
}

}
