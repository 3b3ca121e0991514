#pragma once
#include <engine/audio/AudioClip.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::DavoVuvu
{

// The town behind the board sleeps. The more is painted, the more of them wake.
class Town : public Component
{
public:
	void Wake(float share); // 0 to 1
	void Dance();

private:
	std::vector<Ref<Mood>> m_People; // each with the looks "Asleep" and "Awake"
	Ref<AudioClip> m_WakeSfx;
	size_t m_Awake = 0;

	FIELDS(m_People, m_WakeSfx)
};

}
