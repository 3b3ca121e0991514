#pragma once
#include "Object.h"
#include "Placement.h"
#include <memory>
#include <string>
#include <vector>

namespace Engine
{

class Component;
class Scene;

// When an object gets another parent: does it stay where it is seen, or keep its place relative to the parent?
enum class Keep { World, Local };

// A thing in a scene: a name, a place, children, and components that make it do something. It is made by a scene file,
// by Copy, or by New; whoever holds it keeps a Ref.
class SceneObject final : public Object, public Placement
{
public:
	// Stands at the top of the active scene, or below the parent, whose layer it takes.
	static SceneObject* New(std::string name, SceneObject* parent = nullptr);

	const std::string& Name() const { return m_Name; }
	void SetName(std::string name) { m_Name = std::move(name); }

	// Own flag; an object is active in the hierarchy when all its parents are active too.
	bool IsActive() const { return m_IsActive; }
	void SetActive(bool isActive);
	bool IsActiveInHierarchy() const { return m_IsActiveInHierarchy; }

	int Layer() const { return m_Layer; } // 0 to 31, see Layers.h
	void SetLayer(int layer) { m_Layer = layer; }
	void SetLayerOfAll(int layer); // with everything below
	const std::string& Tag() const { return m_Tag; }
	void SetTag(std::string tag) { m_Tag = std::move(tag); }

	SceneObject* Parent() const { return m_Parent; }
	void SetParent(SceneObject* parent, Keep keep); // none: to the top of its scene
	const std::vector<SceneObject*>& Children() const { return m_Children; }
	int SiblingIndex() const;
	void SetSiblingIndex(int index);
	SceneObject* Find(std::string_view path) const; // "Body/Arm", children of any activity; none when missing
	bool IsBelow(const SceneObject& other) const;   // itself included
	std::string Path() const;                       // "Stage/Host/Body", for messages

	// Another number after any object has come to another place among its siblings, or to another parent.
	static uint32_t OrderVersion() { return s_OrderVersion; }

	Engine::Scene* Scene() const; // templates have one of their own, which never wakes

	// Components, by class or interface. An object's own come in the order they were added; below it, depth first.
	template <class T> T* Add();
	Component* Add(std::unique_ptr<Component> component);
	const std::vector<Component*>& Components() const { return m_Components; }
	template <class T> T* Get() const;
	template <class T> T& Need() const;                                            // when there is none, the error says so
	template <class T> std::vector<T*> GetAll() const;
	template <class T> T* GetBelow(bool withInactive = false) const;               // itself included
	template <class T> std::vector<T*> GetAllBelow(bool withInactive = false) const;
	template <class T> T* GetAbove() const;                                        // itself included

	// Calls for each component below (itself included) until the answer is true; hidden objects only if wanted.
	bool VisitBelow(bool withInactive, const std::function<bool(Component&)>& isFound) const;

private:
	friend class Lifecycle;
	friend class Engine::Scene;
	friend class Placement;

	explicit SceneObject(std::string name);
	[[noreturn]] void FailWithout(const std::type_info& component) const;
	~SceneObject() override;

	static inline uint32_t s_OrderVersion = 1;

	std::string m_Name;
	std::string m_Tag;
	Engine::Scene* m_Scene = nullptr; // of those at the top only
	SceneObject* m_Parent = nullptr;
	std::vector<SceneObject*> m_Children;
	std::vector<Component*> m_Components;
	int m_Layer = 0;
	bool m_IsActive = true;
	bool m_IsActiveInHierarchy = false;
};

// Copies an object with everything below it: fields, children, placement; references inside the copy point into the
// copy, and "(Clone)" is added to its name. Templates (Resources::Load<SceneObject>("Prefabs/...")) are copied the same
// way. Its place, in the world if it is given one, is set before it wakes. Given a component, the copied object's one is
// answered:
//
//     Ref<Gate> m_Template;                                  // m_Template="Prefabs/Fish/Gate"
//     Gate* gate = Copy(*m_Template, {630, 0, 0}, m_Gates);
SceneObject* Copy(const SceneObject& original, SceneObject* parent = nullptr, Keep keep = Keep::Local);
SceneObject* Copy(const SceneObject& original, glm::vec3 position, SceneObject* parent = nullptr, glm::quat rotation = {1, 0, 0, 0});
Component* InCopy(const Component& original, const SceneObject* copy); // the one that stands for it there

template <class T> requires std::is_base_of_v<Component, T>
T* Copy(const T& original, SceneObject* parent = nullptr, Keep keep = Keep::Local)
{
	return static_cast<T*>(InCopy(original, Copy(original.Owner(), parent, keep)));
}

template <class T> requires std::is_base_of_v<Component, T>
T* Copy(const T& original, glm::vec3 position, SceneObject* parent = nullptr, glm::quat rotation = {1, 0, 0, 0})
{
	return static_cast<T*>(InCopy(original, Copy(original.Owner(), position, parent, rotation)));
}

// The object (with all below it), component or asset goes at the end of this frame, and reads as none from then on.
// Until then it answers as before. Doing it twice, or to none, does nothing.
void Destroy(Object* object);
void Destroy(Object* object, float afterSeconds);
void DestroyNow(Object* object); // its last hooks run inside this call

}

namespace Engine
{

template <class T> T* SceneObject::Add()
{
	return static_cast<T*>(Add(std::unique_ptr<Component>(new T)));
}

template <class T> T* SceneObject::Get() const
{
	for (Component* component : m_Components) if (T* found = dynamic_cast<T*>(component)) return found;
	return nullptr;
}

template <class T> T& SceneObject::Need() const
{
	if (T* found = Get<T>()) return *found;
	FailWithout(typeid(T));
}

template <class T> std::vector<T*> SceneObject::GetAll() const
{
	std::vector<T*> all;
	for (Component* component : m_Components) if (T* found = dynamic_cast<T*>(component)) all.push_back(found);
	return all;
}

template <class T> T* SceneObject::GetBelow(bool withInactive) const
{
	T* found = nullptr;
	VisitBelow(withInactive, [&](auto& component) { return (found = dynamic_cast<T*>(&component)) != nullptr; });
	return found;
}

template <class T> std::vector<T*> SceneObject::GetAllBelow(bool withInactive) const
{
	std::vector<T*> all;
	VisitBelow(withInactive, [&](auto& component)
	{
		if (T* found = dynamic_cast<T*>(&component)) all.push_back(found);
		return false;
	});
	return all;
}

template <class T> T* SceneObject::GetAbove() const
{
	for (const SceneObject* object = this; object; object = object->m_Parent) if (T* found = object->template Get<T>()) return found;
	return nullptr;
}

}
