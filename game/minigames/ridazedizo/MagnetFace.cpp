/*
 * Gives the magnet its lean and its moods. Touch and fling show a face at once and set how long it
 * is kept; OnFrame counts that time down and then chooses a face by load and idle time. The lean
 * goes on meanwhile.
 */
#include "MagnetFace.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(MagnetFace)

namespace
{

constexpr float MostLean = 24;                    // degrees
constexpr float LeanAtSpeed = 3.5f;               // degrees for each unit a second
constexpr float CatchUp = 10;                     // share of the way to the new lean, in a second
constexpr size_t HeavyLoad = 24, FullLoad = 60;
constexpr float SquashTime = 0.18f, WheeTime = 0.7f, SleepsAfter = 8;

}

void MagnetFace::OnWake()
{
	m_Scoop->OnTouched.Add(this, &MagnetFace::OnTouched);
	m_Scoop->OnFlung.Add(this, &MagnetFace::OnFlung);
}

void MagnetFace::Rest()
{
	m_KeepsFaceFor = m_IdleFor = 0;
	m_Face->Rest();
}

void MagnetFace::BeGlad()
{
	m_Face->Show("glad");
	// So large that taking off a frame's time doesn't change the float: the glad face stays until
	// a touch, a fling or Rest sets another time.
	m_KeepsFaceFor = 1e9f;
}

void MagnetFace::OnTouched()
{
	m_Face->Show("squeezed");
	m_KeepsFaceFor = SquashTime;
	// An earlier bounce would go on pulling at the same scale.
	Tweens::Kill(m_Figure);
	m_Figure->SetLocalScale({1.12f, 0.86f, 1});
	Tween::Scale(m_Figure, 1, 0.35f).Ease(Ease::OutElastic);
	m_Pull->Play();
}

void MagnetFace::OnFlung()
{
	m_Face->Show("whee");
	m_KeepsFaceFor = WheeTime;
	Tweens::Kill(m_Figure);
	m_Figure->SetLocalScale({0.9f, 1.14f, 1});
	Tween::Scale(m_Figure, 1, 0.45f).Ease(Ease::OutElastic);
}

void MagnetFace::OnFrame()
{
	const float lean = m_Scoop->IsPulling() ? glm::clamp(-m_Scoop->Velocity().x * LeanAtSpeed, -MostLean, MostLean) : 0;
	// Without the limit a frame of 0.2 seconds would go twice the way and overshoot.
	m_Lean += (lean - m_Lean) * std::min(CatchUp * Time::Frame(), 1.f);
	Owner().SetLocalAngles({0, 0, m_Lean});

	m_IdleFor = m_Scoop->IsPulling() ? 0 : m_IdleFor + Time::Frame();
	if ((m_KeepsFaceFor -= Time::Frame()) > 0) return;
	const size_t load = m_Scoop->Load().size();
	// Load goes before sleep: with more than 24 cubes the magnet doesn't nod off.
	m_Face->Show(load > HeavyLoad ? "full" : m_IdleFor > SleepsAfter ? "asleep" : "calm");
	// 30 cubes make the eyes 1.125 times as large, 60 or more 1.25 times.
	if (load > HeavyLoad) m_Eyes->SetLocalScale(1 + 0.25f * std::min(float(load) / float(FullLoad), 1.f));
}

}
