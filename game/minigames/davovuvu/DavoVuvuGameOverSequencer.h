#pragma once
#include <Radaz.Animations/RadazAnimator.h>
#include <engine/audio/AudioClip.h>
#include <game/frame/effects/Burst.h>
#include <game/frame/gameover/GameOverSequencer.h>
#include <game/frame/stage/Tint.h>

namespace RadazTrovapark::DavoVuvu
{

// All is painted: the ball jumps for joy, and lands in a ring of all colours, while the paint's own
// colour flashes up round the picture.
class DavoVuvuGameOverSequencer : public GameOverSequencer
{
public:
	static constexpr const char* BALL_JUMP_ANIM = "PayoffStepTwo";
	static constexpr float BALL_JUMP_TIME = 0.55f; // seconds until it lands

	void Initialize(Radaz::Animations::RadazAnimator& ballAnimator, const Color& currentColor);

protected:
	void PlayPayoffSequence() override;

private:
	void Land();
	void Finish();

	Ref<Burst> m_Lightning;
	Ref<Tint> m_VignetteRenderer;
	Ref<AudioClip> m_FinalHopSfx;
	Ref<Radaz::Animations::RadazAnimator> m_PlayerAnimator;
	Color m_CurrentColor;

	FIELDS(m_Lightning, m_VignetteRenderer, m_FinalHopSfx)
};

}
