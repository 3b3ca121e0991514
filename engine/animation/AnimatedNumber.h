#pragma once
#include <glm/glm.hpp>
#include <type_traits>

namespace Engine
{

// Every value that moves does so as up to four numbers: single ones, vectors and colours.
template <class T> glm::vec4 ToNumber(const T& value)
{
	if constexpr (std::is_arithmetic_v<T>) return {value, 0, 0, 0};
	else if constexpr (requires { value.Vector(); }) return value.Vector();
	else
	{
		glm::vec4 number(0);
		for (int i = 0; i < T::length(); ++i) number[i] = value[i];
		return number;
	}
}

template <class T> T FromNumber(const glm::vec4& number)
{
	if constexpr (std::is_arithmetic_v<T>) return T(number.x);
	else if constexpr (requires { T::From(number); }) return T::From(number);
	else return T(number);
}

}
