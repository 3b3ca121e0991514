/*
 * Draws a marble as a ball with a face in front of it. While it follows a body, each late frame
 * takes over that body's drawn place and roll, adds the offset and spin of a leap, and leans the
 * face by the sideways speed. After StandAt it stays put and shows the flat picture instead.
 * LeapFrom measures from the followed body, so Follow has to come first.
 */
#include "ZeziDadediMarbleVisual.h"
#include "Facing.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(ZeziDadediMarbleVisual)

namespace
{

constexpr float Radius = 0.25f;
constexpr float BeforeGlass = 0.26f;  // towards the camera, so that nothing of the face sinks into the ball
constexpr float DrawnRadius = 100;    // of the marble on the pictures
constexpr float LeapHeight = 1.1f;
constexpr float LeapSpin = 720;
// A squeeze (share 1) scales to 0.88 along the push and 1.1 across; a crouch (2.5) to 0.7 and
// 1.25.
constexpr glm::vec3 Flat{-0.12f, 0.1f, 0.1f}; // of its size, along the push and across
constexpr float SqueezeTime = 0.06f, RoundAgain = 0.25f;
constexpr float CrouchDepth = 2.5f; // times that
constexpr float LeanBySpeed = -9, MostLean = 16; // degrees
constexpr float LeanTime = 0.07f;

}

void ZeziDadediMarbleVisual::OnWake()
{
	// Read before the first late frame, which overwrites the ball's rotation.
	m_Aslant = m_Ball->LocalRotation();
	m_Mood = m_Picture->GetBelow<Mood>(true);
}

void ZeziDadediMarbleVisual::Follow(const SceneObject& marble)
{
	// Ends a leap that still runs, or it would go on writing the offset and spin cleared below.
	Tweens::Kill(this);
	m_Apart = {0, 0, 0};
	m_Spin = 0;
	m_Marble = &marble;
	Owner().SetActive(true);
	ShowBall(true);
}

void ZeziDadediMarbleVisual::ShowFalling(bool isFalling)
{
	m_IsFalling = isFalling;
	m_Whistle->SetActive(isFalling);
	if (!isFalling) return;
	m_Mood->Show("startled");
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_FallsSFX);
}

void ZeziDadediMarbleVisual::ShowBall(bool isRound)
{
	m_Ball->SetActive(isRound);
	m_Flat->SetActive(!isRound);
}

void ZeziDadediMarbleVisual::StandAt(glm::vec3 place)
{
	m_Marble = nullptr;
	m_Lean = 0;
	Owner().SetActive(true);
	Owner().SetPosition(place);
	Tweens::Kill(&Owner());
	Owner().SetLocalScale(1);
	ShowBall(false);
	m_IsFalling = false;
	m_Whistle->SetActive(false);
	m_Mood->Rest();
}

void ZeziDadediMarbleVisual::PopUp(float delay)
{
	Tween::Appear(&Owner(), 1, 0.35f).After(delay);
}

void ZeziDadediMarbleVisual::Leave()
{
	m_Marble = nullptr;
	Owner().SetActive(false);
}

void ZeziDadediMarbleVisual::LeapFrom(glm::vec3 place, float seconds)
{
	const glm::vec3 way = place - m_Marble->Position();
	Tween::Run(this, 0.f, 1.f, seconds, [this, way](float part)
	{
		// Halfway in, half the way is left and the height is 1.1 * 4 * 0.25 = 1.1, its peak; at
		// both ends it is 0. The spin runs down from two whole turns to none, so the ball arrives
		// as its body lies.
		m_Apart = way * (1 - part) + glm::vec3(0, LeapHeight * 4 * part * (1 - part), 0);
		m_Spin = LeapSpin * (1 - part);
	}).Ease(Ease::OutQuad); // as the camera, so he stays in the picture
	// The start by hand, so that he isn't drawn at the goal before the tween's first step.
	m_Apart = way;
}

void ZeziDadediMarbleVisual::Squeeze(glm::vec3 way) { Flatten(way, SqueezeTime, 1); }
void ZeziDadediMarbleVisual::Crouch(float seconds) { Flatten({0, 1, 0}, seconds, CrouchDepth); }

void ZeziDadediMarbleVisual::Flatten(glm::vec3 way, float seconds, float depth)
{
	Tweens::Kill(m_Squeezed);
	m_Squeezed->SetLocalRotation(glm::quat(glm::vec3(1, 0, 0), way));
	const auto flatten = [this](float share) { m_Squeezed->SetLocalScale(1.f + Flat * share); };
	Sequence(m_Squeezed).Append(Tween::Run(m_Squeezed.Get(), 0.f, depth, seconds, flatten)).Append(Tween::Run(m_Squeezed.Get(), depth, 0.f, RoundAgain, flatten).Ease(Ease::OutBack));
}

void ZeziDadediMarbleVisual::LookAt(ZeziDadediMarbleVisual& other)
{
	if (auto* gaze = m_Picture->GetBelow<Gaze>(true)) gaze->LookAt(&other.Owner()); // robots have no pupils
}

void ZeziDadediMarbleVisual::OnLateFrame()
{
	if (m_Marble)
	{
		const glm::mat4 rolled = m_Marble->DrawnMatrix();
		const glm::vec3 before = Owner().Position();
		Owner().SetPosition(glm::vec3(rolled[3]) + m_Apart);
		Lean((Owner().Position().x - before.x) / std::max(Time::Frame(), 0.001f));
		// Read from the right: the pose at rest, then the body's roll, then the whirl about the
		// upright axis.
		m_Ball->SetRotation(RotationFromAngles({0, m_Spin, 0}) * glm::quat_cast(glm::mat3(rolled)) * m_Aslant);
		// Acts only when the state changes, so the sound starts once for a fall and not in each
		// frame.
		if (const bool isFalling = rolled[3].y < 0; isFalling != m_IsFalling) ShowFalling(isFalling);
	}
	if (m_Camera) TurnFaceToCamera();
}

// The way it rolls, so it seems heavy.
void ZeziDadediMarbleVisual::Lean(float speed)
{
	const float wanted = std::clamp(speed * LeanBySpeed, -MostLean, MostLean);
	// A frame of 0.035 s goes half of what is left; the cap keeps a long frame from overshooting.
	m_Lean = glm::mix(m_Lean, wanted, std::min(Time::Frame() / LeanTime, 1.f));
}

void ZeziDadediMarbleVisual::TurnFaceToCamera()
{
	const glm::vec3 place = Owner().Position(), way = place - m_Camera->Owner().Position();
	const float distance = glm::length(way);
	m_Picture->SetRotation(FacingCamera(m_Camera->Owner(), place) * RotationFromAngles({0, 0, m_Lean}));
	m_Picture->SetPosition(place - way / distance * BeforeGlass);
	// A sight line that touches the ball is Radius / sqrt(d² - Radius²) wide for each unit of
	// depth. At distance 5 the picture lies 4.74 away and needs a radius of about 0.237. This
	// holds only with the camera outside the ball.
	m_Picture->SetLocalScale((distance - BeforeGlass) * Radius / std::sqrt(distance * distance - Radius * Radius) / DrawnRadius); // it just covers the ball
}

}
