/*
 * Renders a voice block by block into the mixer's stereo sound, while the public methods change
 * its state under the mixer's lock. AddTo draws the main recording and the one-shots into a block
 * of its own, filters it, glides its volume, adds what is ending, muffles the whole and then adds
 * it to the mix. Whatever Play, Pause, Stop or SetPosition cuts off goes through FadeOutMain into
 * the list of one-shots, so that the main state can change at once while the old sound dies away.
 * The private methods take no lock themselves and count on their caller to hold it.
 */
#include "Voice.h"
#include <algorithm>
#include <cmath>
#include <cstring>
#include <numbers>

namespace Engine
{

namespace
{

constexpr float ShortFade = 1 / 240.f; // a sample: 5 ms in all
// Each grain rises for one hop and falls for the next, so it lasts 2400 samples and two of them
// overlap all the time.
constexpr int GrainHop = 1200;         // samples from one grain to the next
constexpr float FromInteger = 1 / 32768.f;
// In stored samples this is 163.84, so a first sample of 164 already counts as loud.
constexpr float Silence = 0.005f;
constexpr float MufflingStep = 0.5f;   // a block: 11 ms in all

struct Frame { float left, right; };

// Outside of the recording there is silence, or in a loop the sample that lies there after
// wrapping. The second remainder is for negative indices: -1 of 100 samples gives -1, then 99.
// With one channel both sides read the same sample.
Frame At(const Recording& recording, int64_t index, bool isLooping)
{
	const int64_t count = int64_t(recording.Count());
	if (index < 0 || index >= count)
	{
		if (!isLooping) return {0, 0};
		index = (index % count + count) % count;
	}
	const int16_t* sample = recording.Samples() + index * recording.Channels();
	return {sample[0] * FromInteger, sample[recording.Channels() - 1] * FromInteger};
}

// A cubic curve through four neighbours that gives exactly from at part 0 and to at part 1, with
// slopes that agree from one stretch to the next. Halfway through 0, 0, 1, 1 it gives 0.5.
float Between(float before, float from, float to, float after, float part)
{
	return from + 0.5f * part * (to - before + part * (2 * before - 5 * from + 4 * to - after + part * (3 * (from - to) + after - before)));
}

// Position 10.25 reads samples 9 to 12 at part 0.25. Near the ends the slower way through At gives
// silence for the missing neighbours, or wraps them in a loop, so that the curve also runs
// smoothly over the seam.
Frame Read(const Recording& recording, double position, bool isLooping)
{
	const int64_t index = int64_t(std::floor(position));
	const float part = float(position - double(index));
	if (index > 0 && size_t(index) + 2 < recording.Count()) // nearly always: all four lie within
	{
		const int16_t* at = recording.Samples() + index * recording.Channels();
		const int next = recording.Channels(), right = next - 1;
		const auto side = [&](int of) { return FromInteger * Between(at[of - next], at[of], at[of + next], at[of + 2 * next], part); };
		return {side(0), side(right)};
	}
	const Frame from = At(recording, index, isLooping);
	if (part == 0) return from;
	const Frame before = At(recording, index - 1, isLooping), to = At(recording, index + 1, isLooping), after = At(recording, index + 2, isLooping);
	return {Between(before.left, from.left, to.left, after.left, part), Between(before.right, from.right, to.right, after.right, part)};
}

// As loops do over whose beginning their end rings out.
bool BeginsAloud(const Recording& recording)
{
	const Frame first = At(recording, 0, false);
	return std::max(std::abs(first.left), std::abs(first.right)) > Silence;
}

// How far to move in the recording for one sample of the mixer. A recording at half the mixer's
// rate moves by 0.5 at speed 1.
double StepOf(const Recording& recording, double speed) { return speed * recording.Rate() / Mixer::Rate; }

}

Voice::Voice(Mixer& mixer) : m_Mixer(mixer)
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	m_Mixer.m_Voices.push_back(this);
}

