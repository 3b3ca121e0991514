#include "../SharedCache.h"
#include "../UpToDate.h"
#include "../Workers.h"
#include "../art/Renderer.h"
#include <cstdio>
#include <engine/drawing/Picture.h>

// Turns the drawings among what the app would fetch from servers into the pictures that these would send.
//
//     remote DRAWINGS FONTS OUTPUT KEPT
//
// prod/ZUP_Icon_EN_256.svg becomes prod/ZUP_Icon_EN_256.png, as large as the drawing says.

namespace
{

namespace fs = std::filesystem;

struct Job
{
	fs::path drawing, picture, list; // the list holds the key that the picture was made under
	std::string text;
	uint64_t key;
};

void Draw(const Job& job, const SvgRenderer& renderer)
{
	Pixels pixels = renderer.Render(job.text, job.drawing.string());
	Engine::Picture picture(pixels.width, pixels.height);
	std::copy_n(reinterpret_cast<const uint8_t*>(pixels.data.data()), picture.pixels.size(), picture.pixels.data());
	picture.Unmultiply();
	fs::create_directories(job.picture.parent_path());
	fs::remove(job.picture); // it may be shared with other clones
	picture.Write(job.picture);
}

void Run(const fs::path& drawings, const fs::path& fonts, const fs::path& output, const fs::path& kept)
{
	fs::create_directories(kept);
	std::vector<Job> changed;
	std::set<fs::path> made;
	for (const auto& entry : fs::recursive_directory_iterator(drawings))
	{
		if (entry.path().extension() != ".svg") continue;
		const fs::path name = fs::relative(entry.path(), drawings);
		Job job{entry.path(), output / fs::path(name).replace_extension(".png"), kept / (name.filename().string() + ".key"), Engine::ReadFile(entry.path()), 0};
		job.key = Hash(job.text, Hash(TOOL_VERSION));
		made.insert(job.picture);
		if (!fs::exists(job.picture) || !fs::exists(job.list) || Engine::ReadFile(job.list) != std::to_string(job.key)) changed.push_back(std::move(job));
	}
	RemoveAllBut(made, output);
	if (changed.empty()) return;

	SharedCache cache;
	const SvgRenderer renderer(fonts, kept);
	std::vector<std::string> errors;
	OnAllCores<Job>(changed, errors, [&](Job& job)
	{
		if (!cache.Fetch(job.key, job.picture))
		{
			Draw(job, renderer);
			cache.Keep(job.key, job.picture);
		}
		Engine::WriteFile(job.list, std::to_string(job.key));
	});
	std::string all;
	for (const std::string& error : errors) all += "\n" + error;
	if (!all.empty()) throw std::runtime_error("the drawings have mistakes:" + all);
}

}

int main(int count, char** words)
{
	if (count != 5)
	{
		std::fputs("remote DRAWINGS FONTS OUTPUT KEPT\n", stderr);
		return 2;
	}
	try { Run(fs::absolute(words[1]), fs::absolute(words[2]), fs::absolute(words[3]), fs::absolute(words[4])); }
	catch (const std::exception& error)
	{
		fmt::print(stderr, "{}\n", error.what());
		return 1;
	}
	return 0;
}
