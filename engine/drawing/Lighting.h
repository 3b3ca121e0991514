#pragma once
#include "Color.h"

namespace Engine
{

// The light in which solid bodies stand, from all sides alike. Pictures, texts and halos shine by themselves. Whoever
// changes it puts the found one back.
class Lighting
{
public:
	static Color Ambient();
	static void SetAmbient(const Color& color);
	static float Intensity();
	static void SetIntensity(float intensity);
};

}
