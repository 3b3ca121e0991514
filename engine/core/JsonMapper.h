#pragma once
#include "Class.h"
#include <chrono>
#include <engine/files/Json.h>
#include <engine/files/NumberText.h>
#include <set>

// Records to and from JSON by the names that their FIELDS list:
//
//     struct GateData { int Height = 0; std::vector<float> Gaps; FIELDS(Height, Gaps) };
//     const auto gate = FromJson<GateData>(JsonValue::Read(text));
//     const std::string text = ToJson(gate).Write();
//
// Members that are missing or null leave the field as the record's constructor made it, unknown ones are ignored, and a
// value of the wrong kind is a JsonError that says where it stands. Enumerations are read by name or number and written
// as numbers, dates as ISO 8601. Known are also lists, sets, optionals, pointers to records, dictionaries and JsonValue
// itself. Another type joins them beside its declaration:
//
//     template <> struct Engine::JsonMapping<Color>
//     {
//         static void Read(Color& value, const JsonValue& json);
//         static JsonValue Write(const Color& value);
//     };
namespace Engine
{

template <class T> struct JsonMapping; // enumerations and records; all others are specialised

template <class T> T FromJson(const JsonValue& json)
{
	T value{};
	if (!json.IsNone()) JsonMapping<T>::Read(value, json);
	return value;
}

template <class T> JsonValue ToJson(const T& value) { return JsonMapping<T>::Write(value); }

[[noreturn]] void FailJson(std::string_view expected, const JsonValue& found);
[[noreturn]] void FailJsonIn(std::string_view member, const JsonError& error);

// Runs what reads a member, so that an error names the way to it.
template <class Read> void ReadJsonMember(std::string_view member, Read read)
{
	try { read(); }
	catch (const JsonError& error) { FailJsonIn(member, error); }
}

// ---- simple values; texts that hold a number or truth value will do, and the other way round ----

#define ENGINE_JSON_VALUE(T) \
	template <> struct JsonMapping<T> \
	{ \
		static void Read(T& value, const JsonValue& json); \
		static JsonValue Write(const T& value); \
	};
ENGINE_JSON_VALUE(bool)
ENGINE_JSON_VALUE(int)
ENGINE_JSON_VALUE(int64_t)
ENGINE_JSON_VALUE(uint8_t)
ENGINE_JSON_VALUE(float)
ENGINE_JSON_VALUE(double)
ENGINE_JSON_VALUE(std::string)
ENGINE_JSON_VALUE(Date)
ENGINE_JSON_VALUE(JsonValue)
#undef ENGINE_JSON_VALUE

// ---- lists and sets ----

template <class List> struct JsonList
{
	using Item = typename List::value_type;

	static void Read(List& value, const JsonValue& json)
	{
		if (!json.IsList()) FailJson("a list", json);
		value.clear();
		for (size_t i = 0; i < json.List().size(); ++i)
			ReadJsonMember(std::to_string(i), [&] { value.insert(value.end(), FromJson<Item>(json.List()[i])); });
	}

	static JsonValue Write(const List& value)
	{
		std::vector<JsonValue> list;
		for (const Item& item : value) list.push_back(ToJson(item));
		return list;
	}
};

template <class T> struct JsonMapping<std::vector<T>> : JsonList<std::vector<T>> {};
template <class T, class... More> struct JsonMapping<std::set<T, More...>> : JsonList<std::set<T, More...>> {};

// ---- dictionaries; a key of another type than text says how it is written ----

template <class T> struct JsonKey // texts, numbers and enumerations
{
	static T Read(std::string_view text) { return FromJson<T>(JsonValue(text)); }
	static std::string Write(const T& key)
	{
		if constexpr (std::is_enum_v<T>) if (const auto name = EnumName(key); !name.empty()) return std::string(name);
		const JsonValue json = ToJson(key);
		return json.IsText() ? json.Text() : json.Write();
	}
};

template <class Map> struct JsonDictionary
{
	using Key = typename Map::key_type;

	static void Read(Map& value, const JsonValue& json)
	{
		if (!json.IsTable()) FailJson("a table", json);
		value.clear();
		for (const auto& [name, item] : json.Table())
			ReadJsonMember(name, [&] { value.insert_or_assign(JsonKey<Key>::Read(name), FromJson<typename Map::mapped_type>(item)); });
	}

	static JsonValue Write(const Map& value)
	{
		JsonTable table;
		for (const auto& [key, item] : value) table[JsonKey<Key>::Write(key)] = ToJson(item);
		return table;
	}
};

template <class... Types> struct JsonMapping<std::map<Types...>> : JsonDictionary<std::map<Types...>> {};
template <class... Types> struct JsonMapping<std::unordered_map<Types...>> : JsonDictionary<std::unordered_map<Types...>> {};

// ---- what may be none ----

template <class Holder, class T> struct JsonHeld
{
	static void Read(Holder& value, const JsonValue& json) { JsonMapping<T>::Read(*(value = Make()), json); }
	static JsonValue Write(const Holder& value) { return value ? ToJson<T>(*value) : JsonValue(); }

private:
	static Holder Make()
	{
		if constexpr (std::is_same_v<Holder, std::unique_ptr<T>>) return std::make_unique<T>();
		else if constexpr (std::is_same_v<Holder, std::shared_ptr<T>>) return std::make_shared<T>();
		else return T{};
	}
};

template <class T> struct JsonMapping<std::optional<T>> : JsonHeld<std::optional<T>, T> {};
template <class T> struct JsonMapping<std::unique_ptr<T>> : JsonHeld<std::unique_ptr<T>, T> {};
template <class T> struct JsonMapping<std::shared_ptr<T>> : JsonHeld<std::shared_ptr<T>, T> {};

// ---- enumerations and records ----

// Calls visit(name, field) for all listed fields, the bases' first.
template <class T, class Visit> void ForEachField(T& record, const Visit& visit)
{
	using Record = std::remove_const_t<T>;
	[&]<class... Bases>(TypeList<Bases...>)
	{
		(ForEachField(static_cast<std::conditional_t<std::is_const_v<T>, const Bases, Bases>&>(record), visit), ...);
	}(DirectBases<Record>());
	if constexpr (Listing::HasOwnFields<Record>())
	{
		const auto list = [&]<auto Member>(std::string_view name) { visit(name, record.*Member); };
		Listing::Fields<Record>(list);
	}
}

template <class T> struct JsonMapping
{
	static void Read(T& value, const JsonValue& json)
	{
		if constexpr (std::is_enum_v<T>)
		{
			const auto found = json.IsText() ? EnumValue<T>(json.Text()) : std::optional(static_cast<T>(FromJson<int64_t>(json)));
			if (!found) FailJson(SimpleName<T>(), json);
			value = *found;
		}
		else
		{
			static_assert(requires { &T::HasFields; }, "the record lists no FIELDS, or the type is not known here yet");
			if (!json.IsTable()) FailJson("a table", json);
			ForEachField(value, [&]<class Field>(std::string_view name, Field& field)
			{
				const JsonValue& member = json[name];
				if (!member.IsNone()) ReadJsonMember(name, [&] { JsonMapping<Field>::Read(field, member); });
			});
			AfterStoring(value);
		}
	}

	static JsonValue Write(const T& value)
	{
		if constexpr (std::is_enum_v<T>) return int64_t(value);
		else
		{
			JsonTable table;
			BeforeStoring(value);
			ForEachField(value, [&](std::string_view name, const auto& field) { table[name] = ToJson(field); });
			return table;
		}
	}
};

}
