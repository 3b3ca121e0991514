#pragma once
#include <array>
#include <engine/core/Namespace.h>
#include <glm/glm.hpp>

namespace RadazTrovapark::RavoZuza
{

// All is measured in cells of the board: x is a column, z a row, and (0, 0) the nearest cell on the left.
struct RavoZuzaConstants
{
	static constexpr int GRID_WIDTH = 25, GRID_HEIGHT = 37;
	static constexpr int PUZZLE_SIZE = 11;                       // cells that a picture is wide and high
	static constexpr int PUZZLE_COLUMN = 7, PUZZLE_ROW = 38;     // its lower left one, beyond the board
};

enum class ObstacleType { SmallSaw, LargeSaw, SleepyWheel }; // by their templates

// One thing for each cell.
template <class T, int Width = RavoZuzaConstants::GRID_WIDTH, int Height = RavoZuzaConstants::GRID_HEIGHT> class Grid
{
public:
	static constexpr bool Has(glm::ivec2 cell) { return cell.x >= 0 && cell.x < Width && cell.y >= 0 && cell.y < Height; }
	T& operator[](glm::ivec2 cell) { return m_Cells.at(size_t(cell.x + Width * cell.y)); }
	const T& operator[](glm::ivec2 cell) const { return m_Cells.at(size_t(cell.x + Width * cell.y)); }
	void Clear() { m_Cells.fill({}); }

private:
	std::array<T, size_t(Width * Height)> m_Cells{};
};

inline constexpr std::array<glm::ivec2, 4> Sides{{{1, 0}, {0, 1}, {-1, 0}, {0, -1}}};

inline glm::vec3 PlaceOf(glm::vec2 cell, float height = 0) { return {cell.x, height, cell.y}; }
inline glm::vec3 PlaceInPicture(glm::ivec2 block) { return PlaceOf(block + glm::ivec2(RavoZuzaConstants::PUZZLE_COLUMN, RavoZuzaConstants::PUZZLE_ROW), 0.2f); } // on the frame, which lies on the mat
inline glm::vec2 CellOf(glm::vec3 place) { return {place.x, place.z}; }

}
