#pragma once
#include <engine/core/Namespace.h>
#include <string>

namespace Engine
{

// The tree of objects in all scenes, with their components and fields, as text.
std::string DumpScenes();

}
