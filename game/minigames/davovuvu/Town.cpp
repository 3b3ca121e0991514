/*
 * Turns the painted share into people awake and pieces of rainbow lit. m_Awake and m_Lit count how
 * many from the front of each list are on, so Wake touches only those between the old and the new
 * count. OnFrame snores as long as nobody is awake.
 */
#include "Town.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <game/frame/motion/OwnTime.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(Town)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float Pale = 0.22f, LightTime = 0.3f;
constexpr float BetweenSnores = 5; // seconds
constexpr float DanceDelay = 0.6f; // the ball has to land

}

void Town::OnWake() { for (size_t i = 0; i < m_People.size(); ++i) LiveInOwnTime(m_People[i]->Owner(), int(i)); }

void Town::Wake(float share)
{
	// Rounded down: a share of 0.5 wakes three of seven, and the last wakes only at 1. When the
	// share falls, they go to sleep from the back.
	const size_t awake = size_t(share * float(m_People.size()));
	for (; m_Awake > awake; --m_Awake) m_People[m_Awake - 1]->Rest();
	for (; m_Awake < awake; ++m_Awake)
	{
		m_People[m_Awake]->Show("Awake");
		Tween::PunchScale(&m_People[m_Awake]->Owner(), {-0.1f, 0.16f, 0}, 0.5f, 4);
		AudioManager::Instance().PlaySFX(m_WakeSfx);
	}
	const size_t lit = size_t(share * float(m_Rainbow.size()));
	while (m_Lit > lit) Light(--m_Lit, Pale);
	while (m_Lit < lit) Light(m_Lit++, 1);
}

void Town::Light(size_t piece, float alpha)
{
	auto* sprite = m_Rainbow[piece].Get();
	// A fade still under way would pull against the new one, which sets out from the alpha reached
	// so far and so doesn't jump.
	Tweens::Kill(sprite);
	Tween::To(sprite, [=] { return sprite->Alpha(); }, [=](float now) { sprite->SetAlpha(now); }, alpha, LightTime);
}

void Town::OnFrame()
{
	// Held at 0 while anybody is awake, so the first snore comes a full five seconds after the
	// last one fell asleep.
	m_SnoreTime = m_Awake > 0 ? 0 : m_SnoreTime + Time::Frame();
	if (m_SnoreTime < BetweenSnores) return;
	m_SnoreTime = 0;
	AudioManager::Instance().PlaySFX(m_SnoreSfx);
}

// Somebody has hit a wall: the ground shakes.
void Town::Hop() { for (const auto& person : m_People) Tween::PunchMove(&person->Owner(), {0, 12, 0}, 0.25f, 1, 0); }

void Town::Dance()
{
	Tween::Delay(this, DanceDelay, [this] { AudioManager::Instance().PlaySFX(m_DanceSfx); });
	// Neighbours jump to different heights, 26 and 40 in turn.
	for (size_t i = 0; i < m_People.size(); ++i) Tween::PunchMove(&m_People[i]->Owner(), {0, i % 2 ? 40 : 26, 0}, 1.4f, 6, 0.2f).After(DanceDelay);
}

}
