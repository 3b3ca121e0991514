/*
 * Moves the fish up and down: each physics step adds gravity to the velocity, moves the fish by
 * it, tests what it touches and then tilts it. m_Moving switches all this on and off, and also
 * decides whether a press counts. A hit first changes the fish itself and then goes out through
 * one of the two actions.
 */
#include "FishController.h"
#include "MovingObstacleController.h"
#include <engine/core/Time.h>
#include <engine/physics2d/Physics2D.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::DozevOrez
{

REGISTER(FishController)

namespace
{

constexpr float ROTATION_LERP_SPEED = 6;
constexpr float ROTATION_AMOUNT = 45; // degrees, up and down
constexpr float GulpTime = 0.16f;

const char* const IDLE_ANIMATION = "Idle";
const char* const KICK_ANIMATION = "Kick";
const char* const LOSE_ANIMATION = "Death";

}

void FishController::OnWake()
{
	m_Animator = Owner().GetBelow<Radaz::Animations::RadazAnimator>();
	m_Collider = Owner().GetBelow<CircleCollider2D>();
	// Comes last, as it plays the idle clip on the animator found above.
	Reset();
}

void FishController::OnStart()
{
	if (!m_InputButton) return; // alone, without its game
	// From here on a local position of zero, as Reset sets it, is the place of the anchor.
	Owner().SetParent(m_Anchor, Keep::Local);
	m_InputButton->Pressed.Add(this, &FishController::OnPressed);
}

void FishController::Reset()
{
	m_Moving = false;
	m_CurrentVerticalVelocity = 0;
	Owner().SetLocalPosition(glm::vec3(0));
	m_ShipTransform->SetLocalAngles(glm::vec3(0));
	m_Animator->Play(IDLE_ANIMATION);
	m_Face->Rest();
	LookAt(nullptr);
}

void FishController::StartCharacter()
{
	m_AudioController->PlayAmbience();
	m_CurrentVerticalVelocity = 0;
	m_Moving = true;
}

// The radius grows with the object's scale: at x 100, with no offset, a radius of 20 and a scale
// of 2, the tail is at 60.
float FishController::TailPosition() const { return Owner().Position().x + m_Collider->Offset().x - m_Collider->Radius() * Owner().WorldScale().x; }

void FishController::OnPressed() { if (m_Moving) ApplyMomentum(); }

void FishController::ApplyMomentum()
{
	m_AudioController->PlaySwim();
	// Replaces the velocity instead of adding to it, so a kick is as strong however fast the fish
	// sinks. The clamp of the next step limits it: 155 ends up as 9.8.
	m_CurrentVerticalVelocity = DozevOrezConfig::Values().TapVelocity;
	m_Animator->Play(KICK_ANIMATION);
	m_KickParticles->At(Owner().Position());
}

void FishController::OnPhysicsStep()
{
	if (!m_Moving) return;
	// The velocity is in units per step, so only gravity is multiplied by the step: at 0.02
	// seconds, a gravity of -50 takes 1 off each time.
	m_CurrentVerticalVelocity = std::clamp(m_CurrentVerticalVelocity + DozevOrezConfig::Values().Gravity * Time::PhysicsStep(),
		-MAXIMUM_VERTICAL_VELOCITY, MAXIMUM_VERTICAL_VELOCITY);
	Owner().Move({0, m_CurrentVerticalVelocity, 0});
	TestContacts();
	// An obstacle may just have stopped the fish and set it level, and tilting would turn it
	// again.
	if (m_Moving) Tilt();
}

void FishController::TestContacts()
{
	static const uint32_t s_Layers = Layers::Mask({"Obstacles", "Collectables"});
	static const int s_Obstacles = Layers::Number("Obstacles");
	const glm::vec2 place = glm::vec2(Owner().Position()) + m_Collider->Offset();
	for (const auto& collider : Physics2D::OverlapCircle(place, m_Collider->Radius() * Owner().WorldScale().x, {.layers = s_Layers, .most = 3}))
	{
		SceneObject& touched = collider->Owner();
		// Leaves the loop at the first obstacle: gems found before it are still collected, those
		// after it are not.
		if (touched.Layer() == s_Obstacles) return HitObstacle(touched);
		CollectGem(touched);
	}
}

void FishController::HitObstacle(SceneObject& obstacle)
{
	m_Moving = false;
	m_ShipTransform->SetLocalAngles(glm::vec3(0));
	m_Animator->Play(LOSE_ANIMATION, {.WrapMode = Radaz::Animations::WrapMode::ClampForever});
	m_Face->Show("dizzy");
	m_DeathParticles->At(Owner().Position());
	CharacterHitAction(obstacle);
	Vibrate(Outcome::ERROR);
}

void FishController::CollectGem(SceneObject& gem)
{
	const bool isAmber = gem.GetAbove<GemMovingObstacleController>()->IsSingle(gem);
	(isAmber ? m_AmberParticles : m_CollectionParticles)->At(glm::mix(gem.Position(), m_Face->Owner().Position(), 0.5f)); // on its way into the mouth
	// Switched off at once, so that the next step does not collect it again.
	gem.SetActive(false);
	m_Face->Show("gulp", GulpTime);
	LookAt(nullptr);
	GemHitAction(gem);
	Vibrate(Impact::LIGHT);
}

void FishController::Tilt()
{
	const float rise = m_CurrentVerticalVelocity / (MAXIMUM_VERTICAL_VELOCITY / 2);
	// Half the greatest velocity gives the full tilt: 4.9 makes a rise of 1 and 45 degrees, 2.45
	// makes 0.5 and 0 degrees, and zero or less gives -45.
	const float roll = rise < 0 ? -ROTATION_AMOUNT : std::min(rise, 1.f) * 2 * ROTATION_AMOUNT - ROTATION_AMOUNT;
	// Covers only a part of the remaining turn, 0.12 of it at a step of 0.02 seconds, so the nose
	// follows smoothly.
	m_ShipTransform->SetLocalRotation(glm::slerp(m_ShipTransform->LocalRotation(), RotationFromAngles({0, 0, roll}), ROTATION_LERP_SPEED * Time::PhysicsStep()));
}

}
