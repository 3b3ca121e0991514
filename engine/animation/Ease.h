#pragma once
#include <engine/core/Namespace.h>

namespace Engine
{

// How a movement spreads over its time. In: it starts slowly; Out: it ends slowly. Back swings a little past the end (or
// back before the start), Elastic several times, Bounce falls and jumps. Files name them or give their numbers.
enum class Ease
{
	Default, // OutQuad: quick to answer, soft to arrive
	Linear,
	InSine, OutSine, InOutSine,
	InQuad, OutQuad, InOutQuad,
	InCubic, OutCubic, InOutCubic,
	InQuart, OutQuart, InOutQuart,
	InQuint, OutQuint, InOutQuint,
	InExpo, OutExpo, InOutExpo,
	InCirc, OutCirc, InOutCirc,
	InElastic, OutElastic, InOutElastic,
	InBack, OutBack, InOutBack,
	InBounce, OutBounce, InOutBounce,
	Flash, // like Linear
};

inline constexpr float UsualOvershoot = 1.70158f; // Back swings a tenth of the way too far with it

// How much of the way is done after this share of the time, from 0 at 0 to exactly 1 at 1.
float Eased(Ease ease, float time, float overshoot = UsualOvershoot);

}
