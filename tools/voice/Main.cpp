/*
 * Run reads the script and the texts, and makes a Job for each line whose sound file doesn't carry
 * the hash of its present text, mood and language. SpeakAll spreads the jobs over forked
 * processes, which take a sound from the shared cache or sing and pack it. Only when all of them
 * have succeeded are the other files in the voice folder cleared away and the Voiceover XML files
 * written. All languages share one set of keys, so a line has one XML file however many languages
 * speak it.
 */
#include "../SharedCache.h"
#include "../UpToDate.h"
#include "Singer.h"
#include <algorithm>
#include <cstdio>
#include <engine/files/Json.h>
#include <engine/files/Unicode.h>
#include <engine/packing/SoundPacker.h>
#include <map>
#include <sstream>
#include <sys/wait.h>
#include <thread>

// Speaks the host's lines in all languages, from the same texts that his bubbles show. What he says aloud and how stands in
// assets/voice/host.txt. Only lines whose text, mood or way of speaking has changed are made anew.

namespace fs = std::filesystem;
using namespace Engine;

namespace
{

constexpr float Quality = 0.4f;

const std::map<std::string, Mood> Moods{{"calm", Mood::Calm}, {"happy", Mood::Happy}, {"surprised", Mood::Surprised}, {"cheeky", Mood::Cheeky},
	{"crazy", Mood::Crazy}, {"tired", Mood::Tired}, {"song", Mood::Song}};

struct Script
{
	std::map<std::string, Mood> moods; // by the beginnings of keys
	std::vector<std::string> queued, inOrder;
	std::map<std::string, std::string> delays; // in seconds, by the beginnings of keys
	std::map<std::string, std::vector<std::pair<std::u16string, std::u16string>>> spoken; // by language

