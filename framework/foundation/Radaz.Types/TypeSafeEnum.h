#pragma once
#include "Errors.h"
#include <engine/core/TypeName.h>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

namespace Radaz::Types
{

// Base of enumerations whose values are objects and whose text is the name they are declared under. The texts stand in
// save files and configurations, so a value is never renamed.
//
//     class eGameOverState : public TypeSafeEnum            // eGameOverState.h
//     {
//     public:
//         static const eGameOverState SCORE, HIGH_SCORE;
//     private:
//         using TypeSafeEnum::TypeSafeEnum;
//     };
//     TYPE_SAFE_VALUE(eGameOverState, SCORE)                 // eGameOverState.cpp
//     TYPE_SAFE_VALUE(eGameOverState, HIGH_SCORE)
//
// Two values are equal only when they are the same object; tables use their addresses as keys.
class TypeSafeEnum
{
public:
	TypeSafeEnum(const TypeSafeEnum&) = delete;
	TypeSafeEnum& operator=(const TypeSafeEnum&) = delete;
	virtual ~TypeSafeEnum() = default;

	const std::string& Value() const { return m_Value; }
	const std::string& ToString() const { return m_Value; }
	operator const std::string&() const { return m_Value; }
	bool operator==(const TypeSafeEnum& other) const { return this == &other; }

	// All values of this one's class, in the order of declaration, each text once (by the last that has it).
	const std::vector<const TypeSafeEnum*>& Values() const;

	// The value with this text: of class T only (not of classes derived from it), or of any class. Throws
	// InvalidCastError when there is none.
	template <class T> static const T& CastedImplicitOperator(std::string_view value)
	{
		if (const T* found = TryGetCastedValue<T>(value)) return *found;
		throw InvalidCastError("\"" + std::string(value) + "\" is no " + Engine::SimpleName<T>());
	}
	static const TypeSafeEnum& ImplicitOperator(std::string_view value);

	// The same, but none when there is none.
	template <class T> static const T* TryGetCastedValue(std::string_view value)
	{
		return static_cast<const T*>(Find(typeid(T), value));
	}
	static const TypeSafeEnum* TryGetValue(std::string_view value);

protected:
	explicit TypeSafeEnum(std::string name) : m_Value(std::move(name)) {}

private:
	static const TypeSafeEnum* Find(std::type_index type, std::string_view value);

	const std::string m_Value;
};

// Defines a declared value. Further arguments go to the class's constructor after the name.
#define TYPE_SAFE_VALUE(Class, NAME, ...) \
	const Class Class::NAME{#NAME __VA_OPT__(,) __VA_ARGS__}; \
	[[maybe_unused]] static const bool s_##Class##NAME##IsKnown = ::Radaz::Types::KnownValues::Add(Class::NAME);

// Keeps the values by class; filled by TYPE_SAFE_VALUE.
struct KnownValues
{
	static bool Add(const TypeSafeEnum& value);
};

}
