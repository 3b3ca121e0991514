#pragma once
#include <Radaz.Audio/AudioManager.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark
{

// The time that a round has left. It stands on the text that shows it; the last five seconds hop and tick.
//
//     <TextMesh .../><Countdown m_Tick="Audio/SFX/name/tick" m_HasMinutes="true"/>          "01:09" instead of "69"
class Countdown : public Component
{
public:
	void Show(float timeLeft); // seconds

private:
	Ref<AudioClip> m_Tick;
	bool m_HasMinutes = false;

	int m_Shown = -1;

	FIELDS(m_Tick, m_HasMinutes)
};

}
