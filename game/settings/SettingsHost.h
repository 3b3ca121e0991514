#pragma once
#include <Radaz.Audio.Voiceovers/VoiceoverManager.h>
#include <Radaz.Flow/ViewComponent.h>
#include <Radaz.Localization/Locales/Locale.h>
#include <Radaz.UI/VUIText.h>
#include <Radaz.UI/VUIToggleSwitch.h>
#include <engine/animation/Animator.h>

namespace RadazTrovapark::SettingsScreen
{

// The host above the settings shows what each switch does, and says hello in a new language. He ducks away while he looks over
// the edge of something else.
class SettingsHost : public Radaz::Flow::ViewComponent
{
public:
	void StartFocusLosingSequence() override;
	void StartFocusGainingSequence() override;

protected:
	void OnStart() override;

private:
	void OnMusic(bool isOn);
	void OnSounds(bool isOn);
	void OnVoices(bool isOn);
	void OnVibration(bool isOn);
	void Show(const char* clip, float seconds); // and then rests again
	void Rest();

	void OnLocaleUpdated(const Radaz::Localization::Locales::Locale& locale);
	void SayHello();
	void TakeSignBack();

	Ref<Animator> m_Host;
	Ref<SceneObject> m_Figure;
	std::vector<Ref<SceneObject>> m_Fingers; // on the rail
	Ref<SceneObject> m_Notes; // round him while there is music
	Ref<Radaz::UI::VUIToggleSwitch> m_Music, m_Sounds, m_Voices, m_Vibration;
	Ref<SceneObject> m_Sign, m_Bubble;
	Ref<Radaz::Audio::Voiceovers::VoiceoverResource> m_Hello;

	std::string m_Language;

	FIELDS(m_Host, m_Figure, m_Fingers, m_Notes, m_Music, m_Sounds, m_Voices, m_Vibration, m_Sign, m_Bubble, m_Hello)
};

}
