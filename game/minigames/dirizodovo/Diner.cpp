/*
 * Lets guests, dog, bun and kitchen react to the patties without steering them. Flips, landings
 * and losses come as events that OnStart subscribes to, while OnFrame reads the active patty for
 * the steam and the dog's run. The delays that calm the faces again belong to this component, so
 * Cheer, OnPattyLost and Reset can drop those still waiting.
 */
#include "Diner.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DirizodOvo
{

REGISTER(Diner)

namespace
{

constexpr float GulpTime = 0.45f;
constexpr float CheerTime = 1.1f;
constexpr float FullTime = 0.9f;
constexpr float DogSpeed = 9;      // part of the way in a second
constexpr float DogReach = 4.5f;   // units to both sides
constexpr float DogHurriesBelow = 4; // units above where he sits
constexpr float Hop = 14;
constexpr float RaySpin = 48;        // degrees, two rays on
constexpr float Overhang = 0.9f;     // units: the bun gets worried
constexpr float LeanAngle = 5;
constexpr float LeanTime = 0.35f;
constexpr int PraisedLayers = 8;

}

void Diner::OnStart()
{
	m_DogStart = m_Dog->LocalPosition();
	m_Onlookers->Watch(*m_Patty);
	m_PattyManager->OnPattyFlipped.Add(this, [this](Patty&) { m_Onlookers->Show("eager"); });
	m_PattyManager->OnPattyLanded.Add(this, &Diner::OnPattyLanded);
	m_PattyManager->OnPattyLost.Add(this, &Diner::OnPattyLost);
}

void Diner::Reset()
{
	Tweens::Kill(this);
	m_Onlookers->Rest();
	m_Dog->SetLocalPosition(m_DogStart);
	LeanBun(0);
	m_Daylight->Show(0);
}

void Diner::OnFrame()
{
	m_Flames->SetLocalScale({1, 1 + 0.5f * m_Flipper->Raised(), 1});
	const Patty* patty = m_PattyManager->ActivePatty();
	m_Steam->SetActive(patty && !patty->IsFlying() && !patty->WasFlipped());
	const bool isInAir = patty && patty->WasFlipped();
	// m_IsInAir still tells of the frame before, so it may be set only after this test. That way
	// the cheer comes once and not in every frame.
	if (m_IsInAir && patty && !isInAir) Cheer(); // it has come back to the pan: another chance
	m_IsInAir = isInAir;
	const bool isHis = patty && patty->WasFlipped() && patty->Velocity().y < 0 && patty->Position().y < m_Dog->Position().y + DogHurriesBelow;
	if (!isHis) return;
	glm::vec3 place = m_Dog->Position();
	// At 60 frames a second he covers 0.15 of what is left in each frame. The limit of 1 keeps a
	// long frame from taking him past the patty.
	place.x = glm::mix(place.x, std::clamp(patty->Position().x, -DogReach, DogReach), std::min(DogSpeed * Time::Frame(), 1.f));
	m_Dog->SetPosition(place);
}

void Diner::OnPattyLanded(bool isStraight)
{
	m_Onlookers->Rest();
	m_Bun->Show("gulp", GulpTime);
	m_DogFace->Show("sorry", CheerTime);
	const float beside = m_PattyManager->PlacedPatties().back()->Position().x - m_PattyManager->BunX();
	const bool isHangingOver = std::abs(beside) > Overhang;
	if (isHangingOver) Tween::Delay(this, GulpTime, [this] { m_Bun->Show("startled", CheerTime); });
	// A patty 1.2 to the right leans the bun by 5 degrees, one 1.2 to the left by -5, and one 0.5
	// off sets it upright.
	LeanBun(isHangingOver ? std::copysign(LeanAngle, beside) : 0);
	const int layers = int(m_PattyManager->PlacedPatties().size());
	// Layers 8, 16 and so on are cheered even if they land crooked.
	const bool isPraised = layers % PraisedLayers == 0;
	m_Daylight->Show(layers);
	if (isPraised) m_Praise->PulseText();
	if (!isStraight && !isPraised) return;
	Tween::Turn(m_Rays, {0, 0, -RaySpin}, CheerTime).Relative().Ease(Ease::OutQuad);
	Cheer();
}

// Against the weight.
void Diner::LeanBun(float angle) { Tween::Turn(m_Bun->Owner().Parent(), angle, LeanTime).Ease(Ease::OutBack); }

void Diner::Cheer()
{
	m_Onlookers->Show("glad");
	for (SceneObject* guest : m_Guests->Children()) Tween::PunchMove(guest, {0, Hop, 0}, CheerTime, 4);
	Tweens::Kill(this);
	Tween::Delay(this, CheerTime, [this] { m_Onlookers->Rest(); });
}

void Diner::OnPattyLost(glm::vec2)
{
	// The rest that a cheer has left waiting would wipe the startled faces away too early.
	Tweens::Kill(this);
	m_Onlookers->Show("startled");
	m_DogFace->Show("full");
	Tween::PunchScale(m_Dog, m_Dog->LocalScale() * glm::vec3(0.12f, -0.12f, 0), 0.5f, 3);
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_GulpSound);
	Tween::Delay(this, FullTime, [this]
	{
		m_Onlookers->Rest();
		m_DogFace->Show("glad", CheerTime);
		m_Hearts->At(m_Dog->Position());
	});
}

}
