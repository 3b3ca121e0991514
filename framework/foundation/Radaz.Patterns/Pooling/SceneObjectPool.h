#pragma once
#include "Pool.h"
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::Patterns::Pooling
{

// A pool of copies of one template. Idle ones are hidden below a container; those handed out are shown and stand at the
// top of the scene. It can fill itself bit by bit, so that no frame has to make many at once.
//
//     <SceneObjectPool m_Template="Prefabs/Fish/Bubble"/>
//
//     SceneObject* bubble = m_Bubbles->Get();
//     m_Bubbles->Release(bubble);                            or, from the bubble itself: Need<SceneObjectPoolTag>().Release()
class SceneObjectPool : public Component
{
public:
	using ObjectPool = Generic::Pool<SceneObject*>;

	SceneObject* Template() const { return m_Template; }
	void SetTemplate(SceneObject* object) { m_Template = object; }

	int CountAll() const { return m_Pool.CountAll(); }
	int CountActive() const { return m_Pool.CountActive(); }
	int CountInactive() const { return m_Pool.CountInactive(); }
	std::string ContainerName() const { return m_Container ? m_Container->Name() : std::string(); }
	void SetContainerName(const std::string& name) { if (m_Container) m_Container->SetName(name); }

	Event<SceneObject*>& ActionOnCreate() { return m_Pool.ActionOnCreate; }
	Event<SceneObject*>& ActionOnGet() { return m_Pool.ActionOnGet; }
	Event<SceneObject*>& ActionOnRelease() { return m_Pool.ActionOnRelease; }

	void Create() { m_Pool.Create(); }
	void Fill(int count) { m_Pool.Fill(count); }
	SceneObject* Get() { return m_Pool.Get(); }
	std::vector<SceneObject*> Get(int count) { return m_Pool.Get(count); }
	void Release(SceneObject* element) { m_Pool.Release(element); }
	void Release(const std::vector<SceneObject*>& elements) { m_Pool.Release(elements); }

	// One object each `interval` seconds, also while the time scale is 0, until there are `count`.
	void TemporalFill(int count, float interval);
	void Clear(); // destroys the idle ones

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	SceneObject* MakeObject();
	void OnCreated(SceneObject* object);
	void OnGot(SceneObject* object);
	void OnReleased(SceneObject* object);

	Ref<SceneObject> m_Template;
	Ref<SceneObject> m_Container;
	ObjectPool m_Pool{[this] { return MakeObject(); }, ObjectPool::Action(this, &SceneObjectPool::OnCreated),
		ObjectPool::Action(this, &SceneObjectPool::OnGot), ObjectPool::Action(this, &SceneObjectPool::OnReleased)};
	float m_TemporalFillInterval = 0;
	int m_TemporalFillTargetCount = 0;
	float m_TemporalFillTimer = 0;

	FIELDS(m_Template)
};

// Stands on each pooled object and knows its pool.
class SceneObjectPoolTag : public Component
{
public:
	Ref<SceneObjectPool> Pool;

	void Release() { if (Pool) Pool->Release(&Owner()); }

private:
	FIELDS(Pool)
};

}
