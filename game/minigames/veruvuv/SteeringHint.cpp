/*
 * Slides a hand sideways to where the next platform is, so that it shows how to steer. Showing
 * starts it afresh in the middle; after that each frame moves it, until enough landings make it
 * fade.
 */
#include "SteeringHint.h"
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::VeruVuv
{

REGISTER(SteeringHint)

namespace
{

constexpr int LastLesson = 12; // landings
constexpr float ScreenWidth = 768;
constexpr float GlideTime = 0.1f, HintAppearTime = 0.3f;

}

void SteeringHint::Show()
{
	Hide();
	m_IsLeaving = false;
	Owner().SetLocalPosition({0, Owner().LocalPosition().y, 0});
	Tween::Appear(&Owner(), 1, HintAppearTime);
}

void SteeringHint::Hide()
{
	Tweens::Kill(&Owner());
	Owner().SetActive(false);
}

void SteeringHint::OnFrame()
{
	const glm::vec3 place = Owner().LocalPosition();
	// A platform at a quarter of the ball's greatest distance puts the hand at 192.
	const float x = m_Game->NextPlatform().Owner().Position().x / m_Player->MaxBallDistance() * ScreenWidth;
	Owner().SetLocalPosition({Blend(place.x, x, Time::Frame() / GlideTime), place.y, 0});
	// The exchange lets the fade start once; later frames return here until Show clears the flag.
	if (m_Game->Landings() < LastLesson || std::exchange(m_IsLeaving, true)) return;
	Tween::Vanish(&Owner(), HintAppearTime);
}

}
