/*
 * Plays the exit of a blackened ball: it stands dizzy, walks to the nearer side edge and vanishes.
 * Show calls Leave first, so that a figure still walking can be used again at once.
 */
#include "SootyBall.h"
#include "SeenTable.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::VodevIdav
{

REGISTER(SootyBall)

namespace
{

constexpr float DrawnWidth = 100;
constexpr float DizzyTime = 0.9f;
constexpr float Edge = 6.4f;      // of the table, to each side
constexpr float TiptoeSpeed = 3.2f; // units a second
constexpr float LeaveTime = 0.25f;

}

void SootyBall::Show(glm::vec3 place, float size, eBallColor color)
{
	Leave();
	Owner().SetActive(true);
	const float side = place.x < 0 ? -1.f : 1.f;
	Owner().SetLocalScale(size / DrawnWidth);
	PutAt(Owner(), place);
	Owner().Find("Sooty/goggles")->Need<Radaz::Sprites::RadazSprite>().SetColor(ToneOf(color).color);
	Need<ClipPlayer>().Play();
	// The time follows from the way left: from x = 3.2 it walks 3.2 units in 1 s.
	Sequence(&Owner()).Interval(DizzyTime).Append(Tween::Move(&Owner(), Axis::X, side * Edge, (Edge - std::abs(place.x)) / TiptoeSpeed).Ease(Ease::Linear))
		.Append(Tween::Vanish(&Owner(), LeaveTime));
}

void SootyBall::Leave()
{
	Tweens::Kill(&Owner());
	Owner().SetActive(false);
}

}
