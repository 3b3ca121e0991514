/*
 * Runs the bike's physics from the start of a ride to its crash or fall into water. While riding,
 * each physics step reads what the wheels touch, looks for a deadly end, goes on with Ride or Fly,
 * and last checks what the body scrapes along. The button sets a flag, which these steps and the
 * pedalling read. Landings, flips, distance and the end are reported to RiderGameController.
 * InitializeCar comes before the first ride; ResetCar puts bodies, counters and wreck back for
 * another.
 */
#include "RiderCarController.h"
#include "Hillside.h"
#include "RiderAudioController.h"
#include "RiderGameController.h"
#include "RiderLevelController.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <engine/physics/Contact.h>
#include <engine/physics2d/Physics2D.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::Rider
{

REGISTER(RiderCarController)

using Radaz::Animations::WrapMode;

namespace
{

constexpr float ForceAngle = -100;    // from the ground's normal: ahead, and a little into the road
constexpr float ForcePoint = 0.25f;   // below the body's centre
// It is a squared speed, compared without taking a root: 0.1 stands for about 0.32 units a second.
constexpr float RollingSpeed2 = 0.1f; // from which on wheels are heard
constexpr float MostTurnAStep = 70;   // beyond that the angle has begun anew at 0 or 360
constexpr float BikeRadius = 2.2f;    // of a circle that is as good as a bike, however it has turned
constexpr float LongestFlight = 3;    // seconds
constexpr float RaftWidth = 8, WaterStep = 0.5f, MostWayToWater = 20, SkyHeight = 60; // units
constexpr float PedallingInAir = 0.4f, PedallingAlong = 0.7f;

}

// ---- beginning and end

void RiderCarController::Start::Restore() const
{
	object->SetLocalPosition(position);
	object->SetLocalRotation(rotation);
	object->ShowHereAtOnce();
}

void RiderCarController::OnWake()
{
	// Places are taken here, before anything has moved, and relative to the parent; ResetCar
	// returns everything to them.
	const auto startOf = [](const Ref<Body2D>& body) { return Start{&body->Owner(), body->Owner().LocalPosition(), body->Owner().LocalRotation()}; };
	for (const auto& body : {m_CarRigidbody, m_LeftWheelRigidbody, m_RightWheelRigidbody}) m_Starts.push_back(startOf(body));
	for (const auto& piece : m_RigidbodyPieces)
	{
		m_PieceStarts.push_back(startOf(piece));
		piece->SetSimulated(false);
	}
	m_CarExploder->SetActive(false);
}

void RiderCarController::InitializeCar()
{
	m_CarVisual->SetActive(true);
	m_PlayButton->Pressed.Add(this, &RiderCarController::ButtonPressed);
	m_PlayButton->Released.Add(this, &RiderCarController::ButtonReleased);
	// Gravity and mass are copied into the bodies and so must be set again when the config
	// changes. Other values are read from the config where they are used.
	VozozovuvConfig::Document().Updated.Add(this, [this](auto&) { ApplyConfig(); });
	ApplyConfig();
	ResetCar();
}

void RiderCarController::ApplyConfig()
{
	for (const auto& body : {m_CarRigidbody, m_LeftWheelRigidbody, m_RightWheelRigidbody})
	{
		body->SetGravityFactor(VozozovuvConfig::Values().CarGravityScale);
		body->SetMass(VozozovuvConfig::Values().CarMass);
	}
}

void RiderCarController::SetRiding(bool isRiding)
{
	m_IsPlaying = isRiding;
	// Outside a ride the bodies are taken out of the simulation, so the bike stays where it was
	// put or where it ended.
	for (const auto& body : {m_CarRigidbody, m_LeftWheelRigidbody, m_RightWheelRigidbody}) body->SetSimulated(isRiding);
}

void RiderCarController::StopGame()
{
	SetRiding(false);
	ButtonReleased();
	RiderAudioController::StopCycleLoop();
	RiderAudioController::StopAirLoop();
}

void RiderCarController::ResetCar()
{
	// Comes first, so that the bodies are out of the simulation and the button counts as released
	// before anything is moved back.
	StopGame();
	m_CarVisual->SetActive(true);
	// Which animation it is depends on the game's IsNight, so colours must be reset before the
	// car. Speed 0 holds the pose until a ride sets the pedalling speed.
	m_CarAnimator->Play(IdleAnimation(), {.Speed = 0.f, .WrapMode = WrapMode::Loop});
	ShowRagdollByNight(false);
	for (const Start& start : m_Starts) start.Restore();
	for (const auto& body : {m_CarRigidbody, m_LeftWheelRigidbody, m_RightWheelRigidbody})
	{
		body->SetVelocity({0, 0});
		body->SetSpin(0);
	}
	for (const Start& start : m_PieceStarts) start.Restore();
	for (const auto& piece : m_RigidbodyPieces)
	{
		piece->SetVelocity({0, 0});
		piece->SetSpin(0);
		piece->SetSimulated(false);
	}
	m_CarExploder->SetActive(false);
	m_CarRigidbody->SetSpinDrag(NON_SPIN_DRAG);
	// Both marks are places on the world's x axis, and OnFrame moves them on from here.
	m_NextTravelDistancePoint = VozozovuvConfig::Values().TravelDistanceBeforeScoreIncrease;
	m_NextTravelDistanceColourChange = VozozovuvConfig::Values().TravelDistanceBeforeColorChange;
	m_VelocityLastFrame = 0;
	m_TimeSinceLeavingGround = m_TimeSinceColliding = 0;
	m_WheelsTouching = m_PassedFlipMidpoint = false;
	m_TotalAmountSpun = m_AngleLastFrame = 0;
	m_Splash->Play(SPLASH_OFF);
}

void RiderCarController::ButtonPressed()
{
	// A press outside a ride is dropped, not remembered: whoever holds the button as the ride
	// starts must press again. A release always counts.
	if (!m_IsPlaying) return;
	m_IsButtonPressed = true;
	if (m_WheelsTouching) RiderAudioController::PlayBell();
}

// ---- riding

bool RiderCarController::IsTouching(uint32_t layers) const { return m_LeftWheelRigidbody->IsTouching(layers) || m_RightWheelRigidbody->IsTouching(layers); }
// The same delay decides in Land whether a flight counts as one, so a hop too short to turn in is
// also too short for a landing sound.
bool RiderCarController::CanTurn() const { return m_IsPlaying && !m_WheelsTouching && m_TimeSinceLeavingGround >= VozozovuvConfig::Values().TimeBeforeRotationStart; }

void RiderCarController::OnPhysicsStep()
{
	if (!m_IsPlaying) return;
	// Kept before the new contacts are read, for Ride and Fly to notice the very step of landing
	// or take-off.
	const bool wasOnGround = m_WheelsTouching;
	m_WheelsTouching = IsTouching(m_WheelsFilter);
	// Death ends the step at once; nothing below may drive, land or score with a bike that is
	// gone.
	if (IsTouching(m_DeathFilterLayerMask) || m_CarRigidbody->IsTouching(m_DeathFilterLayerMask)) return CollideCar();
	if (Owner().Position().y < DEATH_HEIGHT) return SinkCar();
	if (m_WheelsTouching) Ride(wasOnGround);
	else Fly(wasOnGround);
	CheckForCollisions();
	// Stored last, so that the next step's CheckForCollisions sees the speed from before an
	// impact, not what the impact left of it.
	m_VelocityLastFrame = glm::length(CurrentVelocity());
}

void RiderCarController::Ride(bool wasOnGround)
{
	if (m_IsButtonPressed && !m_CarRigidbody->IsTouching(m_BodyNoDeathLayerMask)) Drive();
	if (!wasOnGround) Land();
	const glm::vec2 velocity = CurrentVelocity();
	if (glm::dot(velocity, velocity) >= RollingSpeed2) RiderAudioController::PlayCycleLoop();
	else RiderAudioController::StopCycleLoop();
	// Flying may have set the drag for turning; the ground takes it back.
	m_CarRigidbody->SetSpinDrag(NON_SPIN_DRAG);
	LimitSpeed(VozozovuvConfig::Values().CarMaxSpeed);
}

void RiderCarController::Drive()
{
	// On level ground the normal (0, 1) turned by -100 degrees gives about (0.98, -0.17): forward,
	// pressing the wheels slightly down. On a slope the push turns with it.
	const glm::vec2 ahead = Normalized(glm::vec2(RotationFromAngles({0, 0, ForceAngle}) * glm::vec3(GroundNormal(), 0)));
	m_CarRigidbody->AddForceAt(ahead * VozozovuvConfig::Values().CarAccelerationSpeed, Owner().Position() - Owner().Up() * ForcePoint);
	m_CarRigidbody->AddTorque(m_GroundedSpinForce);
}

// Adds the first contact normal of each wheel, so the result isn't of length 1. With one wheel on
// the level and one on a slope of 45 degrees it points halfway between, at 22.5; a wheel in the
// air adds nothing.
glm::vec2 RiderCarController::GroundNormal() const
{
	glm::vec2 sum{0};
	for (const auto& wheel : {m_LeftWheelRigidbody, m_RightWheelRigidbody})
	{
		std::optional<glm::vec2> normal;
		wheel->ForEachContact(m_WheelsFilter, [&](const Contact& contact) { if (!normal && !contact.points.empty()) normal = glm::vec2(contact.points.front().normal); });
		sum += normal.value_or(glm::vec2(0));
	}
	return sum;
}

void RiderCarController::LimitSpeed(float most)
{
	const glm::vec2 velocity = CurrentVelocity();
	const float speed = glm::length(velocity);
	// Scales both parts alike, which keeps the direction: (24, 32) with a limit of 20 becomes (12,
	// 16).
	if (speed > most) m_CarRigidbody->SetVelocity(velocity * (most / speed));
}

// ---- flying

void RiderCarController::Fly(bool wasOnGround)
{
	if (wasOnGround)
	{
		// Flips are measured from the angle at take-off, whatever the slope was.
		m_AngleLastFrame = Owner().Angles().z;
		m_TotalAmountSpun = 0;
		RiderAudioController::StopCycleLoop();
	}
	m_TimeSinceLeavingGround += Time::PhysicsStep();
	const VozozovuvConfigData& config = VozozovuvConfig::Values();
	m_CarRigidbody->SetSpin(std::clamp(CurrentSpin(), -config.CarMaxRotationSpeed, config.CarMaxRotationSpeed)); // before the torque, which acts at once
	m_CarRigidbody->SetSpinDrag(CanTurn() ? config.RotationDrag : NON_SPIN_DRAG);
	if (CanTurn())
	{
		RiderAudioController::PlayAirLoop(); // wheels that only hop over a crest are no flight
		if (m_IsButtonPressed) m_CarRigidbody->AddTorque(config.CarRotationAccelerationSpeed);
	}
	CountFlips();
	// The air has its own limit, apart from the one Ride sets on the ground.
	LimitSpeed(config.CarGravityMaxSpeed);
}

// Adds up the turn of each step. The first flip counts after 250 degrees, so the rider needn't
// finish it in full, and each further one in the same direction 360 later. Turning back reduces
// the sum.
void RiderCarController::CountFlips()
{
	const float angle = Owner().Angles().z;
	// Moves the old angle across the seam before the two are compared: from 350 to 10 it becomes
	// -10, and the step counts as 20 degrees instead of 340.
	if (m_AngleLastFrame < angle - MostTurnAStep) m_AngleLastFrame += 360;
	else if (m_AngleLastFrame > angle + MostTurnAStep) m_AngleLastFrame -= 360;
	m_TotalAmountSpun += m_AngleLastFrame - angle;
	m_AngleLastFrame = angle;
	if (m_PassedFlipMidpoint && std::abs(m_TotalAmountSpun) > APPROXIMATE_FLIP_COMPLETE_DIFFERENCE)
	{
		// Takes off a whole turn in the direction of the flip: 255 leaves -105, so the next flip
		// again needs its midpoint and its end.
		m_TotalAmountSpun -= std::copysign(360.f, m_TotalAmountSpun);
		m_PassedFlipMidpoint = false;
		m_GameController->CompletedFlip();
		RiderAudioController::PlayFlipBonusSFX();
	}
	else if (!m_PassedFlipMidpoint && std::abs(m_TotalAmountSpun) > APPROXIMATE_FLIP_MID_POINT) m_PassedFlipMidpoint = true;
}

void RiderCarController::Land()
{
	// Must be read before the time is set to 0 below.
	const bool hasFlown = m_TimeSinceLeavingGround >= VozozovuvConfig::Values().TimeBeforeRotationStart;
	m_TimeSinceLeavingGround = 0;
	m_PassedFlipMidpoint = false;
	m_TotalAmountSpun = 0;
	// Reported even after a hop, for points gathered in the air are awarded at any landing; only
	// the effects below need a real flight.
	m_GameController->CarLanded(hasFlown);
	if (!hasFlown) return;
	Vibrate(Impact::HEAVY);
	RiderAudioController::PlaySuccessfulLanding();
}

// Its parts turn round a middle that flies like a stone.
float RiderCarController::TimeToLanding() const
{
	// A plain mean is the true middle, because ApplyConfig gives all three bodies the same mass.
	const std::array parts{m_CarRigidbody, m_LeftWheelRigidbody, m_RightWheelRigidbody};
	glm::vec2 place{0}, speed{0};
	for (const auto& part : parts)
	{
		place += glm::vec2(part->Owner().Position()) / float(parts.size());
		speed += part->Velocity() / float(parts.size());
	}
	const glm::vec2 gravity = Physics2D::Gravity() * m_CarRigidbody->GravityFactor();
	bool hasLeft = false;
	for (float seconds = 0; seconds < LongestFlight; seconds += 0.05f)
	{
		const bool isOnRoad = !Physics2D::OverlapCircle(place + speed * seconds + gravity * (seconds * seconds / 2), BikeRadius, {.layers = m_WheelsFilter, .most = 1}).empty();
		// A bike on the road overlaps it at the start, so a hit only counts once the circle has
		// been clear: touching at 0, clear at 0.1 and touching at 1.2 gives 1.2.
		if (isOnRoad && hasLeft) return seconds;
		hasLeft = hasLeft || !isOnRoad;
	}
	return 0;
}

// ---- what one runs into

void RiderCarController::CheckForCollisions()
{
	// Only the body counts here, not the wheels. A scrape kills when it lasts too long without a
	// break, a hit at once if it is fast and no wheel is down.
	if (m_CarRigidbody->IsTouching(m_RegularCollisionLayerMask))
	{
		// Zero means the touch is new, so the sound plays once for each scrape.
		if (m_TimeSinceColliding == 0) RiderAudioController::PlaySlidingSFX();
		m_TimeSinceColliding += Time::PhysicsStep();
		const bool hitsHard = m_VelocityLastFrame > VozozovuvConfig::Values().InstantKillVelocity && !m_WheelsTouching;
		if (hitsHard || m_TimeSinceColliding > VozozovuvConfig::Values().TimeBeforeDeathFromTouchingGround) return CollideCar();
	}
	else m_TimeSinceColliding = 0;

	// Every contact is passed on at every step, so a ground can be told many times of the same
	// touch.
	for (const auto& wheel : {m_LeftWheelRigidbody, m_RightWheelRigidbody})
		wheel->ForEachContact(Layers::All, [](const Contact& contact) { if (auto* ground = contact.OtherObject().Get<RiderInteractableGround>()) ground->OnCarTouched(); });
}

void RiderCarController::OnTriggerEnter(Collider& other)
{
	if (!m_IsPlaying) return;
	if (auto* collectable = other.Owner().Get<RiderCollectable>())
	{
		Vibrate(Impact::LIGHT);
		collectable->Collect();
		m_GameController->CollectCollectable(*collectable);
	}
	else if (other.Name().find(POST_OFFICE_NAME) != std::string::npos)
	{
		m_GameController->ArriveAtPostOffice();
		m_PostOfficeParticles->Play();
		// The gate goes away with its trigger, so it can't be reached twice.
		Destroy(&other.Owner());
	}
}

void RiderCarController::CollideCar()
{
	// Stops the bike's bodies and hides it before the wreck takes its place.
	EndRide();
	RiderAudioController::PlayCrashLanding();
	m_CarExploder->SetPosition(Owner().Position());
	m_CarExploder->SetRotation(Owner().Rotation());
	m_CarExploder->ShowHereAtOnce();
	m_CarExploder->SetActive(true);
	for (const auto& piece : m_RigidbodyPieces)
	{
		piece->SetSimulated(true);
		// Each piece flies away from the wreck's middle, however the bike was turned: with a
		// quarter turn, one at (1, 0) is pushed towards (0, 1). Distance doesn't matter, as the
		// direction has length 1.
		piece->AddForce(glm::vec2(Owner().Rotation() * Normalized(piece->Owner().LocalPosition())) * VozozovuvConfig::Values().DeathExplosionForce, Force::Impulse);
	}
}

void RiderCarController::SinkCar()
{
	// The bodies must be at rest before the bike is moved to open water below.
	EndRide();
	RiderAudioController::PlayFallingInWater();
	const glm::vec3 place = Owner().Position();
	Owner().SetPosition({OpenWaterNear(place.x), place.y, place.z});
	m_Splash->Owner().SetPosition(Owner().Position());
	m_Splash->Owner().ShowHereAtOnce();
	m_Splash->Play(SPLASH_ON, {.WrapMode = WrapMode::ClampForever});
}

// Below a road is earth, which would hide the bird on his raft.
float RiderCarController::OpenWaterNear(float x)
{
	// Looks straight up from the death height; a spot is open if no Hillside lies above it.
	const auto isOpen = [](float at)
	{
		const Hits above = Physics2D::RayCast({at, DEATH_HEIGHT}, {0, 1}, SkyHeight);
		return std::none_of(above.begin(), above.end(), [](const Hit& hit) { return hit.Object().Get<Hillside>(); });
	};
	float way = 0;
	while (way < MostWayToWater && !isOpen(x - way) && !isOpen(x + way)) way += WaterStep;
	// Both sides are searched at the same distance; if both are open, the right one wins.
	x += isOpen(x + way) ? way : -way;
	float left = x, right = x;
	while (x - left < RaftWidth && isOpen(left - WaterStep)) left -= WaterStep;
	while (right - x < RaftWidth && isOpen(right + WaterStep)) right += WaterStep;
	// Keeps half a raft's width from either shore. With x = 10 and water from 8 to 20, the search
	// ends at 8 and 18, and the raft goes to 12. A gap narrower than the raft gets it in the
	// middle.
	return right - left < RaftWidth ? (left + right) / 2 : std::clamp(x, left + RaftWidth / 2, right - RaftWidth / 2);
}

// The common end of crash and fall: stopping the game also keeps OnLateFrame from changing the
// speed of the crash animation.
void RiderCarController::EndRide()
{
	Vibrate(Outcome::ERROR);
	m_CarAnimator->Play("Crash", {.Speed = 1.f, .WrapMode = WrapMode::ClampForever});
	StopGame();
	m_CarRigidbody->SetSpinDrag(0);
	m_CarVisual->SetActive(false);
	m_GameController->CarCollided();
}

// ---- how far it is

void RiderCarController::OnFrame()
{
	if (!m_IsPlaying) return;
	const float x = Owner().Position().x;
	if (x > m_NextTravelDistancePoint)
	{
		// Moves on from the old mark, not from x, so overshoot isn't lost: with steps of 10,
		// passing 10 at 10.4 makes the next mark 20.
		m_NextTravelDistancePoint += VozozovuvConfig::Values().TravelDistanceBeforeScoreIncrease;
		m_GameController->GrantTravelPoint();
	}
	if (x > m_NextTravelDistanceColourChange)
	{
		m_NextTravelDistanceColourChange += VozozovuvConfig::Values().TravelDistanceBeforeColorChange;
		m_GameController->DoColourChange();
	}
	m_LevelController->UpdateCarPosition(x);
}

// ---- what is seen

const char* RiderCarController::IdleAnimation() const { return m_GameController->IsNight() ? "IdleNight" : "Idle_Day"; }

void RiderCarController::ChangeColor(bool isNight)
{
	// Keeps the current speed, so the change of day doesn't interrupt the pedalling.
	m_CarAnimator->Play(IdleAnimation(), {.Speed = m_CarAnimator->Speed(), .WrapMode = WrapMode::Loop});
	ShowRagdollByNight(isNight);
	if (isNight) RiderAudioController::PlayNightAmbientLoop();
	else RiderAudioController::PlayDayAmbientLoop();
}

void RiderCarController::ShowRagdollByNight(bool isNight)
{
	m_RagdollBackWheel->SwitchSprite(isNight ? "Bike_Wheel_B_Night" : "Bike_Wheel_B_Day");
	m_RagdollFrontWheel->SwitchSprite(isNight ? "Bike_Wheel_F_Night" : "Bike_Wheel_F_Day");
	m_RagdollFrame->SwitchSprite(isNight ? "Bike_Frame_Night" : "Bike_Frame_Day");
}

// At 80% of top speed on the ground it gives 0.8 with the button held and 0.28 without. In the air
// speed doesn't matter: 0.4 or nothing.
float RiderCarController::PedallingSpeed() const
{
	const float speed = glm::length(CurrentVelocity()) / VozozovuvConfig::Values().CarMaxSpeed;
	if (m_WheelsTouching) return m_IsButtonPressed ? std::min(speed, 1.f) : std::min(speed / 2, 1.f) * PedallingAlong;
	return m_IsButtonPressed ? PedallingInAir : 0;
}

}
