#pragma once
#include <engine/canvas/LayoutElement.h>

namespace Radaz::UI
{

// What an element of our screens wants; those that open and close build on it.
class VUILayoutElement : public LayoutElement
{
	FIELDS()
};

}
