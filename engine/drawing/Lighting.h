#pragma once
#include "Color.h"

namespace Engine
{

class Claim;

// What lies in the distance takes the fog's colour, for cameras in perspective. A material's "_Fog" from 0 to 1 says how
// much of it reaches the thing.
struct Fog
{
	bool isOn = false;
	float start = 0; // units from the camera, along its view
	float end = 300; // from here on nothing else is left
	Engine::Color color{0.5f, 0.5f, 0.5f};
};

enum class ShadowQuality { None, Hard, All };

// The light in which everything stands. Games claim what they need of it: see engine/core/Claims.h.
//
// Solid bodies are shown in the ambient light, from all sides alike; pictures, texts and halos shine by themselves. No
// shadows are computed: their settings are only kept for who asks.
struct LightSettings
{
	Color ambient;
	float intensity = 1; // of the ambient light
	Fog fog;
	ShadowQuality shadowQuality = ShadowQuality::All;
	float shadowDistance = 40;
	float shadowNearPlaneOffset = 3;
};

class Lighting
{
public:
	static LightSettings& Current();
	static Claim ClaimFog(const Fog& fog);
	static Claim ClaimAmbient(Color color, float intensity = 1);
};

}
