/*
 * Moves the volume of an audio source towards a target that StepBack lowers for a while.
 */
#include "BackgroundTune.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark
{

REGISTER(BackgroundTune)

namespace { constexpr float VolumeChangeInSecond = 2; }

void BackgroundTune::OnStart()
{
	m_Source = Get<AudioSource>();
	m_Source->SetVolume(0);
	m_Source->Play();
}

void BackgroundTune::StepBack(float volume, float seconds)
{
	m_Volume = volume;
	m_BackFor = seconds;
}

void BackgroundTune::OnFrame()
{
	// Counts down only while time is left, so StepBack with 0 seconds lasts until the next call.
	if (m_BackFor > 0 && (m_BackFor -= Time::Frame()) <= 0) m_Volume = 1;
	if (m_Source->Volume() != m_Volume) m_Source->SetVolume(MoveTowards(m_Source->Volume(), m_Volume, VolumeChangeInSecond * Time::Frame()));
}

}
