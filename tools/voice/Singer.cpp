/*
 * Turns a line of text into finished sound in one channel. Sing has the text spoken at one
 * constant pitch, then SingWords cuts the speech into waves and lays them out again at the
 * distances the melody asks for. A chord shaped by the voice is mixed in, followed by filters,
 * bells, the room, trimming and levelling. The order matters: bells and the pause are placed by
 * times in the speech, so they must come before CutSilence moves the start, and the loudness is
 * measured last, when nothing more is added.
 */
#include "Melody.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <complex>
#include <engine/files/Unicode.h>
#include <map>
#include <numbers>

namespace
{

using Samples = std::vector<float>;
constexpr double Pi = std::numbers::pi;
constexpr double Loudness = -18.5, Ceiling = -6; // dB; measured like the effects

struct Manner { float semitones; double speed; };

// The semitones are added to the whole melody and the speed multiplies the words per minute: a
// happy English line is spoken at 165 * 1.03, about 170.
Manner MannerOf(Mood mood)
{
	switch (mood)
	{
	case Mood::Happy: case Mood::Surprised: return {1, 1.03};
	case Mood::Cheeky: return {-1, 1};
	case Mood::Tired: return {-3, 0.85};
	default: return {0, 1};
	}
}

struct Tongue { const char* voice; int wordsPerMinute; };
// A language that isn't listed makes Sing throw. The Chinese voice's name must begin with "cmn",
// as Speak reads tone numbers only then, while the melody goes by "zh".
const std::map<std::string, Tongue> Tongues{
	{"en", {"en-us", 165}}, {"fr", {"fr", 160}}, {"es-419", {"es-419", 160}}, {"pt-BR", {"pt-br", 155}}, {"zh", {"cmn-latn-pinyin", 200}}};

double Gain(double decibels) { return std::pow(10, decibels / 20); }

// Between samples: cubic.
double Read(const Samples& sound, double place)
{
	const double whole = std::floor(place), part = place - whole;
	// Places beyond either end read the first or last sample, so waves at the edges need no
	// special case.
	const auto at = [&](int offset) { return double(sound[size_t(std::clamp(int64_t(whole) + offset, int64_t(0), int64_t(sound.size()) - 1))]); };
	const double a = at(-1), b = at(0), c = at(1), d = at(2);
	return b + part * ((c - a) / 2 + part * (a - 2.5 * b + 2 * c - d / 2 + part * (1.5 * (b - c) + (d - a) / 2)));
}

// Where each wave is like the one before it the voice sounds; elsewhere it hisses.
std::vector<bool> FindVoiced(const Samples& sound, int rate)
{
	const double period = rate / Speaker::Pitch;
	const int lag = int(std::nearbyint(period)), width = int(std::nearbyint(2 * period)), count = int(sound.size());
	// Each entry holds the sum of all values before it, so the sum over a window is one
	// subtraction, however wide the window is.
	std::array<std::vector<double>, 3> sums; // of both waves' product, and of their squares
	for (auto& sum : sums) sum.assign(sound.size() + 1, 0);
	for (int i = 0; i < count; ++i)
	{
		const double now = sound[size_t(i)], before = i < lag ? 0 : sound[size_t(i - lag)];
		sums[0][size_t(i) + 1] = sums[0][size_t(i)] + now * before;
		sums[1][size_t(i) + 1] = sums[1][size_t(i)] + now * now;
		sums[2][size_t(i) + 1] = sums[2][size_t(i)] + before * before;
	}
	std::vector<bool> isVoiced(sound.size());
	for (int i = 0; i < count; ++i)
	{
		const size_t end = size_t(std::clamp(i + (width - 1) / 2 + 1, 0, count)), begin = size_t(std::clamp(i + (width - 1) / 2 + 1 - width, 0, count));
		const auto within = [&](size_t which) { return sums[which][end] - sums[which][begin]; };
		// This is the correlation of the window with itself one period earlier, near 1 for a
		// steady vowel. The small addend makes silence 0 instead of a division by zero, so it
		// counts as unvoiced.
		isVoiced[size_t(i)] = within(0) / std::sqrt(within(1) * within(2) + 1e-6) > 0.6;
	}
	return isVoiced;
}

// Lays waves, two periods long each, at the distance of their new pitch.
Samples LayWaves(const Samples& sound, int rate, const Samples& hertz, const Samples& places)
{
	const double period = rate / Speaker::Pitch, ratio = double(VoiceRate) / rate;
	Samples result(size_t(double(places.size()) * ratio) + 1);
	for (double at = 0; at < double(places.size());)
	{
		// Rounding to whole periods takes every wave at the same point of its cycle, so neighbours
		// add up instead of cancelling. It works only because the speech keeps to Speaker::Pitch.
		const double source = std::nearbyint(places[size_t(at)] / period) * period, centre = at * ratio, step = rate / hertz[size_t(at)];
		const auto end = std::min<int64_t>(int64_t(std::floor(centre + period * ratio)) + 1, int64_t(result.size()));
		for (auto i = std::max<int64_t>(int64_t(std::ceil(centre - period * ratio)), 0); i < end; ++i)
		{
			const double offset = (double(i) - centre) / ratio;
			// The two-period cosine windows add up to 1 when laid one period apart. Other
			// distances change the overlap, and step / period makes up for it: at 196 Hz each wave
			// is 241 / 196 = 1.23 times as loud.
			result[size_t(i)] += float(Read(sound, source + offset) * (0.5 + 0.5 * std::cos(Pi * offset / period)) * step / period);
		}
		at += step;
	}
	return result;
}

constexpr size_t Window = 512;
using Spectrum = std::array<std::complex<float>, Window>;

// A fast Fourier transform in place, for which Window must be a power of two. The way back isn't
// scaled, so the caller divides by Window.
void Transform(Spectrum& values, bool isBack)
{
	static const Spectrum turns = []
	{
		Spectrum all;
		for (size_t i = 0; i < Window; ++i) all[i] = std::polar(1.f, float(-2 * Pi * double(i) / Window));
		return all;
	}();
	for (size_t i = 1, mirrored = 0; i < Window; ++i)
	{
		// Counts upwards with the bits in reverse, 256, 128, 384 and so on. Swapping only when i
		// is the smaller exchanges each pair once.
		size_t bit = Window / 2;
		for (; mirrored & bit; bit /= 2) mirrored ^= bit;
		mirrored ^= bit;
		if (i < mirrored) std::swap(values[i], values[mirrored]);
	}
	for (size_t half = 1; half < Window; half *= 2)
		for (size_t begin = 0; begin < Window; begin += 2 * half)
			for (size_t i = 0; i < half; ++i)
			{
				const auto turn = turns[i * (Window / 2 / half)];
				const auto other = values[begin + i + half] * (isBack ? std::conj(turn) : turn);
				values[begin + i + half] = values[begin + i] - other;
				values[begin + i] += other;
			}
}

// A chord of saws, C3 G3 C4 E4 G4, that speaks with him: in each band as loud as he is.
Samples Vocoder(const Samples& voice)
{
	constexpr std::array<size_t, 21> Bands{2, 3, 4, 5, 6, 8, 10, 13, 16, 20, 25, 32, 41, 52, 65, 82, 103, 130, 163, 205, 256};
	Samples chord(voice.size()), result(voice.size());
	// The saws' own level hardly matters, as each band is later divided by the chord's energy in
	// it.
	for (size_t i = 0; i < chord.size(); ++i)
		for (const double hertz : {130.81, 196.00, 261.63, 329.63, 392.00}) chord[i] += float(std::fmod(double(i) / VoiceRate * hertz, 1) * 2 - 1);
	std::array<float, Window> window;
	for (size_t i = 0; i < Window; ++i) window[i] = float(0.5 - 0.5 * std::cos(2 * Pi * double(i) / Window));

	// A voice of up to 512 samples gets no chord, and the rest behind the last whole window stays
	// silent.
	for (size_t begin = 0; begin + Window < voice.size(); begin += Window / 4)
	{
		Spectrum both; // two real sounds fit into one transform
		for (size_t i = 0; i < Window; ++i) both[i] = {voice[begin + i] * window[i], chord[begin + i] * window[i]};
		Transform(both, false);
		Spectrum tones{};
		for (size_t band = 0; band + 1 < Bands.size(); ++band)
		{
			float ofVoice = 0, ofChord = 1e-9f;
			for (size_t i = Bands[band]; i < Bands[band + 1]; ++i)
			{
				// The voice went in as the real part and the chord as the imaginary part. The sum
				// with the mirrored bin gives the voice, the difference the chord.
				const auto a = both[i], b = std::conj(both[Window - i]);
				tones[i] = (a - b) / std::complex<float>(0, 2);
				ofVoice += std::norm((a + b) / 2.f);
				ofChord += std::norm(tones[i]);
			}
			// The mirrored bin must be the conjugate, or the way back wouldn't give a real sound.
			// Bins outside the bands, below 94 Hz, stay zero.
			for (size_t i = Bands[band]; i < Bands[band + 1]; ++i) tones[Window - i] = std::conj(tones[i] *= std::sqrt(ofVoice / ofChord));
		}
		Transform(tones, true);
		// The window is applied before and after the transform. At four windows per length its
		// squares add up to 1.5, which is divided out here.
		for (size_t i = 0; i < Window; ++i) result[begin + i] += tones[i].real() / Window * window[i] / 1.5f;
	}
	return result;
}

// A gentle low-pass. Callers subtract its result from the sound to get what lies above. It holds
// only for sounds at VoiceRate.
Samples Below(const Samples& sound, double hertz) { return Smooth(sound, 1 / (2 * Pi * hertz), VoiceRate); }

void RingBell(Samples& sound, size_t at, double hertz, double level)
{
	constexpr double Seconds = 0.12, Length = Seconds * 1.5;
	for (size_t i = 0; i < size_t(Length * VoiceRate) && at + i < sound.size(); ++i)
	{
		const double time = double(i) / VoiceRate;
		const double tone = std::sin(2 * Pi * hertz * time) + 0.12 * std::sin(2 * Pi * 2.76 * hertz * time) * std::pow(0.01, time / 0.04);
		// The tone falls to a hundredth in 0.12 seconds. The min adds a rise of 2 ms and a fall to
		// zero over the last 5 ms, so neither end clicks.
		sound[at + i] += float(level * tone * std::pow(0.01, time / Seconds) * std::min({time / 0.002, (Length - time) / 0.005, 1.}));
	}
}

// The effects' room, in one channel.
void AddRoom(Samples& sound, double level)
{
	constexpr double Seconds = 0.3;
	struct Line { Samples memory; size_t next = 0; float keep; };
	std::vector<Line> lines;
	for (const int delay : {1009, 1301, 1571, 1867, 2143, 2459, 2749, 3061})
	{
		const auto length = size_t(std::nearbyint(delay * double(VoiceRate) / 48000));
		// Each line loses as much per pass as its length demands for 60 dB in 0.3 seconds: the
		// first, 504 samples long, loses 4.2 dB.
		lines.push_back({Samples(length), 0, float(Gain(-60 * double(length) / VoiceRate / Seconds))});
	}
	for (float& sample : sound)
	{
		float sum = 0;
		// All lines must be read before one is written, since each gets the common sum back.
		for (const Line& line : lines) sum += line.memory[line.next] * line.keep;
		for (Line& line : lines)
		{
			float& memory = line.memory[line.next];
			// Taking a quarter of the sum from each of eight lines mixes them without changing
			// their energy, so only keep makes the room die away. With another number of lines the
			// 4 must change too.
			memory = sample + memory * line.keep - sum / 4;
			line.next = (line.next + 1) % line.memory.size();
		}
		sample -= float(level) * sum / 2;
	}
}

// Without the bass below 250 Hz, of the loudest fifth of a second.
double HeardLoudness(const Samples& sound)
{
	const Samples bass = Below(sound, 250);
	constexpr size_t window = VoiceRate / 5;
	double energy = 0, loudest = 0;
	for (size_t i = 0; i < sound.size(); ++i)
	{
		const auto square = [&](size_t at) { return std::pow(double(sound[at]) - bass[at], 2); };
		// The window slides: the new square comes in and the one 4800 samples back goes out. A
		// shorter sound is still divided by the full window and so counts as quieter.
		energy += square(i) - (i >= window ? square(i - window) : 0);
		loudest = std::max(loudest, energy);
	}
	// The floor gives silence -120 dB instead of minus infinity.
	return 20 * std::log10(std::max(std::sqrt(loudest / window), 1e-6));
}

float BentUnder(float sample, float ceiling)
{
	const float half = ceiling / 2, size = std::abs(sample);
	// Up to half the ceiling nothing changes; above it the curve goes on at the same slope and
	// approaches the ceiling. With a ceiling of 0.5, a sample of 0.5 becomes 0.44.
	return size <= half ? sample : std::copysign(half + half * std::tanh((size - half) / half), sample);
}

bool IsWordLetter(char16_t letter) { return Engine::IsLetter(letter) || Engine::IsDigit(letter); }

// Written echoes, "noise-noise-noise", are three words to the synthesiser. Answers where the copies begin.
std::vector<size_t> SeparateEchoes(std::u16string& text)
{
	std::vector<size_t> copies;
	for (size_t begin = 0; begin < text.size(); ++begin)
	{
		size_t length = 0;
		while (begin + length < text.size() && IsWordLetter(text[begin + length])) ++length;
		if (!length) continue;
		const std::u16string word = text.substr(begin, length);
			for (const char16_t between : {u'-', u' ', u'，'})
			if (text.compare(begin + length, 2 * length + 2, between + word + between + word) == 0)
			{
				// One character replaces another, so the positions the synthesiser reports still
				// fit the text.
				if (between == u'-') text[begin + length] = text[begin + 2 * length + 1] = u' ';
				// For "noise-noise-noise" these are 6 and 12. A later echo in the text replaces an
				// earlier one.
				copies = {begin + length + 1, begin + 2 * length + 2};
			}
		begin += length;
	}
	return copies;
}

// Gives the first syllable of the word at this place in the text, or null if no syllable belongs
// to it.
const Syllable* FindWord(const Speech& speech, size_t word)
{
	for (const Clause& clause : speech.clauses)
		for (const Syllable& syllable : clause.syllables) if (syllable.word == int(word)) return &syllable;
	return nullptr;
}

void Scale(Samples& sound, size_t from, size_t to, double gain) { for (size_t i = from; i < std::min(to, sound.size()); ++i) sound[i] *= float(gain); }

// The voice alone, on its melody.
Samples SingWords(Speech& speech, const Line& line, const std::vector<size_t>& echoes)
{
	const int rate = speech.rate;
	const std::vector<bool> isVoiced = FindVoiced(speech.samples, rate);
	Melody melody = MelodyOf(speech, line);
	for (const size_t echo : echoes) // each copy 2 semitones higher and 4 dB softer than the one before
		if (const Syllable* first = FindWord(speech, echo))
		{
			// Both changes reach to the end of the line, so they add up: the second copy is 4
			// semitones higher and 8 dB softer, and so is what follows it.
			Scale(speech.samples, size_t(first->begin), speech.samples.size(), Gain(-4));
			for (size_t i = size_t(first->begin); i < melody.semitones.size(); ++i) melody.semitones[i] += 2;
		}

	// Steps become short glides. This comes before the unvoiced parts get their pitch, which must
	// not be blurred into the notes.
	Samples hertz = Smooth(melody.semitones, 0.018, rate);
	for (size_t i = 0; i < hertz.size(); ++i)
	{
		const size_t place = std::min(size_t(std::max(melody.places[i], 0.f)), isVoiced.size() - 1);
		// At the pitch it was spoken with, LayWaves puts waves exactly one period apart, which
		// leaves hisses almost as they were. A voiced 2 semitones in a happy line become 3, or 233
		// Hz.
		hertz[i] = float(isVoiced[place] ? Home * std::exp2((hertz[i] + MannerOf(line.mood).semitones) / 12) : Speaker::Pitch);
	}
	return LayWaves(speech.samples, rate, hertz, melody.places);
}

// A short silence before the last word: now it comes.
void PauseBeforeLastWord(Samples& voice, const Speech& speech)
{
	const auto& syllables = speech.clauses.back().syllables;
	if (syllables.size() <= 2) return;
	// The word comes from the speech itself, so it is found. The place is converted from the
	// synthesiser's rate to VoiceRate.
	const size_t begin = size_t(double(FindWord(speech, size_t(syllables.back().word))->begin) * VoiceRate / speech.rate), fade = VoiceRate / 100;
	// The last 10 ms before the gap fade out, or less if the word starts sooner, so the cut
	// doesn't click.
	for (size_t i = begin - std::min(fade, begin); i < begin; ++i) voice[i] *= float(begin - i) / float(fade);
	voice.insert(voice.begin() + long(begin), size_t(0.14 * VoiceRate), 0.f);
}

// In longer pauses, on the note that comes next.
void RingBells(Samples& voice, const Speech& speech)
{
	// Bells are 25 dB below the loudest sample, measured before the first one is added. The voice
	// must not be empty, which the tail added in Sing ensures.
	const double level = Gain(-25) * std::abs(*std::max_element(voice.begin(), voice.end(), [](float a, float b) { return std::abs(a) < std::abs(b); }));
	for (size_t i = 0; i + 1 < speech.clauses.size(); ++i)
	{
		const Clause& next = speech.clauses[i + 1];
		const int end = speech.clauses[i].syllables.back().end;
		if (next.syllables[0].begin - end <= 0.2 * speech.rate) continue;
		RingBell(voice, size_t((double(end) / speech.rate + 0.06) * VoiceRate), next.mark == u'?' || next.mark == u'!' ? 783.99 : 587.33, level);
	}
}

void CutSilence(Samples& voice)
{
	float peak = 0;
	for (const float sample : voice) peak = std::max(peak, std::abs(sample));
	// Loud is what exceeds a hundredth of the peak, 40 dB below it. In pure silence nothing does,
	// and the voice ends up empty.
	const auto isLoud = [=](float sample) { return std::abs(sample) > peak * 0.01f; };
	voice.erase(std::find_if(voice.rbegin(), voice.rend(), isLoud).base(), voice.end());
	const auto begin = std::find_if(voice.begin(), voice.end(), isLoud);
	// Keeps up to 5 ms before the first loud sample, so a soft onset isn't chopped off.
	voice.erase(voice.begin(), begin - std::min<long>(begin - voice.begin(), VoiceRate / 200));
	const size_t fade = std::min<size_t>(VoiceRate / 50, voice.size());
	for (size_t i = 0; i < fade; ++i) voice[voice.size() - 1 - i] *= float(i + 1) / float(fade);
}

}

