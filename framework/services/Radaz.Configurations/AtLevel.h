#pragma once
#include <algorithm>
#include <vector>

namespace Radaz::Configurations
{

// What a list has for a level, from 0 on. The last entry holds for all levels that follow.
template <class T> const T& AtLevel(const std::vector<T>& list, int level) { return list.at(size_t(std::clamp(level, 0, std::max(int(list.size()) - 1, 0)))); }

}
