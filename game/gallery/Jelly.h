#pragma once
#include <engine/drawing/MeshBlend.h>

namespace RadazTrovapark::Gallery
{

// Wobbles between a body's first blend shape and its opposite.
class Jelly : public Component
{
protected:
	void OnStart() override;

	FIELDS()
};

}