std::vector<float> Sing(Speaker& speaker, const Line& line)
{
	std::u16string text = line.text;
	const std::vector<size_t> echoes = SeparateEchoes(text);
	const Tongue& tongue = Tongues.at(line.language);
	Speech speech = speaker.Speak(text, tongue.voice, int(std::nearbyint(tongue.wordsPerMinute * MannerOf(line.mood).speed)));
	if (text.starts_with(u"[[S:")) Scale(speech.samples, 0, size_t(speech.clauses[0].syllables[0].begin), Gain(-10)); // "Shh" is a whisper

	Samples voice = SingWords(speech, line, echoes);
	// The gap goes in at the last word, after the pauses between clauses, so the bells' times
	// still hold. A song has no bells because its tune has moved the syllables.
	if (line.mood == Mood::Cheeky) PauseBeforeLastWord(voice, speech);
	const Samples chord = Vocoder(voice);
	for (size_t i = 0; i < voice.size(); ++i) voice[i] = 0.75f * voice[i] + 0.25f * chord[i];
	const Samples soft = Below(voice, 5000);
	// Only what lies above about 5000 Hz gets 4 dB softer.
	for (size_t i = 0; i < voice.size(); ++i) voice[i] = soft[i] + (voice[i] - soft[i]) * float(Gain(-4));
	const Samples bass = Below(voice, 120);
	for (size_t i = 0; i < voice.size(); ++i) voice[i] -= bass[i];
	// A quarter of a second more, into which the room can ring; CutSilence takes away what isn't
	// used.
	voice.resize(voice.size() + VoiceRate / 4);
	if (line.mood != Mood::Song) RingBells(voice, speech);
	AddRoom(voice, Gain(-18));
	CutSilence(voice);

	// A voice measured at -30 dB is raised by 11.5. Bending the peaks afterwards can only make it
	// a little softer.
	const float gain = float(Gain(Loudness - HeardLoudness(voice)));
	for (float& sample : voice) sample = BentUnder(sample * gain, float(Gain(Ceiling)));
	return voice;
}
