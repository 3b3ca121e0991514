#pragma once
#include "../Observer/Observer.h"
#include <engine/core/PerRun.h>
#include <engine/core/Scenes.h>

namespace Radaz::Patterns::Singleton
{

class SingletonComponentBase : public Observer::SubjectObserver
{
protected:
	void OnWake() override { Initialize(); }
	void OnDestroy() override
	{
		SubjectObserver::OnDestroy();
		Clear();
	}
	virtual void Clear() = 0;
	virtual void Initialize() = 0;
};

// A component of which there is one for the whole run. Instance() takes an active object named like the class, or makes
// one, and keeps it when scenes change. One that wakes in a scene takes the place of an earlier one, which runs on.
//
//     class FlowManager : public SingletonComponent<FlowManager> { ... };
//     FlowManager::Instance().TriggerAction("GO_TO_SETTINGS");
template <class T>
class SingletonComponent : public SingletonComponentBase
{
public:
	static T& Instance()
	{
		PrewarmInstance();
		return *Slot();
	}
	static bool IsInstanceNull() { return !Slot(); }
	static void PrewarmInstance()
	{
		if (Slot()) return;
		const std::string name = Engine::SimpleName<T>();
		SceneObject* object = Scenes::FindObject(name);
		if (!object) object = SceneObject::New(name);
		T* component = object->template Get<T>();
		Slot() = component ? component : object->template Add<T>();
		Scenes::KeepAcrossLoads(*object);
	}

protected:
	void Initialize() override { Slot() = static_cast<T*>(this); }
	void Clear() override { if (Slot() == static_cast<T*>(this)) Slot() = nullptr; }

private:
	static Ref<T>& Slot()
	{
		static PerRun<Ref<T>> s_instance;
		return *s_instance;
	}
};

}
