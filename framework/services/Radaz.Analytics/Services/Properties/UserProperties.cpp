/*
 * Keeps fixed texts and functions in two maps, looks into the fixed ones first, and joins both
 * when the whole set is wanted.
 */
#include "UserProperties.h"
#include <fmt/format.h>

namespace Radaz::Analytics::Services::Properties
{

std::string UserProperties::Get(const std::string& key) const
{
	if (const auto found = m_StaticProperties.find(key); found != m_StaticProperties.end()) return found->second;
	const auto found = m_DynamicProperties.find(key);
	return found == m_DynamicProperties.end() ? "" : found->second();
}

// An empty key is ignored. A fixed value hides a function of the same key without deleting it, so
// ClearStatic brings the function back.
void UserProperties::Set(const std::string& key, std::string value) { if (!key.empty()) m_StaticProperties[key] = std::move(value); }

void UserProperties::Set(const std::string& key, ValueFunction value)
{
	// Calling an empty std::function would throw, so one that answers "null" takes its place.
	if (!key.empty()) m_DynamicProperties[key] = value ? std::move(value) : [] { return std::string("null"); };
}

void UserProperties::Remove(const std::string& key)
{
	m_DynamicProperties.erase(key);
	m_StaticProperties.erase(key);
}

std::map<std::string, std::string> UserProperties::GetUserProperties() const
{
	std::map<std::string, std::string> all = m_StaticProperties;
	// A function hidden by a fixed value is not called.
	for (const auto& [key, value] : m_DynamicProperties) if (!all.contains(key)) all[key] = value();
	return all;
}

void UserProperties::ClearAll()
{
	ClearDynamic();
	ClearStatic();
}

std::string UserProperties::ToString() const
{
	std::string text;
	for (const auto& [key, value] : GetUserProperties()) text += fmt::format("{}{}: '{}'", text.empty() ? "" : ", ", key, value);
	return "UserProperties {m_Properties=\"" + text + "\"}";
}

}
