/*
 * Moves the background up while the reference object goes down. Each late frame the scroller
 * measures the whole way since the start, shifts the walls by it and gives it to the groups, which
 * work out their own step from the distance before. ResetGame lays the objects out anew and sets
 * that distance back to zero.
 */
#include "DovozOdevoBackgroundVerticalScroller.h"
#include "ZovIrorConfig.h"

namespace RadazTrovapark::DovozOdevo
{

REGISTER(ScrollingObjectGroup)
REGISTER(DovozOdevoBackgroundVerticalScroller)

using Radaz::SeededRandom::Random;

void ScrollingObjectGroup::OnWake()
{
	const int seed = ZovIrorConfig::Values().Seed;
	// A seed of 0 or more gives this group a generator of its own with that seed.
	m_Random = seed < 0 ? Radaz::SeededRandom::Root::GetRandomInstance(*this) : std::make_shared<Random>(seed);
}

void ScrollingObjectGroup::Reset()
{
	m_Random->Reset(true);
	m_PrevDistance = 0;
	m_LastSpawnedObject = nullptr;
	for (const auto& data : m_Objects) PlaceObject(data);
}

void ScrollingObjectGroup::Scroll(float distance)
{
	const float step = (distance - std::exchange(m_PrevDistance, distance)) * m_ScrollSpeed;
	if (step == 0) return;
	for (const auto& data : m_Objects)
	{
		SceneObject& object = data.Sprite->Owner();
		object.SetLocalPosition(object.LocalPosition() + glm::vec3(0, step, 0));
		if (object.LocalPosition().y > m_Top) PlaceObject(data);
	}
}

void ScrollingObjectGroup::PlaceObject(const ScrollingObjectData& data)
{
	SceneObject& object = data.Sprite->Owner();
	const auto& distance = m_VerticalDistanceBetweenObjects;
	// With the default values the first object lies between 600 and 800, and each later one 200 to
	// 300 below the one placed before it.
	const float height = m_LastSpawnedObject ? m_LastSpawnedObject->LocalPosition().y - m_Random->Range(distance.Min, distance.Max) : m_Top - m_Random->Range(0.f, distance.Min);
	object.SetLocalPosition({m_Random->Range(-m_Reach, m_Reach), height, object.LocalPosition().z});
	data.Sprite->SwitchSprite(data.SpriteNames[size_t(m_Random->Range(0, int(data.SpriteNames.size())))]);
	const float size = m_Random->Range(data.Sizing.Min, data.Sizing.Max);
	object.SetLocalScale({size, size, 1});
	object.SetLocalAngles({0, 0, m_Random->Range(0.f, 360.f)});
	m_LastSpawnedObject = &object;
}

void DovozOdevoBackgroundVerticalScroller::ResetGame()
{
	for (const auto& group : m_ScrollingGroups) group->Reset();
}

void DovozOdevoBackgroundVerticalScroller::OnLateFrame()
{
	const float distance = m_StartingHeight - m_ReferenceObject->DrawnMatrix()[3].y;
	// The remainder hides the jump back: 6 units down make 600, which is drawn as 8 with a period
	// of 592.
	for (const auto& wall : m_Walls) wall->SetLocalPosition({0, std::fmod(distance * m_WallSpeed, m_WallPeriod), 0});
	for (const auto& group : m_ScrollingGroups) group->Scroll(distance);
}

}
