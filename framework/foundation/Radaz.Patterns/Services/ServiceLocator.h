#pragma once
#include <Radaz.Types/IDisposable.h>
#include <engine/core/Object.h>
#include <memory>
#include <typeindex>
#include <unordered_map>

namespace Radaz::Patterns::Services
{

// A table of services by the type they are registered under, as a rule an interface. A service is found under exactly
// that type, never under its own class or another base.
class ServiceLocator
{
public:
	// None when nothing is registered, or when the service was a component and has been destroyed.
	template <class T> T* Get() const
	{
		const auto found = m_Services.find(typeid(T));
		return found == m_Services.end() || found->second.IsGone() ? nullptr : static_cast<T*>(found->second.service);
	}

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
	template <class T> void Set(std::nullptr_t) { m_Services.erase(typeid(T)); }

	template <class T> void Remove(bool disposing)
	{
		const auto found = m_Services.find(typeid(T));
		if (found == m_Services.end()) return;
		const Entry entry = found->second;
		if (disposing && entry.disposable && !entry.IsGone()) entry.disposable->Dispose();
		m_Services.erase(typeid(T));
	}

	void Clear() { m_Services.clear(); }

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

	void Put(std::type_index type, Entry entry)
	{
		if (entry.service) m_Services.insert_or_assign(type, std::move(entry));
		else m_Services.erase(type);
	}

	std::unordered_map<std::type_index, Entry> m_Services;
};

}
