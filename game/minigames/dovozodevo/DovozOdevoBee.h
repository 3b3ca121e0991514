#pragma once
#include "DovozOdevoBeeAnimator.h"
#include <engine/physics3d/Body3D.h>

namespace RadazTrovapark::DovozOdevo
{

// The ball that lies on the tower and falls into its gaps. What is seen of it is the animator's.
class DovozOdevoBee : public Component
{
public:
	void ResetGame();
	void EnablePhysics() { m_Body->SetKinematic(false); }
	void OnBallFell() { m_Animator->OnBallFell(); } // and falls on
	void Leave();                                   // she is seen elsewhere now

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnContactBegin(const Contact& contact) override;

private:
	void WatchFall(float speed, float upwards);

	Ref<DovozOdevoBeeAnimator> m_Animator;

	Ref<Body3D> m_Body;
	glm::vec3 m_StartingPosition{0};
	std::optional<float> m_FallStart; // the height from which she falls
	float m_StillFor = 0;             // seconds

	FIELDS(m_Animator)
};

}
