/*
 * Splits the music's output with a row of resonant filters, their frequencies spaced by equal
 * ratios, and turns each one's energy into a level. Filter memory and the usual loudness live on
 * from call to call, so every listener needs its own MusicBands.
 */
#include "MusicBands.h"
#include <engine/audio/Audio.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <glm/glm.hpp>

namespace RadazTrovapark::VeruVuv
{

namespace
{

constexpr float Lowest = 55, Highest = 7000; // Hz
constexpr float Sharpness = 0.35f;           // the smaller, the narrower
constexpr float Full = 6;                    // times as loud as usually
constexpr float Silence = 0.0005f;
constexpr float ForgettingTime = 4;          // seconds

std::array<float, MusicBands::Count> Steps()
{
	std::array<float, MusicBands::Count> steps;
	for (int i = 0; i < MusicBands::Count; ++i)
	{
		const float frequency = Lowest * std::pow(Highest / Lowest, float(i) / (MusicBands::Count - 1));
		steps[size_t(i)] = 2 * std::sin(glm::pi<float>() * frequency / float(Audio::OutputRate()));
	}
	return steps;
}

}

const MusicBands::Bands& MusicBands::Listen(const AudioSource& music)
{
	static const Bands s_Steps = Steps();
	std::array<float, 1024> samples;
	music.ReadOutput(samples);

	Bands energy{};
	for (const float sample : samples)
	{
		for (size_t i = 0; i < Count; ++i)
		{
			m_Low[i] += s_Steps[i] * m_Band[i];
			m_Band[i] += s_Steps[i] * (sample - m_Low[i] - Sharpness * m_Band[i]);
			energy[i] += m_Band[i] * m_Band[i];
		}
	}
	for (size_t i = 0; i < Count; ++i)
	{
		const float level = std::sqrt(energy[i] / float(samples.size()));
		// The floor prevents division by zero in silence. With a usual level of 0.02, a level of
		// 0.06 is three times as loud and gives 3 / 6 = 0.5.
		m_Usual[i] = std::max(Blend(m_Usual[i], level, Time::Frame() / ForgettingTime), Silence);
		m_Levels[i] = std::min(level / m_Usual[i] / Full, 1.f);
	}
	return m_Levels;
}

}
