#pragma once
#include "OggPages.h"
#include "SoundPacker.h"

struct th_enc_ctx;

namespace Engine
{

// Packs pictures and a sound into an Ogg file that VideoPlayer plays.
class FilmPacker
{
public:
	FilmPacker(int width, int height, int frameRate, int quality = 48); // 0 to 63
	~FilmPacker();
	FilmPacker(const FilmPacker&) = delete;
	FilmPacker& operator=(const FilmPacker&) = delete;

	void AddPicture(std::span<const uint8_t> pixels); // four bytes each, the top row first
	std::string Finish(const SoundToPack* sound);     // the file's bytes; without a sound it is silent

private:
	void TakePackets(bool isLast);

	int m_Width, m_Height, m_FrameRate;
	th_enc_ctx* m_Encoder = nullptr;
	ogg_stream_state m_Stream;
	OggPages m_Pages;
	std::vector<uint8_t> m_Planes[3];
	std::vector<uint8_t> m_Waiting; // the last picture must be known as such when it is packed
};

}
