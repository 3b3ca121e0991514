#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/Lighting.h>

namespace RadazTrovapark::Gallery
{

// Lets fog lie over the page as long as it is open.
class InFog : public Component
{
public:
	float start = 15;
	float end = 50;
	Color color;

protected:
	void OnWake() override;
	void OnDestroy() override;

private:
	Fog m_Found;

	FIELDS(start, end, color)
};

}
