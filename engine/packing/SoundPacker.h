#pragma once
#include <cstdint>
#include <filesystem>
#include <span>
#include <string>

namespace Engine
{

class OggPages;

// Samples of one or more channels, one after the other of each moment.
struct SoundToPack
{
	std::span<const float> samples;
	int channels = 1;
	int rate = 48000;
	float quality = 0.4f; // -0.1 to 1
	bool isLoop = false;
};

// An Ogg Vorbis file, as bytes. It notes what the sound was made from, so that tools know whether it is up to date.
std::string PackSound(const SoundToPack& sound, uint64_t source);
bool IsPackedFrom(const std::filesystem::path& file, uint64_t source);

void PackSoundInto(OggPages& pages, const SoundToPack& sound, const std::string& note);

}
