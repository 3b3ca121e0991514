/*
 * Stores and looks up the named values behind Parameters. Adding and making both go through Set,
 * so the same conversion of texts holds for each way in.
 */
#include "Parameters.h"
#include "TypeName.h"
#include <fmt/format.h>
#include <stdexcept>

namespace Engine
{

std::shared_ptr<Parameters> Parameters::Make(std::initializer_list<Entry> values)
{
	auto made = std::make_shared<Parameters>();
	// When a name comes twice, the later value wins.
	for (const Entry& entry : values) made->Set(entry.Name, entry.Value);
	return made;
}

const std::any* Parameters::ValueOf(std::string_view name) const
{
	const auto found = m_Values.find(name);
	return found == m_Values.end() ? nullptr : &found->second;
}

void Parameters::ThrowWrongType(std::string_view name, const std::type_info& wanted) const
{
	// The name must be present, since what ValueOf finds is used without a test.
	throw std::invalid_argument(fmt::format("The parameter {} is a {}, not a {}", name, FullName(ValueOf(name)->type()), FullName(wanted)));
}

void Parameters::Set(std::string_view name, std::any value)
{
	// Copies the characters, so the caller's text needn't outlive this call, and Get<std::string>
	// finds the type it expects.
	if (const auto* text = std::any_cast<const char*>(&value)) value = std::string(*text);
	m_Values.insert_or_assign(std::string(name), std::move(value));
}

bool Parameters::Add(std::string_view name, std::any value)
{
	if (Has(name)) return false;
	Set(name, std::move(value));
	return true;
}

std::any Parameters::Find(std::string_view name) const
{
	const std::any* found = ValueOf(name);
	return found ? *found : std::any();
}

void Parameters::Remove(std::string_view name)
{
	if (const auto found = m_Values.find(name); found != m_Values.end()) m_Values.erase(found);
}

}
