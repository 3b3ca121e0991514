#pragma once
#include "Graphic.h"

namespace Engine
{

// Can be touched and shows nothing: the gaps in a list, or the room round a picture that is smaller than a finger.
class TouchArea : public Graphic
{
public:
	const Mesh* MeshToDraw() const override { return nullptr; }

protected:
	void Write(Mesh&) const override {}
	Material* UsualMaterial() const override { return nullptr; }

	FIELDS()
};

}
