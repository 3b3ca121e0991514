#pragma once
#include <engine/animation/Tween.h>
#include <engine/particles/ParticleSystem.h>
#include <game/frame/cameras/FollowCamera.h>

namespace RadazTrovapark::DidadAvuro
{

// Stands close to the jelly before a run, backs off as it begins, and comes close again when a gate ends it. When the jelly falls
// it stays where it is.
class DidadAvuroCamera : public FollowCamera
{
public:
	void Init();
	void StartMoving();
	void ComeClose();
	void OnPlayerFell();

protected:
	void OnWake() override;
	glm::vec3 Next(glm::vec3, glm::vec3 goal) override { return goal; }

private:
	void StopSpeedLines();
	void Show(float closeness); // 1: as before a run

	glm::vec3 m_CloseLead{0};  // how much nearer it stands then
	float m_CloseTilt = 0;     // degrees that it looks down less
	Ref<ParticleSystem> m_SpeedLines;

	SceneObject* m_Hero = nullptr;
	float m_Tilt = 0;

	FIELDS(m_CloseLead, m_CloseTilt, m_SpeedLines)
};

}
