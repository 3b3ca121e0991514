/*
 * Keeps a limited number of toys beside an endless track and lets them react to the run. OnWake
 * notes their places, Init puts them back there, and OnPhysicsStep moves those left behind ahead
 * again. The tweens on this component time the return to the resting face.
 */
#include "Bystanders.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::DidadAvuro
{

REGISTER(Bystanders)

namespace
{

constexpr float OutOfSight = -4;  // from the jelly
constexpr glm::vec3 Hop{0, 45, 0}; // in the units of the drawings
constexpr float HopTime = 0.7f, CheerTime = 0.8f, CringeTime = 1.1f;

}

void Bystanders::OnWake()
{
	m_Faces = &Need<Onlookers>();
	m_Faces->Watch(*m_Player);
	for (SceneObject* toy : Owner().Children()) m_Toys.push_back({toy, toy->Find("toy"), toy->Position()});
}

void Bystanders::Init()
{
	Tweens::Kill(this);
	m_Faces->Rest();
	for (const Toy& toy : m_Toys)
	{
		toy.whole->SetPosition(toy.place);
		toy.whole->ShowHereAtOnce();
	}
}

void Bystanders::OnPhysicsStep()
{
	const float end = m_Player->Position().z + OutOfSight;
	for (const Toy& toy : m_Toys)
	{
		// With the jelly at z = 50, a toy at 46 goes to 88.
		if (toy.whole->Position().z > end) continue;
		toy.whole->Move({0, 0, m_Length});
		toy.whole->ShowHereAtOnce();
	}
}

void Bystanders::Cheer()
{
	Tweens::Kill(this);
	m_Faces->Show("glad");
	float delay = 0;
	// The delays run 0.07, 0.14, 0.01, 0.08, so neighbours don't hop together.
	for (const Toy& toy : m_Toys) Tween::PunchMove(toy.body, Hop, HopTime, 3, 0).After(delay = std::fmod(delay + 0.07f, 0.2f));
	Tween::Delay(this, CheerTime, {m_Faces.Get(), &Onlookers::Rest});
}

void Bystanders::Cringe()
{
	// Otherwise the end of an earlier cheer would wipe off the fright.
	Tweens::Kill(this);
	m_Faces->Show("startled");
	Tween::Delay(this, CringeTime, {m_Faces.Get(), &Onlookers::Rest});
}

}
