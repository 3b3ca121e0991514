#pragma once
#include <Radaz.Types/Conversion.h>
#include <Radaz.Types/Errors.h>
#include <engine/core/Parameters.h>
#include <fmt/format.h>
#include <map>

namespace Radaz::Extensions
{

template <class T> concept Dictionary = requires { typename T::mapped_type; };

// The way in which configurations are read: each value with its type and a default.
//
//     const int refresh = IDictionaryExtensions::GetValue(file->Values(), "RefreshInterval", 300);
class IDictionaryExtensions
{
public:
	// The default when the key is missing or its value can't be converted (see Radaz.Types/Conversion.h). A value that is
	// there but null is an empty text, table or list, not the default.
	template <class T> static T GetValue(const JsonTable& self, std::string_view key, T defaultValue)
	{
		return Find<T>(self, key).value_or(std::move(defaultValue));
	}
	static std::string GetValue(const JsonTable& self, std::string_view key, const char* defaultValue)
	{
		return GetValue(self, key, std::string(defaultValue));
	}

	// The result is empty when it answers false.
	template <class T> static bool TryGetValue(const JsonTable& self, std::string_view key, T& result)
	{
		std::optional<T> found = Find<T>(self, key);
		result = found ? std::move(*found) : T{};
		return found.has_value();
	}

	template <Dictionary Map> static typename Map::mapped_type GetValue(const Map& self, const typename Map::key_type& key, typename Map::mapped_type defaultValue)
	{
		const auto found = self.find(key);
		return found == self.end() ? defaultValue : found->second;
	}

	// The very same value, without conversion.
	static bool ValueEquals(const JsonTable& self, std::string_view key, const JsonValue& other)
	{
		const JsonValue* found = self.Find(key);
		return found && !found->IsNone() && *found == other;
	}

	// A list whose entries all are T; another type among them is an InvalidCastError.
	template <class T> static std::vector<T> GetArray(const JsonTable& self, std::string_view key, std::vector<T> defaultValue);

	// Of exactly this type, else empty.
	template <class T> static T GetOrDefault(const Parameters& self, std::string_view key) { return self.Has(ParameterKey<T>(key)) ? self.Get<T>(key) : T{}; }
	template <class T> static T GetOrNull(const Parameters& self, std::string_view key) { return GetOrDefault<T>(self, key); }

	// Without `overwrite`, a key that is there already is an ArgumentError; those before it stay added.
	template <Dictionary Map> static void AddRange(Map& self, const Map& values, bool overwrite)
	{
		for (const auto& [key, value] : values)
			if (!self.insert(std::pair(key, value)).second)
			{
				if (!overwrite) throw ArgumentError(fmt::format("An item with the same key has already been added: {0}", key), "values");
				self[key] = value;
			}
	}

private:
	template <class T> static std::optional<T> Find(const JsonTable& self, std::string_view key)
	{
		const JsonValue* found = self.Find(key);
		return found ? Types::ConvertTo<T>(*found) : std::nullopt;
	}
};

class HashtableExtensions
{
public:
	template <class Key, class Value, class KeyConverter, class ValueConverter>
	static std::map<Key, Value> ToDictionary(const JsonTable& self, KeyConverter keyConverter, ValueConverter valueConverter)
	{
		std::map<Key, Value> dictionary;
		for (const auto& [name, value] : self)
			if (!dictionary.emplace(keyConverter(name), valueConverter(value)).second) throw ArgumentError("two entries have the key " + name, "self");
		return dictionary;
	}
	template <class Value, class ValueConverter> static std::map<std::string, Value> ToDictionary(const JsonTable& self, ValueConverter valueConverter)
	{
		return ToDictionary<std::string, Value>(self, [](const std::string& name) { return name; }, valueConverter);
	}
};

// Lists as they stand in documents.
class ArrayListExtensions
{
public:
	template <class T> static std::vector<T> ToList(const std::vector<JsonValue>& self)
	{
		std::vector<T> list;
		for (const JsonValue& item : self) list.push_back(Cast<T>(item));
		return list;
	}

	static std::string ToCsv(const std::vector<JsonValue>& self) // "a,b,c"
	{
		std::string text;
		for (const JsonValue& item : self) text += (&item == &self.front() ? "" : ",") + Types::ConvertTo<std::string>(item).value_or(item.Write());
		return text;
	}
	static std::string ToCommaSeparatedString(const std::vector<JsonValue>& self) { return ToCsv(self); }

private:
	template <class T> static T Cast(const JsonValue& item)
	{
		const bool isSame = std::is_same_v<T, bool> ? item.IsBool() : std::is_arithmetic_v<T> ? item.IsNumber()
			: item.IsNone() || (std::is_same_v<T, std::string> ? item.IsText() : std::is_same_v<T, JsonTable> ? item.IsTable() : item.IsList());
		std::optional<T> value = isSame ? Types::ConvertTo<T>(item) : std::nullopt; // none for a number that doesn't fit, too
		if (!value) throw InvalidCastError(item.Write() + " in a list is of another type");
		return *std::move(value);
	}
};

template <class T> std::vector<T> IDictionaryExtensions::GetArray(const JsonTable& self, std::string_view key, std::vector<T> defaultValue)
{
	const JsonValue* found = self.Find(key);
	return found && found->IsList() ? ArrayListExtensions::ToList<T>(found->List()) : defaultValue;
}

}
