#pragma once
#include <engine/core/App.h>

namespace Radaz::Debugging
{

class BuildInfo
{
public:
	static bool IsDevelopmentBuild() { return Engine::App::IsDebugBuild(); } // never the one that is shipped
};

}
