/*
 * Finds the recordings behind a clip's name and chooses one for each play. LoadClip cuts the path
 * down to a name, asks the index for its versions and falls back on a single file. NextVersion
 * then refuses what comes too soon, steps through the versions and has Take fetch the chosen one,
 * from memory if it is still there and from its file if not.
 */
#include "AudioClip.h"
#include "Audio.h"
#include "Recording.h"
#include <algorithm>
#include <engine/core/Resources.h>
#include <sstream>

namespace Engine
{

namespace
{

constexpr double Beginning = 1 << 14; // samples that are unpacked before it plays: a third of a second
constexpr size_t HighNotes = 3; // at the top of a climb these take turns: the highest a hundred times over would be a hammer

std::shared_ptr<const Recording> ReadRecording(const std::string& path)
{
	const auto file = AssetFiles::Find(path, {".wav", ".ogg"});
	return file.empty() ? nullptr : Recording::Read(file);
}

// A line of the index: "NAME CLIMBS APART FILE...": the seconds in which they climb, or 0, and those that lie between two plays at least
std::unique_ptr<AudioClip> LoadListed(const std::string& name)
{
	const auto* index = Resources::Load<TextAsset>("sounds/index");
	if (!index) return nullptr;
	std::istringstream lines(index->text);
	for (std::string line; std::getline(lines, line);)
	{
		// The space keeps "gem" from finding the line of "gemstone".
		if (!line.starts_with(name + " ")) continue;
		std::istringstream words(line.substr(name.size()));
		float climbsWithin = 0, apart = 0;
		words >> climbsWithin >> apart;
		std::vector<std::shared_ptr<const Recording>> versions;
		for (std::string file; words >> file;)
			if (auto recording = ReadRecording("sounds/" + file)) versions.push_back(std::move(recording));
		// With none of its files found, a listed name counts as unlisted, and LoadClip tries a
		// file of that name.
		return versions.empty() ? nullptr : std::make_unique<AudioClip>(std::move(versions), climbsWithin, apart);
	}
	return nullptr;
}

std::unique_ptr<AudioClip> LoadClip(std::string_view path)
{
	std::string name(path), folder = "sounds/";
	for (const char* beginning : {"Audio/SFX/", "Audio/Music/", "Audio/VO/"})
	{
		if (!name.starts_with(beginning)) continue;
		name.erase(0, std::string_view(beginning).size());
		if (beginning == std::string_view("Audio/VO/")) folder = "voice/";
		break;
	}
	if (folder == "sounds/") if (auto listed = LoadListed(name)) return listed;
	auto recording = ReadRecording(folder + name);
	return recording ? std::make_unique<AudioClip>(std::move(recording)) : nullptr;
}

const AssetLoader<AudioClip> s_Loader(&LoadClip, Broken::IsNone);

}

AudioClip::AudioClip(std::shared_ptr<const Recording> recording) : AudioClip(std::vector{std::move(recording)}, 0) {}
AudioClip::~AudioClip() = default;

// Needs at least one version; the first one's rate stands for the whole clip.
AudioClip::AudioClip(std::vector<std::shared_ptr<const Recording>> versions, float climbsWithin, float apart)
	: m_Rate(versions.front()->Rate()), m_ClimbsWithin(climbsWithin), m_Apart(apart)
{
	for (auto& recording : versions)
	{
		m_Seconds = std::max(m_Seconds, recording->Seconds());
		m_Count = std::max(m_Count, recording->Count());
		const std::filesystem::path file = apart > 0 ? std::filesystem::path() : recording->PackedFile(); // what is soon heard again stays unpacked
		m_Versions.push_back({std::move(recording), {}, file});
	}
}

// A version with a file gives up its own hold here, so its memory lasts only as long as somebody
// plays it; the weak pointer lets a second play meanwhile share it. One without a file stays in
// ready and is never read again.
std::shared_ptr<const Recording> AudioClip::Take(Version& version)
{
	auto recording = version.ready ? version.ready : version.played.lock();
	if (!recording) recording = Recording::Read(version.file);
	version.played = recording;
	if (!version.file.empty()) version.ready = nullptr;
	recording->WaitFor(Beginning);
	return recording;
}

bool AudioClip::IsTooSoon() const { return Audio::Now() - m_LastPlay < m_Apart; }

std::shared_ptr<const Recording> AudioClip::NextVersion()
{
	if (IsTooSoon()) return nullptr;
	const double now = Audio::Now();
	// After a long enough pause the climb begins at the bottom again.
	if (m_ClimbsWithin > 0 && now - m_LastPlay > m_ClimbsWithin) m_Next = 0;
	m_LastPlay = now;
	Version& version = m_Versions[m_Next];
	const size_t count = m_Versions.size();
	// At the end, versions that take turns go back to the first. Those that climb go back a few
	// steps: of 8, min(9 / 2, 3) = 3 remain, so 5, 6 and 7 repeat; of 4 it is the last 2, and of 2
	// only the last.
	if (m_Next + 1 < count) ++m_Next;
	else m_Next = m_ClimbsWithin == 0 ? 0 : count - std::min((count + 1) / 2, HighNotes);
	return Take(version);
}

}
