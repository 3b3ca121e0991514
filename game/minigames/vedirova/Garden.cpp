/*
 * Shows how the game is going through the scenery around the flower. The controller calls it for
 * each event: new colours for a level, a small flower that wakes, cheers, fireworks, or fright and
 * darkness after a hit. m_Awake counts the flowers that are awake and so decides who hops in
 * Cheer. Reset brings back sleepers, host and night for a new round but leaves the colours to
 * SetColors.
 */
#include "Garden.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <game/frame/faces/Onlookers.h>

namespace RadazTrovapark::VedirOva
{

REGISTER(Garden)

using Radaz::Audio::AudioManager;
using Radaz::Sprites::RadazSprite;

namespace
{

constexpr float FadeTime = 0.7f;
constexpr float NightFallsAfter = 0.55f; // as its clip says
constexpr float RayAngle = -48, RayTime = 1.6f; // each looks like the one two further on
constexpr float HopHeight = 26, HopTime = 0.5f;
constexpr float FirstFirework = 0.1f, FireworkInterval = 0.22f, FireworkRise = 0.4f; // as its clip says
constexpr std::array<uint32_t, 4> FireworkColors{0xF9B700, 0xFA41BD, 0x00FFAE, 0xFFFFFF};

struct Look
{
	const char* sky;
	std::array<uint32_t, 4> hills;
};

constexpr std::array<Look, Garden::COLORS_AVAILABLE> s_Looks{{
	{"sky-cyan", {0x45D2F0, 0x17B6D9, 0x0798BE, 0x0A6C8C}},
	{"sky-mint", {0x55E6C0, 0x19C79C, 0x0AA583, 0x0B6F62}},
	{"sky-amber", {0xFFB53A, 0xF3921F, 0xD8701C, 0xA34A18}},
	{"sky-pink", {0xFF8FD6, 0xE462BC, 0xC23FA4, 0x8E2784}},
	{"sky-violet", {0x8A70E6, 0x684CCB, 0x4C35A8, 0x33217C}}}};

// The tween belongs to the sprite, so killing the sprite's tweens stops the fade.
void Fade(RadazSprite* sprite, const Color& to)
{
	Tween::To(sprite, [=] { return sprite->Color(); }, [=](const Color& color) { sprite->SetColor(color); }, to, FadeTime);
}

}

// The index must lie below COLORS_AVAILABLE, or at() throws. The new sky fades in over the old
// one, and m_Sky takes over its picture only at the end.
void Garden::SetColors(int index, bool atOnce)
{
	const Look& look = s_Looks.at(size_t(index));
	// A fade still under way would go on changing the alpha of the same sprite.
	Tweens::Kill(m_NextSky);
	m_NextSky->SwitchSprite(look.sky);
	m_NextSky->SetAlpha(0);
	m_NextSky->Owner().SetActive(true);
	const auto arrive = [this, look]
	{
		m_Sky->SwitchSprite(look.sky);
		m_NextSky->Owner().SetActive(false);
	};
	if (atOnce) arrive();
	else Tween::To(m_NextSky.Get(), [this] { return m_NextSky->Alpha(); }, [this](float alpha) { m_NextSky->SetAlpha(alpha); }, 1.f, FadeTime).OnComplete(this, arrive);
	// A look has four colours, so there may be no more than four hills.
	for (size_t i = 0; i < m_Hills.size(); ++i)
	{
		Tweens::Kill(m_Hills[i]);
		if (atOnce) m_Hills[i]->SetColor(Color::FromHex(look.hills[i]));
		else Fade(m_Hills[i], Color::FromHex(look.hills[i]));
	}
}

// Rings are set from the rays, then the rays to the opposite of the rings, so exactly one is on
// afterwards, even if both or neither were before.
void Garden::SwapBackgrounds()
{
	m_Rings->SetActive(m_Rays->IsActive());
	m_Rays->SetActive(!m_Rings->IsActive());
}

void Garden::WakeFlower()
{
	// m_Awake is also the index of the next sleeper; once all are awake, nothing happens.
	if (m_Awake >= m_Flowers.size()) return;
	const SceneObject& flower = *m_Flowers[m_Awake++];
	flower.Find("head/asleep")->SetActive(false);
	SceneObject* awake = flower.Find("head/awake");
	awake->SetActive(true);
	awake->SetLocalScale(0.4f);
	Tween::Scale(awake, 1, HopTime).Ease(Ease::OutBack, 3);
}

void Garden::Cheer(bool isGreat)
{
	m_Host->SetTrigger("Excited");
	m_Pollen->At(m_Pollen->Owner().Position());
	// A turn under way is left to finish, so the rays come to rest a whole 48 degrees further on
	// and look as they did.
	if (isGreat && !Tweens::Any(m_Rays.Get())) Tween::Turn(m_Rays, {0, 0, RayAngle}, RayTime).Relative().Ease(Ease::InOutSine);
	for (size_t i = 0; i < m_Awake; ++i)
		Tween::PunchMove(m_Flowers[i], {0, HopHeight, 0}, HopTime * (isGreat ? 2.f : 1.f), isGreat ? 4 : 2, 0);
}

// The third rocket, for example, starts after 0.1 + 2 * 0.22 = 0.54 seconds and bursts at 0.94.
void Garden::LightFireworks()
{
	for (size_t i = 0; i < m_Fireworks.size(); ++i)
	{
		const float start = FirstFirework + FireworkInterval * float(i);
		Tween::Delay(this, start, [this, i] { m_Fireworks[i]->Play(); });
		Tween::Delay(this, start + FireworkRise, [this, i]
		{
			m_FireworkBurst->At(m_Fireworks[i]->Owner().Position(), Color::FromHex(FireworkColors[i % FireworkColors.size()]));
			AudioManager::Instance().PlaySFX("vedirova/beam_firework");
		});
	}
}

void Garden::SunbatheAt(SceneObject& beetle)
{
	beetle.SetActive(false);
	// Takes only the height from the beetle: the sunbather sits in the middle and keeps its own
	// depth.
	m_Sunbather->SetPosition({0, beetle.Position().y, m_Sunbather->Position().z});
	m_Sunbather->SetActive(true);
	Tweens::Kill(m_Sunbather);
	Tween::Appear(m_Sunbather, 1.3f, 0.3f);
}

void Garden::Frighten()
{
	Need<Onlookers>().Show("startled");
	m_Host->SetTrigger("Surprised");
	m_Night->Play();
	Tween::Delay(this, NightFallsAfter, [] { AudioManager::Instance().PlaySFX("vedirova/beam_dark"); });
}

void Garden::Reset()
{
	// Drops rockets and the sound of nightfall that are still waiting, or they would come in the
	// new round.
	Tweens::Kill(this);
	m_Awake = 0;
	for (const auto& flower : m_Flowers)
	{
		flower->Find("head/asleep")->SetActive(true);
		flower->Find("head/awake")->SetActive(false);
	}
	for (const auto& firework : m_Fireworks)
	{
		firework->Sample({}, 1);
		firework->Stop();
	}
	m_Sunbather->SetActive(false);
	m_Night->Sample({}, 1);
	m_Night->Stop();
	m_Host->SetTrigger("Neutral");
	Need<Onlookers>().Rest();
}

}