// The mixer holds a bare pointer to the voice, so it has to be taken out under the lock before the
// members go. The mixer must therefore outlive its voices.
Voice::~Voice()
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	std::erase(m_Mixer.m_Voices, this);
}

// Nothing jumps when this changes the volume or pan: AddTo glides to the new values over its next
// block. A pitch of 0 is allowed and leaves the position standing still.
void Voice::Set(const Settings& settings)
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	m_Settings = settings;
	m_Settings.volume = std::clamp(settings.volume, 0.f, 1.f);
	m_Settings.pitch = std::clamp(settings.pitch, 0.f, 16.f);
	m_Settings.pan = std::clamp(settings.pan, -1.f, 1.f);
	m_Settings.cutoff = std::clamp(settings.cutoff, 0.f, 22000.f);
	m_Settings.resonance = std::clamp(settings.resonance, 1.f, 10.f);
}

void Voice::SetGroup(std::shared_ptr<const VoiceGroup> group)
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	m_Group = std::move(group);
}

void Voice::SetFilter(std::function<void(std::span<float>)> filter)
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	m_Filter = std::move(filter);
}

void Voice::Play(std::shared_ptr<const Recording> recording, double time)
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	if (m_State == State::Playing)
	{
		FadeOutMain();
		if (!m_WasPlaced) m_Position = 0;
	}
	// The same recording goes on from where a pause left it, and another one begins at 0. A place
	// chosen by SetPosition that hasn't sounded yet holds for both.
	if (recording != m_Recording && !m_WasPlaced) m_Position = 0;
	m_Recording = std::move(recording);
	m_Next = nullptr;
	m_State = m_Recording ? State::Playing : State::Stopped;
	m_Start = time;
	m_End = Never;
	const bool followsAnother = time > 0;
	// A start in the middle fades in, and so does a loop with a loud beginning. With a start time
	// given, the loop is taken to follow another sound and begins at full strength, or there would
	// be a dip between the two.
	m_FadeIn = m_Position > 0 || (m_Settings.isLooping && !followsAnother && m_Recording && BeginsAloud(*m_Recording)) ? 0 : 1;
	m_Grains.age = -1;
	for (OneShot& shot : m_OneShots) shot.isPaused = false;
}

void Voice::PlayOnce(std::shared_ptr<const Recording> recording, float volume)
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	volume = std::clamp(volume, 0.f, 1.f);
	// Only its own volume is stored here. The volume and pan of the voice come later from GlideTo,
	// for as long as the one-shot isn't ending.
	if (recording) m_OneShots.push_back({std::move(recording), 0, volume, volume});
}

bool Voice::PlayNext(std::shared_ptr<const Recording> recording)
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	if (m_State == State::Stopped) return false;
	m_Next = std::move(recording);
	return true;
}

void Voice::Resume()
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	for (OneShot& shot : m_OneShots) shot.isPaused = false;
	if (m_State != State::Paused) return;
	m_State = State::Playing;
	const double now = m_Mixer.Now();
	if (m_Start > m_PausedAt) m_Start += now - m_PausedAt;
	// An end at 12, paused at 10 and resumed at 15, moves to 17. Never stays Never, because a few
	// seconds are lost in the rounding of so large a number.
	m_End += now - m_PausedAt;
	m_FadeIn = m_Position > 0 ? 0 : 1;
	m_Grains.age = -1;
}

void Voice::Pause()
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	// A paused one-shot stays in the list after it has faded, with its position, so that Resume
	// can let it go on.
	for (OneShot& shot : m_OneShots) shot.isPaused = true;
	if (m_State != State::Playing) return;
	FadeOutMain();
	m_State = State::Paused;
	m_PausedAt = m_Mixer.Now();
}

void Voice::Stop()
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	if (m_State == State::Playing) FadeOutMain();
	for (OneShot& shot : m_OneShots)
	{
		// Those that were ending already, such as the one that FadeOutMain has just added, carry
		// the voice's volumes. Multiplying them in again would make them too quiet.
		if (std::exchange(shot.isEnding, true)) continue;
		shot.left *= m_Left;
		shot.right *= m_Right;
		if (shot.position == 0) shot.fade = 0; // has never been heard
	}
	m_HasVolumes = false;
	m_Recording = m_Next = nullptr;
	End();
}

