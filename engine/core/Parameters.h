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
	static std::shared_ptr<Parameters> Make(std::map<std::string, std::any, std::less<>> values = {});

	bool Has(std::string_view name) const;
	template <class T> bool Has(std::string_view name) const { return std::any_cast<T>(ValueOf(name)); }

	template <class T> T Get(std::string_view name, T otherwise = {}) const
	{
		const T* value = std::any_cast<T>(ValueOf(name));
		return value ? *value : otherwise;
	}

	// Texts are kept as std::string, also when written between quotes.
	void Set(std::string_view name, std::any value);

	// Unless there is one of that name: then that one stays, and the answer is false.
	bool Add(std::string_view name, std::any value);

	std::any Find(std::string_view name) const; // empty when there is none
	void Remove(std::string_view name);
	const std::map<std::string, std::any, std::less<>>& All() const { return m_Values; }

private:
	const std::any* ValueOf(std::string_view name) const; // none when there is none

	std::map<std::string, std::any, std::less<>> m_Values;
};

using SharedParameters = std::shared_ptr<Parameters>;

}
