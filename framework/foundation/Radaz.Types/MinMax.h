/*
 * Holds two bounds, picks or blends a value between them and gives them a text form. The
 * Engine::Value specialization reads and writes that form as two words, handing each half to the
 * reader or writer of Number.
 */
#pragma once
#include <algorithm>
#include <engine/core/Class.h>
#include <engine/core/GlobalRandom.h>

namespace Radaz::Types
{

// A range to tune something by: m_Delay="0.5 2" in a scene file, {"Min":0.5, "Max":2} in a document.
template <class Number>
struct MinMax
{
	Number Min{}, Max{};

	Number GetRandomValue() const { return GlobalRandom::Range(Min, Max); } // of whole numbers never Max itself
	// A ratio outside 0 to 1 ends at a bound: from 2 to 6, 0.25 gives 3 and 1.5 gives 6.
	float Lerp(float ratio) const { return float(Min) + std::clamp(ratio, 0.f, 1.f) * (float(Max) - float(Min)); }

	FIELDS(Min, Max)
};

using MinMaxFloat = MinMax<float>;
using MinMaxInt = MinMax<int>;

}

template <class Number> struct Engine::Value<Radaz::Types::MinMax<Number>> : Engine::PlainValue<Radaz::Types::MinMax<Number>>
{
	using Range = Radaz::Types::MinMax<Number>;

	static void Read(Range& value, const ValueSource& source)
	{
		const auto words = Words(source.Text());
		if (words.size() != 2) source.Fail("expected the smallest and the largest value, found \"" + std::string(source.Text()) + "\"");
		Value<Number>::Read(value.Min, PartSource(words[0], source));
		Value<Number>::Read(value.Max, PartSource(words[1], source));
	}
	static std::string Write(const Range& value) { return Value<Number>::Write(value.Min) + " " + Value<Number>::Write(value.Max); }
};
