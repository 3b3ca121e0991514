/*
 * Makes a used obstacle into the next piece of the cave. SetPosition clears what the last use left
 * and reads Number, which must be set before it. Then SetOpening puts the tips in place, and
 * SetTarget comes last, as it measures the gap between them.
 */
#include "Obstacle.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(Obstacle)

namespace
{

constexpr float TargetPositionPadding = 2.5f; // a target stays so far away from the rocks
constexpr float DecorationShare = 0.3f;
constexpr float RingAtRest = 0.62f;

}

void Obstacle::SetPosition(glm::vec2 position, int look)
{
	ReleaseTarget();
	Owner().SetPosition({position, 0});
	Owner().ShowHereAtOnce();
	m_Top->SetLook(look, Number);
	m_Bottom->SetLook(look, Number);
	// A Hold tween still running from the last use would scale the ring again after the next line.
	Tweens::Kill(m_Anchor);
	m_Anchor->SetLocalScale(RingAtRest);
	ResetDecorations();
}

void Obstacle::SetOpening(const Configurations::ObstacleOffsetValues& values, int level, bool isClear)
{
	float top = values.TopYPositionRange.GetRandomValue(), bottom = values.BottomYPositionRange.GetRandomValue();
	const bool isTopFarther = !isClear && GlobalRandom::Value() < values.ExtremeOffsetRatio;
	// Only the floor's chance grows with the level: a ratio of 0.1 gives 0.3 at level 3, while the
	// ceiling stays at 0.1.
	const bool isBottomFarther = !isClear && GlobalRandom::Value() < values.ExtremeOffsetRatio * float(level);
	if (isTopFarther) top -= values.ExtremeYPositionOffsetRange.GetRandomValue();
	if (isBottomFarther) bottom += values.ExtremeYPositionOffsetRange.GetRandomValue();
	m_Top->SetHeight(top, isTopFarther);
	m_Bottom->SetHeight(bottom, isBottomFarther);
}

void Obstacle::SetOpening(float top, float bottom)
{
	m_Top->SetHeight(top, false);
	m_Bottom->SetHeight(bottom, false);
}

void Obstacle::SetTarget(Target& target, Target::eTargetType type)
{
	m_TargetController = &target;
	// With tips at -4 and 4 the gem's middle lies between -1.5 and 1.5.
	const float lowest = m_Bottom->Owner().Position().y + TargetPositionPadding, highest = m_Top->Owner().Position().y - TargetPositionPadding;
	target.Initialize(type, {Owner().Position().x, GlobalRandom::Range(lowest, highest), 0}, m_Anchor->Position());
}

void Obstacle::ReleaseTarget()
{
	if (m_TargetController) m_TargetController->Owner().SetActive(false);
	m_TargetController = nullptr;
}

void Obstacle::Hold(bool isHeld)
{
	Tweens::Kill(m_Anchor);
	Tween::Scale(m_Anchor, isHeld ? 1 : RingAtRest, 0.15f).Ease(Ease::OutBack);
}

void Obstacle::ResetDecorations()
{
	// Seeded with the piece's number, so piece 7 looks the same in each run.
	RandomGenerator random(uint64_t(Number) + 1); // its own: the cave depends on the app's
	for (const auto& decoration : m_Decorations)
	{
		decoration->SetActive(random.Value() < DecorationShare);
		decoration->SetLocalPosition({random.Range(-0.45f, 0.45f), -0.08f, random.Range(0.1f, 0.6f)});
		decoration->SetLocalAngles({0, 0, random.Range(-12, 12)});
	}
}

}
