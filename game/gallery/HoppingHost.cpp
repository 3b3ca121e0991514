#include "HoppingHost.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <engine/particles/ParticleSystem.h>
#include <engine/physics2d/Physics2D.h>

namespace RadazTrovapark::Gallery
{

REGISTER(HoppingHost)

namespace
{

constexpr float HopHeight = 150;
constexpr float LandingSpeed = 300;    // that a ring gets when he lands on it
constexpr float ComboPause = 1;        // seconds between two touches that belong together
constexpr float RestBeforeRebuild = 2.2f;
constexpr float Aside = 300;           // he never stands further from the middle
constexpr float IdleBeforeInvitation = 3.5f;
constexpr float LowestTap = -683;      // below the picture lies what isn't his
const glm::vec2 Middle(0, 105);        // of him, above his feet

glm::vec2 Turned(glm::vec2 way, float degrees)
{
	const float angle = glm::radians(degrees);
	return {way.x * std::cos(angle) - way.y * std::sin(angle), way.x * std::sin(angle) + way.y * std::cos(angle)};
}

}

void HoppingHost::OnStart()
{
	m_OldGravity = Physics2D::Gravity();
	Physics2D::SetGravity({0, -1500});
	m_Chatter = m_Host->Get<Chatter>();
	m_Glance = m_Host->Get<Host::Glance>();
	m_Stands = m_Pile->Highest();
}

void HoppingHost::OnDestroy() { if (m_OldGravity) Physics2D::SetGravity(*m_OldGravity); }

void HoppingHost::OnFrame()
{
	if (const Touch* touch = Touches::Find(0); touch && touch->phase == TouchPhase::Began)
		OnTap(m_Camera->PlaceAt(touch->position));
	if (m_Stands) StandOnRing();
	if (m_MoodFor > 0 && (m_MoodFor -= Time::Frame()) <= 0)
	{
		m_Host->SetTrigger("Neutral");
		m_Glance->LookAhead();
	}
	if (!m_WasToppled && m_Pile->HasFallen())
	{
		m_WasToppled = true;
		Play(m_ToppledSound);
		m_Audience->Cheer(1);
	}
	if (m_IsBusy) return;

	Idle();
	if (m_WasToppled) m_ToppledFor += Time::Frame();
	if (m_ToppledFor > RestBeforeRebuild) StartRoutine(RebuildFallen());
}

void HoppingHost::Idle()
{
	m_IdleFor += Time::Frame();
	if (m_IdleFor < IdleBeforeInvitation) return;
	m_IdleFor = 0;
	if (++m_Invitations % 3 == 0) return Chat();
	MusicalRing* ring = m_Pile->AnyUnlit();
	if (!ring) return;
	ring->Squash(0.2f);
	ring->Shine(0.8f);
	m_Glance->LookAt(ring->Place());
	m_MoodFor = 1.2f; // then he looks ahead again
}

bool HoppingHost::IsAt(glm::vec2 place) const
{
	const SceneObject& host = m_Host->Owner();
	return glm::distance(place, glm::vec2(host.Position()) + Middle + glm::vec2(0, 20)) < 85;
}

void HoppingHost::OnTap(glm::vec2 place)
{
	if (place.y < LowestTap) return;
	m_IdleFor = m_ToppledFor = 0;
	if (!m_IsBusy && IsAt(place))
	{
		SetMood("Excited", 1.5f);
		return Chat();
	}
	MusicalRing* ring = m_Pile->At(place);
	m_Side = std::clamp(place.x - ring->Place().x, -60.f, 60.f);
	ring->Squash(0.12f);
	m_Glance->LookAt(ring->Place());
	m_Wanted = ring;
	if (!m_IsBusy) StartRoutine(Hop());
}

void HoppingHost::StandOnRing()
{
	PutAt(m_Stands->Top(m_Side), 0);
	if (m_IsBusy || m_Stands->Tilt() < MusicalRing::Steep) return;
	SetMood("Surprised", 1.5f); // he slides off
	if (!m_Chatter->IsTalking()) Say(m_Oops);
	m_Side = 0;
	m_LastTouch = 0; // no combo by itself
	m_Wanted = m_Pile->Highest();
	StartRoutine(Hop());
}

Routine HoppingHost::Hop()
{
	m_IsBusy = true;
	while (m_Wanted)
	{
		Ref<MusicalRing> ring = m_Wanted;
		m_Wanted = nullptr;
		if (m_Pile->IsCovered(*ring))
		{
			co_await Kick(ring);
			if (m_Wanted) continue;
			ring = m_Pile->Highest();
			m_Side = 0;
		}
		co_await FlyTo(ring, {0, 0});
		Land(*ring);
		co_await Seconds(0.07f);
		if (m_Pile->IsAllLit()) co_await Party();
	}
	m_IsBusy = false;
}

Routine HoppingHost::Kick(Ref<MusicalRing> ring)
{
	const float x = ring->Place().x, from = m_Host->Owner().Position().x;
	const float side = std::abs(x) > 60 ? std::copysign(1.f, x) : std::copysign(1.f, from - x); // from the outside
	SetMood("Mischievous", 1.2f);
	co_await FlyTo(ring, {side * 135, -MusicalRing::Height()});
	Play(m_KickSound);
	Count(*ring);
	ring->Squash(0.3f);
	m_Pile->KickOut(*ring, -side);
}

Routine HoppingHost::FlyTo(Ref<MusicalRing> ring, glm::vec2 beside)
{
	SceneObject* host = &m_Host->Owner();
	const float size = host->LocalScale().z;
	const glm::vec2 from(host->Position()), way = ring->Top(m_Side) + beside - from;
	const float seconds = std::clamp(0.3f + glm::length(way) / 2600, 0.32f, 0.5f);
	const float lean = -std::clamp(way.x / 18, -14.f, 14.f), somersault = IsInCombo() && m_Combo >= 3 ? (way.x < 0 ? 360.f : -360.f) : 0.f;
	m_Stands = nullptr;
	m_Glance->LookAt(ring->Place());
	Play(m_HopSound);
	Tween::Scale(host, {size * 0.86f, size * 1.16f, size}, 0.09f);
	for (float time = 0; time < seconds; time += Time::Frame())
	{
		const float part = time / seconds, arc = 4 * part * (1 - part);
		PutAt(glm::mix(from, ring->Top(m_Side) + beside, part) + glm::vec2(0, HopHeight * arc), lean * arc + somersault * part * part * (3 - 2 * part));
		co_await NextFrame();
	}
	PutAt(ring->Top(m_Side) + beside, 0);
	host->SetLocalScale({size * 1.18f, size * 0.82f, size});
	Tween::Scale(host, glm::vec3(size), 0.35f).Ease(Ease::OutBack);
}

void HoppingHost::PutAt(glm::vec2 feet, float turn)
{
	SceneObject& host = m_Host->Owner();
	feet.x = std::clamp(feet.x, -Aside, Aside);
	host.SetPosition({feet + Middle - Turned(Middle, turn), host.Position().z});
	if (host.LocalAngles().z != turn) host.SetLocalAngles({0, 0, turn});
}

void HoppingHost::Land(MusicalRing& ring)
{
	m_Stands = &ring;
	Count(ring);
	m_Pile->Press(ring);
	ring.Body().AddForceAt({0, -LandingSpeed * ring.Body().Mass()}, ring.Top(m_Side), Force::Impulse);
	SetMood(m_Combo >= 4 ? "Crazy" : "Excited", 1.2f);
}

bool HoppingHost::IsInCombo() const { return Time::SinceStart() - m_LastTouch < ComboPause; }

void HoppingHost::Count(MusicalRing& ring)
{
	m_Combo = IsInCombo() ? m_Combo + 1 : 1;
	m_LastTouch = Time::SinceStart();
	ring.Ring(m_Combo > 1 ? 0.75f : 1);
	ring.SetLit(true);
	m_Audience->Cheer(0.12f * float(m_Combo));
	Burst(*m_Splash, 6 + 4 * std::min(m_Combo, 6));
	if (m_Combo < 2) return;
	Play(m_ComboSound);
	Burst(*m_Stars, 2 * std::min(m_Combo, 6));
}

void HoppingHost::Burst(SceneObject& particles, int count)
{
	const SceneObject& host = m_Host->Owner();
	particles.SetPosition({host.Position().x, host.Position().y, particles.Position().z});
	for (auto* system : particles.GetAllBelow<ParticleSystem>()) system->Emit(count);
}

Routine HoppingHost::Party()
{
	m_Tune->StepBack(0.6f, 2.2f);
	Play(m_AllLitSound);
	Play(m_CheerSound);
	m_Audience->Cheer(1.4f);
	for (auto* system : m_Confetti->GetAllBelow<ParticleSystem>()) system->Emit(70);
	SetMood("Excited", 6);
	for (int wave = 0; wave < 3; ++wave) // the first along with the run of the fanfare
	{
		m_Pile->Wave(0.065f);
		co_await Seconds(8 * RingPile::Step);
		if (wave == 1) Say(m_Wow);
	}
	co_await Rebuild();
	m_Pile->Light(false);
}

Routine HoppingHost::RebuildFallen()
{
	m_IsBusy = true;
	co_await Rebuild();
	co_await Hop();
}

Routine HoppingHost::Rebuild()
{
	m_ToppledFor = 0;
	Play(m_BuildSound);
	m_Side = 0;
	MusicalRing* top = m_Pile->Last();
	co_await FlyTo(top, {0, 0});
	m_Stands = top; // and rides on it to the top
	SetMood("Excited", 3);
	co_await m_Pile->Build();
	m_WasToppled = false;
	m_Audience->Cheer(0.6f);
	Burst(*m_Stars, 10);
}

void HoppingHost::SetMood(std::string_view mood, float seconds)
{
	m_Host->SetTrigger(mood);
	m_MoodFor = seconds;
}

void HoppingHost::LetSpeak(float seconds)
{
	m_IdleFor = 0;
	m_Tune->StepBack(0.4f, seconds);
}

}
