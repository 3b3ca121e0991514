/*
 * Plays what follows a run, driven by the lead crab's events. A bump on a block makes it slide,
 * and once it sits on the ground the droppers fall on its head one by one. After a fall into a
 * hole the nearest fish throws it back to the shore, and a finish stops the music and sets off
 * fireworks. Delays hang on this component but moves on the crabs themselves, so Reset has to stop
 * both.
 */
#include "Ending.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Whims.h>
#include <engine/physics2d/Physics2D.h>

namespace RadazTrovapark::ZizoZover
{

REGISTER(Ending)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float OnHead = 86, NextOnHead = 48;        // units above the lead crab's middle
constexpr float FirstAfter = 0.05f, NextAfter = 0.12f; // seconds
constexpr float DropHeight = 760, DropTime = 0.24f;
constexpr float LeansBy = 9;                         // units, to one side and the other
constexpr float MarksBeside = 40;                    // from the lead crab's middle
constexpr float SpitsAfter = 0.4f;
constexpr float FlightHeight = 330, FlightTime = 0.66f, ShoreWidth = 84;
constexpr float SkyHeight = 400;
constexpr size_t Fireworks = 10;
constexpr float NextFirework = 0.34f;

}

void Ending::OnWake()
{
	m_LeadsPlace = m_Lead->Owner().Parent();
	m_Lead->RunEnded.Add(this, &Ending::OnRunEnded);
	m_Lead->Bumped.Add(this, &Ending::OnLeadBumped);
	m_Lead->FellIntoHole.Add(this, &Ending::OnLeadFellIntoHole);
}

void Ending::Reset()
{
	m_IsSliding = false;
	Tweens::Kill(this);
	Tweens::Kill(&m_Lead->Owner());
	m_Lead->Owner().SetParent(m_LeadsPlace, Keep::World);
	for (const auto& crab : m_Droppers)
	{
		Tweens::Kill(crab);
		crab->SetActive(false);
	}
	m_SlideMarks->SetActive(false);
}

void Ending::OnRunEnded(CrabPlayerController::End how)
{
	if (how == CrabPlayerController::End::Finished) Celebrate();
	else m_Lead->Owner().SetParent(&Owner(), Keep::World); // the camera may shake without it
}

// ---- bonk

void Ending::OnLeadBumped(Crab& lead, SceneObject&)
{
	const glm::vec3 place = lead.Owner().Position();
	if (place.y < GROUND_HEIGHT - UNIT / 2) return; // the wall of a hole
	m_IsSliding = true;
	AudioManager::Instance().PlaySFX("zizozover/claw_squeak");
	// Less than one UNIT above the ground there is no slide to show; m_IsSliding is set already,
	// so the tower still comes down.
	if (place.y < GROUND_HEIGHT + UNIT) return;
	m_SlideMarks->SetPosition({place.x + MarksBeside, place.y + UNIT / 2, m_SlideMarks->Position().z});
	m_SlideMarks->SetActive(true);
	m_SlideMarks->SetLocalScale({1, 0, 1});
	// 80 units above the ground give 80 / 160, half the full length; from 160 on it stays at 1.
	Tween::Scale(m_SlideMarks, Axis::Y, std::min((place.y - GROUND_HEIGHT) / 160, 1.f), 0.4f).Ease(Ease::InQuad);
}

void Ending::OnPhysicsStep()
{
	if (!m_IsSliding || !m_Lead->SitsOnGround()) return;
	m_IsSliding = false;
	PileUp();
}

void Ending::PileUp()
{
	for (size_t i = 0; i < m_Droppers.size(); ++i) Tween::Delay(this, FirstAfter + NextAfter * float(i), [this, i] { Drop(*m_Droppers[i], i); });
}

void Ending::Drop(SceneObject& crab, size_t number)
{
	const glm::vec3 lead = m_Lead->Owner().Position();
	const float side = number % 2 ? LeansBy : -LeansBy;
	crab.SetActive(true);
	crab.Find("FallLines")->SetActive(true);
	crab.GetBelow<CrabPaint>()->SetRampIndex(number % 2 ? 2 : 3);
	crab.SetPosition({lead.x + side, DropHeight, crab.Position().z});
	crab.SetLocalAngles({0, 0, side * 2});
	// The goal is counted from where the lead sits now: number 2 ends 86 + 48 * 2 = 182 units
	// above its middle.
	Tween::Move(&crab, Axis::Y, lead.y + OnHead + NextOnHead * float(number), DropTime).Ease(Ease::InQuad).OnComplete(this, [this, &crab]
	{
		crab.Find("FallLines")->SetActive(false);
		AudioManager::Instance().PlaySFX("zizozover/crab_plop");
		Tween::PunchScale(&crab, {0.2f, -0.25f, 0}, 0.3f, 3);
		m_Lead->Squash(0.1f);
	});
}

// ---- gulp

void Ending::OnLeadFellIntoHole(Crab&)
{
	// A lead that bumped first and then fell in must not bring down the tower too.
	m_IsSliding = false;
	Tween::Delay(this, SpitsAfter, {this, &Ending::SpitOut});
}

void Ending::SpitOut()
{
	SceneObject& lead = m_Lead->Owner();
	HungryFish& fish = m_ObstacleManager->FishAt(lead.Position().x);
	fish.Spit();
	AudioManager::Instance().PlaySFX("zizozover/hole_spit");
	m_Splash->At(fish.Owner().Position());
	// Its body turns kinematic first, so that the tweens below alone decide where it goes.
	m_Lead->FlyWithLifebelt();

	const float shore = fish.RightShore() + ShoreWidth;
	const Hits ground = Physics2D::RayCast({shore, SkyHeight}, {0, -1}, Physics2D::Endless, {.layers = Layers::Mask({"Walls", "Obstacles"}), .most = 1});
	const float height = ground.empty() ? GROUND_HEIGHT : ground.front().point.y + UNIT / 2;
	lead.SetPosition({fish.Owner().Position().x, GROUND_HEIGHT - UNIT, lead.Position().z});
	Tween::Move(&lead, Axis::X, shore, FlightTime).Ease(Ease::Linear);
	// Up for 0.33 seconds, slowing, then down for as long, speeding up; with the even motion along
	// X this draws an arc whose top is 330 units above the landing height.
	Tween::Move(&lead, Axis::Y, height + FlightHeight, FlightTime / 2).Ease(Ease::OutQuad);
	Tween::Move(&lead, Axis::Y, height, FlightTime / 2).Ease(Ease::InQuad).After(FlightTime / 2).OnComplete(this, [this]
	{
		m_Lead->Squash(0.25f);
		AudioManager::Instance().PlaySFX("zizozover/crab_land");
	});
}

// ---- home

void Ending::Celebrate()
{
	m_Lead->Cheer();
	AudioManager::Instance().StopMusic();
	AudioManager::Instance().PlaySFX("zizozover/crab_home");
	// The bursts take turns: with three of them the fourth shot, after 1.02 seconds, is the first
	// one's again. The list needs at least one.
	for (size_t i = 0; i < Fireworks; ++i)
		Tween::Delay(this, NextFirework * float(i), [&firework = *m_Fireworks[i % m_Fireworks.size()]] { firework.At(firework.Owner().Position()); });
}

}
