/*
 * Claims a time scale and gives it back after a delay; a new call replaces the old delay.
 */
#include "SlowMotion.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark
{

REGISTER(SlowMotion)

void SlowMotion::Slow(float scale, float seconds)
{
	Tweens::Kill(this);
	m_Slowness = Time::ClaimScale(scale);
	// In scaled time a scale of 0 would hold up its own end.
	Tween::Delay(this, seconds, {this, &SlowMotion::End}).RealTime();
}

void SlowMotion::End()
{
	Tweens::Kill(this);
	m_Slowness.End();
}

}
