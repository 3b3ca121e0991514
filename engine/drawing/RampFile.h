#pragma once
#include "Picture.h"

namespace Engine
{

// A texture written as text: one gradient a line, as Gradient.h says. Shaders turn greys into its colours. Row 0 is the
// first line; materials choose between them by the rows' middles, so that the second of four stands at 0.375.
//
//     # Materials/Worlds.ramp: night, then morning
//     0 #1A0F3C  0.6 #5B3DC4  1 #FFB4F4
//     0 #A83A1E  0.5 #FD6741  1 #FFF3D0
Picture ReadRampFile(const std::filesystem::path& file);

}
