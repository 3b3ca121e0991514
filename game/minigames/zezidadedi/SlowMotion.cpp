/*
 * Scales the game's time and sets it back to 1 after a delay in real time, which the scale can't
 * stretch.
 */
#include "SlowMotion.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(SlowMotion)

void SlowMotion::Slow(float scale, float seconds)
{
	Tweens::Kill(this);
	Time::SetScale(scale);
	Tween::Delay(this, seconds, {this, &SlowMotion::End}).RealTime();
}

void SlowMotion::End()
{
	Tweens::Kill(this);
	Time::SetScale(1);
}

}
