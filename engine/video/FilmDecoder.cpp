/*
 * Turns the packed Theora packets of a VideoClip into RGBA pictures. The constructor sets up
 * libtheora from the clip's headers, GoTo chooses the packet to begin at, Unpack feeds one packet
 * and moves m_Next on, and Pixels converts the picture that the decoder holds last. The clip is
 * kept by reference and must outlive the decoder.
 */
#include "FilmDecoder.h"
#include <algorithm>
#include <stdexcept>
#include <theora/theoradec.h>

namespace Engine
{

namespace
{

// The packet points into the string without a copy, so the string must live until libtheora has
// read it. The first header must be marked as such, or it is refused.
ogg_packet PacketOf(const std::string& bytes, bool isFirst = false)
{
	return {reinterpret_cast<unsigned char*>(const_cast<char*>(bytes.data())), long(bytes.size()), isFirst, 0, 0, 0};
}

uint8_t Clamped(int value) { return uint8_t(std::clamp(value >> 8, 0, 255)); }

}

FilmDecoder::FilmDecoder(const VideoClip& film) : m_Film(film)
{
	th_info info;
	th_info_init(&info);
	th_comment comment;
	th_comment_init(&comment);
	th_setup_info* setup = nullptr;
	for (const std::string& header : film.m_Headers)
	{
		ogg_packet packet = PacketOf(header, &header == &film.m_Headers[0]);
		th_decode_headerin(&info, &comment, &setup, &packet);
	}
	m_Decoder = th_decode_alloc(&info, setup);
	m_Left = int(info.pic_x);
	m_Top = int(info.pic_y);
	m_HalvesX = info.pixel_fmt != TH_PF_444;
	m_HalvesY = info.pixel_fmt == TH_PF_420;
	th_setup_free(setup);
	th_comment_clear(&comment);
	th_info_clear(&info);
	// Thrown after the three are freed, since a constructor that throws runs no destructor.
	if (!m_Decoder) throw std::runtime_error("the film " + film.Name() + " can't be unpacked");
}

FilmDecoder::~FilmDecoder() { th_decode_free(m_Decoder); }

void FilmDecoder::GoTo(int picture)
{
	const auto isWhole = [&](int i)
	{
		ogg_packet packet = PacketOf(m_Film.m_Pictures[size_t(i)]);
		return th_packet_iskeyframe(&packet) == 1;
	};
	picture = std::clamp(picture, 0, m_Film.FrameCount() - 1);
	if (picture == m_Next - 1) return;
	// Goes back to a whole picture, the first one, or m_Next, where the decoder can simply go on.
	// With m_Next 40 and picture 45, a whole picture at 43 skips 40 to 42; without one after 40,
	// all from 40 are unpacked.
	int from = picture;
	while (from > 0 && from != m_Next && !isWhole(from)) --from;
	m_Next = from;
	while (m_Next <= picture) Unpack();
}

// A broken packet leaves the picture before it.
void FilmDecoder::Unpack()
{
	ogg_packet packet = PacketOf(m_Film.m_Pictures[size_t(m_Next++)]);
	const int result = th_decode_packetin(m_Decoder, &packet, nullptr);
	m_HasPicture |= result == 0 || result == TH_DUPFRAME;
}

std::vector<uint8_t> FilmDecoder::Pixels() const
{
	const int width = m_Film.Width(), height = m_Film.Height();
	std::vector<uint8_t> pixels(size_t(width) * height * 4);
	if (!m_HasPicture) return pixels; // a broken film's beginning
	th_ycbcr_buffer planes;
	th_decode_ycbcr_out(m_Decoder, planes);
	uint8_t* to = pixels.data();
	for (int y = 0; y < height; ++y)
	{
		const auto rowOf = [&](int plane, int halved) { return planes[plane].data + ((y + m_Top) >> halved) * planes[plane].stride; };
		const uint8_t *light = rowOf(0, 0) + m_Left, *blue = rowOf(1, m_HalvesY), *red = rowOf(2, m_HalvesY);
		for (int x = 0; x < width; ++x, to += 4)
		{
			// Fixed-point video-range YCbCr, scaled by 256, with 128 added for rounding. Light 235
			// without colour gives 298 * 219 + 128 = 65390, which Clamped shifts down to 255;
			// light 16 gives 0.
			const int place = (x + m_Left) >> m_HalvesX, l = 298 * (light[x] - 16) + 128, b = blue[place] - 128, r = red[place] - 128;
			to[0] = Clamped(l + 409 * r);
			to[1] = Clamped(l - 100 * b - 208 * r);
			to[2] = Clamped(l + 516 * b);
			to[3] = 255;
		}
	}
	return pixels;
}

}
