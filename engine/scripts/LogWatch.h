#pragma once
#include <engine/core/Log.h>

namespace Engine
{

// Tells the owner of every log line, as long as it lives, and on the thread it is told on now: lines of other threads
// come a frame later.
void WatchLog(const Object& owner, std::function<void(LogType, std::string_view text)> onLine);

}
