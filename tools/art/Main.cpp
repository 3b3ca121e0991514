/*
 * Works in four steps: it finds the drawings and computes their keys, cuts the changed ones and
 * writes their templates, makes the pages of each top folder, and clears away what no list names.
 * m_Jobs is filled and sorted in the first step and keeps its size afterwards, so later steps may
 * hold pointers into it. Lists and cuts in KEPT carry results from one run to the next. Parallel
 * steps share m_Errors, and StopAtErrors throws its contents before a following step relies on
 * what they made.
 */
#include "../SharedCache.h"
#include "../UpToDate.h"
#include "../Workers.h"
#include "Atlas.h"
#include "Template.h"
#include <algorithm>
#include <cstdio>
#include <engine/files/FileAccess.h>
#include <fmt/format.h>
#include <fstream>
#include <memory>
#include <set>

// Turns the drawings of a folder into sprites on pages, and into templates of how their parts stand together.
//
//     art DRAWINGS FONTS OUTPUT KEPT
//
// Each folder with drawings becomes an atlas; all atlases below one top folder share their pages. What has not changed
// since the last time is taken from KEPT.

namespace
{

namespace fs = std::filesystem;

// A drawing to be cut. One that is also shown small (data-small on its <svg>) is cut a second time for that size, into an
// atlas of its own: pixels that are left out make edges rough.
struct Job
{
	fs::path file;          // below the folder of drawings
	std::string text;
	float small = 0;        // the largest size at which these copies are shown, or 0 for the drawing itself
	uint64_t key = 0;
	uint64_t folderKey = 0; // of all drawings beside it, whose parts its templates may show
	fs::path keptCut, keptTemplates;
	std::unique_ptr<Drawing> drawing; // only when something in its folder has changed
	std::unique_ptr<Cutter> cutter;   // only when no clone has cut it yet
	CutDrawing cut;

	// For "ui/bar/lamp.svg" this is "ui/bar", for its small copy "ui/bar/small"; both belong to
	// the group "ui".
	std::string AtlasPath() const { return file.parent_path().generic_string() + (small > 0 ? "/small" : ""); }
	std::string Group() const { return file.begin()->string(); }
	// Both copies have the same key, as they have the same text. The word keeps them apart in the
	// shared cache.
	uint64_t CutKey() const { return Hash(small > 0 ? "small" : "cut", key); }
};

struct Batch
{
	Job* job;
	size_t scale;
	std::vector<Window> windows;
	std::vector<CutPart> parts;
};

// The files that were made from something, under its key.
struct MadeFiles
{
	uint64_t key = 0;
	std::vector<std::string> files;

	static MadeFiles Read(const fs::path& list)
	{
		MadeFiles made;
		std::ifstream stream(list);
		stream >> made.key;
		// A missing list gives the key 0 and no files. In a real one, the line break behind the
		// key comes out as an empty first line, which is skipped.
		for (std::string file; std::getline(stream, file);) if (!file.empty()) made.files.push_back(file);
		return made;
	}

	void Write(const fs::path& list) const
	{
		std::string text = fmt::format("{}\n", key);
		for (const std::string& file : files) text += file + "\n";
		WriteContentFile(list, text);
	}

	bool AreStillThere(const fs::path& folder) const
	{
		return std::all_of(files.begin(), files.end(), [&](const std::string& file) { return fs::exists(folder / file); });
	}
};

std::string TemplateFile(const Job& job, pugi::xml_node group)
{
	return fmt::format("templates/{}/{}.xml", job.AtlasPath(), group.attribute("data-template").value());
}

float SmallSizeIn(std::string_view drawing)
{
	constexpr std::string_view Mark = "data-small=\"";
	const std::string_view root = drawing.substr(0, drawing.find('>', drawing.find("<svg")));
	const size_t at = root.find(Mark);
	// The view must lie in text that ends with a zero, as strtof reads on from it; it stops at the
	// closing quote. A drawing without the mark gives 0.
	return at == root.npos ? 0 : std::strtof(root.data() + at + Mark.size(), nullptr);
}

class Build
{
public:
	Build(fs::path drawings, fs::path fonts, fs::path output, fs::path kept)
		: m_Drawings(std::move(drawings)), m_Fonts(std::move(fonts)), m_Output(std::move(output)), m_Kept(std::move(kept)) {}

