/*
 * Opens an Ogg Vorbis file, checks its format and length at once, and returns a recording of
 * silent samples that a thread then fills from front to back. The thread's progress is in
 * m_Unpacked, and it wakes those who wait there after each piece.
 */
#include "Recording.h"
#include <algorithm>
#include <cstdio>
#include <stdexcept>
#include <vorbis/vorbisfile.h>

namespace Engine
{

namespace
{

constexpr int64_t Longest = 48000 * 60 * 20;

struct File
{
	OggVorbis_File vorbis{};
	int channels = 0;
	int around = 0; // so many samples at each end only lead into a loop and out of it: without them its seam would click

	explicit File(const std::filesystem::path& path)
	{
		if (ov_fopen(path.c_str(), &vorbis) != 0) throw std::runtime_error(path.string() + ": this is no Ogg Vorbis file");
		channels = ov_info(&vorbis, -1)->channels;
		const vorbis_comment& notes = *ov_comment(&vorbis, -1);
		for (int i = 0; i < notes.comments; ++i) std::sscanf(notes.user_comments[i], "AROUND=%d", &around);
		around = std::clamp(around, 0, 1 << 16);
	}
	~File() { ov_clear(&vorbis); }

	// Answers how many it has read: none at the end, and where the file is broken.
	int64_t Read(int16_t* to, int64_t count)
	{
		int section = 0;
		while (true)
		{
			const long bytes = ov_read(&vorbis, reinterpret_cast<char*>(to), int(std::min<int64_t>(count, 4096) * channels * 2), 0, 2, 1, &section);
			// A hole is a gap in the data after which reading can go on. Other errors are negative
			// and become 0, like the end.
			if (bytes != OV_HOLE) return std::max(bytes, 0L) / 2 / channels;
		}
	}
};

}

std::shared_ptr<const Recording> Recording::ReadVorbis(const std::filesystem::path& path)
{
	auto file = std::make_shared<File>(path);
	const vorbis_info& format = *ov_info(&file->vorbis, -1);
	// Of 100000 samples with 1000 around, 98000 remain.
	const int64_t count = ov_pcm_total(&file->vorbis, -1) - 2 * file->around;
	if (format.channels > 2 || format.rate < 4000 || format.rate > 192000) throw std::runtime_error(path.string() + ": only one or two channels can be played");
	if (count <= 0 || count > Longest) throw std::runtime_error(path.string() + ": there are no samples");

	const auto samples = std::make_shared<std::vector<int16_t>>(size_t(count * format.channels));
	auto recording = std::make_shared<Recording>();
	recording->m_PackedFile = path;
	recording->m_Memory = samples;
	recording->m_Samples = *samples;
	recording->m_Channels = format.channels;
	recording->m_Rate = int(format.rate);
	recording->m_Unpacked = 0;
	// The thread shares the file but has only bare pointers into the recording. That holds because
	// m_Unpacking is the last member and so is destroyed first, which stops and joins the thread.
	recording->m_Unpacking = std::jthread([to = samples->data(), count, file, &unpacked = recording->m_Unpacked](const std::stop_token& stop)
	{
		// The lead-in is decoded into the start of the samples, which the loop below then
		// overwrites.
		for (int64_t left = file->around, read = 1; left && read; left -= read) read = file->Read(to, std::min(left, count));
		for (int64_t from = 0; from < count && !stop.stop_requested();)
		{
			const int64_t read = file->Read(to + from * file->channels, count - from);
			from = read ? from + read : count; // the rest of a broken file stays silent
			// Stored only after the samples are written. A broken file jumps to count, or waiting
			// threads would never wake.
			unpacked = size_t(from);
			unpacked.notify_all();
		}
	});
	return recording;
}

}
