#pragma once
#include "Object.h"
#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <vector>

namespace Engine
{

// Something to call later that knows whose it is: once its owner is destroyed it isn't called any more.
//
//     Callback<int> onScore(this, &ScoreView::ShowScore);
//     Callback<> done(this, [this] { m_IsReady = true; });
//     Callback<> global(&PlayJingle);             // a plain function, owned by nobody
//
// Callbacks are equal when they name the same owner and the same method; those made of a lambda equal only their copies.
template <class... Arguments>
class Callback
{
public:
	Callback() = default;
	Callback(std::nullptr_t) {}

	template <class Owner, class Class>
	Callback(Owner* owner, void (Class::*method)(Arguments...))
		: m_Owner(AsObject(owner)), m_HasOwner(true), m_Target(BytesOf(owner, method)),
		  m_Call([owner, method](Arguments... arguments) { (owner->*method)(std::forward<Arguments>(arguments)...); }) {}

	template <class Owner, class Method> requires std::is_member_function_pointer_v<Method>
	Callback(Owner*, Method)
	{
		static_assert(!sizeof(Owner), "a handler takes exactly what it is told, and answers nothing: void OnScore(int) for an Event<int>");
	}

	template <class Function> requires std::is_invocable_v<Function&, Arguments...>
	Callback(const Object* owner, Function function)
		: m_Owner(owner), m_HasOwner(true), m_Target(Unique()), m_Call(std::move(function)) {}

	Callback(void (*function)(Arguments...)) : m_Target(BytesOf(nullptr, function)), m_Call(function) {}

	template <class Function> requires (std::is_invocable_v<Function&, Arguments...> && std::is_class_v<Function>
		&& !std::is_same_v<Function, Callback>)
	Callback(Function function) : m_Target(Unique()), m_Call(std::move(function)) {}

	explicit operator bool() const { return bool(m_Call); }
	bool OwnerIsGone() const { return m_HasOwner && m_Owner.IsOver(); }
	bool IsOwnedBy(const Object* owner) const { return m_HasOwner && m_Owner == WeakLife(owner); }

	// Does nothing when there is nothing to call or nobody left to call it for.
	void operator()(Arguments... arguments) const
	{
		if (m_Call && !OwnerIsGone()) m_Call(std::forward<Arguments>(arguments)...);
	}

	friend bool operator==(const Callback& a, const Callback& b)
	{
		return bool(a) == bool(b) && a.m_Target == b.m_Target && a.m_Owner == b.m_Owner;
	}

private:
	template <class Owner> static const Object* AsObject(Owner* owner)
	{
		constexpr bool IsObject = std::is_convertible_v<Owner*, const Object*>;
		static_assert(IsObject, "whoever is to be called must be a Component or another Object, for it may be gone by then");
		if constexpr (IsObject) return owner;
		else return nullptr;
	}

	using Target = std::array<std::byte, 3 * sizeof(void*)>; // the object and the method's own bytes

	template <class Method>
	static Target BytesOf(const void* object, Method method)
	{
		Target bytes{};
		static_assert(sizeof object + sizeof method <= sizeof bytes);
		std::memcpy(bytes.data(), &object, sizeof object);
		std::memcpy(bytes.data() + sizeof object, &method, sizeof method);
		return bytes;
	}

	static Target Unique()
	{
		static size_t s_Count = 0;
		return BytesOf(nullptr, ++s_Count);
	}

	WeakLife m_Owner;
	bool m_HasOwner = false;
	Target m_Target{};
	std::function<void(Arguments...)> m_Call;
};

// What others can listen to.
//
//     Event<int> ScoreChanged;
//     game->ScoreChanged.Add(this, &ScoreView::ShowScore);     // and Remove with the same words
//     ScoreChanged(120);
//
// Handlers run in the order they were added, over the list as it was when raising began. The same one may be added
// twice; removing takes the first. Those whose owner is gone are skipped. An error ends the raise and reaches the caller.
template <class... Arguments>
class Event
{
public:
	using Handler = Callback<Arguments...>;

	void Add(Handler handler) { ListToChange().push_back(std::move(handler)); }

	void Remove(const Handler& handler)
	{
		List& list = ListToChange();
		const auto found = std::find(list.begin(), list.end(), handler);
		if (found != list.end()) list.erase(found);
	}

	template <class Owner, class Target> void Add(Owner* owner, Target target) { Add(Handler(owner, target)); }
	template <class Owner, class Class>
	void Remove(Owner* owner, void (Class::*method)(Arguments...)) { Remove(Handler(owner, method)); }

	// All handlers of one owner, lambdas too.
	void RemoveAllOf(const Object* owner)
	{
		std::erase_if(ListToChange(), [&](const Handler& handler) { return handler.IsOwnedBy(owner); });
	}

	void Clear() { m_Handlers = nullptr; }

	bool HasHandlers() const
	{
		return m_Handlers && std::any_of(m_Handlers->begin(), m_Handlers->end(), [](auto& handler) { return !handler.OwnerIsGone(); });
	}

	void operator()(Arguments... arguments) const
	{
		if (const std::shared_ptr<const List> handlers = m_Handlers) for (const Handler& handler : *handlers) handler(arguments...);
	}

private:
	using List = std::vector<Handler>;

	// A raise under way keeps the list it began with: then a copy is changed.
	List& ListToChange()
	{
		if (!m_Handlers) m_Handlers = std::make_shared<List>();
		else if (m_Handlers.use_count() > 1) m_Handlers = std::make_shared<List>(*m_Handlers);
		if (m_Handlers->size() == m_Handlers->capacity()) // before it grows, those without an owner make room
			std::erase_if(*m_Handlers, [](const Handler& handler) { return handler.OwnerIsGone(); });
		return *m_Handlers;
	}

	std::shared_ptr<List> m_Handlers;
};

}
