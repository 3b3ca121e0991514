/*
 * Fits a fish and its hole to a gap in the ground, and moves the jaw by the lead's distance. Open
 * sets place and sizes, OnFrame draws the jaw towards what JawGoal answers, and Eat and Spit put
 * on a face for a while.
 */
#include "HungryFish.h"
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::ZizoZover
{

REGISTER(HungryFish)

namespace
{

constexpr float DrawnWidth = 106;   // of a hole
constexpr float LargestFish = 1.3f;
constexpr float Near = 260;         // the tower
constexpr float JawSinks = 14, JawSnaps = 26;
constexpr float SnapsUntil = 130;   // units behind it
constexpr float JawSpeed = 16;
constexpr float ChewTime = 0.7f, SpitTime = 0.5f;

void PutAside(SceneObject& lip, float x) { lip.SetLocalPosition({x, lip.LocalPosition().y, lip.LocalPosition().z}); }

}

void HungryFish::OnWake() { m_JawAtRest = m_Jaw->LocalPosition().y; }

void HungryFish::Open(float middle, float width)
{
	const glm::vec3 place = Owner().Position();
	Owner().SetPosition({middle, place.y, place.z});
	Owner().SetActive(true);
	for (const auto& drawing : m_AsWide) drawing->SetLocalScale({width / DrawnWidth, 1, 1});
	// A hole of 212 units stretches its drawings to twice their width, but the fish grows to 1.3
	// at most.
	const float size = std::min(width / DrawnWidth, LargestFish);
	m_Fish->SetLocalScale(size);
	m_Mouth->Owner().SetLocalScale(size);
	PutAside(*m_LeftLip, -width / 2);
	PutAside(*m_RightLip, width / 2);
	m_Mouth->Rest();
	m_Eyes->Rest();
}

float HungryFish::JawGoal() const
{
	if (!m_Lead) return m_JawAtRest;
	const float passed = m_Lead->Position().x - Owner().Position().x;
	if (passed > 0 && passed < SnapsUntil) return m_JawAtRest + JawSnaps;
	// 130 units before the fish the factor is 1 - 0.5, so the jaw hangs 7 units below its rest;
	// farther off than 260 it stays at rest.
	return m_JawAtRest - JawSinks * std::clamp(1 + passed / Near, 0.f, 1.f);
}

void HungryFish::OnFrame()
{
	const glm::vec3 place = m_Jaw->LocalPosition();
	m_Jaw->SetLocalPosition({place.x, Blend(place.y, JawGoal(), JawSpeed * Time::Frame()), place.z});
}

void HungryFish::Eat()
{
	m_Mouth->Show("full", ChewTime);
	m_Eyes->Show("glad", ChewTime);
	Tween::PunchScale(m_Fish, {0.1f, -0.08f, 0}, ChewTime, 4);
}

void HungryFish::Spit()
{
	m_Mouth->Show("spits", SpitTime);
	m_Eyes->Rest();
	Tween::PunchScale(m_Fish, {-0.1f, 0.2f, 0}, SpitTime, 3);
}

}
