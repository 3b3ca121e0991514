#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Engine
{

// On an object that holds much of what stands still, such as a scene's root: what hasn't changed for a moment is drawn once
// more and then shown as one picture, until something of it changes. What moves between or before it is drawn as always, so
// nothing need be sorted for it, and the picture stays as it is. Where bodies in 3D are seen it does nothing.
class StandsStill : public Component
{
protected:
	void EnterWorld() override;
	void LeaveWorld() override;

	FIELDS()
};

}
