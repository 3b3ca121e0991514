#pragma once
#include <glm/glm.hpp>

namespace Radaz::UI::Utilities
{

// How much of the world the GUI camera shows, its middle at (0, 0).
class ScreenUtility
{
public:
	static float ScreenHeight() { return Size().y; }
	static float ScreenWidth() { return Size().x; }
	static float HalfScreenHeight() { return ScreenHeight() / 2; }
	static float HalfScreenWidth() { return ScreenWidth() / 2; }
	static bool IsPointOnScreen(glm::vec3 point, float edgeBuffer); // so far outside still counts

private:
	static glm::vec2 Size();
};

}
