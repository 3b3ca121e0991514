#include "LiveReload.h"
#include <engine/core/App.h>
#include <engine/core/Log.h>
#include <engine/core/Resources.h>
#include <engine/core/Scenes.h>
#include <filesystem>
#include <spawn.h>
#include <sys/wait.h>

extern char** environ;
namespace fs = std::filesystem;

namespace
{

constexpr auto BetweenLooks = std::chrono::milliseconds(300);

fs::file_time_type LastChange(const fs::path& folder)
{
	auto last = fs::file_time_type::min(); // its zero lies in the far future
	std::error_code gone; // a file may vanish while it is looked at
	for (fs::recursive_directory_iterator entry(folder, gone), end; !gone && entry != end; entry.increment(gone))
		last = std::max(last, fs::last_write_time(entry->path(), gone));
	return last;
}

// Makes what the tools make of assets/. Not through a shell.
bool BuildAssets(const std::string& buildFolder)
{
	std::string program = "ninja", inFolder = "-C", folder = buildFolder, quiet = "--quiet", target = "assets";
	char* const words[] = {program.data(), inFolder.data(), folder.data(), quiet.data(), target.data(), nullptr};
	pid_t child = 0;
	int result = 1;
	return posix_spawnp(&child, "ninja", nullptr, nullptr, words, environ) == 0 && waitpid(child, &result, 0) == child && result == 0;
}

void ReloadScenes()
{
	std::vector<std::string> names;
	for (const Scene* scene : Scenes::All()) if (Scenes::Exists(scene->Name())) names.push_back(scene->Name());
	Resources::ForgetAll();
	for (size_t i = 0; i < names.size(); ++i) Scenes::Load(names[i], i == 0 ? Scenes::Mode::Alone : Scenes::Mode::Additive);
	Log::Info("loaded anew");
}

}

LiveReload::LiveReload() : m_Thread([this] { Watch(); }) {}

LiveReload::~LiveReload()
{
	m_IsEnding = true;
	m_Thread.join();
}

void LiveReload::Watch()
{
	const fs::path built = AssetFiles::Roots().front(), assets = AssetFiles::Roots().back();
	for (auto seen = LastChange(assets); !m_IsEnding; std::this_thread::sleep_for(BetweenLooks))
	{
		const auto now = LastChange(assets);
		if (now <= seen) continue;
		seen = now;
		if (BuildAssets(built.parent_path().string())) App::RunOnMainThread(&ReloadScenes);
		else Log::Warning("what has changed in assets/ can't be built");
	}
}
