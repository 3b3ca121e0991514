#pragma once
#include "RiderCollectable.h"
#include "RiderInteractableGround.h"
#include "VozozovuvConfig.h"
#include <Radaz.Animations/RadazAnimator.h>
#include <Radaz.UI.Components/UIButton.h>
#include <engine/core/Layers.h>
#include <engine/particles/ParticleSystem.h>
#include <engine/physics2d/Body2D.h>

namespace RadazTrovapark::Rider
{

class RiderGameController;
class RiderLevelController;

// The post bird's bike. A held button drives it on the ground and turns it in the air. It stands on the body, which the two
// wheels are pinned to.
class RiderCarController : public Component
{
public:
	void InitializeCar();
	void StartGame() { SetRiding(true); }
	void StopGame(); // in the middle of it
	void ResetCar();
	void ChangeColor(bool isNight);

	bool IsPlaying() const { return m_IsPlaying; }
	bool IsButtonPressed() const { return m_IsButtonPressed; }
	bool IsOnGround() const { return m_WheelsTouching; }
	bool CanTurn() const; // it has been in the air for long enough
	glm::vec2 CurrentVelocity() const { return m_CarRigidbody->Velocity(); }
	float CurrentSpin() const { return m_CarRigidbody->Spin(); }
	float TimeToLanding() const; // in this flight, or in the one that would begin now; seconds. 0: there is no road, or it is there already

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnFrame() override;
	void OnLateFrame() override { if (m_IsPlaying) m_CarAnimator->SetSpeed(PedallingSpeed()); }
	void OnTriggerEnter(Collider& other) override;

private:
	static constexpr float DEATH_HEIGHT = -10;
	static constexpr float NON_SPIN_DRAG = 1;
	static constexpr float APPROXIMATE_FLIP_MID_POINT = 150;           // degrees
	static constexpr float APPROXIMATE_FLIP_COMPLETE_DIFFERENCE = 250;
	static constexpr const char* POST_OFFICE_NAME = "PostOffice";
	static constexpr const char* SPLASH_ON = "ON";
	static constexpr const char* SPLASH_OFF = "OFF";

	struct Start
	{
		Ref<SceneObject> object;
		glm::vec3 position;
		glm::quat rotation;

		void Restore() const;
	};

	void ButtonPressed();
	void ButtonReleased() { m_IsButtonPressed = false; }
	void ApplyConfig();
	void SetRiding(bool isRiding);
	bool IsTouching(uint32_t layers) const; // with either wheel

	void Ride(bool wasOnGround);
	void Drive();
	glm::vec2 GroundNormal() const;
	void Fly(bool wasOnGround);
	void CountFlips();
	void Land();
	void LimitSpeed(float most);
	void CheckForCollisions();
	void CollideCar();
	void SinkCar();
	static float OpenWaterNear(float x);
	void EndRide();

	const char* IdleAnimation() const;
	void ShowRagdollByNight(bool isNight);
	float PedallingSpeed() const;

	Ref<Body2D> m_CarRigidbody, m_LeftWheelRigidbody, m_RightWheelRigidbody;
	std::vector<Ref<Body2D>> m_RigidbodyPieces;     // into which it falls apart
	Ref<SceneObject> m_CarExploder;                 // that holds them
	Ref<Radaz::Animations::RadazAnimator> m_Splash;
	Ref<Radaz::Sprites::RadazSprite> m_RagdollBackWheel, m_RagdollFrontWheel, m_RagdollFrame;
	Ref<SceneObject> m_CarVisual;
	Ref<Radaz::UI::Components::UIButton> m_PlayButton;
	float m_GroundedSpinForce = 0;                  // keeps the front wheel down while it is driven
	Ref<ParticleSystem> m_PostOfficeParticles;
	LayerMask m_WheelsFilter;                       // what wheels roll on
	LayerMask m_BodyNoDeathLayerMask;               // whoever lies on these can't drive
	LayerMask m_DeathFilterLayerMask;               // deadly at a touch
	LayerMask m_RegularCollisionLayerMask;          // deadly for the rider who scrapes along it
	Ref<Radaz::Animations::RadazAnimator> m_CarAnimator;
	Ref<RiderGameController> m_GameController;
	Ref<RiderLevelController> m_LevelController;

	bool m_IsButtonPressed = false, m_IsPlaying = false, m_WheelsTouching = false;
	float m_TimeSinceLeavingGround = 0, m_TimeSinceColliding = 0;
	float m_VelocityLastFrame = 0;
	float m_NextTravelDistancePoint = 0, m_NextTravelDistanceColourChange = 0;
	bool m_PassedFlipMidpoint = false;
	float m_AngleLastFrame = 0, m_TotalAmountSpun = 0;
	std::vector<Start> m_Starts, m_PieceStarts;

	FIELDS(m_CarRigidbody, m_LeftWheelRigidbody, m_RightWheelRigidbody, m_RigidbodyPieces, m_CarExploder, m_Splash, m_RagdollBackWheel, m_RagdollFrontWheel, m_RagdollFrame, m_CarVisual, m_PlayButton,
		m_GroundedSpinForce, m_PostOfficeParticles, m_WheelsFilter, m_BodyNoDeathLayerMask, m_DeathFilterLayerMask, m_RegularCollisionLayerMask, m_CarAnimator, m_GameController, m_LevelController)
};

}
