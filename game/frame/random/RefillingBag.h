#pragma once
#include "Random.h"

namespace Radaz::SeededRandom
{

// What is drawn from it comes again only after the others. When few are left, those that were drawn come back, mixed.
template <class T>
struct RefillingBag
{
	std::vector<T> next, used; // the next one first

	std::optional<T> Draw(size_t leastLeft, Random& random)
	{
		if (next.size() < leastLeft)
		{
			SeededRandomExtentions::Shuffle(used, random);
			next.insert(next.end(), used.begin(), used.end());
			used.clear();
		}
		if (next.empty()) return {};
		used.push_back(next.front());
		next.erase(next.begin());
		return used.back();
	}
};

}
