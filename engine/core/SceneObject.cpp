/*
 * Keeps the tree of scene objects and decides when one has to wake or sleep. Parent and child know
 * each other, while only an object at the top knows its scene, so questions about the scene climb
 * up first. Each object has its own active flag and one for the hierarchy; this code compares the
 * two with the state above and leaves the change itself, like attaching and destroying, to
 * Lifecycle.
 */
#include "SceneObject.h"
#include "Class.h"
#include "Lifecycle.h"
#include "Scenes.h"
#include "TypeName.h"

namespace Engine
{

SceneObject::SceneObject(std::string name) : m_Name(std::move(name)) {}

SceneObject::~SceneObject()
{
	// The object doesn't take itself out of its parent's list: the loop below walks such a list
	// while the children go.
	for (Component* component : m_Components) delete component;
	for (SceneObject* child : m_Children) delete child;
}

SceneObject* SceneObject::New(std::string name, SceneObject* parent)
{
	auto* object = new SceneObject(std::move(name));
	if (parent) object->m_Layer = parent->m_Layer;
	Lifecycle::Place(*object, parent, Keep::Local);
	return object;
}

void SceneObject::SetActive(bool isActive)
{
	if (m_IsActive == isActive) return;
	m_IsActive = isActive;
	// Below a hidden parent, or in a scene that is not awake, only the own flag changes and no
	// hooks are called for.
	const bool isParentActive = m_Parent ? m_Parent->m_IsActiveInHierarchy : m_Scene && m_Scene->m_IsAwake;
	if (!isParentActive) return;
	if (isActive) Lifecycle::Activate(*this);
	else Lifecycle::Deactivate(*this);
}

void SceneObject::SetLayerOfAll(int layer)
{
	m_Layer = layer;
	for (SceneObject* child : m_Children) child->SetLayerOfAll(layer);
}

Engine::Scene* SceneObject::Scene() const
{
	const SceneObject* top = this;
	while (top->m_Parent) top = top->m_Parent;
	return top->m_Scene;
}

void SceneObject::SetParent(SceneObject* parent, Keep keep)
{
	// An object without parent and scene has not been placed yet, so for it even "no parent" goes
	// on.
	if (parent == m_Parent && (parent || m_Scene)) return;
	if (parent && parent->IsBelow(*this)) throw std::invalid_argument(Path() + " can't stand below its own child " + parent->Name());

	// Taken before Detach, while the old parents still count.
	const glm::vec3 position = Position(), scale = WorldScale();
	const glm::quat rotation = Rotation();
	Engine::Scene* scene = Scene();
	Lifecycle::Detach(*this);
	++s_OrderVersion;
	if (parent)
	{
		m_Parent = parent;
		parent->m_Children.push_back(this);
	}
	else if (scene) scene->Adopt(*this);
	PlaceHasChanged();

	if (keep == Keep::World)
	{
		const glm::vec3 above = parent ? parent->WorldScale() : glm::vec3(1);
		SetPosition(position);
		SetRotation(rotation);
		// World scale 4 below a parent of scale 2 gives 2; an axis on which the parent has 0 gets
		// 0 instead of a division by it.
		SetLocalScale({above.x ? scale.x / above.x : 0, above.y ? scale.y / above.y : 0, above.z ? scale.z / above.z : 0});
	}
	ShowHereAtOnce(); // where it was before this physics step meant another parent

	// Asked against the new parent: a move between two active parents changes nothing here, one to
	// a hidden parent deactivates.
	const bool shouldBeActive = m_IsActive && (parent ? parent->m_IsActiveInHierarchy : m_Scene && m_Scene->m_IsAwake);
	if (shouldBeActive == m_IsActiveInHierarchy) return;
	if (shouldBeActive) Lifecycle::Activate(*this);
	else Lifecycle::Deactivate(*this);
}

int SceneObject::SiblingIndex() const
{
	const auto& siblings = m_Parent ? m_Parent->m_Children : m_Scene->Roots();
	return int(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index)
{
	auto& siblings = m_Parent ? m_Parent->m_Children : m_Scene->m_Roots;
	std::erase(siblings, this);
	// The index counts without the object itself: of 4 siblings 3 are left, so 9 becomes 3, the
	// end, and -1 becomes 0.
	siblings.insert(siblings.begin() + std::clamp(index, 0, int(siblings.size())), this);
	++s_OrderVersion;
}

SceneObject* SceneObject::Find(std::string_view path) const
{
	const size_t slash = path.find('/');
	const std::string_view name = path.substr(0, slash);
	for (SceneObject* child : m_Children)
	{
		if (child->m_Name != name) continue;
		if (slash == path.npos) return child;
		// Names may repeat: if the first "Body" has no "Arm", the next "Body" is tried.
		if (SceneObject* found = child->Find(path.substr(slash + 1))) return found;
	}
	return nullptr;
}

bool SceneObject::IsBelow(const SceneObject& other) const
{
	const SceneObject* each = this;
	while (each && each != &other) each = each->m_Parent;
	return each;
}

void SceneObject::FailWithout(const std::type_info& component) const { throw NoneError(Path() + " has no " + SimpleName(component)); }
std::string SceneObject::Path() const { return m_Parent ? m_Parent->Path() + "/" + m_Name : m_Name; }

Component* SceneObject::Add(std::unique_ptr<Component> component)
{
	Component* added = component.release();
	Lifecycle::Attach(*this, added);
	return added;
}

bool SceneObject::VisitBelow(bool withInactive, const std::function<bool(Component&)>& isFound) const
{
	// Nothing below a hidden object is active in the hierarchy, so the whole branch is left out.
	if (!withInactive && !m_IsActiveInHierarchy) return false;
	// The lists are walked as they are, so isFound must not add or remove components or children
	// here.
	for (Component* component : m_Components) if (isFound(*component)) return true;
	for (const SceneObject* child : m_Children) if (child->VisitBelow(withInactive, isFound)) return true;
	return false;
}

void Destroy(Object* object) { Lifecycle::DestroyLater(object, 0); }
void Destroy(Object* object, float afterSeconds) { Lifecycle::DestroyLater(object, afterSeconds); }
void DestroyNow(Object* object) { Lifecycle::DestroyAtOnce(object); }

}
