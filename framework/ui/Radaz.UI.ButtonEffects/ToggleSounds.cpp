#include <Radaz.Audio/AudioManager.h>
#include <engine/canvas/Toggle.h>

namespace Radaz::UI::ButtonEffects
{

// Beside a toggle: one hears which way it has turned.
//
//     <VUIToggleSwitch .../><ToggleSounds m_On="Audio/SFX/show/switch_on" m_Off="Audio/SFX/show/switch_off"/>
class ToggleSounds : public Component
{
protected:
	void OnEnable() override { Need<Toggle>().Changed.Add(this, &ToggleSounds::OnChanged); }
	void OnDisable() override { Need<Toggle>().Changed.Remove(this, &ToggleSounds::OnChanged); }

private:
	void OnChanged(bool isOn) { Audio::AudioManager::Instance().PlayUISFX(isOn ? m_On : m_Off); }

	Ref<AudioClip> m_On, m_Off;

	FIELDS(m_On, m_Off)
};
REGISTER(ToggleSounds)

}