void Voice::End()
{
	m_State = State::Stopped;
	m_Position = 0;
	m_Start = 0;
	m_End = Never;
	m_WasPlaced = false;
}

// Needs a position at or past the end, and carries over what lies beyond it, so that no time is
// lost at the seam: 1000.4 of 1000 samples goes on at 0.4. The remainder also covers a step longer
// than the whole next recording. A next recording comes before looping.
bool Voice::GoOn()
{
	if (!m_Next && !m_Settings.isLooping) return false;
	const double over = m_Position - double(m_Recording->Count());
	if (m_Next) m_Recording = std::exchange(m_Next, nullptr);
	m_Position = std::fmod(over, double(m_Recording->Count()));
	return true;
}

void Voice::SetEnd(double time)
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	m_End = time;
}

bool Voice::IsPlaying() const
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	return m_State == State::Playing || std::any_of(m_OneShots.begin(), m_OneShots.end(), [](const OneShot& shot) { return shot.IsMeantToSound(); });
}

bool Voice::IsPaused() const
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	return m_State == State::Paused;
}

bool Voice::IsNextToCome() const
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	return bool(m_Next);
}

double Voice::Position() const
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	return m_Position;
}

void Voice::SetPosition(double samples)
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	if (m_State == State::Playing) FadeOutMain();
	// What isn't a number fails the comparison and becomes 0. The upper bound keeps the later
	// conversions to integers within range.
	m_Position = samples > 0 ? std::min(samples, 1e12) : 0;
	m_WasPlaced = true;
	m_FadeIn = m_Position > 0 ? 0 : 1;
	m_Grains.age = -1;
}

void Voice::ReadOutput(std::span<float> latest) const
{
	const std::lock_guard lock(m_Mixer.m_Lock);
	const size_t count = std::min(latest.size(), m_Output.size());
	std::fill(latest.begin(), latest.end(), 0.f);
	// The size is added before count is taken away, so that the unsigned sum can't fall below 0.
	// With 100 samples kept and 4 wanted, it reads places 96 to 99. Whatever is wanted beyond the
	// ring's size stays 0 at the front.
	for (size_t i = 0; i < count; ++i) latest[latest.size() - count + i] = m_Output[(m_OutputEnd + m_Output.size() - count + i) % m_Output.size()];
}

void Voice::FadeOutMain()
{
	// The half sample matches the rounding in RenderMain, so both agree on whether the start has
	// come.
	const bool hasBegun = m_Start * Mixer::Rate < double(m_Mixer.m_Mixed) + 0.5 && m_Position > 0;
	if (!m_Recording || !hasBegun) return;
	// Ending one-shots are added after GlideTo, so they must bring the voice's volumes along. They
	// also take over the present fade-in: what was placed but not yet heard starts at 0 and is
	// dropped.
	const auto fadeOut = [&](double position, float share) { m_OneShots.push_back({m_Recording, position, m_Left * share, m_Right * share, m_FadeIn, false, true}); };
	const float later = float(m_Grains.age) / GrainHop;
	// Both grains go on with the shares they have now: at age 300 of 1200 the older has 0.75 and
	// the younger 0.25.
	fadeOut(m_Grains.age < 0 ? m_Position : m_Grains.positions[0], m_Grains.age < 0 ? 1 : 1 - later);
	if (m_Grains.age >= 0) fadeOut(m_Grains.positions[1], later);
	// One-shots that aren't ending still depend on the last volumes. Without them the next sound
	// may begin directly at its own.
	m_HasVolumes = std::any_of(m_OneShots.begin(), m_OneShots.end(), [](const OneShot& shot) { return !shot.isEnding; });
}

