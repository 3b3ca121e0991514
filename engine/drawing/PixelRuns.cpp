/*
 * Packs pixels by taking either a long repeat or the stretch up to the next one, and unpacks them
 * by the sign of each number. FromPixelRuns counts first, so that its loop needs no checks of its
 * own.
 */
#include "PixelRuns.h"
#include <algorithm>
#include <cstdlib>
#include <stdexcept>

namespace Engine
{

namespace
{

constexpr size_t ShortestRepeat = 4; // a shorter one costs more than it saves

size_t RepeatsAt(std::span<const uint32_t> pixels, size_t at)
{
	size_t end = at + 1;
	while (end < pixels.size() && pixels[end] == pixels[at]) ++end;
	return end - at;
}

}

std::vector<uint32_t> ToPixelRuns(std::span<const uint32_t> pixels)
{
	// A A A A A B C becomes -5, A, 2, B, C.
	std::vector<uint32_t> runs;
	for (size_t at = 0; at < pixels.size();)
	{
		if (const size_t repeats = RepeatsAt(pixels, at); repeats >= ShortestRepeat)
		{
			runs.push_back(uint32_t(-int32_t(repeats)));
			runs.push_back(pixels[at]);
			at += repeats;
			continue;
		}
		size_t end = at;
		// Steps over whole repeats, so that short ones such as B B stay within the stretch, and
		// stops where a long one begins.
		for (size_t repeats = 0; end < pixels.size() && (repeats = RepeatsAt(pixels, end)) < ShortestRepeat;) end += repeats;
		runs.push_back(uint32_t(end - at));
		runs.insert(runs.end(), pixels.begin() + at, pixels.begin() + end);
		at = end;
	}
	return runs;
}

size_t CountPixels(std::span<const uint32_t> runs)
{
	size_t pixels = 0;
	for (size_t at = 0; at < runs.size();)
	{
		// In 64 bits, as the smallest 32-bit number has no positive counterpart in 32.
		const int64_t number = int32_t(runs[at]);
		at += 1 + (number < 0 ? 1 : size_t(number));
		pixels += size_t(std::abs(number));
		// A 0 is never written; a position beyond the end means that the last run is cut off.
		if (number == 0 || at > runs.size()) throw std::runtime_error("the pixels are damaged");
	}
	return pixels;
}

void FromPixelRuns(std::span<const uint32_t> runs, std::span<uint32_t> pixels)
{
	if (CountPixels(runs) != pixels.size()) throw std::runtime_error("the pixels are damaged");
	auto to = pixels.begin();
	for (size_t at = 0; at < runs.size();)
	{
		const int32_t number = int32_t(runs[at++]);
		if (number < 0) to = std::fill_n(to, -int64_t(number), runs[at++]);
		else
		{
			to = std::copy_n(runs.begin() + at, number, to);
			at += number;
		}
	}
}

}
