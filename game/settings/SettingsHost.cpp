/*
 * Lets the host figure react to the settings' switches and to a new language. The switch handlers
 * set an animation trigger, and Show plans the return to Rest, which chooses the pose from the
 * bubble and the music switch. A language change runs as a chain: the sign folds, SayHello opens
 * the bubble, and TakeSignBack closes it and unfolds the sign. Tweens and delays hang on this,
 * m_Sign or m_Figure, so that one kind can be killed without the others.
 */
#include "SettingsHost.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <engine/animation/Tween.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::SettingsScreen
{

REGISTER(SettingsHost)

using Radaz::Audio::AudioManager;
using Radaz::Audio::Voiceovers::VoiceoverManager;
using Radaz::Localization::Services::ILocalizationService;

namespace
{

constexpr float TurningTime = 0.2f, HelloTime = 3, DuckingTime = 0.2f, RisingTime = 0.3f, DialogLeaves = 0.15f; // seconds
constexpr float Hidden = -260; // units below the rail

}

void SettingsHost::OnStart()
{
	m_Music->ValueChanged.Add(this, &SettingsHost::OnMusic);
	m_Sounds->ValueChanged.Add(this, &SettingsHost::OnSounds);
	m_Voices->ValueChanged.Add(this, &SettingsHost::OnVoices);
	m_Vibration->ValueChanged.Add(this, &SettingsHost::OnVibration);
	// Remembered so that an update to the language already in use brings no greeting.
	m_Language = ILocalizationService::CurrentLocaleID();
	ILocalizationService::LocaleUpdated().Add(this, &SettingsHost::OnLocaleUpdated);
	Rest();
}

void SettingsHost::StartFocusLosingSequence()
{
	m_Notes->SetActive(false);
	for (const auto& hand : m_Fingers) hand->SetActive(false);
	Tweens::Kill(m_Figure);
	Tween::MoveLocal(m_Figure, Axis::Y, Hidden, DuckingTime).Ease(Ease::InQuad);
}

void SettingsHost::StartFocusGainingSequence()
{
	Tweens::Kill(m_Figure);
	Tween::MoveLocal(m_Figure, Axis::Y, 0, RisingTime).After(DialogLeaves).Ease(Ease::OutBack).OnComplete(this, [this]
	{
		// The fingers lie on the rail, so they show only once he is fully up; on ducking they go
		// first.
		for (const auto& hand : m_Fingers) hand->SetActive(true);
		Rest();
	});
}

void SettingsHost::Rest()
{
	m_Notes->SetActive(m_Music->IsOn());
	if (m_Bubble->IsActive() && m_Voices->IsOn()) m_Host->SetTrigger("HostGreets"); // he still speaks
	else m_Host->SetTrigger(m_Music->IsOn() ? "HostRocks" : "HostListens");
}

void SettingsHost::Show(const char* clip, float seconds)
{
	m_Host->SetTrigger(clip);
	// An earlier delay would cut the new pose short: after a sound switch at 0 s, which rests at
	// 1.2 s, a voice switch at 1 s would hold for 0.2 s instead of 2.
	Tweens::Kill(this);
	Tween::Delay(this, seconds, [this] { Rest(); });
}

void SettingsHost::OnMusic(bool) { Rest(); }
void SettingsHost::OnSounds(bool isOn) { Show(isOn ? "HostRings" : "HostListens", 1.2f); }
void SettingsHost::OnVoices(bool isOn) { Show(isOn ? "HostRings" : "HostDroops", 2); }

void SettingsHost::OnVibration(bool isOn)
{
	if (!isOn) return;
	Show("HostTrembles", 0.3f);
	Vibrate(Impact::MEDIUM);
}

// The sign turns over, and behind it he speaks.
void SettingsHost::OnLocaleUpdated(const Radaz::Localization::Locales::Locale& locale)
{
	if (std::exchange(m_Language, locale.ID()) == locale.ID()) return;
	AudioManager::Instance().PlayUISFX("show/page_turn");
	// Also drops the waiting TakeSignBack of an earlier greeting, which hangs on m_Sign too;
	// otherwise it would close the new bubble early.
	Tweens::Kill(m_Sign);
	Tween::Scale(m_Sign, Axis::Y, 0, TurningTime / 2).OnComplete(this, &SettingsHost::SayHello);
}

void SettingsHost::SayHello()
{
	m_Bubble->SetActive(true);
	AudioManager::Instance().PlayUISFX("show/mic_down");
	VoiceoverManager::Instance().Stop();
	VoiceoverManager::Instance().Play(m_Hello);
	// A Rest still planned by Show would end the greeting pose when the voices are off.
	Tweens::Kill(this);
	m_Host->SetTrigger("HostGreets");
	Tween::Delay(m_Sign, HelloTime, {this, &SettingsHost::TakeSignBack});
}

void SettingsHost::TakeSignBack()
{
	// Closed before Rest is called, as Rest goes on greeting while the bubble is open and the
	// voices are on.
	m_Bubble->SetActive(false);
	Tween::Scale(m_Sign, Axis::Y, 1, TurningTime / 2).Ease(Ease::OutBack);
	Rest();
}

}
