#pragma once
#include "DovaDivozAudioController.h"
#include "DovaDivozPlatform.h"
#include <Radaz.Animations/RadazAnimator.h>
#include <Radaz.UI.Components/UIButton.h>
#include <engine/core/Claims.h>
#include <engine/core/Layers.h>
#include <engine/physics3d/Body3D.h>
#include <engine/physics3d/Colliders3D.h>
#include <game/frame/faces/Gaze.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::DovaDivoz
{

// The hopper: jumps straight up, lands on what is below, and is thrown off by a ring that hits its side.
class DovaDivozPlayerController : public Component
{
public:
	Event<DovaDivozPlatform&> LandedOnPlatform, HitByPlatform;

	void ResetPlayer();
	void StartPlaying();
	void StopPlaying() { m_IsPlaying = false; }
	void Jump();
	float SecondsUntilLanding() const; // on the ring that comes; 0 while it stands
	static float HopTime();            // from one ring to the next

	void LookAt(const DovaDivozPlatform* platform);
	void SetWorried(bool isWorried); // only while it stands
	void BeProud();

protected:
	void OnWake() override;
	void OnPhysicsStep() override;

private:
	bool IsHitFromTheSide();
	bool TestSide(float way);
	void FlyOff(float direction);
	void OpenParachute();
	void TestLanding();
	static float TimeToRing(float speed);
	void Play(const char* animation, const char* face);

	Ref<Radaz::UI::Components::UIButton> m_JumpButton;
	LayerMask m_BoxCastLayerMask; // what it stands on and runs into
	Ref<Radaz::Animations::RadazAnimator> m_Animator;
	Ref<Mood> m_Face;
	Ref<Gaze> m_Gaze;
	Ref<DovaDivozAudioController> m_AudioController;

	Claim m_Gravity;
	Ref<Body3D> m_Rigidbody; // moves it after a hit; until then it moves itself
	Ref<BoxCollider3D> m_Collider;
	glm::vec3 m_Velocity{0};
	bool m_CanJump = false;
	bool m_IsGrounded = true;
	bool m_IsPlaying = false;
	bool m_IsWorried = false;
	float m_ProudTimeLeft = 0;

	FIELDS(m_JumpButton, m_BoxCastLayerMask, m_Animator, m_Face, m_Gaze, m_AudioController)
};

}
