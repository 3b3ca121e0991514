/*
 * Reads a whole Ogg film into memory and splits it into Theora packets, which stay packed until a
 * FilmDecoder takes them. The constructor divides them into three headers and the pictures, and
 * reads the headers just for size and frame rate. The sound is read from the same file on its own,
 * and when that fails the film is silent.
 */
#include "VideoClip.h"
#include <engine/audio/Recording.h>
#include <engine/core/Log.h>
#include <engine/core/Resources.h>
#include <engine/files/FileAccess.h>
#include <map>
#include <ogg/ogg.h>
#include <theora/theoradec.h>

namespace Engine
{

namespace
{

constexpr size_t LargestFile = 200'000'000;
// Limits what one unpacked picture takes: 4096 * 4096 * 4 bytes are 67,108,864.
constexpr int LargestSide = 4096;

std::unique_ptr<VideoClip> LoadFilm(std::string_view path)
{
	const auto file = AssetFiles::Find("data/" + std::string(path), {".ogv"});
	return file.empty() ? nullptr : std::make_unique<VideoClip>(file);
}

const AssetLoader<VideoClip> s_Loader(&LoadFilm, Broken::IsNone);

// The packets of the first Theora stream in a file. What is cut off or broken is left out.
std::vector<std::string> ReadPackets(const std::string& bytes)
{
	ogg_sync_state sync;
	ogg_sync_init(&sync);
	// All bytes go in at once, so a result of 0 from ogg_sync_pageout means the end of the file
	// and not that more must be fed.
	std::memcpy(ogg_sync_buffer(&sync, long(bytes.size())), bytes.data(), bytes.size());
	ogg_sync_wrote(&sync, long(bytes.size()));

	std::vector<std::string> packets;
	ogg_stream_state stream;
	bool hasStream = false;
	int found;
	for (ogg_page page; (found = ogg_sync_pageout(&sync, &page)) != 0;)
	{
		if (found < 0) continue; // bytes that are no page, or a broken one: there is none to look at
		if (!hasStream && ogg_page_bos(&page) && page.body_len > 7 && !std::memcmp(page.body, "\x80theora", 7))
		{
			ogg_stream_init(&stream, ogg_page_serialno(&page));
			hasStream = true;
		}
		if (!hasStream || ogg_stream_pagein(&stream, &page) != 0) continue; // of another stream
		int state;
		// A negative state marks a gap in the stream; the loop skips it and goes on. The bytes are
		// copied because libogg reuses their memory for later pages.
		for (ogg_packet packet; (state = ogg_stream_packetout(&stream, &packet)) != 0;)
			if (state > 0) packets.emplace_back(reinterpret_cast<char*>(packet.packet), size_t(packet.bytes));
	}
	if (hasStream) ogg_stream_clear(&stream);
	ogg_sync_clear(&sync);
	return packets;
}

}

VideoClip::VideoClip(const std::filesystem::path& file)
{
	const auto fail = [&](const char* what) { throw std::runtime_error(file.string() + ": " + what); };
	if (std::filesystem::file_size(file) > LargestFile) fail("the film is too large");
	m_Pictures = ReadPackets(ReadFile(file));
	// Three headers and at least one picture. FilmDecoder::GoTo relies on that one when it clamps
	// to FrameCount() - 1.
	if (m_Pictures.size() < 4) fail("this is no film");
	m_Headers.assign(m_Pictures.begin(), m_Pictures.begin() + 3);
	m_Pictures.erase(m_Pictures.begin(), m_Pictures.begin() + 3);

	th_info info;
	th_info_init(&info);
	th_comment comment;
	th_comment_init(&comment);
	th_setup_info* setup = nullptr;
	bool isTheora = true;
	for (std::string& header : m_Headers)
	{
		ogg_packet packet{reinterpret_cast<unsigned char*>(header.data()), long(header.size()), &header == &m_Headers[0], 0, 0, 0};
		// After the first header that fails, the rest are no longer given to libtheora.
		isTheora = isTheora && th_decode_headerin(&info, &comment, &setup, &packet) > 0;
	}
	m_Width = int(info.pic_width);
	m_Height = int(info.pic_height);
	// A rate of 30000 / 1001 gives about 29.97; if either part is zero, the default of 30 stays.
	if (info.fps_numerator && info.fps_denominator) m_FrameRate = double(info.fps_numerator) / info.fps_denominator;
	th_setup_free(setup);
	th_comment_clear(&comment);
	th_info_clear(&info);
	// Checked after the frees, because fail throws. The lower limit of the rate also keeps Length
	// from dividing by zero.
	if (!isTheora || m_Width < 1 || m_Height < 1 || m_Width > LargestSide || m_Height > LargestSide || !(m_FrameRate >= 1 && m_FrameRate <= 240)) fail("the film's pictures can't be read");

	try { m_Sound = std::make_unique<AudioClip>(Recording::Read(file)); }
	catch (const std::exception&) {} // a silent one
}

}
