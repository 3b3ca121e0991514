#pragma once
#include <glm/glm.hpp>

namespace RadazTrovapark::Vudadozaze
{

// Tiles lie on a slanted grid: each one of a path is a row above the one before, and a column to its left or right. Column 0 is
// the middle. What is farther up is farther away.
constexpr float TILE_X_SIZE = 40, TILE_Y_SIZE = 22;
constexpr float PATH_PIECE_Z_HORIZONTAL_SORTING = 0.001f, PATH_PIECE_Z_VERTICAL_SORTING = 0.4f; // for each 22 units

inline glm::vec2 PlaceOfTile(glm::ivec2 tile) { return glm::vec2(tile) * glm::vec2(TILE_X_SIZE, TILE_Y_SIZE); }

inline float DepthAt(glm::vec2 place)
{
	return (place.x * PATH_PIECE_Z_HORIZONTAL_SORTING + place.y * PATH_PIECE_Z_VERTICAL_SORTING) / TILE_Y_SIZE;
}

// The offset brings it before (below 0) or behind the path that it stands on.
inline glm::vec3 WithDepth(glm::vec2 place, float offset = 0) { return {place, DepthAt(place) + offset}; }

}
