/*
 * Turns the names in FIELDS and METHODS into entries of a Class. Class::Of builds one static Class
 * per type, whose constructor runs Describe: this adds the bases, then has the class's own list
 * functions call a FieldList or MethodList once for each name. Methods are stored behind plain
 * function pointers that take the record as void*; FindByName casts one back after comparing its
 * argument types, while CallWithText reads the argument from a text.
 */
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
// A macro isn't expanded inside its own expansion, so LIST_NEXT is kept from its parentheses until
// the next scan, which turns it into LIST_ONE for the rest: (a, b, c) gives a, then b, then c, one
// scan each.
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
		// The pointer's type names the class that declares HasFields: for a T that only inherits
		// it, that is the base, and the answer is false.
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

// Where a field or a base begins. A pointer to a field is this number, and no base is virtual.
template <class T, class F> ptrdiff_t PlaceOfField(F T::* field) { return std::bit_cast<ptrdiff_t>(field); }
template <class T, class Base> ptrdiff_t PlaceOfBase()
{
	// Not null, for a null pointer stays null when cast to a base and would give 0 for each. With
	// a base 16 bytes in, 1048592 - 1048576 = 16.
	T* const any = reinterpret_cast<T*>(size_t(1) << 20);
	return reinterpret_cast<std::byte*>(static_cast<Base*>(any)) - reinterpret_cast<std::byte*>(any);
}

void AddField(std::vector<Class::Field>& fields, const Class::Field& field);
Class::Method& AddMethod(std::vector<Class::Method>& methods, const Class::Method& method);

template <class T> struct FieldList
{
	std::vector<Class::Field>& fields;

	template <auto Member> void operator()(std::string_view name) { Add(name, Member); }
	template <class F> void Add(std::string_view name, F T::* field) { AddField(fields, {name, &ValueTypeOf<F>, PlaceOfField(field)}); }
};

template <class T> struct MethodList
{
	std::vector<Class::Method>& methods;

	template <auto Member> void operator()(std::string_view name) { Add<Member>(name, Member); }
	template <auto Member, class C, class R, class... A> void Add(std::string_view name, R (C::*)(A...)) { Add<Member, A...>(name); }
	template <auto Member, class C, class R, class... A> void Add(std::string_view name, R (C::*)(A...) const) { Add<Member, A...>(name); }

private:
	template <class A> static constexpr bool IsReadable = requires { Value<std::remove_cvref_t<A>>::IsKnown; } || std::is_enum_v<A>;

	template <auto Member, class... A> void Add(std::string_view name)
	{
		Class::Method& added = AddMethod(methods, {name, nullptr, &typeid(void (*)(void*, A...)), reinterpret_cast<void (*)()>(&Call<Member, A...>)});
		// Text can serve one argument at most, and only of a type that Value knows or an enum;
		// otherwise call stays null and CallByName answers false.
		if constexpr (sizeof...(A) < 2 && (IsReadable<A> && ...)) added.call = &CallWithText<Member, A...>;
	}

	template <auto Member, class... A> static void Call(void* object, A... arguments)
	{
		(static_cast<T*>(object)->*Member)(std::forward<A>(arguments)...);
	}

	template <auto Member, class... A> static void CallWithText(void* object, const ValueSource& source)
	{
		if constexpr (sizeof...(A) == 0) Call<Member>(object);
		else
		{
			// Holds the value itself, so that a method taking a reference has something to refer
			// to during the call.
			std::tuple<std::remove_cvref_t<A>...> argument;
			Value<std::remove_cvref_t<A>...>::Read(std::get<0>(argument), source);
			Call<Member, A...>(object, std::get<0>(argument));
		}
	}
};

template <class T> void Class::Describe(Class& c)
{
	// Bases first: FindMethod searches from the end and so meets the class's own version before an
	// inherited one.
	[&]<class... Bases>(TypeList<Bases...>) { (c.AddBase(Of<Bases>(), PlaceOfBase<T, Bases>()), ...); }(DirectBases<T>());
	if constexpr (Listing::HasOwnFields<T>())
	{
		FieldList<T> list{c.fields};
		Listing::Fields<T>(list);
	}
	if constexpr (Listing::HasOwnMethods<T>())
	{
		MethodList<T> list{c.methods};
		Listing::Methods<T>(list);
	}
	if constexpr (std::is_base_of_v<Object, T>)
	{
		c.m_ObjectPlace = PlaceOfBase<T, Object>();
		if constexpr (std::is_default_constructible_v<T>) c.make = []() -> std::unique_ptr<Object> { return std::make_unique<T>(); };
	}
}

template <class T> const Class& Class::Of()
{
	static const Class s_Class(typeid(T), &Describe<T>);
	return s_Class;
}

template <class... Arguments> std::function<void(Arguments...)> FindByName(Object& object, std::string_view name)
{
	const Class& type = Class::Of(object);
	const Class::Method* method = type.FindMethod(name);
	using Exact = void (*)(void*, Arguments...);
	// The types must match exactly, for the cast below is valid only then: a method taking float
	// isn't found by a caller asking for const float&.
	if (!method || *method->arguments != typeid(Exact)) return {};
	// Keeps a bare pointer to the object, so the function must not be called after the object is
	// gone.
	return [call = reinterpret_cast<Exact>(method->exact), self = method->Self(type.Self(object))](Arguments... arguments)
	{
		call(self, std::forward<Arguments>(arguments)...);
	};
}

template <class T> const Class& ClassOf() { return Class::Of<T>(); }

template <class Interface> std::vector<const Class*> Class::AllWith()
{
	std::vector<const Class*> found;
	for (const Class* each : All()) if (each->Is(Of<Interface>())) found.push_back(each);
	return found;
}

}
