/*
 * Moves a group of beetles round a ring, all with one angle and one speed, each at its own fixed
 * offset. Initialize draws start, direction and pace at random, and each physics step moves the
 * angle along the speed curve. AngleIn runs the same motion ahead of time, which lets
 * WhoCutsBeamIn tell who will stand in the beam. m_IsThere is true from Initialize until
 * DestroyObstacle or Vanish, and without it nothing runs or blocks.
 */
#include "VedirOvaObstacle.h"
#include <engine/animation/Tween.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Time.h>
#include <engine/physics2d/Colliders2D.h>

namespace RadazTrovapark::VedirOva
{

REGISTER(VedirOvaObstacle)
REGISTER(VedirOvaObstacleCurves)

namespace
{

constexpr float Radius = 104;                              // of the way round the second ring
// Serves both as the beetles' scale and as the factor for Radius: on the innermost ring they run
// at 104 * 0.6 = 62.4.
constexpr std::array<float, 4> LayerSizes{0.6f, 1, 1.333f, 1.666f};
constexpr float SCALE_TIME = 0.25f;
constexpr float FlightTime = 0.45f, FlightWay = 260, FlightSize = 0.4f;
constexpr float Foot = 180;                                // where the beam comes in, degrees from the top
constexpr float ForesightStep = 0.06f;                      // seconds
constexpr float CutAngle = 22.6f;                          // a beetle that is nearer to it than that is in the beam

// Zero degrees points up, 90 to the right.
glm::vec3 Clockwise(float degrees) { return {std::sin(glm::radians(degrees)), std::cos(glm::radians(degrees)), 0}; }

}

void VedirOvaObstacle::OnWake()
{
	for (SceneObject* chunk : Owner().Children()) m_Chunks.emplace_back(chunk);
	Vanish();
}

void VedirOvaObstacle::Initialize(int shape, int movement)
{
	m_Angles = m_Curves->Angles(shape);
	m_SpeedCurve = m_Curves->Speed(movement);
	m_LifeTime = 0;
	// Changes only how fast the speed curve is run through, not the speed that it yields.
	m_LifeTimeMultiplier = GlobalRandom::Range(0.8f, 1.5f);
	m_CurrentAngle = GlobalRandom::Range(0.f, 360.f);
	m_BaseSpeed = GlobalRandom::Range(m_Curves->BaseSpeed().x, m_Curves->BaseSpeed().y);
	if (GlobalRandom::Value() < 0.5f) m_BaseSpeed = -m_BaseSpeed;
	m_IsThere = true;

	// There must be at least as many chunks as the shape has angles; the ones left over are
	// switched off.
	for (size_t i = 0; i < m_Chunks.size(); ++i)
	{
		SceneObject& chunk = *m_Chunks[i];
		Tweens::Kill(&chunk);
		chunk.SetActive(i < m_Angles.size());
		if (!chunk.IsActive()) continue;
		chunk.Need<CircleCollider2D>().SetEnabled(true);
		chunk.Find("Beetle/flight")->SetActive(false);
		chunk.SetLocalScale(0.01f);
		Tween::Scale(&chunk, LayerSizes.at(size_t(m_LayerNumber - 1)), SCALE_TIME).Ease(Ease::OutBack);
	}
	PlaceChunks();
	for (const auto& chunk : m_Chunks) chunk->ShowHereAtOnce();
}

void VedirOvaObstacle::DestroyObstacle()
{
	// A second call does nothing. With the flag down, OnPhysicsStep no longer pulls the beetles
	// back to the ring as they fly off.
	if (!std::exchange(m_IsThere, false)) return;
	for (size_t i = 0; i < m_Angles.size(); ++i)
	{
		SceneObject* chunk = m_Chunks[i];
		Tweens::Kill(chunk);
		chunk->Need<CircleCollider2D>().SetEnabled(false);
		chunk->Find("Beetle/flight")->SetActive(true);
		const glm::vec3 way = Clockwise(m_CurrentAngle + m_Angles[i]);
		Tween::MoveLocal(chunk, chunk->LocalPosition() + way * FlightWay, FlightTime).Ease(Ease::InQuad);
		Tween::Scale(chunk, FlightSize, FlightTime).Ease(Ease::InQuad).OnComplete(chunk, [chunk] { chunk->SetActive(false); });
	}
}

void VedirOvaObstacle::Vanish()
{
	m_IsThere = false;
	for (const auto& chunk : m_Chunks)
	{
		Tweens::Kill(chunk);
		chunk->SetActive(false);
	}
}

void VedirOvaObstacle::OnPhysicsStep()
{
	if (!m_IsThere) return;
	m_LifeTime += Time::PhysicsStep() * m_LifeTimeMultiplier;
	// Keeps the angle between -180 and 180: 179 + 3 becomes -178.
	m_CurrentAngle = std::remainder(m_CurrentAngle + SpeedAt(m_LifeTime) * Time::PhysicsStep(), 360.f);
	PlaceChunks();
}

float VedirOvaObstacle::SpeedAt(float lifeTime) const
{
	const float length = m_SpeedCurve.Length();
	// The curve repeats after its length; a length of zero would make fmod return NaN.
	return m_BaseSpeed * m_SpeedCurve(length > 0 ? std::fmod(lifeTime, length) : 0);
}

float VedirOvaObstacle::AngleIn(float seconds) const
{
	float angle = m_CurrentAngle;
	// The last step is cut short: 0.1 seconds are 0.06 and 0.04. For zero or less the present
	// angle comes back. The result is not wrapped, which the caller's remainder takes care of.
	for (float time = 0; time < seconds; time += ForesightStep)
		angle += SpeedAt(m_LifeTime + time * m_LifeTimeMultiplier) * std::min(ForesightStep, seconds - time);
	return angle;
}

glm::vec3 VedirOvaObstacle::PlaceOf(size_t chunk) const
{
	return Clockwise(m_CurrentAngle + m_Angles[chunk]) * (Radius * LayerSizes.at(size_t(m_LayerNumber - 1)));
}

void VedirOvaObstacle::PlaceChunks()
{
	for (size_t i = 0; i < m_Angles.size(); ++i) m_Chunks[i]->SetLocalPosition(PlaceOf(i));
}

SceneObject* VedirOvaObstacle::WhoCutsBeamIn(float seconds) const
{
	if (!m_IsThere) return nullptr;
	const float angle = AngleIn(seconds) - Foot;
	// The remainder gives the shorter way to the foot, on either side. A beetle at 200 degrees is
	// 20 away and in the beam, one at 205 is 25 away and clear of it.
	for (size_t i = 0; i < m_Angles.size(); ++i) if (std::abs(std::remainder(angle + m_Angles[i], 360.f)) < CutAngle) return m_Chunks[i];
	return nullptr;
}

}
