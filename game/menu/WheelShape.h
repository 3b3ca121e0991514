#pragma once
#include <engine/core/SceneObject.h>

namespace RadazTrovapark::MainMenu
{

// The game wheel stands upright before the player, who looks at its rim. Tiles lie on 270 degrees of it; a ratio from 0 to 1
// tells how far along, from below over the front (0.5) to above.
struct WheelShape
{
	static constexpr float Radius = 640, Arc = 270;

	static float AngleAt(float ratio) { return (ratio - 0.5f) * Arc; }
	static float RatioOfWay(float way) { return way / (Radius * glm::radians(Arc)); } // along the rim, in units

	static void Put(SceneObject& object, float x, float angle, float radius = Radius)
	{
		const float radians = glm::radians(angle);
		object.SetLocalPosition({x, radius * std::sin(radians), Radius - radius * std::cos(radians)});
		object.SetLocalAngles({angle, 0, 0});
	}
};

}
