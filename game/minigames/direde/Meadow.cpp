/*
 * Moves and dresses the animals round the target. OnWake notes where each one stands, BlowAway
 * throws them off from there, and Reset puts them back for the next round. Faces go through
 * ShowFaces, which reaches the sheep and not the others.
 */
#include "Meadow.h"
#include <engine/animation/Tween.h>
#include <engine/core/Whims.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::Direde
{

REGISTER(Meadow)

namespace
{

constexpr const char* Horn = "figure/head/horn";
constexpr float HopHeight = 34, HopTime = 0.45f, CheerTime = 0.9f;
constexpr float StartledTime = 1;
constexpr float FlyTime = 0.8f, LastFliesAfter = 0.2f; // all are gone before the curtain comes

}

void Meadow::OnWake()
{
	for (const auto* kind : {&m_Sheep, &m_Others}) for (const auto& each : *kind) m_Inhabitants.push_back({each, each->LocalPosition()});
}

void Meadow::ShowFaces(std::string_view mood, float seconds)
{
	for (const auto& sheep : m_Sheep) sheep->GetBelow<Mood>(true)->Show(mood, seconds);
}

void Meadow::HoldBreath() { ShowFaces("breath"); }
void Meadow::Rest() { ShowFaces("calm"); }

void Meadow::Cheer(float height)
{
	ShowFaces(height < 1 ? "baa" : "cheer", CheerTime);
	// At a height of 0.5 a sheep hops between 11.9 and 17, after a delay of its own, so that the
	// flock doesn't jump as one.
	for (const auto& sheep : m_Sheep) Tween::PunchMove(sheep->Find("figure"), {0, HopHeight * height * Whims().Range(0.7f, 1), 0}, HopTime, 1, 0).After(Whims().Range(0, 0.12f));
}

void Meadow::WearArrow(float x)
{
	// Sheep that wear a horn already are passed over, so the next miss dresses another one. Once
	// all are dressed, nothing happens.
	SceneObject* nearest = nullptr;
	for (const auto& sheep : m_Sheep)
		if (!sheep->Find(Horn)->IsActive() && (!nearest || std::abs(sheep->Position().x - x) < std::abs(nearest->Position().x - x))) nearest = sheep;
	if (!nearest) return;
	nearest->Find(Horn)->SetActive(true);
	nearest->GetBelow<Mood>(true)->Show("startled", StartledTime);
	Tween::PunchScale(nearest->Find("figure"), {0.12f, -0.2f, 0}, HopTime, 2, 0.6f);
}

void Meadow::BlowAway(float direction)
{
	ShowFaces("startled");
	for (const auto& [object, home] : m_Inhabitants)
	{
		const glm::vec3 way(direction * Whims().Range(5, 7), Whims().Range(2, 5), 0);
		// The last one starts after 0.2 seconds at most and flies for 0.8, so all are away within
		// one second.
		const float after = Whims().Range(0, LastFliesAfter);
		Tween::MoveLocal(object, home + way, FlyTime).Ease(Ease::InQuad).After(after);
		Tween::Turn(object, {0, 0, -direction * Whims().Range(200, 500)}, FlyTime).Relative().Ease(Ease::InQuad).After(after);
	}
}

void Meadow::Reset()
{
	for (const auto& [object, home] : m_Inhabitants)
	{
		// A flight still under way would carry the object off again after it was put back.
		Tweens::Kill(object);
		object->SetLocalPosition(home);
		object->SetLocalAngles({0, 0, 0});
	}
	for (const auto& sheep : m_Sheep) sheep->Find(Horn)->SetActive(false);
	Rest();
}

}
