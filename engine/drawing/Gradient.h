#pragma once
#include "Color.h"
#include <vector>

namespace Engine
{

// Colours along a line from 0 to 1, blended between. Files write places and colours in turn: "0 #F9B700 0.6 #FD6741 1 #32207A".
struct Gradient
{
	struct Key
	{
		float at;
		Color color;
	};
	std::vector<Key> keys; // in order

	Color At(float place) const; // white when there are no keys
};

template <> struct Value<Gradient> : PlainValue<Gradient>
{
	static void Read(Gradient& value, const ValueSource& source);
	static std::string Write(const Gradient& value);
};

}
