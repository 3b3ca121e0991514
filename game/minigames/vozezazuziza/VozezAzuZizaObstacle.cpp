/*
 * Moves a thorn together with its drawing and its rock parts, and sets the mood of its face.
 * StandAt and the tween of Reach both go through PlaceAt, so the drawing and the parts follow x in
 * either case. StandAt also clears what an earlier use has left, since the same thorn is placed
 * again and again.
 */
#include "VozezAzuZizaObstacle.h"

namespace RadazTrovapark::VozezAzuZiza
{

REGISTER(VozezAzuZizaObstacle)

namespace
{

constexpr float RockFromMiddle = 1.95f;
constexpr float ShortestAt = 3.3f; // from the middle, so that its face is just out of the rock
constexpr float SquintTime = 0.7f;
constexpr glm::vec3 MouthBelowFace{0, -40, 0}; // in its drawing

}

void VozezAzuZizaObstacle::StandAt(glm::vec2 place)
{
	// A Reach that still ran would pull the thorn away from its new place.
	Tweens::Kill(this);
	Owner().SetPosition(glm::vec3(place, Owner().Position().z));
	PlaceAt(place.x);
	Owner().ShowHereAtOnce();
	if (m_Look) m_Look->ShowHereAtOnce();
	for (const auto& part : m_InTheRock) part->ShowHereAtOnce();
	Rest();
}

void VozezAzuZizaObstacle::Reach(float x, float seconds)
{
	Tween::Run(this, Owner().Position().x, x, seconds, [this](float place) { PlaceAt(place); }).Ease(Ease::OutBack);
}

void VozezAzuZizaObstacle::PlaceAt(float x)
{
	const glm::vec3 place = Owner().Position();
	Owner().SetPosition({x, place.y, place.z});
	if (m_Look) m_Look->SetPosition({ShownAt(), place.y, m_Look->Position().z});
	for (const auto& part : m_InTheRock)
	{
		const glm::vec3 at = part->Position();
		part->SetPosition({m_ObstacleType == eObstacleType::LEFT ? -RockFromMiddle : RockFromMiddle, at.y, at.z});
	}
}

void VozezAzuZizaObstacle::BeWary(bool isWary)
{
	// This is asked in each physics step, so an unchanged answer must not show the face anew and
	// cut a squint short.
	if (!m_Face || isWary == m_IsWary) return;
	m_IsWary = isWary;
	m_Face->Show(isWary ? "wary" : "grumpy");
}

void VozezAzuZizaObstacle::Squint()
{
	m_Face->Show("squeezed", SquintTime);
	Tween::PunchMove(&m_Face->Owner(), {7, 0, 0}, SquintTime, 8, 1);
}

void VozezAzuZizaObstacle::Slurp() { m_Face->Show("slurps"); }
void VozezAzuZizaObstacle::Smile() { m_Face->Show("glad"); }

void VozezAzuZizaObstacle::Rest()
{
	if (!m_Face) return;
	Tweens::Kill(&m_Face->Owner(), true);
	m_Face->Rest();
	// Otherwise the next BeWary(true) could be taken for no change.
	m_IsWary = false;
}

// A thorn at 4 is drawn at 3.3, one at -1.5 just where it is.
float VozezAzuZizaObstacle::ShownAt() const { return std::clamp(Owner().Position().x, -ShortestAt, ShortestAt); }
glm::vec3 VozezAzuZizaObstacle::Mouth() const { return m_Face->Owner().ToWorld(MouthBelowFace); }

}
