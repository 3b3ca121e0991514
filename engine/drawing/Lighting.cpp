#include "Lighting.h"
#include <engine/core/PerRun.h>

namespace Engine
{

namespace
{

PerRun<Color> s_Ambient;
PerRun<float> s_Intensity{1};

}

Color Lighting::Ambient() { return *s_Ambient; }
void Lighting::SetAmbient(const Color& color) { *s_Ambient = color; }
float Lighting::Intensity() { return *s_Intensity; }
void Lighting::SetIntensity(float intensity) { *s_Intensity = intensity; }

}
