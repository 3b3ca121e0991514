#pragma once
#include "Cut.h"
#include <filesystem>
#include <optional>

// All sizes for which pictures are made: pixels to a unit on screens 360, 540 and 1080 pixels wide. The largest first.
constexpr std::array Scales{1.40625f, 0.703125f, 0.46875f};

using CutDrawing = std::array<std::vector<CutPart>, Scales.size()>;

// The cut parts of a drawing are kept between builds, under a key that says what they were made from.
void WriteCut(const std::filesystem::path& file, uint64_t key, const CutDrawing& cut);
CutDrawing ReadCut(const std::filesystem::path& file);
std::optional<uint64_t> ReadCutKey(const std::filesystem::path& file); // none when there is no usable file
