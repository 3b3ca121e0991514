#pragma once
#include <engine/animation/ClipPlayer.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Pinball
{

// Throws back whoever bumps into it, and squeezes its eyes shut.
class Bumper : public Component
{
protected:
	void OnContactBegin(const Contact& contact) override;

private:
	Ref<ClipPlayer> m_Moves;
	float m_Push = 7; // units a second
	std::string m_Sound = "pinball/pin_bumper";

	FIELDS(m_Moves, m_Push, m_Sound)
};

}
