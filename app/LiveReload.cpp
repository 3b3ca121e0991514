#include "LiveReload.h"
#include <Radaz.Configurations/DynamicConfiguration.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <array>
#include <csignal>
#include <engine/core/App.h>
#include <engine/core/Log.h>
#include <engine/core/Resources.h>
#include <engine/core/Scenes.h>
#include <filesystem>
#include <map>
#include <spawn.h>
#include <sys/wait.h>

extern char** environ;
namespace fs = std::filesystem;
using Radaz::Localization::Services::ILocalizationService;

namespace
{

constexpr auto BetweenLooks = std::chrono::milliseconds(300);
constexpr std::array MadeFrom{"art", "fonts", "shapes", "sounds"}; // folders of what the tools must turn into data; all else is read as it stands

using States = std::map<std::string, size_t>; // by folder in assets/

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

States StatesOf(const fs::path& assets)
{
	States states;
	std::error_code gone;
	for (const auto& entry : fs::directory_iterator(assets, gone)) states[entry.path().filename()] = StateOf(entry.path());
	return states;
}

// Makes what the tools make of assets/, once no other build is at work in the folder. Not through a shell.
bool BuildAssets(const fs::path& buildFolder, const std::atomic<bool>& isEnding)
{
	std::string texts[] = {"flock", "--no-fork", buildFolder / "lock", "ninja", "-C", buildFolder, "--quiet", "assets"};
	std::vector<char*> words;
	for (std::string& text : texts) words.push_back(text.data());
	words.push_back(nullptr);
	pid_t child = 0;
	if (posix_spawnp(&child, words[0], nullptr, nullptr, words.data(), environ) != 0) return false;
	int result = 1;
	while (waitpid(child, &result, WNOHANG) == 0)
	{
		if (isEnding) kill(child, SIGTERM);
		std::this_thread::sleep_for(std::chrono::milliseconds(20));
	}
	return result == 0;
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

// Settings and texts are read anew; whoever uses them hears of it.
void ReloadDocuments()
{
	Log::Guard(nullptr, [] { Radaz::Configurations::DynamicConfiguration::LoadAllAgain(); });
	auto* localization = Radaz::Core::CoreServices::Get<ILocalizationService>();
	if (localization && localization->Locale()) localization->SetLocale(*localization->Locale());
}

// The active scene begins again, a screen of the flow with all that lies over it; the start scene has done its work. While
// anything in a file is broken, all stays as it was.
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
	if (std::exchange(s_HasOldAssets, false)) ReloadDocuments();

	Scene* anew = Scenes::Load(active->Name(), Scenes::Mode::Additive);
	for (Scene* scene : open) if (scene == active || scene->Name() != Scenes::First) Scenes::Unload(scene);
	Scenes::SetActive(*anew);
	if (anew->Name() != Scenes::First && !Radaz::Flow::FlowManager::IsInstanceNull()) Radaz::Flow::FlowManager::Instance().LaunchFromScene(*anew);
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
	for (States seen = StatesOf(assets); !m_IsEnding; std::this_thread::sleep_for(BetweenLooks))
	{
		States now = StatesOf(assets);
		if (now == seen) continue;
		const bool mustBeMade = std::any_of(MadeFrom.begin(), MadeFrom.end(), [&](const char* folder) { return seen[folder] != now[folder]; });
		seen["scenes"] = now["scenes"];
		const bool areOnlyScenes = seen == now;
		seen = std::move(now);
		if (mustBeMade && !BuildAssets(built.parent_path(), m_IsEnding)) Log::Warning("what has changed in assets/ can't be built");
		else App::RunOnMainThread([areOnlyScenes]
		{
			s_HasOldAssets |= !areOnlyScenes;
			ReloadScenes();
		});
	}
}
