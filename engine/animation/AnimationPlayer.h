#pragma once
#include "AnimationClip.h"
#include <engine/core/Component.h>

namespace Engine
{

// A component that moves something in the frame's animation phase: after all frame hooks, before the late ones.
class AnimationPlayer : public Component
{
public:
	// A clip's event calls the method of that name on the nearest object, this one or above, that has a component with it
	// (METHODS lists them); on all such components there. Empties the list.
	static void Send(const SceneObject& from, std::vector<const ClipEvent*>& events);
	static const SceneObject* Sender(); // whose event is being heard, for those who stand above several

protected:
	virtual void Animate(float seconds) = 0; // while it is switched on and its object is active

	void OnEnable() override;
	void OnDisable() override;

private:
	friend struct AnimationPhase;
	static void Send(const SceneObject& from, const ClipEvent& event);
};

}
