/*
 * Makes readable, dotted class names from the compiler's type names, falling back to the raw name
 * when it can't be demangled.
 */
#include "TypeName.h"
#include <cstdlib>
#include <cxxabi.h>
#include <memory>

namespace Engine
{

namespace
{

void ReplaceAll(std::string& text, std::string_view from, std::string_view to)
{
	// Goes on behind the inserted text, so a replacement is never searched again.
	for (size_t at = 0; (at = text.find(from, at)) != text.npos; at += to.size()) text.replace(at, from.size(), to);
}

}

std::string FullName(std::type_index type)
{
	// The demangled text comes from malloc, hence std::free.
	const std::unique_ptr<char, void (*)(void*)> readable(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
	std::string name = readable ? readable.get() : type.name();
	// Has to come before the colons become dots, or it would no longer match.
	ReplaceAll(name, "(anonymous namespace)::", "");
	ReplaceAll(name, "::", ".");
	return name;
}

std::string SimpleName(std::type_index type)
{
	const std::string name = FullName(type);
	const size_t arguments = name.find('<'); // the dots of template arguments don't count
	// "A.Box<B.Item>" gives "Box<B.Item>". Without a '<' the search covers the whole name.
	const size_t dot = name.rfind('.', arguments);
	return dot == name.npos ? name : name.substr(dot + 1);
}

}
