#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/audio/AudioClip.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::DavoVuvu
{

// The town behind the board sleeps. The more is painted, the more of them wake, and the farther the
// rainbow above them reaches.
class Town : public Component
{
public:
	void Wake(float share); // 0 to 1
	void Hop();
	void Dance();

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void Light(size_t piece, float alpha);

	std::vector<Ref<Mood>> m_People; // each with the looks "Asleep" and "Awake"
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Rainbow; // its pieces, in turn
	Ref<AudioClip> m_WakeSfx, m_SnoreSfx, m_DanceSfx;

	size_t m_Awake = 0, m_Lit = 0;
	float m_SnoreTime = 0;

	FIELDS(m_People, m_Rainbow, m_WakeSfx, m_SnoreSfx, m_DanceSfx)
};

}
