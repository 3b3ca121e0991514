#pragma once
#include <Radaz.Sprites/Tilemap.h>

namespace RadazTrovapark::DavoVuvu
{

// The largest hole of these measures, in cells, that has floor all round it; of no size when there is none.
Radaz::Sprites::CellBounds LargestHole(const Radaz::Sprites::Tilemap& floor, glm::ivec2 least, glm::ivec2 most);

// A cell without floor that has some on every side, however far away.
bool IsInHole(const Radaz::Sprites::Tilemap& floor, glm::ivec2 cell);

}
