#pragma once
#include <engine/physics3d/Body3D.h>

namespace RadazTrovapark::ZeziDadedi
{

// The player's marble. The way of the finger pushes it along the floor: up on the screen is away.
class ZeziDadediPlayer : public Component
{
public:
	void Initialize(Callback<> onPlayerFell, glm::vec3 startPosition);
	void OnStart(bool isFree); // whether it rolls, or waits
	void Reset(glm::vec3 position);
	void MoveToNextArena(glm::vec3 location);
	void OnFingerMove(glm::vec2 deltaPos);
	void OnFingerUp() { m_GraduallyReduceVelocity = !m_Body->IsKinematic(); }
	bool IsAlive() const { return !m_Fell; }
	glm::vec3 Velocity() const { return m_Body->Velocity(); }

protected:
	void OnWake() override { m_Body = &Need<Body3D>(); }
	void OnPhysicsStep() override;
	void OnContactBegin(const Contact&) override { m_GraduallyReduceVelocity = false; }

private:
	void AddVelocity(glm::vec3 direction);
	void Fell();

	Ref<Body3D> m_Body;
	float m_PlayerMaxSpeed = 0, m_PlayerAcceleration = 0, m_PlayerDeceleration = 0;
	bool m_Fell = false;
	bool m_GraduallyReduceVelocity = false; // the finger has lifted and the marble is still driven on
	glm::vec3 m_CurrentDirection{0};        // the finger's way in a step
	Callback<> m_OnPlayerFell;

	FIELDS()
};

}
