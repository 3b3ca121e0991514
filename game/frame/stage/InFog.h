#pragma once
#include <engine/core/Claims.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/Lighting.h>

namespace RadazTrovapark
{

// Lets fog lie over the far end of a game in 3D, as long as its object is there.
//
//     <InFog start="15" end="50" color="#3E006A"/>
class InFog : public Component
{
public:
	float start = 15; // as in Fog
	float end = 50;
	Color color;

protected:
	void OnEnable() override { m_Fog = Lighting::ClaimFog({true, start, end, color}); }
	void OnDisable() override { m_Fog.End(); }

private:
	Claim m_Fog;

	FIELDS(start, end, color)
};

}
