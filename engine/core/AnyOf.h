#pragma once
#include "GlobalRandom.h"

namespace Engine
{

// One of a list, all with the same chance. It draws once, as GlobalRandom does.
template <class List> decltype(auto) AnyOf(List& list) { return list.at(size_t(GlobalRandom::Range(0, int(list.size())))); }

}
