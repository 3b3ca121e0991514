#include "RollerFace.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(RollerFace)

using Radaz::Audio::AudioManager;

namespace
{

constexpr const char* OpenEyes = "ball-eyes";
constexpr float BlinkPeriod = 3, BlinkTime = 0.12f;
constexpr float BumpTime = 0.5f;
constexpr float PrintTime = 1.6f, FadeTime = 0.5f;
constexpr float Bored = 8; // seconds without a move

}

void RollerFace::TakeColor(const Color& color)
{
	m_Print->SetColor(color);
	m_Print->Owner().SetActive(false);
	Smile();
}

void RollerFace::Smile() { Show(OpenEyes, "ball-mouth-smile"); }
void RollerFace::Whee() { Show(OpenEyes, "ball-mouth-whee"); }

void RollerFace::Bump(glm::vec3 wall)
{
	Tweens::Kill(this);
	Show("ball-squeezed", "ball-mouth-oops");
	AudioManager::Instance().PlaySFX(m_BumpSfx);
	PrintAt(wall);
	Tween::Delay(this, BumpTime, [this] { Smile(); });
}

void RollerFace::PrintAt(glm::vec3 wall)
{
	auto* print = m_Print.Get();
	Tweens::Kill(print);
	print->Owner().SetPosition({glm::vec2(wall), print->Owner().Position().z});
	print->Owner().SetActive(true);
	print->SetAlpha(1);
	AudioManager::Instance().PlaySFX(m_PrintSfx);
	Tween::To(print, [=] { return print->Alpha(); }, [=](float alpha) { print->SetAlpha(alpha); }, 0, FadeTime).After(PrintTime);
}

void RollerFace::Show(const char* eyes, const char* mouth)
{
	ShowEyes(eyes);
	m_Mouth->SwitchSprite(mouth);
	m_Moustache->Owner().SetActive(false);
	m_IdleTime = 0;
}

void RollerFace::ShowEyes(const char* eyes)
{
	m_Eyes->SwitchSprite(eyes);
	m_Pupils->Owner().SetActive(eyes == OpenEyes);
}

void RollerFace::OnFrame()
{
	const float before = std::exchange(m_IdleTime, m_IdleTime + Time::Frame());
	const auto isBlinking = [](float time) { return std::fmod(time, BlinkPeriod) > BlinkPeriod - BlinkTime; };
	if (isBlinking(before) != isBlinking(m_IdleTime)) ShowEyes(isBlinking(m_IdleTime) ? "ball-blink" : OpenEyes);
	if (before >= Bored || m_IdleTime < Bored) return;
	m_Moustache->Owner().SetActive(true);
	AudioManager::Instance().PlaySFX(m_MoustacheSfx);
}

}
