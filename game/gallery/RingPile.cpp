/*
 * Keeps the rings and answers what the toy asks of them: which one lies where, which is highest,
 * which is covered, and whether the pile still stands. PlaceOf turns the current shape into
 * positions, and OnWake, HasFallen and Build all rely on it. So a change of m_Shape moves the
 * places at once, while the rings get there only in the course of Build. Physics moves the rings
 * except while Build holds them kinematic.
 */
#include "RingPile.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <engine/physics2d/Physics2D.h>

namespace RadazTrovapark::Gallery
{

REGISTER(RingPile)

namespace
{

constexpr float Floor = -550;
constexpr float FlightSeconds = 3 * RingPile::Step;
constexpr float EchoSeconds = 0.09f;
constexpr size_t Leap = 5;                   // from one invited ring to the next: of twelve, each has its turn
constexpr float KickSpeed = 800, Drag = 170; // units a second

}

void RingPile::OnWake()
{
	for (MusicalRing* ring : Owner().GetAllBelow<MusicalRing>()) m_Rings.emplace_back(ring);
	for (size_t i = 0; i < m_Rings.size(); ++i) m_Rings[i]->Owner().SetPosition(PlaceOf(i));
}

// Higher ones lie in front, so that one sees their tops.
glm::vec3 RingPile::PlaceOf(size_t ring) const
{
	// Each shape needs a place for every ring, since at() throws for one that is missing.
	const glm::vec2 place = m_Shapes.at(m_Shape).places.at(ring);
	// Half a row is added because a position is a ring's middle: row 0 lies half a height above
	// the floor.
	return {place.x, Floor + (place.y + 0.5f) * MusicalRing::Height(), -0.01f * float(ring)};
}

MusicalRing* RingPile::Highest() const
{
	// A steep ring counts as 10000 lower, so it is chosen only if all of them are steep.
	const auto height = [](const MusicalRing& ring) { return ring.Place().y - (ring.Tilt() > MusicalRing::Steep ? 10000 : 0); };
	return *std::max_element(m_Rings.begin(), m_Rings.end(), [=](const auto& a, const auto& b) { return height(*a) < height(*b); });
}

MusicalRing* RingPile::At(glm::vec2 place) const
{
	for (const Ref<Collider>& hit : Physics2D::OverlapPoint(place))
		if (auto* ring = hit ? hit->Get<MusicalRing>() : nullptr) return ring;
	return *std::min_element(m_Rings.begin(), m_Rings.end(),
		[=](const auto& a, const auto& b) { return glm::distance(a->Place(), place) < glm::distance(b->Place(), place); });
}

bool RingPile::IsCovered(const MusicalRing& ring) const
{
	const float height = MusicalRing::Height();
	// The box lies around the point one ring's height above the middle, so a neighbour in the same
	// row isn't what it looks for.
	for (const Ref<Collider>& hit : Physics2D::OverlapBox(ring.Place() + glm::vec2(0, height), {1.6f * height, height / 2}))
		if (hit && hit->Get<MusicalRing>() && hit->Get<MusicalRing>() != &ring) return true;
	return false;
}

void RingPile::Press(MusicalRing& ring)
{
	ring.Squash(0.34f);
	for (const auto& other : m_Rings)
	{
		const glm::vec2 down = ring.Place() - other->Place();
		// The squash fades with depth: 0.2 for a ring one height below, 0.1 for one two heights
		// below.
		if (down.y > 0 && std::abs(down.x) < 1.5f * MusicalRing::Height()) other->Squash(0.2f * MusicalRing::Height() / down.y);
	}
}

void RingPile::KickOut(MusicalRing& ring, float way)
{
	ring.FlyOut({way * KickSpeed, KickSpeed * 0.7f});
	for (const auto& other : m_Rings) // those that lay on it are dragged along a little
	{
		const glm::vec2 from = other->Place() - ring.Place();
		// The pull fades likewise: 170 for a ring one height above, 85 at two heights.
		if (from.y > 0 && std::abs(from.x) < 2 * MusicalRing::Height())
			other->Body().AddForce({way * Drag * MusicalRing::Height() / from.y, 0}, Force::VelocityChange);
	}
}

bool RingPile::HasFallen() const
{
	const auto isInPlace = [this](const Ref<MusicalRing>& ring)
	{
		// Any place will do, not just the ring's own, so rings that have swapped places still
		// count as standing.
		for (size_t place = 0; place < m_Rings.size(); ++place)
			if (glm::distance(ring->Place(), glm::vec2(PlaceOf(place))) < MusicalRing::Height() / 2) return true;
		return false;
	};
	// Of twelve rings, five in place mean fallen (10 < 12), six don't.
	return 2 * std::count_if(m_Rings.begin(), m_Rings.end(), isInPlace) < std::ssize(m_Rings);
}

bool RingPile::IsAllLit() const
{
	return std::all_of(m_Rings.begin(), m_Rings.end(), [](const auto& ring) { return ring->IsLit(); });
}

MusicalRing* RingPile::NextUnlit()
{
	for (size_t i = 0; i < m_Rings.size(); ++i)
	{
		// From 0 it goes to 5, 10, 3, 8 and so on. The count of rings must share no factor with
		// Leap, or some would never come up.
		m_Invited = (m_Invited + Leap) % m_Rings.size();
		if (!m_Rings[m_Invited]->IsLit()) return m_Rings[m_Invited];
	}
	return nullptr;
}

void RingPile::SetLit(bool isLit) { for (const auto& ring : m_Rings) ring->SetLit(isLit); }

void RingPile::Wave(float secondsEach)
{
	for (size_t i = 0; i < m_Rings.size(); ++i) Tween::Delay(m_Rings[i], float(i) * secondsEach, [ring = m_Rings[i]]
	{
		ring->Shine(1);
		ring->Squash(0.3f);
	});
}

bool RingPile::HearHit(float strength)
{
	const double now = Time::SinceStart();
	// The echo starts at twice the last strength and fades, so an equally strong hit is heard
	// again after about 0.06 seconds, a stronger one sooner.
	const float echo = 2 * m_LastStrength * std::exp(-float(now - m_LastHit) / EchoSeconds);
	if (strength < echo) return false;
	m_LastStrength = strength;
	m_LastHit = now;
	return true;
}

float RingPile::TimeToNextStep() const { return m_Tune->IsPlaying() ? Step - std::fmod(m_Tune->Position(), Step) : 0; }

Routine RingPile::Build()
{
	m_Shape = (m_Shape + 1) % int(m_Shapes.size());
	// Gravity and collisions would otherwise pull the rings off the path of their tweens.
	for (const auto& ring : m_Rings) ring->Body().SetKinematic(true);
	// Starting on a step of the tune puts each landing on one too, as waits and flights are whole
	// steps.
	co_await Seconds(TimeToNextStep());
	for (size_t i = 0; i < m_Rings.size(); ++i)
	{
		SceneObject* ring = &m_Rings[i]->Owner();
		const float wait = float(i) * Step;
		Tween::Turn(ring, 0, FlightSeconds).After(wait);
		Tween::Move(ring, PlaceOf(i), FlightSeconds).After(wait).Ease(Ease::InOutCubic).OnComplete(this, [this, i]
		{
			m_Rings[i]->Ring(0.7f);
			m_Rings[i]->Squash(0.25f);
		});
	}
	// With twelve rings the last one starts after 11 steps and lands after 14. Waiting 15 lets it
	// arrive before physics takes over.
	co_await Seconds(FlightSeconds + float(m_Rings.size()) * Step);
	for (const auto& ring : m_Rings) ring->Body().SetKinematic(false);
}

}
