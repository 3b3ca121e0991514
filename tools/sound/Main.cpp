#include "../SharedCache.h"
#include "../UpToDate.h"
#include "../Workers.h"
#include "Render.h"
#include <algorithm>
#include <cstdint>
#include <cstdio>
#include <cstring>
#include <engine/files/FileAccess.h>
#include <engine/packing/SoundPacker.h>
#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>

// Renders all scores of a folder and writes index.txt, by which the app finds them. Effects become WAV files, which play
// the moment they are asked for; tunes are packed, for they would take four fifths of the disk. Each file notes what it
// was made of, so that only changed clips are rendered anew.

namespace fs = std::filesystem;

namespace
{

// A WAV file whose samples begin at byte 64; the chunk before them notes what it was made of.
struct Header
{
	char riff[4] = {'R', 'I', 'F', 'F'};
	uint32_t restSize = 0;
	char wave[4] = {'W', 'A', 'V', 'E'};
	char format[4] = {'f', 'm', 't', ' '};
	uint32_t formatSize = 16;
	uint16_t kind = 1, channels = 2;
	uint32_t rate = Rate, bytesPerSecond = Rate * 4;
	uint16_t bytesPerFrame = 4, bits = 16;
	char made[4] = {'m', 'a', 'd', 'e'};
	uint32_t madeSize = 12;
	uint32_t source[2] = {};
	uint32_t isLoop = 0;
	char data[4] = {'d', 'a', 't', 'a'};
	uint32_t dataSize = 0;
};
static_assert(sizeof(Header) == 64);

struct Job
{
	const Clip* clip;
	Version version;
	uint64_t source; // of all that the sound is made of
};

std::string SourceOf(const Scores& scores, const Clip& clip)
{
	std::string source = TOOL_VERSION + clip.source;
	for (const Track& track : clip.tracks) source += "\n" + track.instrument + scores.instruments.at(track.instrument).source;
	if (!clip.loop.empty()) source += SourceOf(scores, *scores.Find(clip.loop));
	return source;
}

constexpr float TuneQuality = 0.5f;

fs::path FileOf(const Clip& clip, const Version& version, const fs::path& folder)
{
	return folder / (version.name + (clip.IsTune() ? ".ogg" : ".wav"));
}

bool IsMade(const fs::path& file, uint64_t source)
{
	if (file.extension() == ".ogg") return IsPackedFrom(file, source);
	Header header;
	std::ifstream stream(file, std::ios::binary);
	return stream.read(reinterpret_cast<char*>(&header), sizeof header) && !std::memcmp(header.source, &source, sizeof source);
}

void Write(const fs::path& file, const Stereo& sound, uint64_t source, bool isLoop)
{
	if (file.extension() == ".ogg")
	{
		std::vector<float> samples;
		samples.reserve(sound.Count() * 2);
		for (size_t i = 0; i < sound.Count(); ++i) samples.insert(samples.end(), {sound.left[i], sound.right[i]});
		return WriteContentFile(file, PackSound({samples, 2, Rate, TuneQuality, isLoop}, source));
	}
	Header header;
	header.dataSize = uint32_t(sound.Count() * 4);
	header.restSize = header.dataSize + sizeof header - 8;
	std::memcpy(header.source, &source, sizeof source);
	header.isLoop = isLoop;
	std::vector<int16_t> samples;
	samples.reserve(sound.Count() * 2);
	for (size_t i = 0; i < sound.Count(); ++i)
		for (float sample : {sound.left[i], sound.right[i]}) samples.push_back(int16_t(std::lround(sample * 32767)));
	std::string bytes(reinterpret_cast<const char*>(&header), sizeof header);
	bytes.append(reinterpret_cast<const char*>(samples.data()), samples.size() * 2);
	WriteContentFile(file, bytes);
}

// On all cores, the long ones first.
void RenderAll(const Scores& scores, std::vector<Job> jobs, const fs::path& folder)
{
	const auto weight = [](const Job& job) { return job.clip->IsTune() ? job.clip->tracks.size() * (1 + job.clip->chords.size()) : 0; };
	std::stable_sort(jobs.begin(), jobs.end(), [&](const Job& a, const Job& b) { return weight(a) > weight(b); });
	std::vector<std::string> errors;
	SharedCache cache;
	OnAllCores<Job>(jobs, errors, [&](Job& job)
	{
		const fs::path file = FileOf(*job.clip, job.version, folder);
		const uint64_t key = Hash(job.version.name, job.source);
		if (cache.Fetch(key, file)) return;
		Write(file, Render(scores, *job.clip, job.version), job.source, job.clip->words.Has("loop"));
		cache.Keep(key, file);
	});
	if (!errors.empty()) throw std::runtime_error(errors.front());
}

constexpr double Apart = 30; // ms between two plays of an effect, at least: those of one frame would only be louder

// Lines of "NAME CLIMBS APART FILE...": the files are versions that are played in turn, or climb as long as no more seconds
// pass than CLIMBS. What comes within APART seconds after the last play isn't heard.
std::string IndexOf(const Scores& scores)
{
	std::ostringstream index;
	std::set<std::string> names;
	for (const Clip& clip : scores.clips)
	{
		std::string files;
		int count = 0;
		const double apart = clip.IsTune() || clip.IsLoop() ? 0 : clip.words.Number("apart", Apart) / 1000;
		const auto add = [&](const std::string& name, double climbsWithin, const std::string& list)
		{
			if (!names.insert(name).second) throw ScoreError(clip.place, "there are two clips \"" + name + "\"");
			index << name << ' ' << climbsWithin << ' ' << apart << ' ' << list << '\n';
		};
		for (const Version& version : VersionsOf(clip))
		{
			if (version.isCalm) add(version.name, 0, version.name);
			else files += (count++ ? " " : "") + version.name;
		}
		const double climbsWithin = clip.words.Has("climb") ? clip.words.Number("climb", 1) : 0;
		add(clip.name, climbsWithin, files);
		for (const std::string& name : clip.words.Texts("as"))
		{
			const size_t mark = name.find('#'); // the code itself says which copy
			if (mark == name.npos) add(name, climbsWithin, files);
			else for (int i = 1; i <= count; ++i)
				add(std::string(name).replace(mark, 1, std::to_string(i)), 0, clip.name + "_" + std::to_string(i));
		}
	}
	return index.str();
}

void Run(const std::string& scoresFolder, const fs::path& folder)
{
	const Scores scores = ReadScores(scoresFolder);
	const std::string index = IndexOf(scores);
	fs::create_directories(folder);
	std::vector<Job> jobs;
	std::set<fs::path> files;
	for (const Clip& clip : scores.clips)
	{
		const uint64_t source = Hash(SourceOf(scores, clip));
		for (const Version& version : VersionsOf(clip))
		{
			const fs::path file = FileOf(clip, version, folder);
			if (!files.insert(file).second) throw ScoreError(clip.place, "there are two clips \"" + version.name + "\""); // one may be a copy
			if (!IsMade(file, source)) jobs.push_back({&clip, version, source});
		}
	}
	RenderAll(scores, jobs, folder);
	const fs::path list = folder / "index.txt";
	WriteContentFile(list, index);
	files.insert(list);
	RemoveAllBut(files, folder);
}

// Players get the effects packed as well, in an eighth of the space; folders that the copy lacks are left out. Where an older
// version has left a WAV file of the same name, it goes: it would be found first. All else there may be somebody else's.
void PackEffects(const fs::path& from, const fs::path& to)
{
	std::vector<fs::path> files;
	for (const auto& entry : fs::recursive_directory_iterator(from))
	{
		if (entry.is_directory()) continue;
		const fs::path file = fs::relative(entry.path(), from);
		if (file.extension() == ".wav" && fs::exists((to / file).parent_path())) files.push_back(file);
		fs::remove((to / file).replace_extension(".wav"));
	}
	std::vector<std::string> errors;
	OnAllCores<fs::path>(files, errors, [&](const fs::path& file)
	{
		const std::string bytes = ReadFile(from / file);
		Header header;
		std::memcpy(&header, bytes.data(), std::min(bytes.size(), sizeof header));
		std::vector<float> samples;
		for (size_t at = sizeof header; at + 2 <= bytes.size(); at += 2)
		{
			int16_t sample;
			std::memcpy(&sample, bytes.data() + at, sizeof sample);
			samples.push_back(float(sample) / 32767);
		}
		WriteContentFile((to / file).replace_extension(".ogg"), PackSound({samples, 2, Rate, TuneQuality, header.isLoop != 0}, 0));
	});
	if (!errors.empty()) throw std::runtime_error(errors.front());
}

}

int main(int count, char** words)
{
	const bool packs = count == 4 && words[1] == std::string_view("--pack");
	if (count != 3 && !packs) return std::fprintf(stderr, "sound SCORES FOLDER\nsound --pack FOLDER COPY\n"), 2;
	try { packs ? PackEffects(words[2], words[3]) : Run(words[1], words[2]); }
	catch (const std::exception& error) { return std::fprintf(stderr, "%s\n", error.what()), 1; }
	return 0;
}
