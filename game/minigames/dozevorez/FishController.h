#pragma once
#include "DozevOrezAudioController.h"
#include "DozevOrezConfig.h"
#include <Radaz.Animations/RadazAnimator.h>
#include <Radaz.UI.Components/UIButton.h>
#include <engine/physics2d/Colliders2D.h>
#include <game/frame/effects/Burst.h>
#include <game/frame/faces/Gaze.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::DozevOrez
{

// The fish: it sinks, each press kicks it up, and its nose follows. The camera carries it along, so it only moves up and down.
class FishController : public Component
{
public:
	static constexpr float MAXIMUM_VERTICAL_VELOCITY = 9.8f; // up and down, units in a physics step

	Event<SceneObject&> CharacterHitAction; // what it swam into
	Event<SceneObject&> GemHitAction;

	void StartCharacter();
	void StopCharacter() { m_Moving = false; }
	void ApplyMomentum();        // a kick
	void Reset();
	float VerticalVelocity() const { return m_CurrentVerticalVelocity; }
	float Gravity() const { return DozevOrezConfig::Values().Gravity; } // how much the former changes in a second
	float TailPosition() const; // its left end
	void LookAt(SceneObject* gem) { m_Gaze->LookAt(gem); }

protected:
	void OnWake() override;
	void OnStart() override;
	void OnPhysicsStep() override;

private:
	void OnPressed();
	void TestContacts();
	void HitObstacle(SceneObject& obstacle);
	void CollectGem(SceneObject& gem);
	void Tilt();

	Ref<Radaz::UI::Components::UIButton> m_InputButton;
	Ref<SceneObject> m_Anchor;        // the camera carries it
	Ref<SceneObject> m_ShipTransform; // what tilts
	Ref<DozevOrezAudioController> m_AudioController;
	Ref<Burst> m_KickParticles, m_CollectionParticles, m_AmberParticles, m_DeathParticles;
	Ref<Gaze> m_Gaze;
	Ref<Mood> m_Face;

	Ref<CircleCollider2D> m_Collider;
	Ref<Radaz::Animations::RadazAnimator> m_Animator;
	float m_CurrentVerticalVelocity = 0; // units in a physics step, up is positive
	bool m_Moving = false;

	FIELDS(m_InputButton, m_Anchor, m_ShipTransform, m_AudioController, m_KickParticles, m_CollectionParticles, m_AmberParticles, m_DeathParticles, m_Gaze, m_Face)
};

}
