/*
 * Keeps the birds below the climber until Miss fixes a place for them beside him, to which they
 * rush and where they stay until Reset. Miss also raises the clouds and, a little later, shows the
 * waving hand.
 */
#include "Rescue.h"
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <game/frame/cameras/SeenPlace.h>

namespace RadazTrovapark::RodeZerer
{

REGISTER(Rescue)

namespace
{

constexpr float AboveEdge = 333, Late = 0.6f; // of the picture, and behind his body
constexpr glm::vec2 Beside{262, 190};          // where they wait in vain
constexpr float RushTime = 0.18f;
constexpr float CloudRise = 110;
constexpr float WavesAfter = 0.4f, WavesBeside = 110; // him, where no bird is

float Below() { return Radaz::Cameras::CameraManager::Instance().GUICamera()->orthographicSize - AboveEdge; } // his body

}

void Rescue::OnWake()
{
	// Must come before Reset, which puts the clouds back to this place.
	m_CloudPlace = m_Clouds->LocalPosition();
	Reset();
}

void Rescue::OnFrame()
{
	const glm::vec2 climber = m_Climber->Position();
	const glm::vec2 goal = m_Missed ? *m_Missed : climber - glm::vec2(0, Below());
	Owner().SetPosition(SmoothDamp(Owner().Position(), {goal, Owner().Position().z}, m_Velocity, m_Missed ? RushTime : Late, Time::Frame()));
}

void Rescue::Miss()
{
	// They stay on the side where they already are: if he is to their right, they stop 262 to his
	// left.
	const float side = m_Climber->Position().x > Owner().Position().x ? -1 : 1;
	m_Missed = glm::vec2(m_Climber->Position()) - glm::vec2(0, Below()) + Beside * glm::vec2(side, 1);
	Tween::MoveLocal(m_Clouds, m_CloudPlace + glm::vec3(0, CloudRise, 0), 0.5f).Ease(Ease::OutBack);
	Tween::Delay(m_Hand, WavesAfter, [this, side]
	{
		m_Hand->SetActive(true);
		// His place is read only now, after the delay, as he has moved on meanwhile. The hand goes
		// to the side away from the birds.
		m_Hand->SetLocalPosition({SeenPlace(m_Climber->Position()).x - side * WavesBeside, m_Hand->LocalPosition().y, m_Hand->LocalPosition().z});
		Tween::Appear(m_Hand, 1, 0.3f);
	});
}

void Rescue::Reset()
{
	m_Missed.reset();
	m_Velocity = {0, 0, 0};
	// Tweens end first, or they would go on moving the clouds and bring back the hand.
	Tweens::Kill(m_Clouds);
	Tweens::Kill(m_Hand);
	m_Clouds->SetLocalPosition(m_CloudPlace);
	m_Hand->SetActive(false);
	Owner().SetPosition({m_Climber->Position().x, m_Climber->Position().y - Below(), Owner().Position().z});
}

}
