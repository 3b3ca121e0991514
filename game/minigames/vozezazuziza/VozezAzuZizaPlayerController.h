#pragma once
#include "VozezAzuZizaObstacle.h"
#include "ZivudOvavaConfig.h"
#include <Radaz.UI.Components/UIButton.h>
#include <engine/animation/Curve.h>
#include <engine/core/Layers.h>

namespace RadazTrovapark::VozezAzuZiza
{

// The comet climbs between two walls, faster and faster, and each press dashes it across to the other one.
class VozezAzuZizaPlayerController : public Component
{
public:
	static constexpr float WallBounds = 1.7f; // how far from the middle it gets

	Event<int> Dashed, WallReached;  // 1 is the right side, -1 the left one
	Event<> PressedInDash;           // which changes nothing
	Event<VozezAzuZizaObstacle&> EnergyReached, ObstacleHit;

	void StartGame(); // with a dash to the left wall
	void StopGame() { m_IsPlayerAlive = false; }
	void Reset();

	bool IsAlive() const { return m_IsPlayerAlive; }
	bool IsJumping() const { return m_IsJumping; }
	int Side() const { return m_JumpDirection; } // where it is, or will be in a moment
	float GetCurrentSpeed() const;
	float TravelDistance() const { return Owner().Position().y; }
	float PlayTime() const { return m_PlayTime; }
	float Radius() const { return m_PlayerCollider->Radius(); }

protected:
	void OnWake() override;
	void OnPhysicsStep() override;

private:
	void OnJump();
	void Dash(int direction);
	void DetectCollisions(glm::vec3 from, glm::vec3 way);

	Ref<Radaz::UI::Components::UIButton> m_JumpButton;
	Curve m_SpeedCurve = Curve::Straight();
	LayerMask m_HitLayers;

	Ref<SphereCollider3D> m_PlayerCollider;
	bool m_IsPlayerAlive = false, m_IsJumping = false;
	int m_JumpDirection = -1;
	float m_PlayTime = 0; // seconds

	FIELDS(m_JumpButton, m_SpeedCurve, m_HitLayers)
};

}
