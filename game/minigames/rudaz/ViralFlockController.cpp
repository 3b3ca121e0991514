/*
 * Moves the flock as one body, with one place, heading and speed, and gives its members their
 * places in it. Init() begins anew with a single germ, which drifts straight on at base speed
 * until the run starts; from then on the joystick steers and the run time sets the speed. Later
 * joinings and losses lay the members out afresh in rings and fit the gather radius to them. When
 * the last one is lost, the run ends first and LastVirusLost follows.
 */
#include "ViralFlockController.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Rudaz
{

REGISTER(ViralFlockController)

namespace
{

constexpr glm::vec2 STARTING_UNIT_INITIAL_POSITION{0, -25};
constexpr int FLOCK_CIRCLE_POPULATION_VALUES[] = {1, 7, 15, 24, 40, 63, 99, 166, 256}; // rings farther out hold as many as the last

int PopulationOf(int ring) { return FLOCK_CIRCLE_POPULATION_VALUES[std::min<size_t>(size_t(ring), std::size(FLOCK_CIRCLE_POPULATION_VALUES) - 1)]; }

}

void ViralFlockController::Init(ViralAlliedUnit& first)
{
	m_HasStarted = false;
	m_RunTime = m_Heading = 0;
	m_CurrentFlockSpeed = ViralConfig::Values().FlockBaseSpeed;
	m_Inputs->Init();
	m_Flock.clear();
	// Has to come before AddUnitToFlock(), which measures the germ's offset from here.
	Owner().SetPosition(glm::vec3(0));
	Owner().ShowHereAtOnce();
	AddUnitToFlock(first);
}

void ViralFlockController::OnGameOver()
{
	m_HasStarted = false;
	m_Inputs->SetStarted(false);
}

void ViralFlockController::OnPhysicsStep()
{
	if (m_Flock.empty()) return;
	if (m_HasStarted) MoveFlock(); // else it drifts, straight on
	Owner().Move({WayOf(m_Heading) * m_CurrentFlockSpeed * Time::PhysicsStep(), 0});
	// After the flock itself has moved, or the members would lag one step behind it.
	for (const auto& member : m_Flock) member->MoveToFlockLocation(Place(), m_Heading);
}

void ViralFlockController::MoveFlock()
{
	m_RunTime += Time::PhysicsStep();
	m_CurrentFlockSpeed = m_SpeedCurve(BlendRatio(0, ViralConfig::Values().MaxSpeedReachedAt, m_RunTime)) * ViralConfig::Values().FlockBaseSpeed;
	const glm::vec2 wanted = m_Inputs->CurrentDirection();
	for (const auto& member : m_Flock) member->Look().LookTo(wanted);
	// A zero direction has no angle: HeadingOf() would give 0 degrees and pull the flock to the
	// right whenever there is no input.
	if (wanted != glm::vec2(0)) m_Heading = BlendAngles(m_Heading, HeadingOf(wanted), ViralConfig::Values().FlockRotationSpeed * Time::PhysicsStep());
}

void ViralFlockController::AddUnitToFlock(ViralAlliedUnit& unit)
{
	m_Flock.push_back(&unit);
	unit.JoinFlock(Place(), ViralConfig::Values().FlockToLocationDuration);
	// The first germ takes the starting place and raises no event, so nobody cheers for it.
	if (m_Flock.size() > 1)
	{
		ReCalculateFlockPositions();
		return VirusJoinedFlock(unit);
	}
	m_GatherRadius = ViralConfig::Values().FlockBaseGatherRadius;
	unit.SetFlockLocation(STARTING_UNIT_INITIAL_POSITION);
}

void ViralFlockController::OnVirusDestroyed(ViralAlliedUnit& unit)
{
	// A second call for the same germ ends here. It leaves the list before the events go out, so
	// listeners see the flock without it.
	if (std::erase(m_Flock, &unit) == 0) return;
	unit.DestroyUnit();
	VirusLost(unit);
	if (!m_Flock.empty()) return ReCalculateFlockPositions();
	OnGameOver();
	LastVirusLost(unit);
}

bool ViralFlockController::IsRingFull() const
{
	int left = int(m_Flock.size());
	// Takes off whole rings. 8 germs leave 8 - 1 - 7 = 0, which is full; 10 leave 10 - 1 - 7 - 15
	// = -13, which is not. An empty flock counts as full.
	for (int ring = 0; left > 0; ++ring) left -= PopulationOf(ring);
	return left == 0;
}

std::vector<glm::vec2> ViralFlockController::PlacesFor(int count, float ringDistance)
{
	std::vector<glm::vec2> places;
	for (int ring = 0; count > 0; ++ring)
	{
		const int here = std::min(count, PopulationOf(ring));
		for (int i = 1; i <= here; ++i)
		{
			// Divided by those who are here, not by what the ring could hold, so that a ring begun
			// is spread evenly. Of 10 germs one is in the middle, 7 are in the first ring, and the
			// last 2 face each other in the second.
			const float angle = 2 * glm::pi<float>() * float(i) / float(here);
			places.push_back(glm::vec2(std::cos(angle), std::sin(angle)) * float(ring) * ringDistance);
		}
		count -= here;
	}
	return places;
}

// The newest ones choose first, and each takes the place that is nearest.
void ViralFlockController::ReCalculateFlockPositions()
{
	std::vector<glm::vec2> places = PlacesFor(int(m_Flock.size()), ViralConfig::Values().FlockUnitDistance);
	// The last place lies on the outermost ring, so its length is that ring's radius: twice the
	// unit distance for 10 germs. There must be at least one germ.
	m_GatherRadius = ViralConfig::Values().FlockBaseGatherRadius + glm::length(places.back()) * ViralConfig::Values().FlockGatherRadiusGrowthModifier;
	for (auto member = m_Flock.rbegin(); member != m_Flock.rend(); ++member)
	{
		const glm::vec2 from = (*member)->FlockPosition();
		const auto nearest = std::min_element(places.begin(), places.end(), [&](glm::vec2 a, glm::vec2 b) { return glm::distance(from, a) < glm::distance(from, b); });
		(*member)->SetFlockLocation(*nearest);
		// A place goes to one germ only. There are as many places as germs, so the last still
		// finds one. The erasing comes after the place has been read, as it ends the iterator.
		places.erase(nearest);
	}
}

}
