/*
 * Lets the pilot pop up where his rocket was lost and drift down to the left, by tweens alone.
 */
#include "Pilot.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::VevuZuvodo
{

REGISTER(Pilot)

namespace
{

constexpr float Size = 0.62f;
constexpr glm::vec3 WayHome{-190, -330, 0};
constexpr float SailTime = 2.4f; // seconds

}

void Pilot::JumpOut(glm::vec3 place)
{
	// Ends an earlier jump first, whose tweens would otherwise pull him along with the new ones.
	Reset();
	Owner().SetPosition(place);
	Owner().SetLocalScale(0);
	Owner().SetActive(true);
	Tween::Appear(&Owner(), Size, 0.35f);
	Tween::Move(&Owner(), Axis::X, WayHome.x, SailTime).Relative().Ease(Ease::OutQuad);
	Tween::Move(&Owner(), Axis::Y, WayHome.y, SailTime).Relative().Ease(Ease::InOutSine);
}

void Pilot::Reset()
{
	Tweens::Kill(&Owner());
	Owner().SetActive(false);
}

}
