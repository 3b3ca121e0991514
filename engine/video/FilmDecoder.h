#pragma once
#include "VideoClip.h"
#include <memory>
#include <cstdint>

struct th_dec_ctx;

namespace Engine
{

// Unpacks a film's pictures, one after the other; any other order begins at the last whole picture before.
class FilmDecoder
{
public:
	explicit FilmDecoder(const VideoClip& film);
	~FilmDecoder();
	FilmDecoder(const FilmDecoder&) = delete;
	FilmDecoder& operator=(const FilmDecoder&) = delete;

	int Next() const { return m_Next; }  // the picture that comes next
	void GoTo(int picture);              // so that this one is the last that was unpacked
	std::vector<uint8_t> Pixels() const; // of that one: four bytes each, the top row first

private:
	void Unpack();

	const VideoClip& m_Film;
	th_dec_ctx* m_Decoder = nullptr;
	int m_Left = 0, m_Top = 0; // of the picture in what is packed, which is a little larger
	int m_HalvesX = 0, m_HalvesY = 0; // 1 where colours have only every second place
	int m_Next = 0;
	bool m_HasPicture = false;
};

}
