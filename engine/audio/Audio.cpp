/*
 * Connects the mixer with whatever sets the pace: the sound card's callback while a device is
 * open, otherwise Pull, which mixes in each frame what has become due on the app's clock. Both
 * also feed the WAV writer when there is one. The loss of a device is only noted where the event
 * arrives; the next Pull closes it and looks for another. When the frames take over from a card,
 * counting starts anew, so that the time the card has played isn't mixed again.
 */
#include "Audio.h"
#include <SDL.h>
#include <algorithm>
#include <atomic>
#include <cmath>
#include <engine/core/FrameLoop.h>
#include <engine/core/Log.h>
#include <engine/core/Time.h>
#include <memory>

namespace Engine
{

namespace
{

constexpr size_t MostSkipped = 60 * Mixer::Rate; // samples at once: the computer may have slept for days

SDL_AudioDeviceID s_Device = 0;
std::atomic<bool> s_IsDeviceLost = false;
std::unique_ptr<WavWriter> s_Writer; // the sound card's thread uses it too
double s_Begin = 0;      // on the app's clock
uint64_t s_Pulled = 0;   // samples since then

void BeginPulling()
{
	s_Begin = Time::Source()->Seconds();
	s_Pulled = 0;
}

int NoticeLoss(void*, SDL_Event* event) // on any thread
{
	if (event->type == SDL_AUDIODEVICEREMOVED && !event->adevice.iscapture && event->adevice.which == s_Device) s_IsDeviceLost = true;
	return 0;
}

// Mixes as much as time has passed.
void Pull()
{
	if (s_IsDeviceLost.exchange(false))
	{
		Log::Info("the sound card is gone, looking for another one", "Audio");
		Audio::CloseDevice();
		Audio::OpenDevice();
	}
	if (s_Device) return;
	// Counted from the beginning and not frame by frame, so that rounding doesn't add up: frames
	// of 0.0101 s are 484.8 samples each and get 485, 485 and 484.
	const double due = std::round((Time::Source()->Seconds() - s_Begin) * Mixer::Rate);
	if (due <= double(s_Pulled)) return;
	size_t left = size_t(due) - s_Pulled;
	s_Pulled += left;
	// All that was due already counts as pulled, so what exceeds the limit is dropped and not made
	// up for later. A recording has no such limit and gets the whole time.
	if (!s_Writer) return Audio::Output().Skip(std::min(left, MostSkipped));
	float block[2 * Mixer::Block];
	while (left)
	{
		const std::span<float> next(block, 2 * std::min(left, Mixer::Block));
		Audio::Output().Mix(next);
		s_Writer->Write(next);
		left -= next.size() / 2;
	}
}

const LoadHook s_Hook(LoadPoint::AfterCodeLoad, []
{
	Audio::Record({});
	Audio::Output().Reset();
	BeginPulling();
	FrameLoop::Add<Audio>(FramePhase::Input, &Pull);
});

}

Mixer& Audio::Output()
{
	static Mixer& mixer = *new Mixer; // outlives every source, also those that end with the program
	return mixer;
}

bool Audio::OpenDevice()
{
	if (s_Device) return true;
	SDL_AudioSpec wanted{};
	wanted.freq = Mixer::Rate;
	wanted.format = AUDIO_F32SYS;
	wanted.channels = 2;
	wanted.samples = 512;
	wanted.callback = [](void*, Uint8* bytes, int size)
	{
		const std::span<float> samples(reinterpret_cast<float*>(bytes), size_t(size) / sizeof(float));
		Output().Mix(samples);
		if (s_Writer) s_Writer->Write(samples);
	};
	// No changes to the format are allowed, so SDL converts for the card where needed and the
	// callback gets stereo floats.
	if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) s_Device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
	if (!s_Device)
	{
		Log::Info(std::string("no sound card, playing on in silence: ") + SDL_GetError(), "Audio");
		return false;
	}
	SDL_AddEventWatch(&NoticeLoss, nullptr);
	// The device opens paused; the mixer must stop waiting for sounds before the card's thread
	// begins to pull.
	Output().SetPatient(false);
	SDL_PauseAudioDevice(s_Device, 0);
	return true;
}

void Audio::CloseDevice()
{
	if (!s_Device) return;
	SDL_DelEventWatch(&NoticeLoss, nullptr);
	SDL_CloseAudioDevice(s_Device); // waits for its thread
	s_Device = 0;
	SDL_QuitSubSystem(SDL_INIT_AUDIO);
	// Only now that the card's thread has ended may mixing wait again.
	Output().SetPatient(true);
	if (Time::Source()) BeginPulling();
}

void Audio::SetSilent(bool isSilent) { if (s_Device) SDL_PauseAudioDevice(s_Device, isSilent); }
double Audio::Now() { return Output().Now(); }
int Audio::OutputRate() { return Mixer::Rate; }
float Audio::Volume() { return Output().Volume(); }
void Audio::SetVolume(float volume) { Output().SetVolume(volume); }

void Audio::Record(const std::filesystem::path& file)
{
	auto writer = file.empty() ? nullptr : std::make_unique<WavWriter>(file, Mixer::Rate);
	if (s_Device) SDL_LockAudioDevice(s_Device);
	// The new file is opened before the lock and the old one finished after it, when writer goes
	// out of scope, so the card doesn't wait for the disk. If opening throws, the old recording
	// goes on.
	s_Writer.swap(writer);
	if (s_Device) SDL_UnlockAudioDevice(s_Device);
}

bool Audio::IsRecording() { return bool(s_Writer); }

}
