/*
 * Makes StateBehaviours from their Class, either named by a child element in a file or taken from
 * an existing one, and fills their fields through the class's record.
 */
#include "StateBehaviour.h"
#include <fmt/format.h>

namespace Engine
{

static std::shared_ptr<StateBehaviour> New(const Class& type)
{
	std::unique_ptr<Object> made = type.make ? type.make() : nullptr;
	auto* behaviour = dynamic_cast<StateBehaviour*>(made.get());
	// Let go only once the cast has succeeded; an object of another kind is destroyed here and the
	// result is null.
	if (behaviour) made.release();
	return std::shared_ptr<StateBehaviour>(behaviour);
}

std::shared_ptr<StateBehaviour> StateBehaviour::Copy() const
{
	const Class& type = Class::Of(*this);
	auto copy = New(type);
	CopyRecord(type.Self(*copy), type.Self(const_cast<StateBehaviour&>(*this)), type, {});
	return copy;
}

void Value<StateBehaviourList>::Read(StateBehaviourList& value, const ValueSource& source)
{
	value.clear();
	source.ForEachChild([&](std::string_view name, const ValueSource& child)
	{
		const Class* type = Class::Find(name);
		const auto made = type ? New(*type) : nullptr;
		// Covers both an unknown name and a class that isn't a StateBehaviour.
		if (!made) child.Fail(fmt::format("there is no StateBehaviour {}", name));
		ReadRecord(type->Self(*made), *type, child);
		value.push_back(made);
	});
}

std::string Value<StateBehaviourList>::Write(const StateBehaviourList& value)
{
	std::string text;
	// Only class names, with spaces between; field values are left out.
	for (const auto& each : value) text += (text.empty() ? "" : " ") + Class::Of(*each).name;
	return text;
}

}
