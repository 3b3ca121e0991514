#pragma once
#include <cstdint>
#include <span>
#include <vector>

namespace Engine
{

// Pixels as runs: drawings are mostly flat, so that they shrink to a tenth and are read faster than they would be in full.
//
// Each run begins with a number: above 0, so many pixels follow; below 0, the next pixel counts so many times.
std::vector<uint32_t> ToPixelRuns(std::span<const uint32_t> pixels);

// How many pixels the runs hold. Throws when they end too early.
size_t CountPixels(std::span<const uint32_t> runs);

// There must be room for exactly as many.
void FromPixelRuns(std::span<const uint32_t> runs, std::span<uint32_t> pixels);

}
