#pragma once
#include <engine/physics2d/Body2D.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::Rider
{

// Lets the bird, who has fallen off his bike, come down gently, in the middle of the picture. The clip of his fall says when.
class Parachute : public Component
{
private:
	void PopOff();
	void OpenParachute();

	Ref<Body2D> m_Bird;
	Ref<Burst> m_Feathers;

	FIELDS(m_Bird, m_Feathers)
	METHODS(PopOff, OpenParachute)
};

}