bool Voice::IsSilent() const
{
	return m_State != State::Playing && std::all_of(m_OneShots.begin(), m_OneShots.end(), [](const OneShot& shot) { return shot.IsSilent(); });
}

void Voice::AddTo(std::span<float> stereo, uint64_t now)
{
	const float volume = m_Settings.isMuted ? 0 : m_Settings.volume * (m_Group ? m_Group->volume.load() : 1.f);
	// In the middle both sides are at full volume, and panning only lowers the far side: at 0.5
	// the left has 0.5 and the right 1.
	const float left = volume * std::min(1 - m_Settings.pan, 1.f), right = volume * std::min(1 + m_Settings.pan, 1.f);
	if (IsSilent())
	{
		m_HasVolumes = false;
		if (m_OutputEnd) m_Output.fill(0), m_OutputEnd = 0;
		m_LowPassMemory.fill(0);
		return;
	}

	if (!std::exchange(m_HasVolumes, true))
	{
		m_Left = left;
		m_Right = right;
		m_Muffling = m_Settings.hasLowPass ? 1 : 0;
	}
	float memory[2 * Mixer::Block] = {};
	const std::span<float> block(memory, stereo.size());
	if (m_State == State::Playing) RenderMain(block, now);
	RenderOneShots(block, false);
	// The filter gets the sound before the voice's volume and pan are applied, and without the
	// one-shots that are ending.
	if (m_Filter) m_Filter(block);
	GlideTo(left, right, block);
	RenderOneShots(block, true); // at volumes of their own
	Muffle(block);
	for (size_t i = 0; i < block.size(); ++i) stereo[i] += block[i];
	KeepOutput(block);
}

// So that a run without a sound card always plays the same.
void Voice::WaitFor(const Recording& recording, double position) const
{
	// Reads ahead by a block at the faster of the two paces, that of the position or that of the
	// grains. The margin of 2400 samples covers the search in NextGrain, which looks up to 1184
	// past the position.
	if (m_Mixer.m_IsPatient) recording.WaitFor(position + StepOf(recording, Speed() * std::max(Tone(), 1.f)) * Mixer::Block + 2 * GrainHop);
}

void Voice::GlideTo(float left, float right, std::span<float> block)
{
	const float count = float(block.size() / 2), leftStep = (left - m_Left) / count, rightStep = (right - m_Right) / count;
	for (size_t i = 0; i < block.size() / 2; ++i)
	{
		// Counting from 1 lets the last sample reach the new volume exactly, where the next block
		// goes on. From 0 to 1 over four samples this gives 0.25, 0.5, 0.75 and 1.
		block[2 * i] *= m_Left + leftStep * float(i + 1);
		block[2 * i + 1] *= m_Right + rightStep * float(i + 1);
	}
	m_Left = left;
	m_Right = right;
}

void Voice::RenderMain(std::span<float> block, uint64_t now)
{
	const auto sampleOf = [&](double time) // of this block
	{
		// A start at sample 1000 is sample 100 of a block that begins at 900. What is past or far
		// ahead is held at the block's edges, also Never, which becomes infinite here.
		return size_t(std::clamp(std::round(time * Mixer::Rate) - double(now), 0., double(block.size() / 2)));
	};
	const size_t begin = sampleOf(m_Start), end = sampleOf(m_End);
	// The end has come before anything of this block could sound. An end beyond the block is held
	// at its edge and doesn't count yet.
	if (end <= begin && m_End != Never && end < block.size() / 2) return End();
	if (begin >= end) return;
	m_WasPlaced = false;

	const std::span<float> part = block.subspan(2 * begin, 2 * (end - begin));
	const float speed = Speed(), tone = Tone();
	WaitFor(*m_Recording, m_Position);
	// The first step is the pace through the recording, the second the pitch. Speed 2 with tone
	// 0.5 moves on by 2 while each grain plays at 1.
	if (std::abs(tone - 1) > 0.001f) RenderStretched(part, StepOf(*m_Recording, speed), StepOf(*m_Recording, speed * tone));
	else
	{
		m_Grains.age = -1;
		// A run stops at the recording's end, and the rest of the block is filled by what GoOn has
		// chosen. The step is worked out anew each time, as the next recording may have another
		// rate.
		for (std::span<float> left = part; !left.empty();)
		{
			if (m_Position >= double(m_Recording->Count()) && !GoOn()) return End();
			left = left.subspan(2 * RenderRun(left, StepOf(*m_Recording, speed)));
		}
		// Notices an end that falls exactly on the block's edge now, not a block later.
		if (m_Position >= double(m_Recording->Count()) && !GoOn()) return End();
	}
	if (end < block.size() / 2) End();
}

