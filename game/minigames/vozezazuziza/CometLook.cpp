/*
 * Draws the comet from the state of its controller. Events set off the short things, such as moods
 * and bumps, while OnFrame lets flames, lean, glow and pupils glide towards values that follow
 * from dashing, side and life. Start, Stop and Rest switch trails, fire and trembling. After Stop,
 * BlackHole moves the picture and squashes it, and Rest puts both back.
 */
#include "CometLook.h"
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::VozezAzuZiza
{

REGISTER(CometLook)

namespace
{

constexpr float RestingFlames = 0.55f, ClimbingFlames = 0.85f, DashingFlames = 1.25f; // times as long as drawn
constexpr float FireAngle = 75, LeanAngle = 12; // degrees, in a dash
constexpr float PupilsAside = 9, PupilsUp = 7;
constexpr float LeastGlow = 0.35f, MostGlow = 1.1f;
constexpr float Flat = 0.5f;                    // how high it gets in a dash
constexpr float TurnSpeed = 26, ScaleSpeed = 10; // the part of the way that they go in a second
constexpr float ShakePerSpeed = 0.45f;
constexpr float GladTime = 0.25f, StartledTime = 0.45f, CrackleTime = 0.2f, BumpTime = 0.22f;

}

void CometLook::OnWake()
{
	m_Comet = &Need<VozezAzuZizaPlayerController>();
	m_Comet->Dashed.Add(this, &CometLook::OnDashed);
	m_Comet->WallReached.Add(this, &CometLook::OnWallReached);
	m_Comet->PressedInDash.Add(this, &CometLook::Crackle);
}

void CometLook::Rest()
{
	// Tweens go first, or one that still runs would overwrite the pose set below.
	for (SceneObject* moved : {m_Picture.Get(), m_Squash.Get(), m_Fire->Parent()}) Tweens::Kill(moved);
	m_Picture->SetLocalPosition({0, 0, m_Picture->LocalPosition().z});
	m_Squash->SetLocalScale(1);
	m_PlayerShake->Reset();
	m_Fire->SetActive(true);
	// Has to agree with the scale of m_Squash, as OnFrame blends on from here.
	m_Scale = 1;
	m_Face->Show("calm");
	for (const auto& trail : m_Trails)
	{
		// Emission stops before the trail is cleared, so the jump back to the start draws no line.
		trail->isEmitting = false;
		trail->Clear();
	}
}

void CometLook::Start()
{
	m_PlayerShake->StartShake();
	m_Face->Show("eager");
	for (const auto& trail : m_Trails) trail->isEmitting = true;
}

void CometLook::Stop(const char* mood)
{
	m_Face->Show(mood);
	m_Fire->SetActive(false);
	m_PlayerShake->Reset();
	for (const auto& trail : m_Trails) trail->isEmitting = false;
}

void CometLook::OnDashed(int) { m_Face->Show("eager"); }

void CometLook::OnWallReached(int side)
{
	m_Face->Show("glad", GladTime);
	Tweens::Kill(m_Picture, true);
	// The push goes away from the wall: side 1 gives -0.1 in x.
	Tween::PunchMove(m_Picture, {-0.1f * float(side), 0, 0}, BumpTime, 1, 0);
}

void CometLook::Crackle()
{
	Tweens::Kill(m_Star, true);
	Tween::PunchScale(m_Star, {0.12f, 0.12f, 0}, CrackleTime, 2, 0.5f);
}

void CometLook::BeStartled() { m_Face->Show("startled", StartledTime); }

void CometLook::OnFrame()
{
	const bool isDashing = m_Comet->IsJumping();
	// Capped at 1, so a slow frame lands on the goal and not beyond it: 0.05 seconds would give
	// 1.3. Outside a dash the side counts as 0, which brings fire, star and pupils back to the
	// middle.
	const float side = isDashing ? float(m_Comet->Side()) : 0, turn = std::min(TurnSpeed * Time::Frame(), 1.f);
	const auto turnTo = [&](SceneObject& thing, float degrees) { thing.SetLocalRotation(glm::slerp(thing.LocalRotation(), RotationFromAngles({0, 0, degrees}), turn)); };
	turnTo(*m_Fire, -FireAngle * side);
	turnTo(*m_Star, -LeanAngle * side);
	// A dash is asked for first, then life, so the flames head for 1.25, 0.85 or 0.55.
	m_Flames = Blend(m_Flames, isDashing ? DashingFlames : m_Comet->IsAlive() ? ClimbingFlames : RestingFlames, turn);
	m_Fire->SetLocalScale({1, m_Flames, 1});
	m_Warmth = Blend(m_Warmth, m_Combo->TimeLeft(), turn);
	// The warmth is the share between both sizes: 0 gives 0.35, a half 0.725 and 1 gives 1.1.
	m_Glow->SetLocalScale(glm::mix(LeastGlow, MostGlow, m_Warmth));
	m_Pupils->SetLocalPosition(glm::mix(m_Pupils->LocalPosition(), glm::vec3(PupilsAside * side, m_Comet->IsAlive() ? PupilsUp : 0, 0), turn));
	// From here on only for a living comet. Afterwards BlackHole shrinks m_Squash, and a scale
	// written in each frame would undo that.
	if (!m_Comet->IsAlive()) return;
	m_Scale = Blend(m_Scale, isDashing ? Flat : 1, ScaleSpeed * Time::Frame());
	m_Squash->SetLocalScale({1, m_Scale, 1});
	// A speed of 4 gives an amplitude of 1.8.
	m_PlayerShake->ShakeValues()->Amplitude = ShakePerSpeed * m_Comet->GetCurrentSpeed();
}

}
