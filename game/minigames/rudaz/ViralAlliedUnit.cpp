/*
 * Carries one germ through its life. Loose, it moves as ViralUnit does; in the flock its position
 * is an offset that glides from one place to the next; once lost, it drifts, sulks and vanishes.
 * Dress() has to come before spawning and stepping, as both use the look it makes. The flock calls
 * JoinFlock(), then SetFlockLocation(), and from then on MoveToFlockLocation() at each physics
 * step.
 */
#include "ViralAlliedUnit.h"
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <engine/core/Whims.h>

namespace RadazTrovapark::Rudaz
{

REGISTER(ViralAlliedUnit)

namespace
{

constexpr float ALLIED_UNIT_MOVEMENT_SPEED = 50, ALLIED_UNIT_TURN_SPEED = 2;
constexpr float CLEANUP_DELAY = 3;
constexpr float VanishTime = 0.25f; // the last of it
constexpr float DriftSpeed = 420, DriftDrag = 1.6f;
constexpr float SulkingSize = 0.62f; // nobody shall take it for one that comes along
constexpr float BehindTheSwarm = 1.5f; // so deep: who sulks is in nobody's way
constexpr float PopTime = 0.12f;
constexpr float HugTime = 0.35f, HugShift = 14;

}

void ViralAlliedUnit::Dress(eVirus skin)
{
	m_CurrentType = skin;
	m_Look = GermLook::New(skin, m_VisualAnchor);
}

void ViralAlliedUnit::OnSpawned(glm::vec2 place, float heading)
{
	m_CurrentTurnRate = ALLIED_UNIT_TURN_SPEED;
	m_CurrentMovementSpeed = ALLIED_UNIT_MOVEMENT_SPEED;
	Owner().SetPosition({place, 0});
	Owner().SetActive(true);
	ShowBubble(true);
	m_Look->Rest();
	m_Look->LookTo(glm::vec2(0));
	ViralUnit::OnSpawned(place, heading);
}

void ViralAlliedUnit::Step()
{
	ViralUnit::Step();
	m_Look->SwimTo(Heading());
	if (IsAlive()) return;
	m_TimeLeft -= Time::PhysicsStep();
	// Drag takes a share of the speed, not a fixed amount: with a step of 0.02 seconds, 3.2
	// percent each time.
	m_Drift *= 1 - DriftDrag * Time::PhysicsStep();
	Owner().Move({m_Drift * Time::PhysicsStep(), 0});
}

void ViralAlliedUnit::JoinFlock(glm::vec2 flock, float secondsToPlace)
{
	m_State = eUnitState::FLOCKING;
	m_FlockToLocationDuration = secondsToPlace;
	// The offset it has at this moment, so that the glide begins where the germ is and it does not
	// jump.
	m_FlockPosition = Place() - flock;
	ShowBubble(false);
}

void ViralAlliedUnit::SetFlockLocation(glm::vec2 place)
{
	// Starts from wherever it is now, even halfway to an earlier place, so a new layout makes no
	// jump either.
	m_FlockStartPosition = m_FlockPosition;
	m_FlockLocation = place;
	m_FlockTime = 0;
}

void ViralAlliedUnit::MoveToFlockLocation(glm::vec2 flock, float heading)
{
	m_FlockTime += Time::PhysicsStep();
	m_FlockPosition = glm::mix(m_FlockStartPosition, m_FlockLocation, BlendRatio(0, m_FlockToLocationDuration, m_FlockTime));
	Owner().SetPosition({flock + m_FlockPosition, Owner().Position().z});
	m_Look->SwimTo(heading);
}

void ViralAlliedUnit::Hug(glm::vec2 newcomer)
{
	// Ends a hug or cheer that is still under way, so that the two do not add up.
	Tweens::Complete(m_VisualAnchor.Get());
	Tween::PunchMove(m_VisualAnchor, {Normalized(newcomer - m_FlockPosition) * HugShift, 0}, HugTime, 1);
	Tween::PunchScale(m_VisualAnchor, {-0.08f, 0.05f, 0}, HugTime, 1);
}

void ViralAlliedUnit::Cheer(float seconds, float jump)
{
	m_Look->Feel("glad", seconds);
	Tweens::Complete(m_VisualAnchor.Get());
	// A jump of 0.22 stretches it by 0.22 upwards and narrows it by 0.11.
	Tween::PunchScale(m_VisualAnchor, {-jump / 2, jump, 0}, 0.35f, 1);
}

void ViralAlliedUnit::DestroyUnit()
{
	// Worked out before the base class destroys the unit, while the state still tells whether it
	// was in the flock. A member flies outwards from the middle at 210 to 630 units a second; a
	// loose germ stays where it is.
	m_Drift = IsPartOfFlock() ? Normalized(m_FlockPosition) * Whims().Range(0.5f, 1.5f) * DriftSpeed : glm::vec2(0); // no heap of those who were caught together
	ViralUnit::DestroyUnit();
	Owner().SetPosition({Place(), BehindTheSwarm});
	m_TimeLeft = CLEANUP_DELAY;
	m_Look->Feel("sulky");
	ShowBubble(true);
	Tweens::Kill(&Owner());
	Tween::Scale(&Owner(), SulkingSize, 0.3f);
	// Begins after 2.75 seconds, so that it is through when m_TimeLeft runs out and HasGone()
	// turns true.
	Tween::Vanish(&Owner(), VanishTime).After(CLEANUP_DELAY - VanishTime);
}

void ViralAlliedUnit::ShowBubble(bool isWhole)
{
	// The hiding after an earlier pop may still be waiting, and would switch off a bubble that has
	// just been made whole again.
	Tweens::Kill(m_Bubble.Get());
	m_Bubble->SetActive(true);
	m_Bubble->SetLocalScale(1);
	m_Bubble->Find("bubble")->SetActive(isWhole);
	m_Bubble->Find("pop")->SetActive(!isWhole);
	if (!isWhole) Tween::Delay(m_Bubble, PopTime, [this] { m_Bubble->SetActive(false); });
}

}
