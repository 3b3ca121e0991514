#include "TalkingFace.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::Host
{

REGISTER(TalkingFace)

namespace
{

constexpr int Mouths = 1;              // the animator's layer: its pictures are seen from half its weight on
constexpr size_t Samples = 1024;       // 21 ms: two waves of a low voice
constexpr float Silence = 0.02f;
constexpr float Loud = 0.12f;
constexpr float MicrophoneStays = 0.3f; // seconds after the line

}

void TalkingFace::StartTalking(AudioSource* voice)
{
	if (!std::exchange(m_IsTalking, true)) m_Animator->SetTrigger("Talk");
	m_Voice = voice;
	m_SilentFor = 0;
}

void TalkingFace::OnFrame()
{
	if (!m_IsTalking) return;
	m_Animator->SetLayerWeight(Mouths, m_Voice ? Openness() : 0);
	m_SilentFor = m_Voice && m_Voice->IsPlaying() ? 0 : m_SilentFor + Time::Frame();
	if (m_SilentFor >= MicrophoneStays) Stop();
}

float TalkingFace::Openness() const
{
	std::array<float, Samples> latest;
	m_Voice->ReadOutput(latest);
	float energy = 0;
	for (float sample : latest) energy += sample * sample;
	const float loudness = std::sqrt(energy / Samples);
	return loudness < Silence ? 0 : 0.5f + 0.5f * std::min(loudness / Loud, 1.f);
}

void TalkingFace::Stop()
{
	if (!std::exchange(m_IsTalking, false)) return;
	m_Animator->SetLayerWeight(Mouths, 0);
	m_Animator->SetTrigger("Silent");
}

}
