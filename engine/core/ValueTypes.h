#pragma once
#include "Namespace.h"
// The types that every field may have. See Values.h for how to add one.

namespace Engine
{

#define ENGINE_VALUE(T) \
	template <> struct Value<T> : PlainValue<T> \
	{ \
		static void Read(T& value, const ValueSource& source); \
		static std::string Write(const T& value); \
	};
ENGINE_VALUE(bool)        // true, false
ENGINE_VALUE(int)
ENGINE_VALUE(int64_t)
ENGINE_VALUE(uint8_t)
ENGINE_VALUE(uint32_t)
ENGINE_VALUE(float)
ENGINE_VALUE(double)
ENGINE_VALUE(std::string)
ENGINE_VALUE(glm::ivec2)
ENGINE_VALUE(glm::vec2)   // "1 2"
ENGINE_VALUE(glm::vec3)   // "1 2 3", and "1 2" for a point at depth 0
ENGINE_VALUE(glm::vec4)
ENGINE_VALUE(glm::quat)   // angles in degrees: "0 0 90"
#undef ENGINE_VALUE

// ---- references: "#id" is an object of the same file, or its component; all else the path of a template or asset ----

// Of what kind a reference must be, for the one function that reads them all.
struct ReferenceType
{
	const std::type_info& type;
	bool (*fits)(Object& object);
	Object* (*load)(std::string_view path); // none for objects and components
};

Object* ReadReference(const ValueSource& source, const ReferenceType& type);
std::string WriteReference(const Object* object);
Object* CopyOf(const Object* object, const CopiedObjects& copied); // none when it was not copied along
template <class T> T* LoadReferenced(std::string_view path); // in Resources.h

template <class T> struct Value<Ref<T>>
{
	static void Read(Ref<T>& value, const ValueSource& source)
	{
		ReferenceType type{typeid(T), [](Object& object) { return As(&object) != nullptr; }, nullptr};
		if constexpr (std::is_base_of_v<Asset, T>) type.load = [](std::string_view path) -> Object* { return LoadReferenced<T>(path); };
		value = As(ReadReference(source, type));
	}

	static std::string Write(const Ref<T>& value) { return WriteReference(AsObject(value)); }

	static void Copy(Ref<T>& to, const Ref<T>& from, const CopiedObjects& copied)
	{
		Object* copy = CopyOf(AsObject(from), copied);
		to = copy ? Ref<T>(As(copy)) : from;
	}

private:
	static T* As(Object* object) { return dynamic_cast<T*>(object); }
	static const Object* AsObject(const Ref<T>& value)
	{
		if constexpr (std::is_base_of_v<Object, T>) return value.Get();
		else return dynamic_cast<const Object*>(value.Get());
	}
};

// ---- lists: "1 2 3", "#left #right" or, for points, "0 0, 10 5" as a text; texts and records as child elements, whatever
// their names ----

template <class T> concept IsPoint = requires { T::length(); typename T::value_type; };

void ReadList(const ValueSource& source, bool isOfPoints, void* list, void (*add)(void* list, const ValueSource& item));

template <class T> struct Value<std::vector<T>>
{
	static void Read(std::vector<T>& value, const ValueSource& source)
	{
		value.clear();
		ReadList(source, IsPoint<T>, &value, [](void* list, const ValueSource& item)
		{
			T next{};
			Value<T>::Read(next, item);
			static_cast<std::vector<T>*>(list)->push_back(std::move(next));
		});
	}

	static std::string Write(const std::vector<T>& value)
	{
		std::string text;
		for (const T& item : value) text += (text.empty() ? "" : IsPoint<T> ? ", " : " ") + Value<T>::Write(item);
		return text;
	}

	static void Copy(std::vector<T>& to, const std::vector<T>& from, const CopiedObjects& copied)
	{
		to.resize(from.size());
		for (size_t i = 0; i < from.size(); ++i)
		{
			T item{};
			Value<T>::Copy(item, from[i], copied);
			to[i] = std::move(item);
		}
	}
};

// ---- dictionaries: one child element an entry, named by its key ----

template <class T, class... More> struct Value<std::map<std::string, T, More...>>
{
	using Map = std::map<std::string, T, More...>;

	static void Read(Map& value, const ValueSource& source)
	{
		value.clear();
		source.ForEachChild([&](std::string_view name, const ValueSource& child) { Value<T>::Read(value[std::string(name)], child); });
	}

	static std::string Write(const Map& value)
	{
		std::string text;
		for (const auto& [key, item] : value) text += (text.empty() ? "" : " ") + key + "=" + Value<T>::Write(item);
		return text;
	}

	static void Copy(Map& to, const Map& from, const CopiedObjects& copied)
	{
		to.clear();
		for (const auto& [key, item] : from) Value<T>::Copy(to[key], item, copied);
	}
};

template <class T> struct Value<std::optional<T>>
{
	static void Read(std::optional<T>& value, const ValueSource& source) { Value<T>::Read(value.emplace(), source); }
	static std::string Write(const std::optional<T>& value) { return value ? Value<T>::Write(*value) : std::string(); }
	static void Copy(std::optional<T>& to, const std::optional<T>& from, const CopiedObjects& copied)
	{
		to.reset();
		if (from) Value<T>::Copy(to.emplace(), *from, copied);
	}
};

// ---- records that several hold; a copied object gets records of its own ----

template <class T> struct Value<std::shared_ptr<T>>
{
	static void Read(std::shared_ptr<T>& value, const ValueSource& source)
	{
		value = std::make_shared<T>();
		Value<T>::Read(*value, source);
	}
	static std::string Write(const std::shared_ptr<T>& value) { return value ? Value<T>::Write(*value) : "none"; }
	static void Copy(std::shared_ptr<T>& to, const std::shared_ptr<T>& from, const CopiedObjects& copied)
	{
		to = from ? std::make_shared<T>() : nullptr;
		if (from) Value<T>::Copy(*to, *from, copied);
	}
};

// ---- enumerations by name, and records: each of their fields is an attribute or, when it is larger, a child element ----

template <class T> const Class& ClassOf(); // in Class.h
[[noreturn]] void FailWithoutName(const ValueSource& source, const std::type_info& enumeration, const std::string& names);
void ReadRecord(void* record, const Class& type, const ValueSource& source);
std::string WriteRecord(const void* record, const Class& type);
void CopyRecord(void* to, const void* from, const Class& type, const CopiedObjects& copied);

// A record may have a form for files that differs from the one it works with. It says OnBeforeSerialize() to fill the
// listed fields and OnAfterDeserialize() to take them over.
template <class T> void BeforeStoring(const T& record)
{
	if constexpr (requires(T& r) { r.OnBeforeSerialize(); }) const_cast<T&>(record).OnBeforeSerialize();
}
template <class T> void AfterStoring(T& record)
{
	if constexpr (requires { record.OnAfterDeserialize(); }) record.OnAfterDeserialize();
}

template <class T> struct Value
{
	static constexpr bool IsEnum = std::is_enum_v<T>;

	static void Read(T& value, const ValueSource& source)
	{
		static_assert(!std::is_pointer_v<T>, "a field that stands for an object is a Ref: Ref<SceneObject> m_Bulb");
		static_assert(IsEnum || std::is_class_v<T>, "no field can have this type yet: see Values.h");
		if constexpr (!IsEnum)
		{
			ReadRecord(&value, ClassOf<T>(), source);
			AfterStoring(value);
		}
		else if (const auto found = EnumValue<T>(source.Text())) value = *found;
		else FailWithoutName(source, typeid(T), AllEnumNames<T>());
	}

	static std::string Write(const T& value)
	{
		BeforeStoring(value);
		if constexpr (!IsEnum) return WriteRecord(&value, ClassOf<T>());
		else if (const auto name = EnumName(value); !name.empty()) return std::string(name);
		else return std::to_string(static_cast<long long>(value));
	}

	static void Copy(T& to, const T& from, const CopiedObjects& copied)
	{
		if constexpr (IsEnum) to = from;
		else
		{
			BeforeStoring(from);
			CopyRecord(&to, &from, ClassOf<T>(), copied);
			AfterStoring(to);
		}
	}
};

}
