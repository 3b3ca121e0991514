/*
 * Plays the end of a round in two steps. Slurp opens the hole at the thorn's mouth and draws the
 * comet in; 0.7 seconds later Swallow closes it and shows smile, belly and shine. Both steps work
 * on the comet and thorn that PlayBlackHoleEffect was given, so these must last until the show is
 * over. Reset may break it off at any point.
 */
#include "BlackHole.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::VozezAzuZiza
{

REGISTER(BlackHole)

namespace
{

constexpr float SlurpTime = 1, ThinTime = 0.7f;  // seconds
constexpr float TailTime = 0.62f;
constexpr float HoleSize = 0.5f, BellySize = 0.85f;
constexpr float LeastReach = 2.1f;               // of its middle from that of the shaft: so it can be seen well
constexpr float ReachTime = 0.3f;
constexpr float ShineAbove = 1.1f;
constexpr float ShineTime = 0.5f, ShineTurns = 1100; // degrees

// Towards the rock; a thorn that floats is too small for that, so it hangs below.
glm::vec2 BellyFromFace(eObstacleType eater)
{
	return eater == eObstacleType::CENTER ? glm::vec2(0, -0.7f) : glm::vec2(eater == eObstacleType::LEFT ? -1.17f : 1.17f, 0);
}

}

void BlackHole::Reset()
{
	// This also drops a Swallow that is still waiting, which would otherwise run after m_Eater is
	// cleared below.
	Tweens::Kill(this);
	for (const auto& part : {m_Hole, m_Noodle, m_Belly, m_StarShine})
	{
		Tweens::Kill(part);
		part->SetActive(false);
	}
	if (m_Eater) m_Eater->Rest();
	m_Eater = nullptr;
}

void BlackHole::PlayBlackHoleEffect(CometLook& comet, VozezAzuZizaObstacle& eater)
{
	m_Comet = &comet;
	m_Eater = &eater;
	Slurp();
	Tween::Delay(this, ThinTime, {this, &BlackHole::Swallow});
}

void BlackHole::Slurp()
{
	m_Eater->Slurp();
	m_Comet->Stop("squeezed");
	// A thorn shown at 3 comes in to 2.1, one at -1.5 stays. The mouth is measured before the
	// thorn moves, so the same shift, here -0.9, is added to get the place where it will be.
	const float place = m_Eater->ShownAt(), reached = std::clamp(place, -LeastReach, LeastReach);
	const glm::vec3 mouth = m_Eater->Mouth() + glm::vec3(reached - place, 0, 0);
	m_Eater->Reach(reached, ReachTime);
	const auto openAt = [&](SceneObject& thing)
	{
		thing.SetPosition({mouth.x, mouth.y, thing.Position().z});
		thing.SetActive(true);
	};
	openAt(*m_Hole);
	Tween::Appear(m_Hole, HoleSize, 0.15f);

	SceneObject& comet = m_Comet->Picture();
	Tween::Move(&comet, {mouth.x, mouth.y, comet.Position().z}, SlurpTime).Ease(Ease::OutExpo);
	// Width goes in 0.7 seconds and height in 1, so the comet becomes a thread before it is gone.
	// When Swallow closes the hole, the width is already 0 and the rest of the motion is not seen.
	Tween::Scale(&m_Comet->Squash(), Axis::X, 0, ThinTime).Ease(Ease::OutExpo);
	Tween::Scale(&m_Comet->Squash(), Axis::Y, 0, SlurpTime).Ease(Ease::OutExpo);

	openAt(*m_Noodle);
	// The last show left its height at 0.
	m_Noodle->SetLocalScale(1);
	Tween::Scale(m_Noodle, Axis::Y, 0, TailTime).Ease(Ease::InQuad);
}

void BlackHole::Swallow()
{
	m_Noodle->SetActive(false);
	Tween::Vanish(m_Hole, 0.1f);
	m_Eater->Smile();
	// The thorn's reach of 0.3 seconds is over by now, so the belly is put where the face stays.
	const glm::vec2 place = glm::vec2(m_Eater->Face().Position()) + BellyFromFace(m_Eater->Type());
	m_Belly->SetPosition(glm::vec3(place, m_Belly->Position().z));
	m_Belly->SetActive(true);
	Tween::Appear(m_Belly, BellySize, 0.3f);
	ShowStarShine();
}

void BlackHole::ShowStarShine()
{
	const glm::vec3 face = m_Eater->Face().Position();
	m_StarShine->SetPosition({face.x, face.y + ShineAbove, m_StarShine->Position().z});
	m_StarShine->SetActive(true);
	m_StarShine->SetLocalScale({0, 0, 1});
	// Grows while it turns one way, then shrinks while it turns back by the same angle, so it ends
	// as it began and the next show starts alike.
	Sequence(m_StarShine)
		.Append(Tween::Scale(m_StarShine, 1, ShineTime).Ease(Ease::InExpo))
		.Join(Tween::Turn(m_StarShine, {0, 0, ShineTurns}, ShineTime).Relative().Ease(Ease::InExpo))
		.Append(Tween::Scale(m_StarShine, 0, ShineTime).Ease(Ease::Linear))
		.Join(Tween::Turn(m_StarShine, {0, 0, -ShineTurns}, ShineTime).Relative().Ease(Ease::Linear));
}

}
