/*
 * Swings blend shape 0 between -100 and 100 endlessly, 0.55 seconds each way.
 */
#include "Jelly.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::Gallery
{

REGISTER(Jelly)

void Jelly::OnStart()
{
	Tween::Run(this, -100.f, 100.f, 0.55f, [&blend = Need<MeshBlend>()](float percentage) { blend.SetPercentage(0, percentage); })
		.Ease(Ease::InOutSine).Loops(-1, LoopMode::YoYo);
}

}
