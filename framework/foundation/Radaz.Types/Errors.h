#pragma once
#include <stdexcept>
#include <string>

// The errors of misuse, each naming the argument. They end the hook in which they are thrown and are logged there.
namespace Radaz
{

class ArgumentError : public std::invalid_argument
{
public:
	ArgumentError(const std::string& message, const std::string& argument) : std::invalid_argument(message + " (" + argument + ")"), argument(argument) {}
	const std::string argument;
};

class ArgumentNullError : public ArgumentError
{
public:
	explicit ArgumentNullError(const std::string& argument) : ArgumentError("a value is missing", argument) {}
};

class ArgumentOutOfRangeError : public ArgumentError
{
public:
	explicit ArgumentOutOfRangeError(const std::string& argument) : ArgumentError("the value is out of range", argument) {}
};

class InvalidCastError : public std::runtime_error
{
public:
	explicit InvalidCastError(const std::string& message) : std::runtime_error(message) {}
};

}
