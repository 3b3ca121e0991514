#pragma once
#include <engine/audio/AudioClip.h>
#include <engine/core/Asset.h>
#include <filesystem>
#include <string>
#include <vector>

namespace Engine
{

// A film: Theora pictures with Vorbis sound in an Ogg file. Resources::Load<VideoClip>("Videos/trailer") is
// assets/data/Videos/trailer.ogv.
class VideoClip : public Asset
{
public:
	explicit VideoClip(const std::filesystem::path& file); // throws when it is no film

	int Width() const { return m_Width; }
	int Height() const { return m_Height; }
	double FrameRate() const { return m_FrameRate; }
	int FrameCount() const { return int(m_Pictures.size()); }
	double Length() const { return FrameCount() / m_FrameRate; } // in seconds
	AudioClip* Sound() const { return m_Sound.get(); }           // none in a silent film

private:
	friend class FilmDecoder;

	std::vector<std::string> m_Headers, m_Pictures; // as they are packed
	int m_Width = 0, m_Height = 0;
	double m_FrameRate = 30;
	std::unique_ptr<AudioClip> m_Sound;
};

}