// Up to the end of the recording at most; answers for how many samples. Most sounds play as they are and need no
// samples in between, so those have a short way.
size_t Voice::RenderRun(std::span<float> part, double step)
{
	const Recording& recording = *m_Recording;
	const size_t wanted = part.size() / 2;
	float* to = part.data();
	// With whole positions and a step of 1 the curve would give back the stored samples. Both ways
	// overwrite the block, so the main recording must be rendered before any one-shots are added.
	if (step == 1 && m_FadeIn == 1 && m_Position == std::floor(m_Position))
	{
		const size_t begin = size_t(m_Position), count = std::min(wanted, recording.Count() - begin), channels = size_t(recording.Channels());
		const int16_t* from = recording.Samples() + begin * channels;
		if (channels == 2) for (size_t i = 0; i < 2 * count; ++i) to[i] = from[i] * FromInteger;
		else for (size_t i = 0; i < count; ++i) to[2 * i] = to[2 * i + 1] = from[i] * FromInteger;
		m_Position += double(count);
		return count;
	}

	const double end = double(recording.Count());
	double position = m_Position;
	float fadeIn = m_FadeIn;
	size_t count = 0;
	for (; count < wanted && position < end; ++count, position += step)
	{
		const Frame frame = Read(recording, position, m_Settings.isLooping && !m_Next);
		to[2 * count] = frame.left * fadeIn;
		to[2 * count + 1] = frame.right * fadeIn;
		fadeIn = std::min(fadeIn + ShortFade, 1.f);
	}
	m_Position = position;
	m_FadeIn = fadeIn;
	return count;
}

// Where near the position the recording looks most like what the last grain would play next.
double Voice::NextGrain(double continued) const
{
	double best = m_Position, likeness = -1e9;
	for (int shift = -400; shift <= 400; shift += 8)
	{
		double sum = 0, energy = 1e-6;
		for (int i = 0; i < 800; i += 16)
		{
			const float there = At(*m_Recording, int64_t(m_Position) + shift + i, true).left;
			sum += there * At(*m_Recording, int64_t(continued) + i, true).left;
			energy += there * there;
		}
		// Dividing by the energy keeps a loud place from winning just because it is loud, and the
		// tiny start value prevents a division by 0 in silence. Of equal places the first is kept.
		if (sum / std::sqrt(energy) <= likeness) continue;
		likeness = sum / std::sqrt(energy);
		best = m_Position + shift;
	}
	return best;
}

void Voice::RenderStretched(std::span<float> part, double speed, double tone)
{
	for (size_t i = 0; i < part.size(); i += 2)
	{
		if (m_Position >= double(m_Recording->Count()) && !GoOn()) return End();
		// The first two grains are the same, so blending them changes nothing. After each hop the
		// rising grain becomes the falling one, and a new one begins near m_Position.
		if (m_Grains.age < 0) m_Grains = {{m_Position, m_Position}, 0};
		else if (m_Grains.age >= GrainHop) m_Grains = {{m_Grains.positions[1], NextGrain(m_Grains.positions[1])}, 0};

		const float later = float(m_Grains.age++) / GrainHop;
		const Frame a = Read(*m_Recording, m_Grains.positions[0], m_Settings.isLooping), b = Read(*m_Recording, m_Grains.positions[1], m_Settings.isLooping);
		part[i] += (a.left + (b.left - a.left) * later) * m_FadeIn;
		part[i + 1] += (a.right + (b.right - a.right) * later) * m_FadeIn;
		m_FadeIn = std::min(m_FadeIn + ShortFade, 1.f);
		for (double& position : m_Grains.positions) position += tone;
		m_Position += speed;
	}
}

