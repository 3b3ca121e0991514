#pragma once
#include "VedirOvaTarget.h"
#include <Radaz.UI.Components/UIButton.h>
#include <engine/animation/Animator.h>
#include <engine/particles/ParticleSystem.h>
#include <game/frame/motion/CameraShakeController.h>

namespace RadazTrovapark::VedirOva
{

// The torch. As long as a finger is down it shines up into the flower, unless a beetle runs into the light. After each ring
// the finger has to come down anew.
class VedirOvaPlayerController : public Component
{
public:
	static constexpr float RAYCAST_DISTANCE = 386;
	static constexpr float SHOOTING_LINE_ANIMATION_TIME = 0.07f;

	Event<SceneObject*, float> PlayerHitObstacle; // the beetle; after so many seconds the round is over
	Event<SceneObject*> NearMiss;                 // let go just before it came

	void ResetPlayer();
	void EnableShooting(bool isEnabled);
	void StopShootingBeam(bool atOnce = false);
	void SetCurrentTarget(VedirOvaTarget& target) { m_Target = &target; }
	void OnLayerFinished();
	void Jump() { m_Animator->SetTrigger("Jump"); }
	void SetPlayerColor(const Color& color);

	bool CanShoot() const { return m_CanShoot; }
	bool IsShooting() const { return m_IsShootingBeam; }
	VedirOvaTarget& CurrentTarget() const { return *m_Target; }

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnLateFrame() override;
	void OnDestroy() override;

private:
	void ButtonPressed();
	void ButtonReleased();
	void StartShootingBeam();
	void KillPlayer(SceneObject* beetle);
	void ShowBeam();
	void ShowAim(bool isShown);
	void PlaceAim();

	Ref<Radaz::UI::Components::UIButton> m_TapButton;
	Ref<Animator> m_Animator;
	Ref<Radaz::Sprites::RadazSprite> m_Funnel, m_ShootingLine;
	Ref<SceneObject> m_Lit, m_Smoke;                        // of the funnel
	Ref<ParticleSystem> m_BeamStartParticles;               // sparks, as long as it is lit
	Ref<SceneObject> m_Beam, m_BeamEnd;
	Ref<SceneObject> m_Aim, m_AimingPoint;
	std::vector<Ref<SceneObject>> m_AimingLine;             // its dots, from below
	Ref<SceneObject> m_Hint;                                // for a finger that stays down after a full ring, or never comes down

	bool m_IsButtonPressed = false, m_CanShoot = false, m_IsShootingBeam = false, m_HasFilledRing = false;
	float m_PressedInVain = 0, m_Waited = 0; // seconds
	double m_StartedShootingTime = 0;
	Ref<VedirOvaTarget> m_Target;
	Ref<CameraShakeController> m_CameraShakeController; // on the app's camera
	float m_BeamLength = 0;

	FIELDS(m_TapButton, m_Animator, m_Funnel, m_ShootingLine, m_Lit, m_Smoke, m_BeamStartParticles, m_Beam, m_BeamEnd, m_Aim, m_AimingPoint, m_AimingLine, m_Hint)
};

}
