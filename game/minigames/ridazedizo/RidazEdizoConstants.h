#pragma once

namespace RadazTrovapark::RidazEdizo
{

// In the world's units.
constexpr float GRAVITY_MODIFIER = 75;
constexpr float CUBE_SIZE = 0.15f;
constexpr float CUBE_GRID_SPACING = 0.0075f;
constexpr float CELL_PITCH = CUBE_SIZE + CUBE_GRID_SPACING; // from one pixel of the picture to the next
constexpr int TEXTURE_DIMENSIONS = 35;                      // pixels of a picture, along each side

constexpr float DRAWN_CELL = 20; // units of the drawings that are as wide as a cube

}
