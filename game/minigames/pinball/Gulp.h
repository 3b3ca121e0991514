#pragma once
#include "PinballBall.h"

namespace RadazTrovapark::Pinball
{

// Waits below the flippers with his mouth open. He chews what he gets.
class Gulp : public Component
{
public:
	void Swallow();

private:
	Ref<SceneObject> m_Shut; // his closed mouth

	FIELDS(m_Shut)
};

}
