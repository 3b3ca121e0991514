#pragma once
#include <engine/core/JsonMapper.h>
#include <engine/drawing/Color.h>

namespace Engine
{

template <> struct JsonMapping<Color>
{
	static void Read(Color& value, const JsonValue& json) { value = {FromJson<float>(json["r"]), FromJson<float>(json["g"]), FromJson<float>(json["b"]), FromJson<float>(json["a"])}; }
	static JsonValue Write(const Color& value) { return JsonTable{{"a", value.a}, {"r", value.r}, {"g", value.g}, {"b", value.b}}; }
};

}

namespace RadazTrovapark::Zoda
{

enum class eNodeStates { STATE_1, STATE_2, STATE_3, STATE_4, STATE_5, BLANK = 8, NONE };

// A level as its document has it.
struct Level
{
	static constexpr int Columns = 8, Rows = 9; // of the board that all levels lie on

	int RequiredMoves = 0;
	std::vector<int> States;   // column by column, each from above
	std::vector<Color> Colors; // of the five states

	FIELDS(RequiredMoves, States, Colors)
};

}
