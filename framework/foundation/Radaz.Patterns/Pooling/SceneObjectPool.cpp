/*
 * Makes, hides and shows the copies that the generic pool keeps. A new copy gets a tag pointing
 * back here and goes below the container, switched off; handing it out switches it on and moves it
 * to the top of the scene, and giving it back reverses that. A timed fill adds at most one copy a
 * frame.
 */
#include "SceneObjectPool.h"
#include <Radaz.Extensions/SystemExtensions.h>
#include <engine/core/Time.h>

namespace Radaz::Patterns::Pooling
{

REGISTER(SceneObjectPool)
REGISTER(SceneObjectPoolTag)

void SceneObjectPool::OnWake() { m_Container = SceneObject::New("SceneObjectPool", &Owner()); }

SceneObject* SceneObjectPool::MakeObject()
{
	if (!m_Template) return SceneObject::New("Object");
	SceneObject* copy = Copy(*m_Template, glm::vec3(0));
	copy->SetName(Extensions::ObjectExtensions::GetNameWithoutClone(*copy));
	return copy;
}

void SceneObjectPool::OnCreated(SceneObject* object)
{
	if (!object) return;
	object->Add<SceneObjectPoolTag>()->Pool = this;
	// The new object is already in the idle list, so it must look like a released one.
	OnReleased(object);
}

void SceneObjectPool::OnReleased(SceneObject* object)
{
	if (!object) return;
	object->SetActive(false);
	if (m_Container) object->SetParent(m_Container, Keep::Local);
}

void SceneObjectPool::OnGot(SceneObject* object)
{
	if (!object) return;
	object->SetActive(true);
	if (m_Container) object->SetParent(nullptr, Keep::Local);
}

void SceneObjectPool::TemporalFill(int count, float interval)
{
	m_TemporalFillInterval = interval;
	m_TemporalFillTargetCount = std::max(count, m_TemporalFillTargetCount);
}

void SceneObjectPool::OnFrame()
{
	if (m_TemporalFillInterval <= 0) return;
	m_TemporalFillTimer += Time::UnscaledFrame();
	if (m_TemporalFillTimer < m_TemporalFillInterval) return;
	Create();
	// The overshoot is dropped: at an interval of 0.1 a frame of 0.25 makes one object, not two.
	m_TemporalFillTimer = 0;
	if (CountAll() >= m_TemporalFillTargetCount) m_TemporalFillInterval = 0;
}

void SceneObjectPool::Clear()
{
	while (m_Pool.CountInactive() > 0) Destroy(m_Pool.Get());
	m_Pool.Clear();
}

}
