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
bool s_HasOldAssets = false; // something besides scenes has changed and isn't shown yet
const auto s_Errors = std::make_shared<std::atomic<int>>(0); // in the log so far; the log may outlive it

// Another number after any file has been changed, added, renamed or removed. Folders don't count: theirs changes with each
// file that an editor writes beside the old one.
size_t StateOf(const fs::path& folder)
{
	size_t state = 0;
	std::error_code gone; // a file may vanish while it is looked at
	for (fs::recursive_directory_iterator entry(folder, gone), end; !gone && entry != end; entry.increment(gone))
		if (!entry->is_directory(gone)) state += std::hash<std::string>()(entry->path().string()) ^ size_t(fs::last_write_time(entry->path(), gone).time_since_epoch().count()) * 31;
	return state;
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

std::vector<Scene*> OpenScenes()
{
	std::vector<Scene*> open;
	for (Scene* scene : Scenes::All()) if (Scenes::Exists(scene->Name())) open.push_back(scene);
	return open;
}

// What is broken is thrown or logged, as its loader wants it.
bool AreWhole(const std::vector<Scene*>& scenes)
{
	const int before = *s_Errors;
	for (const Scene* scene : scenes) Log::Guard(nullptr, [&] { Scenes::Check(scene->Name()); });
	return *s_Errors == before;
}

// The active scene begins again and opens by itself what belongs to it; the start scene has done its work. While anything
// in a file is broken, all stays as it was.
void ReloadScenes()
{
	Scene* active = Scenes::Active();
	const std::vector<Scene*> open = OpenScenes();
	if (std::find(open.begin(), open.end(), active) == open.end()) return; // made by code
	if (s_HasOldAssets) Resources::ForgetAll();
	if (!AreWhole(open))
	{
		if (s_HasOldAssets) Resources::TakeBackForgetAll();
		return;
	}
	s_HasOldAssets = false;

	Scene* anew = Scenes::Load(active->Name(), Scenes::Mode::Additive);
	for (Scene* scene : open) if (scene == active || scene->Name() != Scenes::First) Scenes::Unload(scene);
	Scenes::SetActive(*anew);
	Log::Info("loaded anew");
}

}

LiveReload::LiveReload() : m_Thread([this] { Watch(); })
{
	Log::AddListener([errors = s_Errors](LogType type, std::string_view, std::string_view) { *errors += IsError(type); });
}

LiveReload::~LiveReload()
{
	m_IsEnding = true;
	m_Thread.join();
}

void LiveReload::Watch()
{
	const fs::path built = AssetFiles::Roots().front(), assets = AssetFiles::Roots().back();
	const fs::path scenes = assets / "scenes";
	for (size_t seen = StateOf(assets), seenScenes = StateOf(scenes); !m_IsEnding; std::this_thread::sleep_for(BetweenLooks))
	{
		const size_t now = StateOf(assets), nowScenes = StateOf(scenes);
		if (now == seen) continue;
		const bool areOnlyScenes = now - nowScenes == seen - seenScenes; // a folder's state is the sum of its files'
		seen = now;
		seenScenes = nowScenes;
		if (!areOnlyScenes && !BuildAssets(built.parent_path().string())) Log::Warning("what has changed in assets/ can't be built");
		else App::RunOnMainThread([areOnlyScenes]
		{
			s_HasOldAssets |= !areOnlyScenes;
			ReloadScenes();
		});
	}
}
