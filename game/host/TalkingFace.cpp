/*
 * Drives the microphone and the mouth layer from a voice's loudness, or from two sine waves where
 * none is heard. A new line during an old one takes over without the microphone coming down again.
 */
#include "TalkingFace.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Host
{

REGISTER(TalkingFace)

namespace
{

constexpr int Mouths = 1;               // the animator's layer
constexpr size_t Samples = 1024;        // 21 ms: two waves of a low voice
constexpr float Loudest = 0.12f;
constexpr float ClosingTime = 0.03f;    // seconds; it opens at once
constexpr float MicrophoneStays = 0.3f; // seconds after the line

}

void TalkingFace::StartTalking(AudioSource* voice)
{
	TakeMicrophone();
	m_Voice = voice;
	m_MimesFor = 0;
}

void TalkingFace::Mime(float seconds)
{
	TakeMicrophone();
	m_Voice = nullptr;
	m_MimesFor = seconds;
}

void TalkingFace::TakeMicrophone()
{
	if (!std::exchange(m_IsTalking, true))
	{
		m_Animator->SetTrigger("Talk");
		Radaz::Audio::AudioManager::Instance().PlayUISFX("show/mic_down");
	}
	m_Animator->SetLayerWeight(Mouths, 1);
	m_SilentFor = 0;
}

void TalkingFace::OnFrame()
{
	if (!m_IsTalking) return;
	m_MimesFor = std::max(m_MimesFor - Time::Frame(), 0.f);
	// Louder sound counts at once, while a fall fades: after 0.03 seconds about 37% is left.
	m_Loudness = std::max(std::min(Loudness(), Loudest), m_Loudness * std::exp(-Time::Frame() / ClosingTime));
	// Loudness picks the point in the clip: 0.06 is half of the loudest and gives 0.495.
	m_Animator->Play("Mouths", 0.99f * m_Loudness / Loudest, Mouths);
	// Pauses within a playing voice don't count as silence, so the microphone stays down through
	// them.
	m_SilentFor = m_MimesFor > 0 || (m_Voice && m_Voice->IsPlaying()) ? 0 : m_SilentFor + Time::Frame();
	if (m_SilentFor >= MicrophoneStays) Stop();
}

float TalkingFace::Loudness() const
{
	// Negative values are cut to 0, which shuts the mouth between syllables.
	if (m_MimesFor > 0) return Loudest * std::max(std::sin(m_MimesFor * 21) + 0.6f * std::sin(m_MimesFor * 8), 0.f); // syllables, and words
	if (!m_Voice) return 0;
	std::array<float, Samples> latest;
	m_Voice->ReadOutput(latest);
	float energy = 0;
	for (float sample : latest) energy += sample * sample;
	return std::sqrt(energy / Samples);
}

void TalkingFace::Stop()
{
	// OnDisable calls this too, perhaps after the line has ended; then nothing is triggered twice.
	if (!std::exchange(m_IsTalking, false)) return;
	m_Animator->SetLayerWeight(Mouths, 0);
	m_Animator->SetTrigger("Silent");
}

}
