/*
 * Writes the remaining time only when the whole second changes, so that each of the last seconds
 * hops and ticks once however often Show is called.
 */
#include "Countdown.h"
#include "ClockText.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark
{

REGISTER(Countdown)

namespace { constexpr int LastSeconds = 5; }

void Countdown::Show(float timeLeft)
{
	// Rounded up: 4.2 shows 5, and 0 appears only when time is up.
	const int seconds = std::max(int(std::ceil(timeLeft)), 0);
	if (std::exchange(m_Shown, seconds) == seconds) return;
	Need<TextMesh>().text = m_HasMinutes ? ClockText(seconds) : std::to_string(seconds);
	if (seconds > LastSeconds || seconds == 0) return;
	Tween::PunchScale(&Owner(), {0.25f, 0.25f, 0}, 0.3f, 1, 0.5f);
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_Tick);
}

}
