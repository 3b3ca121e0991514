#pragma once
#include "TypeSafeEnum.h"
#include <engine/core/JsonMapper.h>

// Values of a TypeSafeEnum in documents: as a text, and as the key of a dictionary. Include this where such a record is
// mapped.
template <class T> requires std::is_base_of_v<Radaz::Types::TypeSafeEnum, T> struct Engine::JsonMapping<const T*>
{
	static void Read(const T*& value, const JsonValue& json)
	{
		value = Radaz::Types::TypeSafeEnum::TryGetCastedValue<T>(json.Text());
		if (!value) FailJson(SimpleName<T>(), json);
	}
	static JsonValue Write(const T* const& value) { return value ? JsonValue(value->Value()) : JsonValue(); }
};
