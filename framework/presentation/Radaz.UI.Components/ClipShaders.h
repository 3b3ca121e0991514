#pragma once
#include <engine/core/SceneObject.h>

namespace Radaz::UI::Components
{

// By name, what cuts things off at two heights, or at the left and the right.
namespace ClipShader
{
constexpr const char* Height = "Radaz Studios/Clip Height Alpha";
constexpr const char* Width = "Radaz Studios/Clip Width Alpha";
constexpr const char* TextHeight = "Radaz Studios/Clipped Height 3D Text Shader";
constexpr const char* TextWidth = "Radaz Studios/Clipped Width 3D Text Shader";
}

// Cuts an object with all below it off at two places of the world: at two heights, or at the left and the right. It counts
// until it is called again.
void Clip(SceneObject& root, bool isVertical, float topOrLeft, float bottomOrRight);

// The same by other shaders, which are told the two places as "_PositionTop" and "_PositionBottom". Where there is none of that
// name, things keep the one that they have.
void Clip(SceneObject& root, std::string_view shader, std::string_view textShader, float topOrLeft, float bottomOrRight);

}
