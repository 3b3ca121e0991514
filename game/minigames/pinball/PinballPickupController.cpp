#include "PinballPickupController.h"
#include <engine/core/GlobalRandom.h>
#include <engine/core/Layers.h>
#include <engine/physics2d/Physics2D.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballPickupController)

using TargetPool = Radaz::Patterns::Pooling::Generic::Pool<PinballTarget*>;

namespace
{

constexpr int TARGET_POOL_SIZE = 2;
constexpr float TARGET_Z_DEPTH = -2;
constexpr float FromBall = 2.2f; // where a new one appears, at least
const glm::vec2 MiddleOfPicture(0, 0.2f); // its eyes and propeller stand above it
constexpr float FromPieces = 1.25f; // of the table
constexpr float WayWidth = 0.9f; // to each side: the ball, and some room
constexpr float Steepness = 1.5f; // of the flattest way that a flipper throws it
constexpr uint32_t Table = 1u << Layers::Default;
constexpr int MostTries = 100, BestWorth = 3;

bool IsPiece(const SceneObject& object) { return !object.Get<PinballPickup>() && !object.Get<PinballBall>(); }

}

void PinballPickupController::Init()
{
	if (!m_TargetPool)
	{
		m_TargetPool = std::make_unique<TargetPool>([this] { return CreateTarget(); });
		m_TargetPool->ActionOnRelease.Add(this, &PinballPickupController::OnTargetReleased);
		m_TargetPool->Fill(TARGET_POOL_SIZE);
	}
	ResetPickups();
}

PinballTarget* PinballPickupController::CreateTarget()
{
	PinballTarget* target = Copy(*m_TargetTemplate, &Owner());
	target->Init({this, &PinballPickupController::OnTargetDestroyed});
	return target;
}

void PinballPickupController::ResetPickups() { while (PinballTarget* target = Target()) m_TargetPool->Release(target); }

void PinballPickupController::SpawnTarget()
{
	const glm::vec3 topLeft = m_TopLeftSpawnLimit->Position(), bottomRight = m_BotRightSpawnLimit->Position();
	PinballTarget* target = m_TargetPool->Get();
	m_ActiveTargets.push_back(target);
	glm::vec3 place{0};
	int best = -1;
	for (int tries = 0; tries < MostTries && best < BestWorth; ++tries)
	{
		const glm::vec3 next(GlobalRandom::Range(topLeft.x, bottomRight.x), GlobalRandom::Range(bottomRight.y, topLeft.y), TARGET_Z_DEPTH);
		if (const int worth = Worth(next); worth > best) best = worth, place = next;
	}
	target->Owner().SetPosition(place);
	target->Owner().ShowHereAtOnce();
	target->OnSpawned();
	if (const PinballBall* ball = m_Balls->MainBall()) target->LookAt(ball->Owner());
}

// It lies on no piece of the table, then away from the ball (nobody gets a point for standing still), then on a flipper's way.
int PinballPickupController::Worth(glm::vec2 place) const
{
	const Colliders near = Physics2D::OverlapCircle(place + MiddleOfPicture, FromPieces, {.layers = Table});
	if (std::any_of(near.begin(), near.end(), [](const Ref<Collider>& each) { return IsPiece(each->Owner()); })) return 0;
	const PinballBall* ball = m_Balls->MainBall();
	if (ball && glm::distance(place, glm::vec2(ball->Owner().Position())) < FromBall) return 1;
	return IsInReach(place) ? BestWorth : 2;
}

// Ten seconds are short: a good shot gets there without a detour.
bool PinballPickupController::IsInReach(glm::vec2 place) const
{
	return std::any_of(m_Throws.begin(), m_Throws.end(), [&](const Ref<SceneObject>& from)
	{
		const glm::vec2 start = from->Position(), way = place - start;
		if (way.y < std::abs(way.x) * Steepness) return false;
		const Hits met = Physics2D::CircleCast(start, WayWidth, way, {.layers = Table});
		return std::none_of(met.begin(), met.end(), [](const Hit& hit) { return IsPiece(hit.Object()); });
	});
}

void PinballPickupController::BringTarget()
{
	ResetPickups();
	SpawnTarget();
}

void PinballPickupController::OnGameOver() { if (PinballTarget* target = Target()) target->Retire(); }

void PinballPickupController::OnTargetDestroyed(PinballPickup* target)
{
	if (PinballBall* ball = m_Balls->MainBall()) ball->Hold();
	m_Points->At(target->Owner().Position(), 1);
	SpawnTarget();
	m_TargetPool->Release(static_cast<PinballTarget*>(target));
}

void PinballPickupController::OnTargetReleased(PinballTarget* target)
{
	target->OnReleased();
	std::erase_if(m_ActiveTargets, [&](const Ref<PinballTarget>& each) { return each == target; });
}

}
