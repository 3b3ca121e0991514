/*
 * Turns taps into hops of the host over the pile. OnFrame reads taps, lets moods run out and
 * watches the pile, and anything that takes time runs as a routine while m_IsBusy is set. A tap
 * only stores m_Wanted; Hop takes it from there, flies, lands, and starts the party once all rings
 * are lit. Whichever routine begins, Hop is the one that clears m_IsBusy at its end, so
 * RebuildFallen has to finish with it.
 */
#include "RingToy.h"
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <engine/particles/ParticleSystem.h>
#include <engine/physics2d/Physics2D.h>

namespace RadazTrovapark::Gallery
{

REGISTER(RingToy)

namespace
{

constexpr float Gravity = -1500;
constexpr float LandingSpeed = 300;    // that a ring gets when he lands on it
constexpr float MostAside = 60;        // on a ring
constexpr float KicksFrom = 135;       // beside the ring's middle
constexpr float ComboPause = 1;        // seconds between two touches that belong together
constexpr float RestBeforeRebuild = 2.2f;
constexpr float IdleBeforeInvitation = 3.5f;
constexpr float LowestTap = -683;      // below the picture lies what isn't his

}

void RingToy::OnStart()
{
	m_Gravity = Physics2D::ClaimGravity({0, Gravity});
	m_Moods = &m_Host->Need<Animator>();
	m_Chatter = &m_Host->Need<Chatter>();
	m_Glance = &m_Host->Need<Host::Glance>();
	m_Host->StandOn(*m_Pile->Highest(), 0);
}

void RingToy::OnFrame()
{
	if (const Touch* touch = Touches::Pointer(); touch && touch->phase == TouchPhase::Began)
		OnTap(m_Camera->PlaceAt(touch->position));
	// The first test keeps a mood that has run out from sending Neutral again each frame.
	if (m_MoodFor > 0 && (m_MoodFor -= Time::Frame()) <= 0)
	{
		m_Moods->SetTrigger("Neutral");
		m_Glance->LookAhead();
	}
	WatchPile();
	if (!m_IsBusy && m_Host->IsSlidingOff()) SlideOff();
	if (!m_IsBusy) Idle();
}

void RingToy::WatchPile()
{
	// m_WasToppled stays set until the rebuild is done, so sound and cheer come once for each
	// fall.
	if (!m_WasToppled && m_Pile->HasFallen())
	{
		m_WasToppled = true;
		Play(m_ToppledSound);
		m_Audience->Cheer(1);
	}
	if (m_IsBusy || !m_WasToppled) return;
	// Counts only while he is idle, and a tap sets it back to 0, so the pile isn't rebuilt under
	// somebody who is playing.
	m_ToppledFor += Time::Frame();
	if (m_ToppledFor > RestBeforeRebuild) StartRoutine(RebuildFallen());
}

void RingToy::Idle()
{
	m_IdleFor += Time::Frame();
	if (m_IdleFor < IdleBeforeInvitation) return;
	m_IdleFor = 0;
	// Every third time he talks instead of pointing out a ring.
	if (++m_Invitations % 3 == 0) return Chat();
	MusicalRing* ring = m_Pile->NextUnlit();
	if (!ring) return;
	ring->Squash(0.2f);
	ring->Shine(0.8f);
	m_Glance->LookAt(ring->Place());
	m_MoodFor = 1.2f; // then he looks ahead again
}

void RingToy::OnTap(glm::vec2 place)
{
	if (place.y < LowestTap) return;
	m_IdleFor = m_ToppledFor = 0;
	// While he is busy, a tap on him counts for the ring there.
	if (!m_IsBusy && m_Host->IsAt(place))
	{
		SetMood("Excited", 1.5f);
		return Chat();
	}
	MusicalRing* ring = m_Pile->At(place);
	ring->Squash(0.12f);
	m_Glance->LookAt(ring->Place());
	GoTo(*ring, std::clamp(place.x - ring->Place().x, -MostAside, MostAside));
}

void RingToy::GoTo(MusicalRing& ring, float side)
{
	// A later tap replaces an earlier one that Hop hasn't taken yet, so taps don't queue up.
	m_Wanted = &ring;
	m_WantedSide = side;
	if (!m_IsBusy) StartRoutine(Hop());
}

void RingToy::SlideOff()
{
	SetMood("Surprised", 1.5f);
	if (!m_Chatter->IsTalking()) Say(m_Oops);
	m_LastTouch = 0; // no combo by itself
	GoTo(*m_Pile->Highest(), 0);
}

Routine RingToy::Hop()
{
	m_IsBusy = true;
	while (m_Wanted)
	{
		Ref<MusicalRing> ring = m_Wanted;
		float side = m_WantedSide;
		// Cleared before the first wait, so that whatever is in it afterwards is a new tap.
		m_Wanted = nullptr;
		if (m_Pile->IsCovered(*ring))
		{
			co_await Kick(ring);
			// A tap during the kick goes before the way back to the top.
			if (m_Wanted) continue;
			ring = m_Pile->Highest();
			side = 0;
		}
		co_await Fly(ring, side, 0);
		Land(*ring, side);
		co_await Seconds(0.07f);
		if (m_Pile->IsAllLit()) co_await Party();
	}
	m_IsBusy = false;
}

Routine RingToy::Kick(Ref<MusicalRing> ring)
{
	const float x = ring->Place().x, from = m_Host->Owner().Position().x;
	// A ring at x 200 is met from its right and kicked to the left. Within 60 of the middle, the
	// side on which he already is decides.
	const float side = std::abs(x) > 60 ? std::copysign(1.f, x) : std::copysign(1.f, from - x); // from the outside
	SetMood("Mischievous", 1.2f);
	co_await Fly(ring, side * KicksFrom, -MusicalRing::Height());
	Play(m_KickSound);
	Count(*ring);
	ring->Squash(0.3f);
	m_Pile->KickOut(*ring, -side);
}

Routine RingToy::Fly(Ref<MusicalRing> ring, float side, float above)
{
	m_Glance->LookAt(ring->Place());
	Play(m_HopSound);
	// m_Combo keeps its old value after a pause, so it means something only together with
	// IsInCombo.
	co_await m_Host->FlyTo(ring, side, above, IsInCombo() && m_Combo >= 3);
}

void RingToy::Land(MusicalRing& ring, float side)
{
	m_Host->StandOn(ring, side);
	// Counted before the mood is set, which depends on the new m_Combo: the fourth touch in a row
	// makes him Crazy.
	Count(ring);
	m_Pile->Press(ring);
	// Times the mass, so that heavy and light rings get the same speed. Pushing at the side where
	// he stands also tilts the ring.
	ring.Body().AddForceAt({0, -LandingSpeed * ring.Body().Mass()}, ring.Top(side), Force::Impulse);
	SetMood(m_Combo >= 4 ? "Crazy" : "Excited", 1.2f);
}

bool RingToy::IsInCombo() const { return Time::SinceStart() - m_LastTouch < ComboPause; }

void RingToy::Count(MusicalRing& ring)
{
	// Has to be asked before m_LastTouch is renewed, or each touch would seem to belong to a
	// combo.
	m_Combo = IsInCombo() ? m_Combo + 1 : 1;
	m_LastTouch = Time::SinceStart();
	ring.Ring(m_Combo > 1 ? 0.75f : 1);
	ring.SetLit(true);
	m_Audience->Cheer(0.12f * float(m_Combo));
	// Grows from 10 for a single touch to 30 at the sixth, and no further.
	Burst(*m_Splash, 6 + 4 * std::min(m_Combo, 6));
	if (m_Combo < 2) return;
	Play(m_ComboSound);
	Burst(*m_Stars, 2 * std::min(m_Combo, 6));
}

void RingToy::Burst(SceneObject& particles, int count)
{
	const glm::vec3 host = m_Host->Owner().Position();
	particles.SetPosition({host.x, host.y, particles.Position().z});
	for (auto* system : particles.GetAllBelow<ParticleSystem>()) system->Emit(count);
}

Routine RingToy::Party()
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
	// While all stay lit, Hop would throw another party after the next landing.
	m_Pile->SetLit(false);
}

Routine RingToy::RebuildFallen()
{
	m_IsBusy = true;
	co_await Rebuild();
	// Goes to what was tapped during the rebuild; with no such tap it just clears m_IsBusy.
	co_await Hop();
}

Routine RingToy::Rebuild()
{
	m_ToppledFor = 0;
	Play(m_BuildSound);
	MusicalRing* top = m_Pile->Last();
	co_await Fly(top, 0, 0);
	m_Host->StandOn(*top, 0); // and rides on it to the top
	SetMood("Excited", 3);
	co_await m_Pile->Build();
	// Not earlier, or WatchPile could take the rings in flight for another fall.
	m_WasToppled = false;
	m_Audience->Cheer(0.6f);
	Burst(*m_Stars, 10);
}

void RingToy::SetMood(std::string_view mood, float seconds)
{
	m_Moods->SetTrigger(mood);
	m_MoodFor = seconds;
}

void RingToy::LetSpeak(float seconds)
{
	m_IdleFor = 0;
	m_Tune->StepBack(0.4f, seconds);
}

}
