#pragma once
#include "Namespace.h"
#include <any>
#include <map>
#include <memory>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <vector>

namespace Engine
{

// The name of a value, and the type that it has to have. Where one value comes in two types, two keys share its name.
template <class T> struct ParameterKey
{
	std::string_view Name;

	constexpr ParameterKey(std::string_view name) : Name(name) {}
	constexpr ParameterKey(const char* name) : Name(name) {}
	constexpr operator std::string_view() const { return Name; }
};

// Named values of any type, handed from one screen to the next. It is always shared: what one holder adds, all see.
//
//     static constexpr ParameterKey<int> SCORE{"SCORE"};
//
//     auto parameters = Parameters::Make({{SCORE, 120}, {"GAME", std::string("DOZEV_OREZ")}});
//     parameters->Get(SCORE);                    // 120
//     parameters->Get(SCORE, 1);                 // 1 if there is none
//     parameters->Get<std::string>("GAME");      // without a key the type has to be said; another one than it has is an error
class Parameters
{
public:
	struct Entry
	{
		std::string_view Name;
		std::any Value;

		Entry(std::string_view name, std::any value) : Name(name), Value(std::move(value)) {}
		template <class T, class V = T> Entry(ParameterKey<T> key, V&& value) : Name(key), Value(ValueFor(key, std::forward<V>(value))) {}
	};

	static std::shared_ptr<Parameters> Make(std::initializer_list<Entry> values = {});

	bool Has(std::string_view name) const { return ValueOf(name); }
	template <class T> bool Has(ParameterKey<T> key) const { return std::any_cast<T>(ValueOf(key)); } // and of this type

	template <class T> T Get(ParameterKey<T> key, std::type_identity_t<T> otherwise = {}) const
	{
		const std::any* value = ValueOf(key);
		if (!value) return otherwise;
		if (const T* found = std::any_cast<T>(value)) return *found;
		ThrowWrongType(key, typeid(T));
	}

	// Texts are kept as std::string, also when written between quotes.
	void Set(std::string_view name, std::any value);
	template <class T, class V = T> void Set(ParameterKey<T> key, V&& value) { Set(key.Name, ValueFor(key, std::forward<V>(value))); }

	// Unless there is one of that name: then that one stays, and the answer is false.
	bool Add(std::string_view name, std::any value);

	std::any Find(std::string_view name) const; // empty when there is none
	void Remove(std::string_view name);
	const std::map<std::string, std::any, std::less<>>& All() const { return m_Values; }

private:
	template <class T, class V> static std::any ValueFor(ParameterKey<T>, V&& value)
	{
		static_assert(std::is_convertible_v<V, T>, "The key says that this parameter has another type");
		return std::any(std::in_place_type<T>, std::forward<V>(value));
	}

	const std::any* ValueOf(std::string_view name) const; // none when there is none
	[[noreturn]] void ThrowWrongType(std::string_view name, const std::type_info& wanted) const;

	std::map<std::string, std::any, std::less<>> m_Values;
};

using SharedParameters = std::shared_ptr<Parameters>;

}
