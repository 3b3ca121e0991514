#pragma once
#include <atomic>
#include <cstddef>
#include <cstdint>
#include <cstdio>
#include <filesystem>
#include <memory>
#include <span>
#include <thread>
#include <vector>

namespace Engine
{

// 16-bit samples of a sound file or made by code. They never change, so that all threads may read them, and they live
// as long as anything plays them.
class Recording
{
public:
	// A WAV file is mapped, not read, and so costs nothing before it plays. An Ogg Vorbis file is unpacked by a thread of its
	// own, much faster than it plays: whoever plays it at once waits for its beginning. Throws when the file is damaged.
	static std::shared_ptr<const Recording> Read(const std::filesystem::path& file);
	static std::shared_ptr<const Recording> Make(std::vector<int16_t> interleaved, int channels, int rate);

	size_t Count() const { return m_Samples.size() / size_t(m_Channels); } // of each channel
	int Channels() const { return m_Channels; }                            // 1 or 2
	int Rate() const { return m_Rate; }
	double Seconds() const { return double(Count()) / m_Rate; }
	const std::filesystem::path& PackedFile() const { return m_PackedFile; } // that it can be unpacked from again; else none
	const int16_t* Samples() const { return m_Samples.data(); }
	void WaitFor(double count) const; // until so many can be heard; what isn't unpacked yet is silent

private:
	static std::shared_ptr<const Recording> ReadWav(const std::filesystem::path& file);
	static std::shared_ptr<const Recording> ReadVorbis(const std::filesystem::path& file);

	std::filesystem::path m_PackedFile;
	std::shared_ptr<const void> m_Memory;
	std::span<const int16_t> m_Samples;
	int m_Channels = 2;
	int m_Rate = 48000;
	std::atomic<size_t> m_Unpacked = SIZE_MAX;
	std::jthread m_Unpacking;
};

// Writes what is handed to it as a sound file.
class WavWriter
{
public:
	WavWriter(const std::filesystem::path& file, int rate); // throws when it can't be written
	~WavWriter();
	void Write(std::span<const float> stereo);

private:
	struct Closer { void operator()(std::FILE* file) const { std::fclose(file); } };
	void WriteHeader();

	std::unique_ptr<std::FILE, Closer> m_File;
	int m_Rate;
	uint32_t m_Bytes = 0;
};

}
