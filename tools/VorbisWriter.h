#pragma once
#include <algorithm>
#include <filesystem>
#include <fmt/format.h>
#include <fstream>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>
#include <vorbis/vorbisenc.h>

// Packs sounds as Ogg Vorbis, and notes in each file what it was made of.

inline std::string VorbisNote(uint64_t source) { return fmt::format("MADE={:016x}", source); }

inline bool HasVorbisNote(const std::filesystem::path& file, uint64_t source)
{
	std::string beginning(512, 0);
	std::ifstream(file, std::ios::binary).read(beginning.data(), std::streamsize(beginning.size()));
	return beginning.find(VorbisNote(source)) != beginning.npos;
}

// Interleaved samples; quality from -0.1 to 1. Answers the file's bytes. Packing changes a sound a little, by what stands
// round each place, so a loop takes a piece of itself along at both ends: else one would hear where it begins anew.
inline std::string PackVorbis(std::span<const float> samples, int channels, int rate, float quality, uint64_t source, bool isLoop = false)
{
	const size_t around = isLoop ? 2048 : 0, length = samples.size() / size_t(channels);
	vorbis_info format;
	vorbis_info_init(&format);
	if (vorbis_encode_init_vbr(&format, channels, rate, quality) != 0) throw std::runtime_error("Vorbis doesn't know this kind of sound");
	vorbis_comment comment;
	vorbis_comment_init(&comment);
	vorbis_comment_add(&comment, VorbisNote(source).c_str());
	vorbis_comment_add(&comment, fmt::format("AROUND={}", around).c_str());
	vorbis_dsp_state state;
	vorbis_analysis_init(&state, &format);
	vorbis_block block;
	vorbis_block_init(&state, &block);
	ogg_stream_state stream;
	ogg_stream_init(&stream, 1);

	std::string file;
	ogg_page page;
	const auto write = [&](auto take)
	{
		while (take(&stream, &page))
		{
			file.append(reinterpret_cast<char*>(page.header), size_t(page.header_len));
			file.append(reinterpret_cast<char*>(page.body), size_t(page.body_len));
		}
	};
	ogg_packet first, notes, books;
	vorbis_analysis_headerout(&state, &comment, &first, &notes, &books);
	for (ogg_packet* each : {&first, &notes, &books}) ogg_stream_packetin(&stream, each);
	write(&ogg_stream_flush);

	const size_t count = length + 2 * around;
	for (size_t at = 0, next = 1; next; at += next)
	{
		next = std::min<size_t>(4096, count - at); // none tells the end
		float** to = vorbis_analysis_buffer(&state, int(next) + 1);
		for (size_t i = 0; i < next; ++i)
			for (int channel = 0; channel < channels; ++channel) to[channel][i] = samples[(at + i + length - around % length) % length * size_t(channels) + size_t(channel)];
		vorbis_analysis_wrote(&state, int(next));
		while (vorbis_analysis_blockout(&state, &block) == 1)
		{
			vorbis_analysis(&block, nullptr);
			vorbis_bitrate_addblock(&block);
			for (ogg_packet packet; vorbis_bitrate_flushpacket(&state, &packet);) ogg_stream_packetin(&stream, &packet);
			write(&ogg_stream_pageout);
		}
	}
	write(&ogg_stream_flush);

	ogg_stream_clear(&stream);
	vorbis_block_clear(&block);
	vorbis_dsp_clear(&state);
	vorbis_comment_clear(&comment);
	vorbis_info_clear(&format);
	return file;
}