	// Null means that no beginning fits, and Run then leaves the line unspoken.
	const Mood* MoodOf(const std::string& key) const
	{
		const Mood* found = nullptr;
		for (const auto& [beginning, mood] : moods) if (key.starts_with(beginning)) found = &mood; // the longest comes last
		return found;
	}
};

Script ReadScript(const fs::path& file)
{
	Script script;
	std::istringstream lines(ReadTextFile(file));
	int number = 0;
	for (std::string line; std::getline(lines, line);)
	{
		++number;
		std::istringstream words(line);
		std::string kind, word;
		if (!(words >> kind) || kind[0] == '#') continue;
		if (const auto mood = Moods.find(kind); mood != Moods.end()) while (words >> word) script.moods[word] = mood->second;
		else if (kind == "queued" || kind == "in-order") while (words >> word) (kind == "queued" ? script.queued : script.inOrder).push_back(word);
		else if (kind == "after" && words >> word) for (std::string key; words >> key;) script.delays[key] = word;
		else if (kind == "spoken" && words >> word)
		{
			auto& spoken = script.spoken[word];
			// What is written is one word, and what is said runs to the comma, blanks included:
			// "GT gee tee, XP ex pee" gives two pairs.
			for (std::string written, said; words >> written >> std::ws && std::getline(words, said, ',');) spoken.emplace_back(ToUtf16(written), ToUtf16(said));
		}
		else throw std::runtime_error(fmt::format("{}:{}: cannot read \"{}\"", file.string(), number, kind));
	}
	return script;
}

// All texts of a language, by key.
std::map<std::string, std::string> ReadTexts(const fs::path& folder)
{
	std::map<std::string, std::string> texts;
	// Sorted, so that when two files hold the same key, the one whose path comes later wins on
	// each run.
	std::set<fs::path> files;
	for (const auto& entry : fs::directory_iterator(folder)) if (entry.path().extension() == ".json") files.insert(entry.path());
	for (const auto& file : files) for (const auto& [key, text] : JsonValue::Read(ReadTextFile(file)).Table()) texts[key] = text.Text();
	return texts;
}

// Without tags, and without the signs that tell where the lines of a bubble may end.
std::u16string WithoutSigns(std::u16string text)
{
	std::erase(text, u'\u2420');
	for (size_t begin; (begin = text.find(u'<')) != text.npos;) text.erase(begin, text.find(u'>', begin) + 1 - begin);
	return text;
}

// Whole words only; Chinese has none.
void Replace(std::u16string& text, const std::u16string& written, const std::u16string& said, bool isChinese)
{
	const auto isLetter = [&](size_t at) { return at < text.size() && (IsLetter(text[at]) || IsDigit(text[at])); };
	for (size_t at = 0; (at = text.find(written, at)) != text.npos;)
	{
		// At the start of the text, at - 1 wraps round to the largest size_t, which isLetter
		// answers with false, so the beginning counts as a border.
		const bool isWhole = isChinese || (!isLetter(at - 1) && !isLetter(at + written.size()));
		if (isWhole) text.replace(at, written.size(), said);
		// Goes on behind the replacement, so that one which contains the written word isn't
		// replaced again without end.
		at += isWhole ? said.size() : written.size();
	}
}

struct Job
{
	Line line;
	fs::path file;
	uint64_t source;
};

bool BeginsWithOneOf(const std::string& key, const std::vector<std::string>& beginnings)
{
	return std::any_of(beginnings.begin(), beginnings.end(), [&](const auto& beginning) { return key.starts_with(beginning); });
}

// What the scheduler of voices plays: one for each line, and GT_HELLO for GT_HELLO_01, _02 and so on.
void WriteVoiceovers(const Script& script, const std::set<std::string>& keys, const fs::path& folder)
{
	std::map<std::string, std::string> texts, groups;
	const auto attributesOf = [&](const std::string& key)
	{
		std::string attributes = BeginsWithOneOf(key, script.queued) ? " _isQueueable=\"true\"" : "";
		for (const auto& [beginning, seconds] : script.delays) if (key.starts_with(beginning)) attributes += fmt::format(" _delayDuration=\"{}\"", seconds);
		return attributes;
	};
	for (const std::string& key : keys)
	{
		texts[key] = fmt::format("<Voiceover{}/>\n", attributesOf(key));
		// For GT_HELLO_01 the last character that is no digit is the second underscore, so the
		// line joins the group GT_HELLO. The keys come sorted, which puts _01 before _02 in a
		// sequence.
		const size_t number = key.find_last_not_of("0123456789");
		if (number + 1 < key.size() && key[number] == '_') groups[key.substr(0, number)] += " Voiceovers/" + key;
	}
	for (const auto& [group, lines] : groups)
	{
		// A line that has the group's name itself keeps its own file.
		if (keys.contains(group)) continue;
		const std::string attributes = fmt::format("{} _voiceovers=\"{}\"", attributesOf(group), lines.substr(1));
		texts[group] = BeginsWithOneOf(group, script.inOrder) ? "<VoiceoverSequence" + attributes + "/>\n" : "<RandomVoiceover _randomMode=\"PreviousExcluded\"" + attributes + "/>\n";
	}
	std::set<fs::path> files;
	for (const auto& [name, text] : texts)
	{
		const fs::path file = folder / (name + ".xml");
		files.insert(file);
		// Files whose text is the same stay untouched.
		if (ReadFileIfThere(file) != text) WriteContentFile(file, text);
	}
	RemoveAllBut(files, folder);
}

bool SpeakSome(const std::vector<Job>& jobs, size_t first, size_t step, const fs::path& folder)
{
	try
	{
		SharedCache cache;
		std::optional<Speaker> speaker;
		// With three workers, the second takes jobs 1, 4, 7 and so on, so no two ever write the
		// same job.
		for (size_t i = first; i < jobs.size(); i += step)
		{
			const Job& job = jobs[i];
			if (cache.Fetch(job.source, job.file)) continue;
			// Made only when the cache lacks a line, so a worker that finds all its sounds there
			// starts no speaker. The folder is named after the worker's number, which keeps them
			// apart.
			if (!speaker) speaker.emplace(folder / std::to_string(first));
			WriteContentFile(job.file, PackSound({Sing(*speaker, job.line), 1, VoiceRate, Quality}, job.source));
			cache.Keep(job.source, job.file);
		}
		return true;
	}
	catch (const std::exception& error) { return std::fprintf(stderr, "%s\n", error.what()), false; }
}

// The synthesiser knows one speaker in a process, so there are several of them.
void SpeakAll(const std::vector<Job>& jobs, const fs::path& folder)
{
	// One worker for every eight jobs begun, up to the number of threads: 17 jobs ask for 3, and
	// no jobs start none. hardware_concurrency may answer 0, hence the 1.
	const size_t count = std::min<size_t>((jobs.size() + 7) / 8, std::max(1u, std::thread::hardware_concurrency()));
	std::vector<pid_t> workers;
	for (size_t i = 0; i < count; ++i)
	{
		workers.push_back(fork());
		// The child must end here, or it would go on with the loop and fork workers of its own.
		// _exit skips the exit handlers and static destructors, which belong to the parent.
		if (workers.back() == 0) _exit(SpeakSome(jobs, i, count, folder) ? 0 : 1);
	}
	bool isFine = true;
	for (const pid_t worker : workers)
	{
		int status = 0;
		// A failed fork gives -1, and waitpid would take that as any child, so it is tested first.
		// The loop goes on after a failure, so the remaining workers are still waited for.
		isFine &= worker > 0 && waitpid(worker, &status, 0) == worker && status == 0;
	}
	if (!isFine) throw std::runtime_error("some of the host's lines could not be spoken");
}

void Run(const fs::path& scriptFile, const fs::path& textsFolder, const fs::path& data)
{
	const Script script = ReadScript(scriptFile);
	const fs::path folder = data / "voice";
	std::set<std::string> keys;
	std::vector<Job> jobs;
	std::set<fs::path> files;
	if (fs::exists(textsFolder)) for (const auto& language : fs::directory_iterator(textsFolder))
	{
		if (!language.is_directory()) continue;
		const std::string name = language.path().filename();
		for (const auto& [key, written] : ReadTexts(language.path()))
		{
			const Mood* mood = script.MoodOf(key);
			if (!mood || written.empty()) continue;
			Line line{WithoutSigns(ToUtf16(written)), name, *mood};
			// Done before the hash is taken, so a changed pronunciation remakes just the lines
			// whose text it alters.
			if (const auto spoken = script.spoken.find(name); spoken != script.spoken.end())
				for (const auto& [from, to] : spoken->second) Replace(line.text, from, to, name == "zh");
			const fs::path file = folder / name / (key + ".ogg");
			const uint64_t source = Hash(fmt::format("{} {} {} {}", TOOL_VERSION, name, int(*mood), ToUtf8(line.text)));
			// Entered even when the sound is up to date, because the clearing and the voiceovers
			// below need the full sets, not only the new lines.
			files.insert(file);
			keys.insert(key);
			if (!IsPackedFrom(file, source)) jobs.push_back({std::move(line), file, source});
		}
	}

	// Throws if a worker failed, so old sounds and voiceovers stay as they are until a run
	// succeeds.
	SpeakAll(jobs, data.parent_path() / "speaker");
	RemoveAllBut(files, folder);
	WriteVoiceovers(script, keys, data / "data/Voiceovers");
}

}

int main(int count, char** words)
{
	// 2 stands for a wrong call, 1 for a run that failed.
	if (count != 4) return std::fprintf(stderr, "voice SCRIPT TEXTS DATA\n"), 2;
	try { Run(words[1], words[2], words[3]); }
	catch (const std::exception& error) { return std::fprintf(stderr, "%s\n", error.what()), 1; }
	return 0;
}
