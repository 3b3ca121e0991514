#pragma once
#include "RavoZuzaConstants.h"
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::RavoZuza
{

// A flat sheet that covers these cells and a rim round them, in one piece: many single ones would cost several times as much.
SceneObject* NewCellSheet(std::string name, SceneObject& parent, const std::vector<glm::ivec2>& cells, float rim, float height, const Color& color, Material& material);

}
