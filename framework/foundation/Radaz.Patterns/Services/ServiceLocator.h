#pragma once
#include <Radaz.Types/IDisposable.h>
#include <engine/core/Object.h>
#include <map>
#include <memory>
#include <typeindex>

namespace Radaz::Patterns::Services
{

// A table of services by the type they are registered under, as a rule an interface. A service is found under exactly
// that type, never under its own class or another base.
class ServiceLocator
{
public:
	ServiceLocator();
	~ServiceLocator();

	// None when nothing is registered, or when the service was a component and has been destroyed.
	template <class T> T* Get() const { return static_cast<T*>(Find(typeid(T))); }

	// Replaces an earlier one; none removes it. The locator keeps shared objects alive, components belong to their scene.
	template <class T> void Set(std::shared_ptr<T> service)
	{
		T* pointer = service.get();
		auto* disposable = dynamic_cast<Types::IDisposable*>(pointer);
		Put(typeid(T), {pointer, disposable, std::move(service), {}, false});
	}
	template <class T> void Set(Ref<T> service)
	{
		T* pointer = service.Get();
		Put(typeid(T), {pointer, dynamic_cast<Types::IDisposable*>(pointer), nullptr, WeakLife(dynamic_cast<Object*>(pointer)), true});
	}
	template <class T> void Set(std::nullptr_t) { Put(typeid(T), {}); }

	template <class T> void Remove(bool disposing) { Remove(typeid(T), disposing); }

	void Clear();

private:
	struct Entry
	{
		void* service;
		Types::IDisposable* disposable;
		std::shared_ptr<void> owned;
		WeakLife life;
		bool isWeak;

		bool IsGone() const { return isWeak && life.IsOver(); }
	};

	void* Find(std::type_index type) const;
	void Put(std::type_index type, Entry entry);
	void Remove(std::type_index type, bool disposing);

	std::map<std::type_index, Entry> m_Services;
};

}
