#pragma once
#include <engine/animation/ClipPlayer.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Pinball
{

// Waits below the flippers with his mouth open, and never takes his eyes off the ball.
class Gulp : public Component
{
public:
	void WaitFor(SceneObject& ball);
	void Swallow();
	void Miss(); // the ball was nearly his

protected:
	void OnWake() override { m_Moves = &Need<ClipPlayer>(); }

private:
	Ref<ClipPlayer> m_Moves;

	FIELDS()
};

}