	void Run()
	{
		FindDrawings();
		CutChanged();
		WriteGroups();
		RemoveOld();
	}

private:
	void FindDrawings();
	void CutChanged();
	void CheckTemplates();
	MadeFiles MakeTemplates(const Job& job) const;
	void WriteGroups();
	MadeFiles MakeGroup(const std::string& name, uint64_t key);
	bool FetchGroup(uint64_t key, const fs::path& list) const;
	void KeepGroup(uint64_t key, const fs::path& list);
	void RemoveOld() const;
	void StopAtErrors();

	const fs::path m_Drawings, m_Fonts, m_Output, m_Kept;
	SharedCache m_Cache;
	std::vector<Job> m_Jobs;
	std::vector<std::string> m_Errors;
};

void Build::StopAtErrors()
{
	if (m_Errors.empty()) return;
	std::string all;
	for (const std::string& error : m_Errors) all += "\n" + error;
	throw std::runtime_error("the drawings have mistakes:" + all);
}

void Build::FindDrawings()
{
	const uint64_t fonts = fs::exists(m_Fonts) ? HashOfFiles(m_Fonts) : 0;
	for (const auto& entry : fs::recursive_directory_iterator(m_Drawings))
	{
		if (entry.path().extension() != ".svg") continue;
		const fs::path file = fs::relative(entry.path(), m_Drawings);
		if (!file.has_parent_path()) throw std::runtime_error(entry.path().string() + ": a drawing lies in a folder, which gives its atlas the name");
		const std::string text = ReadFile(entry.path());
		const uint64_t key = Hash(text, Hash(TOOL_VERSION, text.find("<text") == std::string::npos ? 0 : fonts));
		for (const float small : {0.f, SmallSizeIn(text)})
		{
			// Without data-small both rounds have 0, and the second must not add the drawing
			// again. With data-small="0.4" there are two jobs, 0 and 0.4.
			if (small == 0 && !m_Jobs.empty() && m_Jobs.back().file == file) continue;
			Job& job = m_Jobs.emplace_back();
			job.file = file;
			job.text = text;
			job.small = small;
			job.key = key;
			job.keptCut = m_Kept / (file.string() + (small > 0 ? ".small.cut" : ".cut"));
			job.keptTemplates = m_Kept / (file.string() + (small > 0 ? ".small.made" : ".made"));
		}
	}
	// Folders are listed in no certain order. Sorting makes the chained keys below repeatable and
	// puts the jobs of one atlas next to each other, which MakeGroup relies on.
	std::sort(m_Jobs.begin(), m_Jobs.end(), [](const Job& a, const Job& b) { return std::pair(a.AtlasPath(), a.file) < std::pair(b.AtlasPath(), b.file); });
	std::map<std::string, uint64_t> folders;
	for (const Job& job : m_Jobs)
	{
		uint64_t& key = folders[job.AtlasPath()];
		// Names count too, so a drawing that is added, renamed or gone changes the key of its
		// neighbours.
		key = Hash(fmt::format("{} {};", job.file.string(), job.key), key);
	}
	for (Job& job : m_Jobs) job.folderKey = folders[job.AtlasPath()];
}

void Build::CutChanged()
{
	std::set<std::string> folders; // templates may show parts of any drawing beside them
	for (const Job& job : m_Jobs)
	{
		const MadeFiles made = MadeFiles::Read(job.keptTemplates);
		// One changed drawing brings in its whole folder: MakeTemplates looks into the drawings of
		// the jobs with the same atlas path, so each of them has to be loaded. Templates that were
		// deleted from the output count as changes as well.
		if (ReadCutKey(job.keptCut) != job.key || made.key != job.folderKey || !made.AreStillThere(m_Output)) folders.insert(job.AtlasPath());
	}
	std::vector<Job*> changed;
	for (Job& job : m_Jobs) if (folders.contains(job.AtlasPath())) changed.push_back(&job);
	if (changed.empty()) return;

	fs::create_directories(m_Kept);
	// Must stand before the threads start: the renderer writes its font settings into the kept
	// folder and changes the environment.
	const SvgRenderer renderer(m_Fonts, m_Kept);
	OnAllCores<Job*>(changed, m_Errors, [&](Job*& job)
	{
		job->drawing = std::make_unique<Drawing>(m_Drawings / job->file, job->text, job->small);
		if (job->drawing->HasTexts() && !fs::exists(m_Fonts)) throw std::runtime_error(job->drawing->Name() + " has texts, but there are no fonts in " + m_Fonts.string());
		// A job gets no cutter when its kept cut is current or the shared cache supplies it;
		// further down, that alone says whether there is something to cut.
		if (ReadCutKey(job->keptCut) != job->key && !m_Cache.Fetch(job->CutKey(), job->keptCut))
		{
			job->cutter = std::make_unique<Cutter>(*job->drawing, renderer);
			for (size_t scale = 0; scale < Scales.size(); ++scale) job->cutter->CheckSizes(Scales[scale], PageSide(scale));
		}
	});
	// Comes before the stop, so that clashing templates are reported together with broken
	// drawings.
	CheckTemplates();
	StopAtErrors();

	std::vector<Batch> batches;
	for (Job* job : changed)
		for (size_t scale = 0; job->cutter && scale < Scales.size(); ++scale)
			for (auto& windows : job->cutter->Batches(Scales[scale])) batches.push_back({job, scale, std::move(windows), {}});
	std::stable_sort(batches.begin(), batches.end(), [](const Batch& a, const Batch& b) { return a.scale < b.scale; }); // long ones first
	OnAllCores<Batch>(batches, m_Errors, [](Batch& batch) { batch.parts = batch.job->cutter->Cut(batch.windows, Scales[batch.scale]); });
	StopAtErrors();

	// Several batches can fill the same job, so this is done by one thread after the parallel
	// cutting.
	for (Batch& batch : batches) std::move(batch.parts.begin(), batch.parts.end(), std::back_inserter(batch.job->cut[batch.scale]));
	OnAllCores<Job*>(changed, m_Errors, [&](Job*& job)
	{
		// The templates are written before their list. If a run ends in between, the old key
		// remains and the next run makes them again.
		MakeTemplates(*job).Write(job->keptTemplates);
		if (!job->cutter) return;
		for (auto& parts : job->cut) std::sort(parts.begin(), parts.end(), [](const CutPart& a, const CutPart& b) { return a.name < b.name; });
		WriteCut(job->keptCut, job->key, job->cut);
		m_Cache.Keep(job->CutKey(), job->keptCut);
		job->cut = {};
	});
	StopAtErrors();
}

// Those of one name would overwrite each other.
void Build::CheckTemplates()
{
	std::map<std::string, fs::path> drawnIn;
	for (const Job& job : m_Jobs)
	{
		std::vector<std::string> files;
		// An unchanged drawing is not loaded, but its templates can clash with new ones, so their
		// names come from the last list.
		if (!job.drawing) files = MadeFiles::Read(job.keptTemplates).files;
		else for (const pugi::xml_node group : job.drawing->Templates()) files.push_back(TemplateFile(job, group));
		for (const std::string& file : files)
			if (const auto [known, isNew] = drawnIn.emplace(file, job.file); !isNew)
				m_Errors.push_back(fmt::format("{} and {} both draw the template \"{}\"", (m_Drawings / job.file).string(), (m_Drawings / known->second).string(), fs::path(file).stem().string()));
	}
}

MadeFiles Build::MakeTemplates(const Job& job) const
{
	MadeFiles made{job.folderKey, {}};
	const FindPart findPart = [&](const std::string& name) -> const Part*
	{
		if (const Part* own = job.drawing->Find(name)) return own;
		for (const Job& other : m_Jobs)
			if (other.AtlasPath() == job.AtlasPath()) if (const Part* part = other.drawing->Find(name)) return part;
		return nullptr;
	};
	for (const pugi::xml_node group : job.drawing->Templates())
	{
		made.files.push_back(TemplateFile(job, group));
		WriteContentFile(m_Output / made.files.back(), TemplateText(*job.drawing, group, job.AtlasPath(), findPart));
	}
	return made;
}

void Build::WriteGroups()
{
	std::map<std::string, uint64_t> keys;
	for (const Job& job : m_Jobs)
	{
		uint64_t& key = keys[job.Group()];
		key = Hash(fmt::format("{} {};", job.file.string(), job.key), key);
	}
	std::vector<std::pair<std::string, uint64_t>> groups(keys.begin(), keys.end());
	OnAllCores<std::pair<std::string, uint64_t>>(groups, m_Errors, [&](auto& group)
	{
		const fs::path list = m_Kept / (group.first + ".made");
		const MadeFiles made = MadeFiles::Read(list);
		if (made.key == group.second && made.AreStillThere(m_Output)) return;
		fs::remove(list); // or half of the new pages would count as the old ones, should this be interrupted
		if (FetchGroup(group.second, list)) return;
		MakeGroup(group.first, group.second).Write(list);
		KeepGroup(group.second, list);
	});
	StopAtErrors();
}

bool Build::FetchGroup(uint64_t key, const fs::path& list) const
{
	// The list comes under another name first and takes its place when all its files have arrived,
	// so an incomplete set of pages does not pass for a finished one.
	const fs::path next = list.string() + "-next";
	if (!m_Cache.Fetch(key, next)) return false;
	const MadeFiles made = MadeFiles::Read(next);
	const bool isWhole = std::all_of(made.files.begin(), made.files.end(), [&](const std::string& file) { return m_Cache.Fetch(Hash(file, key), m_Output / file); });
	if (isWhole) fs::rename(next, list);
	else fs::remove(next);
	return isWhole;
}

void Build::KeepGroup(uint64_t key, const fs::path& list)
{
	// The list goes last, so that whoever finds it in the cache can expect its files there.
	for (const std::string& file : MadeFiles::Read(list).files) m_Cache.Keep(Hash(file, key), m_Output / file);
	m_Cache.Keep(key, list);
}

MadeFiles Build::MakeGroup(const std::string& name, uint64_t key)
{
	std::vector<Atlas> atlases;
	for (const Job& job : m_Jobs)
	{
		if (job.Group() != name) continue;
		// Looking at the last atlas is enough, because the jobs are sorted by atlas path.
		if (atlases.empty() || atlases.back().path != job.AtlasPath()) atlases.push_back({job.AtlasPath(), {}});
		CutDrawing cut = ReadCut(job.keptCut);
		for (auto& parts : cut) for (CutPart& part : parts) part.source = job.CutKey();
		for (size_t scale = 0; scale < Scales.size(); ++scale)
			std::move(cut[scale].begin(), cut[scale].end(), std::back_inserter(atlases.back().parts[scale]));
	}
	for (const Atlas& atlas : atlases)
	{
		std::set<std::string> names;
		// Templates name a sprite by atlas and part alone, so a name may occur once per atlas.
		for (const CutPart& part : atlas.parts[0])
			if (!names.insert(part.name).second) throw std::runtime_error(fmt::format("{}: several drawings have a part \"{}\"", (m_Drawings / atlas.path).string(), part.name));
	}
	return {key, WriteAtlases(atlases, name, m_Output, m_Cache)};
}

// Sprites of drawings that are gone would still be found by the app.
void Build::RemoveOld() const
{
	std::set<fs::path> lists, made;
	// Lists are taken from the present jobs, so files of drawings that are gone are not in the
	// set. This has to run after the other steps have brought the lists up to date.
	for (const Job& job : m_Jobs) lists.insert({job.keptTemplates, m_Kept / (job.Group() + ".made")});
	for (const fs::path& list : lists) for (const std::string& file : MadeFiles::Read(list).files) made.insert(m_Output / file);
	for (const char* folder : {"templates", "SpriteAtlases"}) RemoveAllBut(made, m_Output / folder);
}

}

int main(int count, char** words)
{
	// The program's own name counts as the first word. Wrong use ends with 2, a failed build with
	// 1.
	if (count != 5)
	{
		std::fputs("art DRAWINGS FONTS OUTPUT KEPT\n", stderr);
		return 2;
	}
	try { Build(fs::absolute(words[1]), fs::absolute(words[2]), fs::absolute(words[3]), fs::absolute(words[4])).Run(); }
	catch (const std::exception& error)
	{
		fmt::print(stderr, "{}\n", error.what());
		return 1;
	}
	return 0;
}
