#pragma once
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

template <class...> struct Types {};

#ifdef __clang__
template <class T> auto DirectBases() { return Types<>(); } // clang only reads the code, for editors; g++ compiles it
#else
template <class T> auto DirectBases() { return Types<__direct_bases(T)...>(); }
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

template <class> struct MethodArgument;
template <class C, class R> struct MethodArgument<R (C::*)()> { using Type = void; };
template <class C, class R> struct MethodArgument<R (C::*)() const> { using Type = void; };
template <class C, class R, class A> struct MethodArgument<R (C::*)(A)> { using Type = std::remove_cvref_t<A>; };
template <class C, class R, class A> struct MethodArgument<R (C::*)(A) const> { using Type = std::remove_cvref_t<A>; };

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
			using Argument = typename MethodArgument<decltype(Member)>::Type;
			methods.push_back({name, !std::is_void_v<Argument>, [](void* object, [[maybe_unused]] const ValueSource* source)
			{
				auto& self = *static_cast<Declaring*>(static_cast<T*>(object));
				if constexpr (std::is_void_v<Argument>) (self.*Member)();
				else
				{
					Argument argument{};
					if (source) Value<Argument>::Read(argument, *source);
					(self.*Member)(std::move(argument));
				}
			}});
		};
		Listing::Methods<Declaring>(list);
	}
}

template <class T, class Declaring> void Class::AddAllListed()
{
	[this]<class... Bases>(Types<Bases...>) { (AddAllListed<T, Bases>(), ...); }(DirectBases<Declaring>());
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
		[&]<class... Bases>(Types<Bases...>) { (c.bases.push_back(&Class::Of<Bases>()), ...); }(DirectBases<T>());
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

template <class T> const Class& ClassOf() { return Class::Of<T>(); }

template <class Interface> std::vector<const Class*> Class::AllWith()
{
	std::vector<const Class*> found;
	for (const Class* each : All()) if (each->Is(Of<Interface>())) found.push_back(each);
	return found;
}

}
