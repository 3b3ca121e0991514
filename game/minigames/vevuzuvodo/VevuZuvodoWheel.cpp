/*
 * Turns the planet, keeps the list of what sticks in it and plays its hits and its end. Initialize
 * has to come before the thorns are added, since it empties that list along with the last planet's
 * marks and tweens. The physics step then moves m_Angle, and the search for a free gap reckons
 * with this angle, the speed and the darts' own angles. Explode stops the turning, and Burst
 * follows after a short delay.
 */
#include "VevuZuvodoWheel.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::VevuZuvodo
{

REGISTER(VevuZuvodoWheel)

using Radaz::Audio::AudioManager;

namespace
{

constexpr std::array PlanetNames{"paper", "sweet", "moon"};
constexpr const char* BossName = "boss";
constexpr int Ramps = 5;                  // the last one is the boss's
constexpr float ChangeSpeedTime = 1.5f;   // seconds
constexpr float RocketDistance = 214;     // its tip is a little way in
constexpr float ThornDistance = 150;
constexpr float NearMiss = 42;            // degrees: so near, they are startled
constexpr float ShakeTime = 0.3f;
constexpr float DartDropDelay = 0.15f;    // from the last hit until all flies apart
constexpr float DropSpeed = 5;            // times as fast as one that is lost
constexpr float BabySize = 0.42f;
constexpr float BabyHop = 0.25f, BabyFall = 0.5f; // seconds
constexpr float CrownWidth = 26, CrownHop = 104; // degrees, units
constexpr int HitsForGiggle = 3;

}

void VevuZuvodoWheel::OnWake()
{
	// Taken once, before any shake or hop, so LowerEdge() stays put while the planet trembles, and
	// Mend and Burst have a place to return to.
	m_Middle = Owner().Position();
	m_Home = Owner().LocalPosition();
	m_CrownHeight = m_Crown->LocalPosition().y;
	for (const auto& part : m_GreyParts) part->MeshRenderer()->SetSharedMaterial(m_PlanetMaterial);
}

void VevuZuvodoWheel::Initialize(const WheelDifficultyData& difficulty, int level)
{
	Mend();
	m_RotationSpeed = GlobalRandom::Range(0, 2) < 1 ? -difficulty.m_Speed : difficulty.m_Speed;
	// A probability of 30 beats the draws 0 to 29 out of 0 to 99; 0 never wins and 100 always
	// does. Without a minimum time above zero the planet keeps its direction.
	m_UseChangeDirection = difficulty.m_ChangeDirectionProbability > float(GlobalRandom::Range(0, 100)) && difficulty.m_MinTimeToCheckDirection > 0;
	m_MinChangeDirectionTime = difficulty.m_MinTimeToCheckDirection;
	m_MaxChangeDirectionTime = difficulty.m_MaxTimeToCheckDirection;
	m_ChangeDirectionTimer = m_UseChangeDirection ? GlobalRandom::Range(m_MinChangeDirectionTime, m_MaxChangeDirectionTime) : 0;
	// 1 means that no turn is under way, so one that the last planet had begun isn't carried on.
	m_CurrentLerpTime = 1;
	ChooseWheel(level);
	ShowDirection();
}

// Everything that the last planet has been through.
void VevuZuvodoWheel::Mend()
{
	// First of all, or a shake or the baby's hop would move the owner again after it has been put
	// back.
	Tweens::Kill(&Owner());
	Owner().SetLocalPosition(m_Home);
	Owner().SetLocalScale(1);
	Owner().SetLocalAngles({0, 0, 0});
	m_IsExploding = false;
	m_Hits = 0;
	m_Stuck.clear();
	for (const auto& hole : m_Holes) hole->SetActive(false);
	ShowCracks(0);
	m_Face->Rest();
}

void VevuZuvodoWheel::ChooseWheel(int level)
{
	const bool isBoss = IsBoss(level);
	m_Planets->Show(isBoss ? BossName : PlanetNames[size_t(GlobalRandom::Range(0, int(PlanetNames.size())))]);
	// An ordinary planet draws from ramps 0 to 3; ramp 4 is kept for the boss.
	const int ramp = isBoss ? Ramps - 1 : GlobalRandom::Range(0, Ramps - 1);
	// Red points at the middle of a ramp's fifth: ramp 2 gives 0.5, the boss's ramp 4 gives 0.9.
	for (const auto& part : m_GreyParts) part->SetColor({(float(ramp) + 0.5f) / Ramps, 1, 0, 1});
	m_Crown->SetActive(isBoss);
	m_Lids->SetActive(isBoss);
}

// ---- turning

void VevuZuvodoWheel::OnPhysicsStep()
{
	if (m_IsExploding) return;
	UpdateSpeed();
	// remainder() keeps the angle between -180 and 180, so it doesn't lose precision however long
	// the planet turns.
	m_Angle = std::remainder(m_Angle + m_RotationSpeed * Time::PhysicsStep(), 360.f);
	m_WheelTransform->SetLocalAngles({0, 0, m_Angle});
}

void VevuZuvodoWheel::UpdateSpeed()
{
	if (!m_UseChangeDirection) return;
	// The timer runs only between turns. Once it is up, the speed of that moment is kept as the
	// start, because m_RotationSpeed itself changes at each step of the turn.
	if (m_CurrentLerpTime >= 1)
	{
		m_ChangeDirectionTimer -= Time::PhysicsStep();
		if (m_ChangeDirectionTimer > 0) return;
		m_LerpStartSpeed = m_RotationSpeed;
		m_CurrentLerpTime = 0;
	}
	m_CurrentLerpTime = std::min(m_CurrentLerpTime + Time::PhysicsStep() / ChangeSpeedTime, 1.f);
	// From 90 degrees a second it slows to 0 after 0.75 seconds and reaches -90 after 1.5.
	m_RotationSpeed = glm::mix(m_LerpStartSpeed, -m_LerpStartSpeed, m_CurrentLerpTime);
	ShowDirection();
	if (m_CurrentLerpTime >= 1) m_ChangeDirectionTimer = GlobalRandom::Range(m_MinChangeDirectionTime, m_MaxChangeDirectionTime);
}

void VevuZuvodoWheel::ShowDirection() { m_Direction->Show(m_RotationSpeed > 0 ? "left" : "right"); }

// The crown doesn't turn: it hops over what passes below it.
void VevuZuvodoWheel::OnFrame()
{
	if (!m_Crown->IsActive()) return;
	// 180 is the top of the planet. Looking 0.1 seconds ahead gives the crown time to rise before
	// the dart is below it.
	const float wanted = FindNear(180, CrownWidth, 0.1f) ? CrownHop : 0;
	// The cap at 1 keeps a long frame from carrying the crown past its goal.
	m_CrownHop = glm::mix(m_CrownHop, wanted, std::min(14 * Time::Frame(), 1.f));
	m_Crown->SetLocalPosition({0, m_CrownHeight + m_CrownHop, 0});
}

// ---- what sticks in it

VevuZuvodoDartObject* VevuZuvodoWheel::FindNear(float angle, float gap, float secondsAhead) const
{
	// A dart's angle on the wheel plus the wheel's own angle is where it stands now, with 0 at the
	// bottom. A dart at 350 on a wheel turned by 20 gives 370, which remainder() makes 10. The
	// first dart within the gap is returned, not the nearest.
	const float turned = m_Angle + m_RotationSpeed * secondsAhead - angle;
	for (const auto& dart : m_Stuck) if (std::abs(std::remainder(dart->AngleOnWheel() + turned, 360.f)) < gap) return dart;
	return nullptr;
}

// Half a rocket's width seen from the middle, twice, as both rockets take up room. Inside the
// planet the gap is the one at its edge, because max() holds the distance at Radius.
float VevuZuvodoWheel::GapAt(float distance) { return 2 * glm::degrees(std::atan(VevuZuvodoDartObject::HalfWidth / std::max(distance, Radius))); }

VevuZuvodoDartObject* VevuZuvodoWheel::InTheWay(float distance, float secondsAhead) const { return FindNear(0, GapAt(distance), secondsAhead); }

void VevuZuvodoWheel::AddObstacle(VevuZuvodoDartObject& obstacle, float angle)
{
	obstacle.StickAt(*m_StuckParent, angle, ThornDistance, true);
	m_Stuck.push_back(&obstacle);
}

void VevuZuvodoWheel::StickDart(VevuZuvodoDartObject& dart)
{
	// Minus the wheel's angle cancels the turning, so the dart sits at the bottom at this moment
	// and from then on moves with the wheel.
	dart.StickAt(*m_StuckParent, -m_Angle, RocketDistance, false);
	dart.Face().Show("glad");
	// Before the dart joins the list, or it would find itself at a difference of 0 and lose its
	// glad face.
	StartleNeighbours(dart);
	m_Stuck.push_back(&dart);
}

void VevuZuvodoWheel::StartleNeighbours(const VevuZuvodoDartObject& dart)
{
	for (const auto& other : m_Stuck)
		if (std::abs(std::remainder(other->AngleOnWheel() - dart.AngleOnWheel(), 360.f)) < NearMiss) other->Face().Show("startled", 0.7f);
}

void VevuZuvodoWheel::Tremble(float landedRatio)
{
	// Holes are used again from planet to planet. m_Hits grows by one at a time, so one new copy
	// is enough when they run out.
	const size_t number = size_t(m_Hits++);
	if (number >= m_Holes.size()) m_Holes.push_back(Copy(*m_HolePrefab, m_HoleParent));
	m_Holes[number]->SetLocalAngles({0, 0, -m_Angle});
	m_Holes[number]->SetActive(true);
	// With six cracks, half the darts landed show 3 - 1 = 2, and all of them 5; the last crack is
	// left for Explode. max() keeps a negative number from being turned into a size_t.
	ShowCracks(size_t(std::max(landedRatio * float(m_DamageSprites.size()) - 1, 0.f)));
	Tween::PunchMove(&Owner(), {0, 16, 0}, ShakeTime, 3, 0.6f);
	Tween::PunchScale(&Owner(), {0.06f, -0.07f, 0}, ShakeTime, 3, 0.5f);
	// The giggle comes with hits 3, 6, 9 and so on; the others only make it squint.
	if (m_Hits % HitsForGiggle) return m_Face->Show("squint", 0.28f);
	m_Face->Show("glad", 0.6f);
	AudioManager::Instance().PlaySFX("vevuzuvodo/planet_giggle");
}

void VevuZuvodoWheel::ShowCracks(size_t count)
{
	for (size_t i = 0; i < m_DamageSprites.size(); ++i)
	{
		SceneObject& crack = *m_DamageSprites[i];
		// Cracks that stay as they are get skipped, so only a new one jumps out.
		if (crack.IsActive() == (i < count)) continue;
		crack.SetActive(i < count);
		if (i < count) Tween::PunchScale(&crack, {0.25f, 0.25f, 0}, ShakeTime, 2, 0.5f);
	}
}

void VevuZuvodoWheel::Laugh()
{
	m_Face->Show("glad");
	for (const auto& dart : m_Stuck) dart->Face().Show("glad");
}

// ---- its end

void VevuZuvodoWheel::Explode()
{
	m_IsExploding = true;
	ShowCracks(m_DamageSprites.size());
	m_Face->Show("startled");
	Tween::Delay(&Owner(), DartDropDelay, {this, &VevuZuvodoWheel::Burst});
}

void VevuZuvodoWheel::Burst()
{
	m_ExplosionOL->Owner().SetActive(true);
	m_ExplosionOL->Play();
	m_Sweets->At(m_Middle);
	for (const auto& hole : m_Holes) hole->SetActive(false);
	ShowCracks(0);
	// The shake of the last hit is ended and the planet stands at full size in its place before
	// the darts are let go. They keep their place in the world, so they would otherwise keep the
	// distortion too. Only then does the planet shrink to the baby.
	Tweens::Kill(&Owner());
	Owner().SetLocalPosition(m_Home);
	Owner().SetLocalScale(1);
	for (const auto& dart : m_Stuck)
	{
		dart->Owner().SetParent(Owner().Parent(), Keep::World); // or it would shrink and hop along with the baby
		dart->FlingDartAway(m_Middle, DropSpeed);
	}
	Owner().SetLocalScale(BabySize);
	// The baby hops towards positive x if the planet turned counter-clockwise, otherwise the other
	// way. The move sideways and the spin last 0.75 seconds, as long as the rise and the fall
	// together.
	const float side = m_RotationSpeed > 0 ? 1.f : -1.f;
	Sequence(&Owner())
		.Append(Tween::MoveLocal(&Owner(), Axis::Y, m_Home.y + 190, BabyHop).Ease(Ease::OutQuad))
		.Append(Tween::MoveLocal(&Owner(), Axis::Y, m_Home.y - 430, BabyFall).Ease(Ease::InQuad));
	Tween::MoveLocal(&Owner(), Axis::X, side * 640, BabyHop + BabyFall).Ease(Ease::InQuad);
	Tween::Turn(&Owner(), {0, 0, side * -200}, BabyHop + BabyFall).Relative();
}

}
