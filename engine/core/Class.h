#pragma once
#include "Object.h"
#include "Values.h"
#include <cstddef>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

// One line in a class lists the fields that files may set, that copies take along and that dumps show; another the
// functions that can be called by name. Private ones too. Bases' fields come along by themselves.
//
//     FIELDS(m_Fish, m_TapVelocity)
//     METHODS(OnPlayPressed, OnAnswer)
//
// In the .cpp, REGISTER(FishController) makes the class known by name, as "FishController" or with its namespaces
// "RadazTrovapark.DozevOrez.FishController". Plain records need only FIELDS.
#define FIELDS(...) \
	friend struct ::Engine::Listing; \
	void HasFields() {} \
	template <class Self> static void ListFields([[maybe_unused]] auto& list) { __VA_OPT__(LIST_EACH(__VA_ARGS__)) }
#define METHODS(...) \
	friend struct ::Engine::Listing; \
	void HasMethods() {} \
	template <class Self> static void ListMethods([[maybe_unused]] auto& list) { __VA_OPT__(LIST_EACH(__VA_ARGS__)) }
#define REGISTER(...) static const ::Engine::Registration LIST_JOIN(s_Registration, __COUNTER__)(&::Engine::Class::Of<__VA_ARGS__>);

namespace Engine
{

// What is known about a class while the app runs.
class Class
{
public:
	struct Field
	{
		std::string_view name;
		const ValueType* type;
		ptrdiff_t place; // in bytes from the beginning of a record, as all places here

		void* In(void* record) const { return static_cast<std::byte*>(record) + place; }
	};

	struct Method
	{
		std::string_view name;
		void (*call)(void* object, const ValueSource& argument); // none for methods that no text can serve
		const std::type_info* arguments; // of void (*)(void* object, Arguments...), which `exact` is for callers who know them
		void (*exact)();
		ptrdiff_t place = 0; // of the base whose method it is

		void* Self(void* record) const { return static_cast<std::byte*>(record) + place; } // what the functions above want to be given
	};

	~Class();

	std::string name;              // "FishController"
	std::type_index type = typeid(void);
	std::string fullName;          // "RadazTrovapark.DozevOrez.FishController"
	std::vector<const Class*> bases; // and interfaces, the direct ones
	std::vector<Field> fields;     // the bases' first
	std::vector<Method> methods;
	std::unique_ptr<Object> (*make)() = nullptr; // none for abstract classes and plain records
	void* Self(Object& object) const { return reinterpret_cast<std::byte*>(&object) - m_ObjectPlace; } // the record that has the fields

	const Field* FindField(std::string_view name) const;
	std::string WithoutField(std::string_view name) const; // "Lamp has no field m_Bulp; it has m_Bulb, m_Strength", for messages
	const Method* FindMethod(std::string_view name) const;
	bool Is(const Class& other) const; // the same, or derived from it

	template <class T> static const Class& Of();
	static const Class& Of(const Object& object);                // of its real class, which must be registered
	static const Class* FindOf(const Object& object);            // none when it isn't
	static const Class* Find(std::string_view name, const std::vector<std::string>& namespaces = {});
	static const std::vector<const Class*>& All();               // the registered ones, by full name
	template <class Interface> static std::vector<const Class*> AllWith();

private:
	Class(std::type_index type, void (*describe)(Class&));
	template <class T> static void Describe(Class& c);
	void AddBase(const Class& base, ptrdiff_t place);

	ptrdiff_t m_ObjectPlace = 0;
};

// Calls a listed function by name, with the text as its argument if it takes one. False when there is none of that name.
bool CallByName(Object& object, std::string_view method, std::string_view argument = {});

// A listed function with exactly these arguments, bound to its object; empty when there is none.
template <class... Arguments> std::function<void(Arguments...)> FindByName(Object& object, std::string_view method);

// Registration only takes note; names are looked at when the first one is asked for.
struct Registration
{
	explicit Registration(const Class& (*describe)());
	const Class& (*describe)();
	const Registration* next;
};

}

#include "ClassListing.h"
