#pragma once
#include <engine/audio/AudioClip.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::Rider
{

// Somebody by the road, who feels something when the bike passes. A trigger on the same object says how near that is.
class Bystander : public Component
{
protected:
	void OnTriggerEnter(Collider& other) override;

private:
	Ref<Mood> m_Face;
	std::string m_Mood = "startled";
	Ref<AudioClip> m_Sound;

	FIELDS(m_Face, m_Mood, m_Sound)
};

}
