/*
 * Moves and spins a saw in physics steps and gives it a face for what happens to it. Its way runs
 * between two ends relative to where its object stands, and the groove is laid out from the same
 * ends. BeSorry halts it until InitForPlayMode sets it going from the first end again.
 */
#include "RavoZuzaObstacle.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::RavoZuza
{

REGISTER(RavoZuzaObstacle)

namespace
{

constexpr float LickTime = 0.5f, RingTime = 0.2f; // seconds
constexpr float UnitsOfCell = 25;                 // in the drawings
constexpr float GrooveEnd = 2.4f;                 // cells that the groove is longer than the way

}

void RavoZuzaObstacle::OnWake()
{
	// Kept before BeSorry ever shrinks the ring, as it is the size that the ring grows back to.
	m_RingSize = m_Ring->LocalScale();
	SetUpMovementVisual();
	InitForPlayMode();
}

void RavoZuzaObstacle::SetUpMovementVisual()
{
	const glm::vec3 way = m_MovementMax - m_MovementMin;
	// A saw that stands has no groove to lay.
	if (m_Duration <= 0 || way == glm::vec3(0)) return;
	SceneObject& groove = m_MovementVisual->Owner();
	groove.SetActive(true);
	const glm::vec3 middle = (m_MovementMin + m_MovementMax) / 2.f;
	groove.SetLocalPosition({middle.x, groove.LocalPosition().y, middle.z});
	groove.SetLocalAngles({90, -glm::degrees(std::atan2(way.z, way.x)), 0});
	// A way of 4 cells gives (4 + 2.4) * 25 = 160 units, so the groove reaches 1.2 cells past each
	// end.
	m_MovementVisual->SetSize({(glm::length(way) + GrooveEnd) * UnitsOfCell, 0});
}

void RavoZuzaObstacle::Travel(glm::vec2 way, float seconds)
{
	m_MovementMin = {0, 0, 0};
	m_MovementMax = PlaceOf(way);
	m_Duration = seconds;
	SetUpMovementVisual();
	InitForPlayMode();
}

void RavoZuzaObstacle::InitForPlayMode()
{
	m_IsPlaying = m_Forward = true;
	m_CurrentMovement = 0;
	m_Face->Rest();
	// BeSorry and BeGlad may still be scaling these two; a tween left running would undo the
	// values set below.
	Tweens::Kill(m_Ring.Get());
	Tweens::Kill(m_MovementTransform.Get());
	m_MovementTransform->SetLocalScale(1);
	m_Ring->SetActive(false);
	m_MovementTransform->SetLocalPosition(m_MovementMin);
	m_MovementTransform->ShowHereAtOnce();
}

float RavoZuzaObstacle::DistanceTo(glm::vec2 middle, float halfWidth) const
{
	// Measured to the nearest point of the square, then less the radius: a middle 3 cells to the
	// side with half width 0.5 and radius 1.62 gives 2.5 - 1.62 = 0.88.
	return glm::length(glm::max(glm::abs(middle - Place()) - halfWidth, glm::vec2(0))) - m_Radius;
}

void RavoZuzaObstacle::OnPhysicsStep()
{
	if (!m_IsPlaying) return;
	Spin(m_Speed * Time::Frame());
	// Without a duration it only spins, and the division below is never reached.
	if (m_Duration <= 0) return;
	m_CurrentMovement += Time::Frame();
	if (m_CurrentMovement >= m_Duration)
	{
		// The time beyond the end counts for the way back, so the rhythm doesn't drift with the
		// step length.
		m_CurrentMovement -= m_Duration;
		m_Forward = !m_Forward;
	}
	const float time = m_CurrentMovement / m_Duration, way = m_Curve.Keys().empty() ? time : m_Curve(time);
	// On the way back the curve is again read from its start, and 1 - way swaps the ends.
	m_MovementTransform->SetLocalPosition(glm::mix(m_MovementMin, m_MovementMax, m_Forward ? way : 1 - way));
}

void RavoZuzaObstacle::Spin(float degrees)
{
	m_Angle = std::fmod(m_Angle + degrees, 360.f);
	m_Blade->SetLocalAngles({0, 0, m_Angle});
	m_Body->SetLocalAngles({0, -m_Angle, 0});
}

void RavoZuzaObstacle::Bite()
{
	m_Face->Show("chew");
	// A new bite drops the pending lick and starts the quarter second anew.
	Tweens::Kill(this);
	Tween::Delay(this, 0.25f, [this]
	{
		m_Face->Rest();
		m_Face->Show("lick", LickTime);
	});
}

void RavoZuzaObstacle::BeSorry()
{
	m_IsPlaying = false;
	// Otherwise the lick that Bite has planned would replace the sorry face.
	Tweens::Kill(this);
	m_Face->Show("sorry");
	m_Ring->SetLocalScale(m_RingSize * 0.6f);
	m_Ring->SetActive(true);
	Tween::Scale(m_Ring, m_RingSize, RingTime).Ease(Ease::OutBack);
}

void RavoZuzaObstacle::BeGlad()
{
	Tweens::Kill(this);
	m_Face->Rest();
	m_Face->Show("glad", 1.2f);
	Tween::Scale(m_MovementTransform, 1.06f, 0.12f).Loops(6, LoopMode::YoYo);
}

}
