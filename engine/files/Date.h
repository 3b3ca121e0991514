#pragma once
#include "Namespace.h"
#include <chrono>

namespace Engine
{

// A moment, in UTC and steps of 100 ns: documents count from the year 1, which nanoseconds don't reach.
using Date = std::chrono::sys_time<std::chrono::duration<int64_t, std::ratio<1, 10'000'000>>>;

}
