/*
 * Plays one note of an instrument into mono samples. NotePlayer first works out the length from
 * the envelope, then adds up the layers, each with its own wave, filter, bend and fade, and at
 * last sends the sum through the instrument's filter, drive and envelope. The frequency at each
 * sample is kept beside the sum, so that the instrument's filter can follow the note. Noise is
 * seeded from the take, so the same note gives the same samples again.
 */
#include "Synthesiser.h"
#include <algorithm>
#include <numbers>
#include <random>

namespace
{

// Everything that fades or settles does it like this: 40 dB, to a hundredth, in the given time.
double Fall(double seconds, double milliseconds)
{
	// A time before the start counts as not yet fallen, so callers can pass "time - start" without
	// a test of their own.
	if (seconds <= 0) return 1;
	const double fallen = 4.605170186 * seconds * 1000 / milliseconds;
	return fallen > 40 ? 0 : std::exp(-fallen); // nothing is left, and that takes no time to say
}

double Wave(Layer::Wave wave, double phase, double step, std::minstd_rand& random)
{
	phase -= std::floor(phase);
	switch (wave)
	{
		case Layer::Wave::Sine: return std::sin(2 * std::numbers::pi * phase);
		case Layer::Wave::Triangle:
		{
			const double shifted = phase + 0.25;
			return 1 - 4 * std::abs(shifted - std::floor(shifted) - 0.5);
		}
		case Layer::Wave::Noise: return 2 * double(random() - random.min()) / double(random.max() - random.min()) - 1;
		case Layer::Wave::Saw: break;
	}
	// At the jump the correction brings both ends to 0: phase 0 gives -1 + 1, and phase near 1
	// gives 1 - 1. The frequency is capped at 20000, so step stays below a half and the two zones
	// never overlap.
	double corner = 0; // rounded over two samples against aliasing
	if (phase < step) corner -= std::pow(1 - phase / step, 2);
	if (phase > 1 - step) corner += std::pow(1 - (1 - phase) / step, 2);
	return 2 * phase - 1 - corner;
}

// low, band or high FROM TO MS: two poles that move. Below 40, a number means so many times the note.
class Filter
{
public:
	explicit Filter(const Words& words)
	{
		for (const char* kind : {"low", "band", "high"})
		{
			if (!words.Has(kind)) continue;
			m_Kind = kind[0];
			m_First = words.Number(kind, 1000);
			m_Last = words.Number(kind, m_First, 1);
			m_Settle = words.Number(kind, 1, 2);
		}
		m_Damping = 1 / words.Number("q", 0.7);
	}

	double Pass(double value, double time, double hertz)
	{
		if (!m_Kind) return value;
		const double left = m_First == m_Last ? 0 : Fall(time, m_Settle);
		// Moves evenly in octaves: from 4000 to 1000, with half of the way left, it stands at
		// 2000. The last value alone decides whether both are multiples of the note.
		const double frequency = m_Last * (left == 0 ? 1 : std::pow(m_First / m_Last, left)) * (m_Last < 40 ? hertz : 1);
		if (frequency != m_Frequency)
		{
			m_Frequency = frequency;
			// The upper limit stays below half the rate, where the tangent would grow without
			// bound.
			m_Slope = std::tan(std::numbers::pi * std::clamp(frequency, 20., 20000.) / Rate);
			m_Scale = 1 / (1 + m_Slope * (m_Slope + m_Damping));
		}
		const double band = m_Scale * (m_BandMemory + m_Slope * (value - m_LowMemory));
		const double low = m_LowMemory + m_Slope * band;
		m_BandMemory = 2 * band - m_BandMemory;
		m_LowMemory = 2 * low - m_LowMemory;
		return m_Kind == 'l' ? low : m_Kind == 'b' ? band * m_Damping : value - band * m_Damping - low;
	}

private:
	char m_Kind = 0;
	double m_First = 0, m_Last = 0, m_Settle = 1, m_Damping = 1;
	double m_Frequency = -1, m_Slope = 0, m_Scale = 0;
	double m_BandMemory = 0, m_LowMemory = 0;
};

class NotePlayer
{
public:
	NotePlayer(const Instrument& instrument, const NoteToPlay& note) : m_Instrument(instrument), m_Words(instrument.words), m_Note(note)
	{
		m_Decay = m_Words.Number("env", 100, 1) * note.ring * std::pow(0.8, (note.pitch - 60) / 12); // high notes ring shorter
		// One and a half times the fall is 60 dB. Without sustain the note's own seconds don't
		// matter, as it rings out by itself.
		m_Length = m_Sustain == 0 ? (m_Attack + m_Decay * 1.5) / 1000 : note.seconds + m_Release * 1.5 / 1000;
	}

