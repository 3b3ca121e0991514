#pragma once
#include "Namespace.h"
#include <atomic>
#include <compare>
#include <functional>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <utility>

namespace Engine
{

// Whatever can be destroyed while others still hold it: scene objects, components, assets, and every class that
// listens to events. Others hold it through Ref, which reads as none once the thing has been destroyed.
class Object
{
public:
	Object() = default;
	Object(const Object&) = delete;
	Object& operator=(const Object&) = delete;
	virtual ~Object();

	bool IsDestroyed() const { return m_IsDestroyed; }

protected:
	// From here on every Ref reads as none. The memory may live on: the engine frees it a frame later, so that code
	// which destroys its own object can run to its end.
	void MarkDestroyed();

private:
	friend class WeakLife;
	friend class Lifecycle;

	struct Life
	{
		std::atomic<int> watchers = 1; // the object itself counts as one
		std::atomic<bool> isOver = false;
	};
	mutable Life* m_Life = nullptr; // made when the first Ref is
	bool m_IsDestroyed = false;
	bool m_IsEnding = false; // its last hooks are running
};

// The error of using a Ref that is none.
class NoneError : public std::logic_error
{
public:
	using std::logic_error::logic_error;
	explicit NoneError(const std::type_info& expected);
};

// Watches whether an object still lives, without knowing its type.
class WeakLife
{
public:
	WeakLife() = default;
	explicit WeakLife(const Object* object);
	WeakLife(const WeakLife& other) : m_Life(other.m_Life) { Watch(); }
	WeakLife(WeakLife&& other) noexcept : m_Life(std::exchange(other.m_Life, nullptr)) {}
	WeakLife& operator=(WeakLife other) noexcept { std::swap(m_Life, other.m_Life); return *this; }
	~WeakLife() { Release(m_Life); }

	bool IsOver() const { return !m_Life || m_Life->isOver.load(std::memory_order_relaxed); }
	bool WasGiven() const { return m_Life; }
	bool operator==(const WeakLife&) const = default;

private:
	friend class Object;
	static void Release(Object::Life* life);
	void Watch() { if (m_Life) m_Life->watchers.fetch_add(1, std::memory_order_relaxed); }

	Object::Life* m_Life = nullptr;
};

// A weak handle: it never keeps the thing alive and reads as none after its end. Using one that is none throws, which
// ends the running hook with a log line instead of the app.
//
//     Ref<FishController> m_Fish;
//     if (m_Fish) m_Fish->ApplyMomentum();
//
// T may be an interface; what stands behind it must be an Object.
template <class T>
class Ref
{
public:
	Ref() = default;
	Ref(std::nullptr_t) {}
	Ref(T* object) : m_Life(AsObject(object)), m_Object(object) {}
	template <class Derived> requires (std::is_convertible_v<Derived*, T*> && !std::is_same_v<Derived, T>)
	Ref(const Ref<Derived>& other) : Ref(other.Get()) {}

	explicit operator bool() const { return !m_Life.IsOver(); }
	T* Get() const { return m_Life.IsOver() ? nullptr : m_Object; }
	operator T*() const { return Get(); }
	T* operator->() const { return &**this; }
	T& operator*() const
	{
		if (m_Life.IsOver()) throw NoneError(typeid(T));
		return *m_Object;
	}

	// Two that are none are equal, whatever they once held.
	friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
	friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }
	template <class Other> friend bool operator==(const Ref& a, Other* b) { return a.Get() == b; }
	friend bool operator<(const Ref&, const Ref&) = delete; // one that is destroyed would change its place in a sorted set

private:
	static const Object* AsObject(T* object)
	{
		if constexpr (std::is_base_of_v<Object, T>) return object;
		else return dynamic_cast<const Object*>(object);
	}

	WeakLife m_Life;
	T* m_Object = nullptr;
};

}
