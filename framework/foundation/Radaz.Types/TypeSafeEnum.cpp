#include "TypeSafeEnum.h"
#include <algorithm>
#include <list>

namespace Radaz::Types
{

namespace
{

struct ValuesOfClass
{
	std::type_index type;
	std::vector<const TypeSafeEnum*> values;
	std::vector<const TypeSafeEnum*> distinct; // each text once, by the last value that has it
};

// Classes in the order of their first value. A function's static, since values are made before main begins.
std::list<ValuesOfClass>& Registry()
{
	static std::list<ValuesOfClass> s_Registry;
	return s_Registry;
}

const ValuesOfClass& ValuesOf(std::type_index type)
{
	static const ValuesOfClass none{typeid(void), {}, {}};
	const auto found = std::find_if(Registry().begin(), Registry().end(), [&](auto& each) { return each.type == type; });
	return found == Registry().end() ? none : *found;
}

}

bool KnownValues::Add(const TypeSafeEnum& value)
{
	const std::type_index type = typeid(value);
	auto& registry = Registry();
	auto found = std::find_if(registry.begin(), registry.end(), [&](auto& each) { return each.type == type; });
	if (found == registry.end()) found = registry.insert(found, {type, {}, {}});
	found->values.push_back(&value);
	std::erase_if(found->distinct, [&](const TypeSafeEnum* earlier) { return earlier->Value() == value.Value(); });
	found->distinct.push_back(&value);
	return true;
}

const std::vector<const TypeSafeEnum*>& TypeSafeEnum::Values() const { return ValuesOf(typeid(*this)).distinct; }

const TypeSafeEnum* TypeSafeEnum::Find(std::type_index type, std::string_view value)
{
	for (const TypeSafeEnum* each : ValuesOf(type).values) if (each->Value() == value) return each;
	return nullptr;
}

// When several classes have the text, the youngest class's value is meant.
const TypeSafeEnum* TypeSafeEnum::TryGetValue(std::string_view value)
{
	const TypeSafeEnum* result = nullptr;
	for (const ValuesOfClass& each : Registry())
		for (const TypeSafeEnum* candidate : each.values) if (candidate->Value() == value) result = candidate;
	return result;
}

const TypeSafeEnum& TypeSafeEnum::ImplicitOperator(std::string_view value)
{
	if (const TypeSafeEnum* found = TryGetValue(value)) return *found;
	throw InvalidCastError("\"" + std::string(value) + "\" is no value of any enumeration");
}

}
