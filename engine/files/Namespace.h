#pragma once

// Pure data in, data out: no objects, no logger, nothing global but the app's folders. Any thread may call it.
namespace Engine
{
}
using namespace Engine;
