#include "DidYouMean.h"
#include <engine/files/Unicode.h>
#include <numeric>

namespace Engine
{

// How many letters must be changed, added or left out to make one of the other.
static size_t Difference(std::string_view a, std::string_view b)
{
	std::vector<size_t> row(b.size() + 1); // from what has been read of a to each beginning of b
	std::iota(row.begin(), row.end(), 0);
	for (size_t i = 1; i <= a.size(); ++i)
	{
		size_t diagonal = std::exchange(row[0], i);
		for (size_t j = 1; j <= b.size(); ++j)
		{
			const size_t changed = diagonal + (a[i - 1] != b[j - 1]);
			diagonal = row[j];
			row[j] = std::min({changed, row[j] + 1, row[j - 1] + 1});
		}
	}
	return row.back();
}

std::string DidYouMean(std::string_view name, const std::vector<std::string>& known)
{
	const std::string wanted = ToLower(name);
	size_t least = name.size() / 3 + 1;
	const std::string* nearest = nullptr;
	for (const std::string& each : known)
	{
		const size_t difference = Difference(wanted, ToLower(each));
		if (difference >= least) continue;
		least = difference;
		nearest = &each;
	}
	return nearest ? " (did you mean " + *nearest + "?)" : "";
}

}
