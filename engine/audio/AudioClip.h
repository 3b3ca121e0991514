#pragma once
#include <engine/core/Asset.h>
#include <memory>
#include <vector>

namespace Engine
{

class Recording;

// A sound as an asset: Resources::Load<AudioClip>("Audio/SFX/dozevorez/gem"), "Audio/Music/tunes/menu", "Audio/VO/welcome".
//
// Sounds that repeat come in several versions, which take turns; those that climb rise with each play, stay on the last,
// and begin again after a while without. What would come too soon after the last play is left out: many at once are only loud.
class AudioClip : public Asset
{
public:
	AudioClip(std::vector<std::shared_ptr<const Recording>> versions, float climbsWithin, float apart = 0); // seconds; 0: they take turns
	explicit AudioClip(std::shared_ptr<const Recording> recording) : AudioClip(std::vector{std::move(recording)}, 0) {}

	float Length() const;   // in seconds; of the longest version
	int SampleCount() const;
	int Frequency() const;

	std::shared_ptr<const Recording> NextVersion(); // to be played now; none when it is too soon

private:
	const Recording& Longest() const;

	std::vector<std::shared_ptr<const Recording>> m_Versions;
	size_t m_Next = 0;
	float m_ClimbsWithin = 0, m_Apart = 0;
	double m_LastPlay = -1e9;
};

}
