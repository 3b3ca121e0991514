#pragma once
#include "PinballInteractable.h"
#include <Radaz.Curves/BezierPath.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::Pinball
{

// Carries the ball up a lane and lets it go at least as fast as it came.
class PinballRamp : public PinballInteractable
{
public:
	void OnPlayerTriggerEnter(Collider& player) override;

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnFrame() override;
	void OnDisable() override { m_ControlledBall = nullptr; }

private:
	void BuildMesh();

	Ref<Radaz::Curves::BezierPath> m_Path;
	Ref<SceneObject> m_Start, m_End; // its ends; the second one looks ahead with its upper side
	Ref<MeshFilter> m_Ribbon;

	Ref<PinballBall> m_ControlledBall;
	Ref<Material> m_Lane;
	float m_PlayerSpeed = 0, m_CurrentRatio = 0;
	float m_ArrowRun = 0;

	FIELDS(m_Path, m_Start, m_End, m_Ribbon)
};

}
