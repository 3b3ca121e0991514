#pragma once

// The engine's types live in namespace Engine. Each of its headers makes them visible everywhere, so that users just
// write Component or Time.
namespace Engine
{
}
using namespace Engine;
