#pragma once
#include <engine/animation/ClipPlayer.h>
#include <engine/audio/AudioClip.h>
#include <engine/core/Class.h>

namespace RadazTrovapark::Rider
{

// Ground that does something once a wheel has touched it: its object's clip plays.
class RiderInteractableGround : public Component
{
public:
	void OnCarTouched();

protected:
	void OnWake() override { m_Animation = Get<ClipPlayer>(); }

private:
	float m_Delay = 0; // seconds
	Ref<AudioClip> m_AnimationSFX, m_HittingSFX;

	Ref<ClipPlayer> m_Animation;
	bool m_CarTouched = false;

	FIELDS(m_Delay, m_AnimationSFX, m_HittingSFX)
};

}
