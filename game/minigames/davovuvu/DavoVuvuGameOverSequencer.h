#pragma once
#include <Radaz.Animations/RadazAnimator.h>
#include <engine/audio/AudioClip.h>
#include <game/frame/effects/Burst.h>
#include <game/frame/gameover/GameOverSequencer.h>

namespace RadazTrovapark::DavoVuvu
{

// All is painted: the ball jumps for joy, and lands in a ring of all colours.
class DavoVuvuGameOverSequencer : public GameOverSequencer
{
public:
	static constexpr const char* BALL_JUMP_ANIM = "PayoffStepTwo";
	static constexpr float BALL_JUMP_TIME = 0.55f; // seconds until it lands

	void Initialize(Radaz::Animations::RadazAnimator& ballAnimator);

protected:
	void PlayPayoffSequence() override;

private:
	void Finish();

	Ref<Burst> m_Lightning;
	Ref<AudioClip> m_FinalHopSfx;
	Ref<Radaz::Animations::RadazAnimator> m_PlayerAnimator;

	FIELDS(m_Lightning, m_FinalHopSfx)
};

}