	Samples Play()
	{
		const size_t count = size_t(m_Length * Rate);
		std::vector<double> sum(count), hertz(count);
		std::minstd_rand random(unsigned(m_Note.take + 1) * 7919);
		for (const Layer& layer : m_Instrument.layers) AddLayer(layer, random, sum, hertz);

		Filter filter(m_Words);
		const double drive = m_Words.Number("drive", 0), level = Gain(m_Words.Number("level", 0));
		Samples result(count);
		for (size_t i = 0; i < count; ++i)
		{
			const double time = double(i) / Rate;
			double value = filter.Pass(sum[i], time, hertz[i]);
			if (drive) value = std::tanh(value * drive) / drive;
			// The last 5 ms lead down to zero, so that the cut at the end makes no click.
			result[i] = float(value * Envelope(time) * std::min((m_Length - time) / 0.005, 1.) * level);
		}
		return result;
	}

private:
	double Envelope(double time) const
	{
		const double held = std::min(time * 1000 / m_Attack, 1.) * (m_Sustain + (1 - m_Sustain) * Fall(time - m_Attack / 1000, m_Decay));
		return m_Sustain ? held * Fall(time - m_Note.seconds, m_Release) : held;
	}

	void AddLayer(const Layer& layer, std::minstd_rand& random, std::vector<double>& sum, std::vector<double>& hertz) const
	{
		const Words& bent = layer.words.Has("bend") ? layer.words : m_Words;
		const double bend = bent.Number("bend", 0), settle = bent.Number("bend", 1, 1);
		const double cents = layer.words.Number("cents", 0) / 100, ratio = layer.words.Number("ratio", 1);
		const double level = Gain(layer.words.Number("level", 0)), fade = layer.words.Number("fade", 0) * m_Note.ring;
		const double from = layer.words.Number("from", 0) / 1000;
		Filter filter(layer.words);
		double phase = 0, lastPitch = -1, lastHertz = 0;
		for (size_t i = 0; i < sum.size(); ++i)
		{
			const double time = double(i) / Rate;
			const double pitch = m_Note.pitch + Glide(time) + Vibrato(time) + bend * Fall(time, settle) + cents;
			if (pitch != lastPitch) lastPitch = pitch, lastHertz = std::min(440 * std::exp2((pitch - 69) / 12) * ratio, 20000.);
			// Each layer overwrites this, so the instrument's filter follows the last one.
			hertz[i] = lastHertz;
			// Adding up steps keeps the wave unbroken while the pitch moves; time multiplied by a
			// changing frequency would make it jump.
			phase += hertz[i] / Rate;
			const double value = filter.Pass(Wave(layer.wave, phase, hertz[i] / Rate, random), time, hertz[i]) * level;
			if (time >= from) sum[i] += fade ? value * Fall(time - from, fade) : value;
		}
	}

	double Glide(double time) const
	{
		return m_Note.target ? (*m_Note.target - m_Note.pitch) * std::min(time / m_Note.seconds, 1.) : 0;
	}

	double Vibrato(double time) const
	{
		if (!m_Cents) return 0;
		// With a delay of 200 ms it sets in at 100 ms and is full at 300 ms.
		return m_Cents / 100 * std::clamp(time * 1000 / m_Delay - 0.5, 0., 1.) * std::sin(2 * std::numbers::pi * m_Speed * time);
	}

	const Instrument& m_Instrument;
	const Words& m_Words;
	const NoteToPlay& m_Note;
	// These read m_Words, so they must be declared after it; the constructor's body then uses them
	// for the length. The lower bound of 0.01 prevents a division by zero.
	const double m_Attack = std::max(m_Words.Number("env", 1), 0.01), m_Sustain = m_Words.Number("env", 0, 2), m_Release = m_Words.Number("env", 80, 3);
	const double m_Speed = m_Words.Number("vib", 0), m_Cents = m_Words.Number("vib", 0, 1), m_Delay = std::max(m_Words.Number("vib", 1, 2), 0.01);
	double m_Decay = 0, m_Length = 0;
};

}

Samples PlayNote(const Instrument& instrument, const NoteToPlay& note) { return NotePlayer(instrument, note).Play(); }
