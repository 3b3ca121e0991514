#pragma once
#include "GlobalRandom.h"
#include <functional>

namespace Engine
{

// One of a list, some more often than others. It draws once; nullptr when no entry has a weight.
//
//     const Prize* prize = AnyByWeight(prizes, &Prize::Weight);
template <class List, class Weight, class Random = GlobalRandom> auto AnyByWeight(List& list, Weight weight, Random&& random = {}) -> decltype(&*list.begin())
{
	float sum = 0;
	for (const auto& each : list) sum += std::invoke(weight, each);
	float drawn = random.Range(0.f, sum);
	decltype(&*list.begin()) chosen = nullptr; // the last one with a weight, should rounding leave a rest
	for (auto& each : list)
	{
		const float its = std::invoke(weight, each);
		if (its <= 0) continue;
		chosen = &each;
		if ((drawn -= its) < 0) break;
	}
	return chosen;
}

}
