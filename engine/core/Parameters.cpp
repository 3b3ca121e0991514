#include "Parameters.h"

namespace Engine
{

std::shared_ptr<Parameters> Parameters::Make(std::map<std::string, std::any, std::less<>> values)
{
	auto made = std::make_shared<Parameters>();
	for (auto& [name, value] : values) made->Set(name, value);
	return made;
}

const std::any* Parameters::ValueOf(std::string_view name) const
{
	const auto found = m_Values.find(name);
	return found == m_Values.end() ? nullptr : &found->second;
}

bool Parameters::Has(std::string_view name) const { return ValueOf(name); }

void Parameters::Set(std::string_view name, std::any value)
{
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
