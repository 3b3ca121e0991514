#pragma once
#include <string>

namespace Engine
{

// What shows a text, in the world or on a canvas. Scripted runs look for texts by it.
struct IShownText
{
	virtual ~IShownText() = default;
	virtual const std::string& ShownText() const = 0; // with its tags and line feeds
};

}
