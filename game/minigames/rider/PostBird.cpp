/*
 * Draws the rider's mood and pose from the state of the car. Each late frame Wanted gives the pose
 * to aim for, m_Pose moves towards it, and Face picks the expression. Flip and Land report events:
 * flips are counted until the landing, which turns them into a moment of pride.
 */
#include "PostBird.h"
#include "RiderCarController.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::Rider
{

REGISTER(PostBird)

namespace
{

constexpr float DuckAngle = -13, WingAngle = 12;        // degrees, while he works
constexpr float CapY = 92, CapInAir = 7, CapWhileFalling = 26; // units of his drawing
constexpr float FallingSpeed = 9, DangerousTilt = 75;
constexpr float PrideTime = 0.9f;
constexpr float SwooshSpin = 330;                       // degrees a second, at which it is fully seen
constexpr glm::vec3 Squash{0.15f, -0.15f, 0};
constexpr float SquashTime = 0.35f;

// After the given seconds about 37 percent of the way is left, whatever the frame rate.
float Approach(float from, float to, float seconds) { return glm::mix(to, from, std::exp(-Time::Frame() / seconds)); }

}

void PostBird::Reset()
{
	Tweens::Kill(&Owner(), true);
	m_Pose = {};
	m_ShownFace = {};
	m_Pride = 0;
	m_Flips = 0;
	m_WasPressed = false;
}

void PostBird::Flip()
{
	++m_Flips;
	m_FlipBurst->At(Owner().Position());
}

void PostBird::Land()
{
	m_Dust->At(m_BackWheel->Position());
	Tweens::Kill(&Owner(), true);
	Tween::PunchScale(&Owner(), Squash * Owner().LocalScale(), SquashTime, 2, 0.6f);
	// Only a flight with a flip makes him proud.
	if (m_Flips > 0) m_Pride = PrideTime;
	m_Flips = 0;
}

void PostBird::OnPhysicsStep()
{
	// The bodies' angles include the bike's tilt, which the drawn wheels must not add a second
	// time.
	const float body = m_Car->Owner().Angles().z;
	m_BackWheel->SetLocalAngles({0, 0, m_BackWheelBody->Owner().Angles().z - body});
	m_FrontWheel->SetLocalAngles({0, 0, m_FrontWheelBody->Owner().Angles().z - body});
}

PostBird::Pose PostBird::Wanted() const
{
	Pose pose;
	const bool isFlying = m_Car->CanTurn();
	if (m_Car->IsButtonPressed()) pose = {DuckAngle, WingAngle, 0, 0};
	if (isFlying)
	{
		pose.cap = m_Car->CurrentVelocity().y < -FallingSpeed ? CapWhileFalling : CapInAir;
		// Nothing shows below 99 degrees a second, 0.7 at 330, and all of it from 429.
		pose.swoosh = glm::clamp(std::abs(m_Car->CurrentSpin()) / SwooshSpin - 0.3f, 0.f, 1.f);
	}
	return pose;
}

std::string_view PostBird::Face() const
{
	// The order decides: pride hides fright, and fright hides eagerness.
	if (m_Pride > 0) return "glad";
	const float angle = m_Car->Owner().Angles().z;
	const bool fallsOrLies = m_Car->CanTurn() ? m_Car->CurrentVelocity().y < -FallingSpeed : m_Car->IsPlaying();
	// Angles run from 0 to 360, so this is a tilt of more than 75 degrees to either side.
	if (fallsOrLies && angle > DangerousTilt && angle < 360 - DangerousTilt) return "startled";
	return m_Car->IsButtonPressed() && m_Car->IsOnGround() ? "eager" : "calm";
}

void PostBird::OnLateFrame()
{
	m_Pride = std::max(m_Pride - Time::Frame(), 0.f);
	const Pose wanted = Wanted();
	m_Pose.lean = Approach(m_Pose.lean, wanted.lean, 0.05f);
	m_Pose.wing = Approach(m_Pose.wing, wanted.wing, 0.05f);
	m_Pose.cap = Approach(m_Pose.cap, wanted.cap, m_Car->IsOnGround() ? 0.04f : 0.15f);
	m_Pose.swoosh = Approach(m_Pose.swoosh, wanted.swoosh, 0.1f);

	m_Bird->SetLocalAngles({0, 0, m_Pose.lean});
	m_WingFront->SetLocalAngles({0, 0, 4 + m_Pose.wing});
	m_WingBack->SetActive(m_Car->CanTurn());
	m_Cap->SetLocalPosition({0, CapY + m_Pose.cap, m_Cap->LocalPosition().z});
	for (const auto& arc : m_Swoosh)
	{
		arc->SetAlpha(m_Pose.swoosh);
		arc->Owner().SetActive(m_Pose.swoosh > 0.01f);
	}
	// The exchange stores the new face and returns the old one, so Show runs only on a change.
	// Reset empties m_ShownFace, so the next frame shows the face anew.
	if (const std::string_view face = Face(); std::exchange(m_ShownFace, face) != face) m_Face->Show(face);

	// Dust only at the moment of pressing, so m_WasPressed has to be updated after this test.
	if (m_Car->IsButtonPressed() && !m_WasPressed && m_Car->IsOnGround()) m_Dust->At(m_BackWheel->Position());
	m_WasPressed = m_Car->IsButtonPressed();
}

}
