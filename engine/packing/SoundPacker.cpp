/*
 * Encodes samples as an Ogg Vorbis stream and notes in its comment header what they were made
 * from. PackSound fills pages of its own, while PackSoundInto can also add to those of a film;
 * IsPackedFrom looks for the note again in the file's first bytes.
 */
#include "SoundPacker.h"
#include "OggPages.h"
#include <fmt/format.h>
#include <fstream>
#include <stdexcept>
#include <vorbis/vorbisenc.h>

namespace Engine
{

static std::string NoteOf(uint64_t source) { return fmt::format("MADE={:016x}", source); }

bool IsPackedFrom(const std::filesystem::path& file, uint64_t source)
{
	std::string beginning(512, 0);
	// If the file can't be read, the zeros stay and the answer is false; of a short one, the bytes
	// that are there get searched.
	std::ifstream(file, std::ios::binary).read(beginning.data(), std::streamsize(beginning.size()));
	return beginning.find(NoteOf(source)) != beginning.npos;
}

std::string PackSound(const SoundToPack& sound, uint64_t source)
{
	OggPages pages;
	PackSoundInto(pages, sound, NoteOf(source));
	return pages.File();
}

// Packing changes a sound a little, by what stands round each place, so a loop takes a piece of itself along at both ends:
// else one would hear where it begins anew.
void PackSoundInto(OggPages& pages, const SoundToPack& sound, const std::string& note)
{
	const size_t channels = size_t(sound.channels), length = sound.samples.size() / channels, around = sound.isLoop ? 2048 : 0;
	// Checked before anything is allocated; the remainders by length below rely on it too.
	if (!length) throw std::runtime_error("there are no samples to pack");
	vorbis_info format;
	vorbis_info_init(&format);
	if (vorbis_encode_init_vbr(&format, sound.channels, sound.rate, sound.quality) != 0) throw std::runtime_error("this kind of sound can't be packed");
	vorbis_comment comment;
	vorbis_comment_init(&comment);
	vorbis_comment_add(&comment, note.c_str());
	vorbis_comment_add(&comment, fmt::format("AROUND={}", around).c_str());
	vorbis_dsp_state state;
	vorbis_analysis_init(&state, &format);
	vorbis_block block;
	vorbis_block_init(&state, &block);
	ogg_stream_state stream;
	ogg_stream_init(&stream, 1);

	ogg_packet first, notes, books;
	vorbis_analysis_headerout(&state, &comment, &first, &notes, &books);
	for (ogg_packet* each : {&first, &notes, &books}) ogg_stream_packetin(&stream, each);
	pages.Take(stream, true, [](auto) { return OggPages::Headers; });
	const auto timeOf = [&](int64_t samples) { return double(samples) / sound.rate; };

	const size_t count = length + 2 * around;
	for (size_t at = 0, next = 1; next; at += next)
	{
		next = std::min<size_t>(4096, count - at); // none tells the end
		// One more than needed, so that the last round does not ask for 0 places.
		float** to = vorbis_analysis_buffer(&state, int(next) + 1);
		// Starts around moments before the beginning and wraps as often as needed: with a length
		// of 1000 a loop starts at 952, since 2048 % 1000 is 48, and 2048 moments later it is at
		// 0.
		for (size_t i = 0; i < next; ++i)
			for (size_t channel = 0; channel < channels; ++channel)
				to[channel][i] = sound.samples[(at + i + length - around % length) % length * channels + channel];
		vorbis_analysis_wrote(&state, int(next));
		while (vorbis_analysis_blockout(&state, &block) == 1)
		{
			vorbis_analysis(&block, nullptr);
			vorbis_bitrate_addblock(&block);
			for (ogg_packet packet; vorbis_bitrate_flushpacket(&state, &packet);) ogg_stream_packetin(&stream, &packet);
			pages.Take(stream, false, timeOf);
		}
	}
	pages.Take(stream, true, timeOf);

	// The block goes before the state, and the state before the format it was made from.
	ogg_stream_clear(&stream);
	vorbis_block_clear(&block);
	vorbis_dsp_clear(&state);
	vorbis_comment_clear(&comment);
	vorbis_info_clear(&format);
}

}
