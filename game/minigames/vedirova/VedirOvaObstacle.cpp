#include "VedirOvaObstacle.h"
#include <engine/animation/Tween.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Time.h>
#include <engine/physics2d/Colliders2D.h>

namespace RadazTrovapark::VedirOva
{

REGISTER(VedirOvaObstacle)

namespace
{

constexpr float Radius = 104;                              // of the way round the smallest ring that they run on
constexpr std::array<float, 3> LayerSizes{1, 1.333f, 1.666f};
constexpr float OBSTACLE_BASE_SPEED_MIN = 90, OBSTACLE_BASE_SPEED_MAX = 180; // degrees a second
constexpr float SCALE_TIME = 0.25f;
constexpr float FlightTime = 0.45f, FlightWay = 260, FlightSize = 0.4f;
constexpr float Foot = 180;                                // where the beam comes in, degrees from the top
constexpr float ForesightStep = 0.06f;                      // seconds
constexpr float CutAngle = 22.6f;                          // a beetle that is nearer to it than that is in the beam

const std::array<std::vector<float>, VedirOvaObstacle::OBSTACLES_AVAILABLE> s_Shapes = {{
	{0}, {0, 180}, {0, 120, 240}, {0, 90, 180, 270}, {0, 38}, {0, 38, 180, 218}, {0, 90}, {0, 60, 120}, {0, 38, 76}, {0, 60, 180, 240}, {0, 38, 180}}};

// Factors over the time in seconds, again and again.
const std::array<Curve, VedirOvaObstacle::MOVEMENTS_AVAILABLE> s_Movements = {
	Curve::Smooth({{0, 1}}),
	Curve::Smooth({{0, 0.6f}, {2, 1.4f}, {4, 0.6f}}),
	Curve::Smooth({{0, 1.2f}, {1.6f, 1.2f}, {2, 0.25f}, {2.6f, 0.25f}, {3, 1.2f}}),   // stop for a rest
	Curve::Smooth({{0, 1.1f}, {2.4f, 1.1f}, {3.2f, -1.1f}, {5.6f, -1.1f}, {6.4f, 1.1f}}), // to and fro
	Curve::Smooth({{0, 1.4f}})};

glm::vec3 Clockwise(float degrees) { return {std::sin(glm::radians(degrees)), std::cos(glm::radians(degrees)), 0}; }

}

void VedirOvaObstacle::OnWake()
{
	for (SceneObject* chunk : Owner().Children()) m_Chunks.emplace_back(chunk);
	Vanish();
}

void VedirOvaObstacle::Initialize(int shape, int movement)
{
	m_Angles = &s_Shapes.at(size_t(shape - 1));
	m_SpeedCurve = &s_Movements.at(size_t(movement - 1));
	m_LifeTime = 0;
	m_LifeTimeMultiplier = GlobalRandom::Range(0.8f, 1.5f);
	m_CurrentAngle = GlobalRandom::Range(0.f, 360.f);
	m_BaseSpeed = GlobalRandom::Range(OBSTACLE_BASE_SPEED_MIN, OBSTACLE_BASE_SPEED_MAX);
	if (GlobalRandom::Value() < 0.5f) m_BaseSpeed = -m_BaseSpeed;
	m_IsThere = true;

	for (size_t i = 0; i < m_Chunks.size(); ++i)
	{
		SceneObject& chunk = *m_Chunks[i];
		Tweens::Kill(&chunk);
		chunk.SetActive(i < m_Angles->size());
		if (!chunk.IsActive()) continue;
		chunk.Need<CircleCollider2D>().SetEnabled(true);
		chunk.Find("Beetle/flight")->SetActive(false);
		chunk.SetLocalScale(0.01f);
		Tween::Scale(&chunk, LayerSizes.at(size_t(m_LayerNumber - 2)), SCALE_TIME).Ease(Ease::OutBack);
	}
	PlaceChunks();
	for (const auto& chunk : m_Chunks) chunk->ShowHereAtOnce();
}

void VedirOvaObstacle::DestroyObstacle()
{
	if (!std::exchange(m_IsThere, false)) return;
	for (size_t i = 0; i < m_Angles->size(); ++i)
	{
		SceneObject* chunk = m_Chunks[i];
		Tweens::Kill(chunk);
		chunk->Need<CircleCollider2D>().SetEnabled(false);
		chunk->Find("Beetle/flight")->SetActive(true);
		const glm::vec3 way = Clockwise(m_CurrentAngle + (*m_Angles)[i]);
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
	m_CurrentAngle = std::remainder(m_CurrentAngle + SpeedAt(m_LifeTime) * Time::PhysicsStep(), 360.f);
	PlaceChunks();
}

float VedirOvaObstacle::SpeedAt(float lifeTime) const
{
	const float length = m_SpeedCurve->Length();
	return m_BaseSpeed * (*m_SpeedCurve)(length > 0 ? std::fmod(lifeTime, length) : 0);
}

float VedirOvaObstacle::AngleIn(float seconds) const
{
	float angle = m_CurrentAngle;
	for (float time = 0; time < seconds; time += ForesightStep)
		angle += SpeedAt(m_LifeTime + time * m_LifeTimeMultiplier) * std::min(ForesightStep, seconds - time);
	return angle;
}

glm::vec3 VedirOvaObstacle::PlaceOf(size_t chunk) const
{
	return Clockwise(m_CurrentAngle + (*m_Angles)[chunk]) * (Radius * LayerSizes.at(size_t(m_LayerNumber - 2)));
}

void VedirOvaObstacle::PlaceChunks()
{
	for (size_t i = 0; i < m_Angles->size(); ++i) m_Chunks[i]->SetLocalPosition(PlaceOf(i));
}

SceneObject* VedirOvaObstacle::WhoCutsBeamIn(float seconds) const
{
	if (!m_IsThere) return nullptr;
	const float angle = AngleIn(seconds) - Foot;
	for (size_t i = 0; i < m_Angles->size(); ++i) if (std::abs(std::remainder(angle + (*m_Angles)[i], 360.f)) < CutAngle) return m_Chunks[i];
	return nullptr;
}

}
