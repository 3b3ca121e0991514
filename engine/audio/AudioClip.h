#pragma once
#include <engine/core/Asset.h>
#include <filesystem>
#include <memory>
#include <vector>

namespace Engine
{

class Recording;

// A sound as an asset: Resources::Load<AudioClip>("Audio/SFX/dozevorez/gem"), "Audio/Music/tunes/menu", "Audio/VO/welcome".
//
// It is unpacked when it is loaded. Once a tune or a voice has been heard, it takes no memory until it is played again.
//
// Sounds that repeat come in several versions, which take turns; those that climb rise with each play, stay among the last,
// and begin again after a while without. What would come too soon after the last play is left out: many at once are only loud.
class AudioClip : public Asset
{
public:
	AudioClip(std::vector<std::shared_ptr<const Recording>> versions, float climbsWithin, float apart = 0); // seconds; 0: they take turns
	explicit AudioClip(std::shared_ptr<const Recording> recording);
	~AudioClip() override;

	float Length() const { return float(m_Seconds); } // of the longest version
	int SampleCount() const { return int(m_Count); }
	int Frequency() const { return m_Rate; }

	bool IsTooSoon() const;                         // to play it again
	std::shared_ptr<const Recording> NextVersion(); // to be played now; none when it is too soon

private:
	struct Version
	{
		std::shared_ptr<const Recording> ready; // none of one that has been heard and has a file
		std::weak_ptr<const Recording> played;
		std::filesystem::path file;             // of a tune or a voice
	};

	static std::shared_ptr<const Recording> Take(Version& version);

	std::vector<Version> m_Versions;
	double m_Seconds = 0; // of the longest
	size_t m_Count = 0;
	int m_Rate = 0;
	size_t m_Next = 0;
	float m_ClimbsWithin = 0, m_Apart = 0;
	double m_LastPlay = -1e9;
};

}
