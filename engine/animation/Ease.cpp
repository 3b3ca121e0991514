/*
 * Works out every easing from the slow-start form of its family. Eased settles the ends and the
 * plain cases, finds family and form from the place in the enum, and mirrors or halves what In
 * returns.
 */
#include "Ease.h"
#include <cmath>
#include <numbers>

namespace Engine
{

namespace
{

constexpr float Pi = std::numbers::pi_v<float>;

float BounceIn(float t)
{
	// The hops are worked out from the far end: four pieces of one parabola, each moved to its own
	// middle and lifted so that it meets the next at 1.
	t = 1 - t;
	const float hop = t < 1 / 2.75f ? 0 : t < 2 / 2.75f ? 1.5f : t < 2.5f / 2.75f ? 2.25f : 2.625f;
	const float height = t < 1 / 2.75f ? 0 : t < 2 / 2.75f ? 0.75f : t < 2.5f / 2.75f ? 0.9375f : 0.984375f;
	t -= hop / 2.75f;
	return 1 - (7.5625f * t * t + height);
}

// All families as they begin: slowly from 0, at 1 in the end. The other two forms are this one turned round.
float In(Ease family, float t, float overshoot)
{
	switch (family)
	{
		case Ease::InSine: return 1 - std::cos(t * Pi / 2);
		case Ease::InQuad: return t * t;
		case Ease::InCubic: return t * t * t;
		case Ease::InQuart: return t * t * t * t;
		case Ease::InQuint: return t * t * t * t * t;
		case Ease::InExpo: return (std::exp2(10 * t) - 1) / 1023;
		case Ease::InCirc: return 1 - std::sqrt(1 - t * t);
		case Ease::InElastic: return -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * 2 * Pi / 0.3f);
		case Ease::InBack: return t * t * ((overshoot + 1) * t - overshoot);
		case Ease::InBounce: return BounceIn(t);
		default: return t;
	}
}

}

float Eased(Ease ease, float time, float overshoot)
{
	// Also catches a time that is no number. Elastic doesn't start at exactly 0, so the ends are
	// settled here.
	if (!(time > 0)) return 0;
	if (time >= 1) return 1;
	if (ease == Ease::Default) ease = Ease::OutQuad;
	if (ease < Ease::InSine || ease >= Ease::Flash) return time;

	// Forms lie in threes from InSine on, an order the enum must keep: OutCubic is at 7, so form 1
	// of the family at 6, InCubic.
	const int place = int(ease) - int(Ease::InSine);
	const Ease family = Ease(int(ease) - place % 3);
	switch (place % 3)
	{
		case 0: return In(family, time, overshoot);
		case 1: return 1 - In(family, 1 - time, overshoot);
		default:
			if (family == Ease::InBack) overshoot *= 1.525f; // half the way, but the same swing
			// Two half-size copies, the second turned round: InOutQuad gives 0.125 at 0.25 and
			// 0.875 at 0.75.
			return time < 0.5f ? In(family, 2 * time, overshoot) / 2 : 1 - In(family, 2 - 2 * time, overshoot) / 2;
	}
}

}
