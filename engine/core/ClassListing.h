#pragma once
#include "Namespace.h"
// How Class finds out what FIELDS and METHODS list. Nobody else needs to read this.

// Writes `list.template operator()<&Self::a>("a"); ...` for each name.
#define LIST_JOIN_NOW(a, b) a##b
#define LIST_JOIN(a, b) LIST_JOIN_NOW(a, b)
#define LIST_PARENTHESES ()
#define LIST_EACH(...) LIST_SCAN(LIST_SCAN(LIST_SCAN(LIST_SCAN(LIST_ONE(__VA_ARGS__)))))
#define LIST_SCAN(...) LIST_SCAN3(LIST_SCAN3(LIST_SCAN3(LIST_SCAN3(__VA_ARGS__))))
#define LIST_SCAN3(...) LIST_SCAN2(LIST_SCAN2(LIST_SCAN2(LIST_SCAN2(__VA_ARGS__))))
#define LIST_SCAN2(...) LIST_SCAN1(LIST_SCAN1(LIST_SCAN1(LIST_SCAN1(__VA_ARGS__))))
#define LIST_SCAN1(...) __VA_ARGS__
#define LIST_ONE(name, ...) list.template operator()<&Self::name>(#name); __VA_OPT__(LIST_NEXT LIST_PARENTHESES (__VA_ARGS__))
#define LIST_NEXT() LIST_ONE

namespace Engine
{

template <class...> struct TypeList {};

#ifdef __clang__
template <class T> auto DirectBases() { return TypeList<>(); } // clang only reads the code, for editors; g++ compiles it
#else
template <class T> auto DirectBases() { return TypeList<__direct_bases(T)...>(); }
#endif

// The friend through which private fields are listed.
struct Listing
{
	template <class> struct Declaring;
	template <class C> struct Declaring<void (C::*)()> { using Type = C; };

	// A class that lists nothing inherits its base's list; here only its own counts.
	template <class T> static constexpr bool HasOwnFields()
	{
		if constexpr (requires { &T::HasFields; }) return std::is_same_v<typename Declaring<decltype(&T::HasFields)>::Type, T>;
		else return false;
	}
	template <class T> static constexpr bool HasOwnMethods()
	{
		if constexpr (requires { &T::HasMethods; }) return std::is_same_v<typename Declaring<decltype(&T::HasMethods)>::Type, T>;
		else return false;
	}
	template <class T> static void Fields(auto& list) { T::template ListFields<T>(list); }
	template <class T> static void Methods(auto& list) { T::template ListMethods<T>(list); }
};

template <class> struct MemberType;
template <class C, class F> struct MemberType<F C::*> { using Type = F; };

// How one listed function is called, whatever its arguments.
template <class T, class Declaring, auto Member> struct MethodCall
{
	template <class C, class R, class... A> static Class::Method Make(std::string_view name, R (C::*)(A...)) { return Make<A...>(name); }
	template <class C, class R, class... A> static Class::Method Make(std::string_view name, R (C::*)(A...) const) { return Make<A...>(name); }

	template <class... A> static void Call(void* object, A... arguments)
	{
		(static_cast<Declaring*>(static_cast<T*>(object))->*Member)(std::forward<A>(arguments)...);
	}

	template <class... A> static void CallWithText(void* object, const ValueSource& source)
	{
		if constexpr (sizeof...(A) == 0) Call<>(object);
		else
		{
			std::tuple<std::remove_cvref_t<A>...> argument;
			Value<std::remove_cvref_t<A>...>::Read(std::get<0>(argument), source);
			Call<A...>(object, std::get<0>(argument));
		}
	}

	template <class A> static constexpr bool IsReadable = requires { Value<std::remove_cvref_t<A>>::IsKnown; } || std::is_enum_v<A>;

	template <class... A> static Class::Method Make(std::string_view name)
	{
		Class::Method method{name, nullptr, &Call<A...>};
		if constexpr (sizeof...(A) < 2 && (IsReadable<A> && ...)) method.call = &CallWithText<A...>;
		return method;
	}
};

template <class T, class Declaring> void Class::AddListed()
{
	if constexpr (Listing::HasOwnFields<Declaring>())
	{
		const auto list = [this]<auto Member>(std::string_view name)
		{
			using F = typename MemberType<decltype(Member)>::Type;
			fields.push_back({name, [](void* record) -> void* { return &(static_cast<Declaring*>(static_cast<T*>(record))->*Member); },
				&ValueTypeOf<F>});
		};
		Listing::Fields<Declaring>(list);
	}
	if constexpr (Listing::HasOwnMethods<Declaring>())
	{
		const auto list = [this]<auto Member>(std::string_view name)
		{
			methods.push_back(MethodCall<T, Declaring, Member>::Make(name, Member));
		};
		Listing::Methods<Declaring>(list);
	}
}

template <class T, class Declaring> void Class::AddAllListed()
{
	[this]<class... Bases>(TypeList<Bases...>) { (AddAllListed<T, Bases>(), ...); }(DirectBases<Declaring>());
	AddListed<T, Declaring>();
}

template <class T> const Class& Class::Of()
{
	static const Class s_Class = []
	{
		Class c;
		c.name = SimpleName<T>();
		c.fullName = FullName<T>();
		c.type = typeid(T);
		[&]<class... Bases>(TypeList<Bases...>) { (c.bases.push_back(&Class::Of<Bases>()), ...); }(DirectBases<T>());
		c.AddAllListed<T, T>();
		if constexpr (std::is_base_of_v<Object, T>)
		{
			c.self = [](Object& object) -> void* { return static_cast<T*>(&object); };
			if constexpr (std::is_default_constructible_v<T>) c.make = []() -> std::unique_ptr<Object> { return std::make_unique<T>(); };
		}
		return c;
	}();
	return s_Class;
}

template <class... Arguments> std::function<void(Arguments...)> FindByName(Object& object, std::string_view name)
{
	const Class& type = Class::Of(object);
	const Class::Method* method = type.FindMethod(name);
	const auto* exact = method ? std::any_cast<void (*)(void*, Arguments...)>(&method->exact) : nullptr;
	if (!exact) return {};
	return [call = *exact, self = type.self(object)](Arguments... arguments) { call(self, std::forward<Arguments>(arguments)...); };
}

template <class T> const Class& ClassOf() { return Class::Of<T>(); }

template <class Interface> std::vector<const Class*> Class::AllWith()
{
	std::vector<const Class*> found;
	for (const Class* each : All()) if (each->Is(Of<Interface>())) found.push_back(each);
	return found;
}

}
