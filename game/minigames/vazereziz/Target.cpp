/*
 * Takes a reusable gem from its placing until the ball has passed it. Initialize clears the last
 * use and picks the motion, OnPhysicsStep moves it, and GetHitType compares the ball with where it
 * is now. The flags let rim, centre and passing be told at most once each: a rim can still become
 * a bullseye, but nothing follows the passing.
 */
#include "Target.h"
#include <engine/animation/Tween.h>
#include <engine/core/GlobalRandom.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(Target)

using Radaz::Sprites::RadazSprite;
using eScoreType = ScoreController::eScoreType;

namespace
{

// From its middle to that of the ball.
constexpr float BullseyeReach = 0.85f;
constexpr float RimReach = 1.4f;

constexpr float TargetAngle = 30;
constexpr float SmallestSwing = 12, LargestSwing = 20; // degrees
constexpr float ShiftReach = 0.9f, ShiftSpeed = 2.2f;
constexpr float ShiftingSize = 0.75f;
constexpr float HaloAnimationTime = 0.3f, HaloMaxSize = 2.2f;

struct TargetLook
{
	const char* gem;
	uint32_t halo;
};

constexpr TargetLook TargetLooks[] = {{"gem-violet", 0xA86BFF}, {"gem-mint", 0x00F0A4}, {"gem-yellow", 0xFFD92E}, {"gem-pink", 0xFF5CA8}, {"gem-blue", 0x3FB4FF}};

}

void Target::Initialize(eTargetType type, glm::vec3 position, glm::vec3 anchorPosition)
{
	m_TargetType = type;
	m_HasHitBullseye = m_HasHitHalo = m_IsPassed = false;
	m_Middle = position;
	// Nearly a full turn of the sine, so that two shifting targets don't move in step.
	m_Time = GlobalRandom::Range(0.f, 6.28f);
	const glm::vec3 pivot{position.x, anchorPosition.y, 0};
	// The pivot is straight above the given position, which is where the gem hangs at angle 0. It
	// starts without speed, 12 to 20 degrees to the right.
	m_Pendulum = {pivot, pivot.y - position.y, glm::radians(GlobalRandom::Range(SmallestSwing, LargestSwing))};

	const TargetLook& look = TargetLooks[int(type)];
	m_Gem->SwitchSprite(look.gem);
	m_HaloColor->SetColor(Color::FromHex(look.halo));
	// A collect animation from the last use may still be running, and would fade and enlarge what
	// is set afresh below.
	Tweens::Kill(m_Target);
	Tweens::Kill(m_Halo);
	Tweens::Kill(this);
	for (RadazSprite* part : {m_Glass.Get(), m_Gem.Get(), m_HaloColor.Get(), m_Ring.Get()}) part->SetAlpha(1);
	m_Halo->SetLocalScale(1);
	const bool isShifting = type == eTargetType::MOVING_HORIZ || type == eTargetType::MOVING_VERT;
	m_Target->SetLocalScale(isShifting ? ShiftingSize : 1);
	m_Target->SetLocalAngles({0, 0, type == eTargetType::ANGLED ? -TargetAngle : 0});
	m_Target->SetActive(true);
	Owner().SetPosition(position);
	Owner().SetActive(true);
	Owner().ShowHereAtOnce();
}

void Target::OnPhysicsStep()
{
	// After a bullseye it stays where it was hit, so the burst, the halo and the test for passing
	// share one place.
	if (m_HasHitBullseye) return;
	m_Time += Time::PhysicsStep() * ShiftSpeed;
	const float shift = std::sin(m_Time) * ShiftReach;
	if (m_TargetType == eTargetType::MOVING_HORIZ) Owner().SetPosition(m_Middle + glm::vec3(shift, 0, 0));
	if (m_TargetType == eTargetType::MOVING_VERT) Owner().SetPosition(m_Middle + glm::vec3(0, shift, 0));
	if (m_TargetType != eTargetType::SWINGING) return;
	m_Pendulum.Step();
	Owner().SetPosition(m_Pendulum.Position());
	m_Target->SetLocalAngles({0, 0, glm::degrees(m_Pendulum.angle)});
}

void Target::OnLateFrame()
{
	// The rope is drawn to the target as it is seen in this frame, and goes as soon as the gem is
	// invisible.
	if (m_TargetType == eTargetType::SWINGING && m_Gem->Alpha() > 0) m_Rope->SetPoints({m_Pendulum.pivot, glm::vec3(m_Target->DrawnMatrix() * glm::vec4(0, 0.72f, 0, 1))});
	else if (!m_Rope->Points().empty()) m_Rope->Clear();
}

eScoreType Target::GetHitType(glm::vec2 ball)
{
	if (m_IsPassed) return eScoreType::NONE;
	const glm::vec2 way = ball - glm::vec2(Owner().Position());
	// Only the way along x counts here: a target at 10 is passed once the ball is beyond 11.4,
	// however high it flies. No reach is left by then, so testing this first loses no hit.
	if (way.x > RimReach)
	{
		m_IsPassed = true;
		if (m_HasHitHalo && !m_HasHitBullseye) PlayHaloCollectAnimation(); // it counts now
		return eScoreType::TARGET_MISSED;
	}
	// Tested before the rim, so a ball that gets this close in one step is given the centre at
	// once. At 1.2 it would get the edge first, and the centre later if it came within 0.85.
	if (!m_HasHitBullseye && glm::length(way) < BullseyeReach)
	{
		m_HasHitBullseye = m_HasHitHalo = true;
		m_Burst->At(Owner().Position(), Color::FromHex(TargetLooks[int(m_TargetType)].halo));
		m_Glass->SetAlpha(0);
		m_Gem->SetAlpha(0); // it is in splinters
		PlayHaloCollectAnimation();
		Vibrate(Impact::HEAVY);
		return eScoreType::TARGET_CENTER;
	}
	if (m_HasHitHalo || glm::length(way) > RimReach) return eScoreType::NONE;
	m_HasHitHalo = true;
	Tween::PunchScale(m_Target, glm::vec3(0.15f), 0.3f, 2);
	Vibrate(Impact::LIGHT);
	return eScoreType::TARGET_EDGE;
}

void Target::PlayHaloCollectAnimation()
{
	Tween::Scale(m_Halo, HaloMaxSize, HaloAnimationTime).Ease(Ease::OutQuad);
	Tween::Run(this, 1.f, 0.f, HaloAnimationTime, [this](float alpha)
	{
		m_HaloColor->SetAlpha(alpha);
		m_Ring->SetAlpha(alpha);
		// Their alpha is already 0, and this fade, which begins at 1, would bring them back.
		if (m_HasHitBullseye) return; // the gem is in splinters
		m_Glass->SetAlpha(alpha);
		m_Gem->SetAlpha(alpha);
	}).Ease(Ease::InQuad);
}

}
