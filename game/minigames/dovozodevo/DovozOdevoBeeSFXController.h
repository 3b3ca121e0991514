#pragma once
#include <Radaz.Utilities/Timer.h>
#include <engine/audio/AudioClip.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::DovozOdevo
{

// The bee's voice. She doesn't complain about every little bump.
class DovozOdevoBeeSFXController : public Component
{
public:
	void PlayDropSFX() { PlayNowAndThen(m_DropSFX); }
	void PlayConcernedSFX() { PlayNowAndThen(m_ConcernedSFX); }
	void PlayLandSFX() { PlaySFX(m_LandSFX); }
	void PlayFallingSFX(); // she has fallen off: nothing holds that back

protected:
	void OnFrame() override { m_DelayTimer.Update(); }

private:
	void PlayNowAndThen(AudioClip* clip);
	void PlaySFX(AudioClip* clip);

	Ref<AudioClip> m_DropSFX, m_ConcernedSFX, m_LandSFX, m_FallSFX;
	float m_DelayTime = 1; // seconds
	Radaz::Utilities::Timer m_DelayTimer;

	FIELDS(m_DropSFX, m_ConcernedSFX, m_LandSFX, m_FallSFX, m_DelayTime)
};

}
