#pragma once
#include "FruitHoopConfigurationValues.h"
#include <engine/animation/Animator.h>
#include <engine/audio/AudioClip.h>
#include <engine/core/Geometry.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::DizuZidid
{

// The swimming ring with wings. It floats until the first tap; each one throws it up to one side, and it bounces off the
// sides of the picture.
class Hoop : public Component
{
public:
	Event<SceneObject&, glm::vec3> OnFruitCaught; // the fruit, and the way from it to the hoop

	void Initialize(const Configurations::HoopValues& values);
	void OnBegin() { m_CanPlay = m_CanMove = true; }
	void Stop() { m_CanPlay = m_CanMove = false; }
	void FlyOn() { m_CanMove = true; } // though nobody throws it any more, and catch what it meets
	void Reset();
	void TapRight() { AddForce({m_Jump.x, m_Jump.y}); }
	void TapLeft() { AddForce({-m_Jump.x, m_Jump.y}); }
	Engine::Bounds Bounds() const;
	bool CanPlay() const { return m_CanPlay; }
	bool IsFloating() const { return !m_IsFlying; } // until the first tap
	glm::vec2 Velocity() const { return m_Velocity; }
	glm::vec2 Gravity() const { return {0, -m_Gravity}; }

protected:
	void OnWake() override { m_Start = Owner().Position(); }
	void OnPhysicsStep() override;

private:
	void AddForce(glm::vec2 velocity);
	void Fly();
	void Swing();
	void StayInPicture();
	void Bounce(float direction);
	void CatchFruit();

	Ref<Animator> m_Animator; // the wings
	Ref<Burst> m_Puffs;       // of air, below it
	Ref<AudioClip> m_LeftTapSFX, m_RightTapSFX, m_WallSFX;
	glm::vec2 m_Size{0};      // of the ring as it is seen
	float m_Opening = 0;      // its width
	float m_WallBounceForce = 200; // units a second
	float m_AngularForce = 120;    // degrees a second, of the first throw

	bool m_CanPlay = false, m_CanMove = false;
	bool m_IsFlying = false;  // since the first tap
	glm::vec3 m_Start{0};
	Configurations::HoopValues m_Values;
	glm::vec2 m_Jump{0}, m_Velocity{0}; // units a second
	float m_Gravity = 0;
	float m_Lean = 0, m_Spin = 0; // degrees, degrees a second

	FIELDS(m_Animator, m_Puffs, m_LeftTapSFX, m_RightTapSFX, m_WallSFX, m_Size, m_Opening, m_WallBounceForce, m_AngularForce)
};

}