void Voice::RenderOneShots(std::span<float> block, bool areEnding)
{
	for (OneShot& shot : m_OneShots)
	{
		if (shot.isEnding != areEnding) continue;
		const double step = StepOf(*shot.recording, Speed() * Tone()), count = double(shot.recording->Count());
		const float fading = shot.IsMeantToSound() ? ShortFade : -ShortFade;
		WaitFor(*shot.recording, shot.position);
		// A paused one-shot stops moving as soon as it is silent, so it later fades in again from
		// that very place.
		for (size_t i = 0; i < block.size() && shot.position < count && !shot.IsSilent(); i += 2, shot.position += step)
		{
			const Frame frame = Read(*shot.recording, shot.position, false);
			block[i] += frame.left * shot.left * shot.fade;
			block[i + 1] += frame.right * shot.right * shot.fade;
			shot.fade = std::min(shot.fade + fading, 1.f);
		}
	}
	std::erase_if(m_OneShots, [](const OneShot& shot) { return shot.position >= double(shot.recording->Count()) || (shot.isEnding && shot.IsSilent()); });
}

// It comes and goes by and by, or the sound would jump.
void Voice::Muffle(std::span<float> block)
{
	const float before = m_Muffling;
	// A change takes two blocks, from 0 to 0.5 and then to 1. While it lasts, the clear and the
	// filtered sound are blended sample by sample.
	m_Muffling = std::clamp(before + (m_Settings.hasLowPass ? MufflingStep : -MufflingStep), 0.f, 1.f);
	if (before == 0 && m_Muffling == 0) return;
	if (before == 1 && m_Muffling == 1) return LowPass(block);
	// The memory is from the last time the filter ran, and would be heard as a click.
	if (before == 0) m_LowPassMemory.fill(0);
	float clear[2 * Mixer::Block];
	std::copy(block.begin(), block.end(), clear);
	LowPass(block);
	const float step = (m_Muffling - before) / float(block.size() / 2);
	for (size_t i = 0; i < block.size(); ++i) block[i] = clear[i] + (block[i] - clear[i]) * (before + step * float(i / 2 + 1));
}

void Voice::LowPass(std::span<float> block)
{
	// A second-order low-pass that leaves a steady level as it is. At a cutoff of 0 no input would
	// get in and the memory alone would run on, hence the lower bound of 10.
	const double angle = 2 * std::numbers::pi * std::max(m_Settings.cutoff, 10.f) / Mixer::Rate, width = std::sin(angle) / (2 * m_Settings.resonance);
	const double in = (1 - std::cos(angle)) / (2 * (1 + width)), last = 2 * std::cos(angle) / (1 + width), older = (width - 1) / (1 + width);
	auto [left1, right1, left2, right2] = m_LowPassMemory;
	const auto pass = [=](float& sample, double& first, double& second)
	{
		const double entering = in * sample + 1e-20, low = entering + first; // numbers that fade to almost nothing are slow
		first = 2 * entering + last * low + second;
		second = entering + older * low;
		sample = float(low);
	};
	for (size_t i = 0; i < block.size(); i += 2) // both sides at once: each waits for its own last sample only
	{
		pass(block[i], left1, left2);
		pass(block[i + 1], right1, right2);
	}
	m_LowPassMemory = {left1, right1, left2, right2};
}

void Voice::KeepOutput(std::span<const float> block)
{
	size_t end = m_OutputEnd;
	// The end counts on without wrapping and only the index is wrapped: sample 2050 goes to place
	// 2.
	for (size_t i = 0; i < block.size(); i += 2) m_Output[end++ % m_Output.size()] = block[i];
	m_OutputEnd = end;
}

}
