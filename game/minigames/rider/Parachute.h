#pragma once
#include <engine/physics2d/Body2D.h>

namespace RadazTrovapark::Rider
{

// Lets the bird, who has fallen off his bike, come down gently. The clip of his fall says when.
class Parachute : public Component
{
private:
	void FoldParachute() { m_Bird->SetGravityFactor(1); }
	void OpenParachute();

	Ref<Body2D> m_Bird;

	FIELDS(m_Bird)
	METHODS(FoldParachute, OpenParachute)
};

}
