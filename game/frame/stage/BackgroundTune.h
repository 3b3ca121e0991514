#pragma once
#include <engine/audio/AudioSource.h>

namespace RadazTrovapark
{

// Fades in the tune of the source on its object, and steps back while something else has to be heard.
class BackgroundTune : public Component
{
public:
	void StepBack(float volume, float seconds); // 0.4 while somebody speaks, 0.6 under a fanfare

protected:
	void OnStart() override;
	void OnFrame() override;

private:
	Ref<AudioSource> m_Source;
	float m_Volume = 1;  // that it goes to
	float m_BackFor = 0; // seconds

	FIELDS()
};

}
