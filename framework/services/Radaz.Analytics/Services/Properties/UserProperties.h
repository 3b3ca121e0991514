#pragma once
#include <functional>
#include <map>
#include <string>

namespace Radaz::Analytics::Services::Properties
{

// Values by key: fixed ones, and those that are asked for when they are needed. Of two with one key the fixed one counts.
class UserProperties
{
public:
	using ValueFunction = std::function<std::string()>;

	std::string Get(const std::string& key) const; // empty when there is none
	void Set(const std::string& key, std::string value);
	void Set(const std::string& key, ValueFunction value);
	void Remove(const std::string& key);
	std::map<std::string, std::string> GetUserProperties() const;
	void ClearAll();
	void ClearDynamic() { m_DynamicProperties.clear(); }
	void ClearStatic() { m_StaticProperties.clear(); }
	std::string ToString() const;

private:
	std::map<std::string, ValueFunction> m_DynamicProperties;
	std::map<std::string, std::string> m_StaticProperties;
};

}
