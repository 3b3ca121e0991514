#pragma once
#include "Namespace.h"
#include <any>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Engine
{

// Named values of any type, handed from one screen to the next. It is always shared: what one holder adds, all see.
//
//     auto parameters = Parameters::Make({{"GAME_KEY", std::string("DOZEV_OREZ")}, {"SCORE", 120}});
//     parameters->Get<int>("SCORE");            // 120
//     parameters->Get<float>("SCORE", 1);       // 1: the type has to be the very same
class Parameters
{
public:
	static std::shared_ptr<Parameters> Make(std::map<std::string, std::any, std::less<>> values = {})
	{
		auto made = std::make_shared<Parameters>();
		for (auto& [name, value] : values) made->Set(name, value);
		return made;
	}

	bool Has(std::string_view name) const { return m_Values.contains(name); }

	template <class T> bool Has(std::string_view name) const
	{
		const auto found = m_Values.find(name);
		return found != m_Values.end() && std::any_cast<T>(&found->second);
	}

	template <class T> T Get(std::string_view name, T otherwise = {}) const
	{
		const auto found = m_Values.find(name);
		const T* value = found == m_Values.end() ? nullptr : std::any_cast<T>(&found->second);
		return value ? *value : otherwise;
	}

	// Texts are kept as std::string, also when written between quotes.
	void Set(std::string_view name, std::any value)
	{
		if (const auto* text = std::any_cast<const char*>(&value)) value = std::string(*text);
		m_Values.insert_or_assign(std::string(name), std::move(value));
	}

	// Unless there is one of that name: then that one stays, and the answer is false.
	bool Add(std::string_view name, std::any value)
	{
		if (Has(name)) return false;
		Set(name, std::move(value));
		return true;
	}

	std::any Find(std::string_view name) const // empty when there is none
	{
		const auto found = m_Values.find(name);
		return found == m_Values.end() ? std::any() : found->second;
	}

	void Remove(std::string_view name)
	{
		if (const auto found = m_Values.find(name); found != m_Values.end()) m_Values.erase(found);
	}

	const std::map<std::string, std::any, std::less<>>& All() const { return m_Values; }

private:
	std::map<std::string, std::any, std::less<>> m_Values;
};

using SharedParameters = std::shared_ptr<Parameters>;

}
