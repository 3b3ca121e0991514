/*
 * Plays the clip for each stage of the ball's way past the flippers, with a sound and a vibration
 * once it is swallowed or saved; PinballBallController decides which of them it is.
 */
#include "Gulp.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/faces/Gaze.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::Pinball
{

REGISTER(Gulp)

using Radaz::Audio::AudioManager;

void Gulp::WaitFor(SceneObject& ball)
{
	m_Moves->Play("Wait");
	for (Gaze* gaze : Owner().GetAllBelow<Gaze>(true)) gaze->LookAt(&ball);
}

void Gulp::Swallow()
{
	AudioManager::Instance().PlaySFX("pinball/pin_gulp");
	Vibrate(Impact::HEAVY);
	m_Moves->Play("Chew");
}

void Gulp::Miss()
{
	AudioManager::Instance().PlaySFX("pinball/pin_phew");
	Vibrate(Impact::MEDIUM);
	m_Moves->Play("Bite");
}

}
