/*
 * Turns pictures into a Theora stream and joins it with a sound in an Ogg file. A picture waits in
 * m_Waiting until the next one or Finish comes, because the encoder must be told which is the
 * last. TakePackets converts the waiting one into three planes, encodes it and collects the full
 * pages; Finish takes the rest, adds the sound's pages and has them put in order of time.
 */
#include "FilmPacker.h"
#include <stdexcept>
#include <theora/theoraenc.h>

namespace Engine
{

namespace
{

// Theora codes frames in blocks of 16: 1080 becomes 1088, while 1088 stays.
int RoundedUp(int size) { return (size + 15) / 16 * 16; }

}

FilmPacker::FilmPacker(int width, int height, int frameRate, int quality) : m_Width(width), m_Height(height), m_FrameRate(frameRate)
{
	th_info info;
	th_info_init(&info);
	info.frame_width = uint32_t(RoundedUp(width));
	info.frame_height = uint32_t(RoundedUp(height));
	info.pic_width = uint32_t(width);
	info.pic_height = uint32_t(height);
	info.fps_numerator = uint32_t(frameRate);
	info.fps_denominator = 1;
	info.pixel_fmt = TH_PF_420;
	info.quality = quality;
	info.keyframe_granule_shift = 6;
	m_Encoder = th_encode_alloc(&info);
	th_info_clear(&info);
	if (!m_Encoder) throw std::runtime_error("pictures of this size can't be packed");
	// The sound's stream has the number 1; two streams in a file must differ in it.
	ogg_stream_init(&m_Stream, 2);

	th_comment comment;
	th_comment_init(&comment);
	for (ogg_packet packet; th_encode_flushheader(m_Encoder, &comment, &packet) > 0;) ogg_stream_packetin(&m_Stream, &packet);
	th_comment_clear(&comment);
	m_Pages.Take(m_Stream, true, [](auto) { return OggPages::Headers; });
	for (const int plane : {0, 1, 2}) m_Planes[plane].resize(size_t(RoundedUp(width) >> (plane > 0)) * size_t(RoundedUp(height) >> (plane > 0)));
}

FilmPacker::~FilmPacker()
{
	ogg_stream_clear(&m_Stream);
	th_encode_free(m_Encoder);
}

void FilmPacker::AddPicture(std::span<const uint8_t> pixels)
{
	if (pixels.size() != size_t(m_Width) * m_Height * 4) throw std::invalid_argument("a film's pictures have one size");
	if (!m_Waiting.empty()) TakePackets(false);
	m_Waiting.assign(pixels.begin(), pixels.end());
}

void FilmPacker::TakePackets(bool isLast)
{
	const int width = RoundedUp(m_Width), height = RoundedUp(m_Height);
	// Past the picture's rim its last column and row are repeated: at a width of 30, columns 30
	// and 31 take column 29.
	const auto at = [&](int x, int y) { return &m_Waiting[size_t(std::min(y, m_Height - 1) * m_Width + std::min(x, m_Width - 1)) * 4]; };
	for (int y = 0; y < height; ++y)
		for (int x = 0; x < width; ++x)
		{
			const uint8_t* from = at(x, y);
			// 4224 is 16 * 256 and a half for rounding, so black gives 16 and white 235.
			m_Planes[0][size_t(y * width + x)] = uint8_t((66 * from[0] + 129 * from[1] + 25 * from[2] + 4224) >> 8);
		}
	for (int y = 0; y < height / 2; ++y)
		for (int x = 0; x < width / 2; ++x)
		{
			int sum[3] = {};
			for (const uint8_t* from : {at(2 * x, 2 * y), at(2 * x + 1, 2 * y), at(2 * x, 2 * y + 1), at(2 * x + 1, 2 * y + 1)})
				for (int i = 0; i < 3; ++i) sum[i] += from[i];
			const size_t place = size_t(y * (width / 2) + x);
			// Sums of four pixels need a shift of 10 instead of 8. The weights add up to 0, so
			// grey leaves 131584 >> 10, which is 128.
			m_Planes[1][place] = uint8_t((-38 * sum[0] - 74 * sum[1] + 112 * sum[2] + 131584) >> 10);
			m_Planes[2][place] = uint8_t((112 * sum[0] - 94 * sum[1] - 18 * sum[2] + 131584) >> 10);
		}
	th_ycbcr_buffer planes;
	for (const int plane : {0, 1, 2}) planes[plane] = {width >> (plane > 0), height >> (plane > 0), width >> (plane > 0), m_Planes[plane].data()};
	th_encode_ycbcr_in(m_Encoder, planes);
	for (ogg_packet packet; th_encode_packetout(m_Encoder, isLast, &packet) > 0;) ogg_stream_packetin(&m_Stream, &packet);
	m_Pages.Take(m_Stream, isLast, [&](int64_t granule) { return th_granule_time(m_Encoder, granule); });
}

std::string FilmPacker::Finish(const SoundToPack* sound)
{
	if (m_Waiting.empty()) throw std::runtime_error("a film needs a picture");
	TakePackets(true);
	if (sound) PackSoundInto(m_Pages, *sound, "");
	return m_Pages.File();
}

}
