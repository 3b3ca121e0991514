#pragma once
#include <string>

namespace Radaz::Localization::IO
{

// Documents write the end of a line as \n, in two letters.
inline std::string WithLineBreaks(std::string text)
{
	for (size_t at = 0; (at = text.find("\\n", at)) != text.npos;) text.replace(at, 2, "\n");
	return text;
}

}
