/*
 * Loads assets and templates by kind and path, shares them, and frees what nobody holds. LoadKind
 * looks in a table first, then marks the path as missing and calls LoadAnew, which builds a
 * template into a scene kept for them or asks the loader registered for the kind; a success moves
 * the path from the missing ones to the table. Files are sought below a list of roots.
 * ReleaseUnused only begins a release: FreeUnused must then be called frame by frame, and compares
 * the holders of each object with the Refs that the tables themselves have.
 */
#include "Resources.h"
#include "Class.h"
#include "Lifecycle.h"
#include "Log.h"
#include "PerRun.h"
#include "Routine.h"
#include "SceneFile.h"
#include "Scenes.h"
#include "Time.h"
#include "TypeName.h"
#include <engine/files/FileAccess.h>
#include <map>
#include <set>
#include <unistd.h>

namespace Engine
{

namespace
{

struct Loader
{
	Broken broken;
	std::function<std::unique_ptr<Asset>(std::string_view path)> load;
};

// Filled while the program's statics are made, and the same for all runs.
std::unordered_map<std::type_index, Loader>& Loaders()
{
	// Made on first use, since loaders in other source files may be added before the statics of
	// this one are made.
	static std::unordered_map<std::type_index, Loader> s_Loaders;
	return s_Loaders;
}

using Key = std::pair<std::type_index, std::string>; // kind and path

struct Before // finds by a path that is no string yet, so that asking again for what is there needs no memory
{
	using is_transparent = void;
	using Seen = std::pair<std::type_index, std::string_view>;
	bool operator()(const Seen& a, const Seen& b) const { return a < b; }
};

struct Entry
{
	Ref<Object> object;
	int askedInFrame;
};

struct Known
{
	std::map<Key, Entry, Before> byPath;
	std::map<Key, std::exception_ptr, Before> missing; // not looked for twice; with its error if it is broken
};

constexpr int Stays = -1'000'000; // no number of holders is that
constexpr int RoundsInVain = 3; // after which a release is over; it takes two frames until what has been destroyed lets go of others

struct Loaded : Known
{
	Known beforeForgetAll;
	std::set<Asset*> owned;
	std::unordered_map<const SceneObject*, int> templateHolders; // the Refs among each one's own parts
	int releaseBegan = 0;
	int roundsToRelease = 0;
	std::map<std::string, std::function<SceneObject*()>, std::less<>> templateMakers;
	Ref<Scene> templates; // never wakes
};

PerRun<Loaded> s_Loaded;

void Remember(const Key& key, Object* made)
{
	s_Loaded->byPath[key] = {made, Time::FrameCount()};
	s_Loaded->missing.erase(key);
}

std::vector<std::filesystem::path> s_Roots;

std::unique_ptr<TextAsset> LoadText(std::string_view path)
{
	const auto file = AssetFiles::Find(path, {".json", ".xml", ".txt", ".csv"});
	return file.empty() ? nullptr : std::make_unique<TextAsset>(AssetFiles::Read(file));
}

std::unique_ptr<DataAsset> LoadData(std::string_view path)
{
	const auto file = AssetFiles::Find("data/" + std::string(path), {".xml"});
	return file.empty() ? nullptr : ReadDataAsset(file);
}

const AssetLoader<TextAsset> s_TextLoader(&LoadText);
const AssetLoader<DataAsset> s_DataLoader(&LoadData);

}

void AddLoader(std::type_index kind, Broken broken, std::function<std::unique_ptr<Asset>(std::string_view path)> load)
{
	Loaders().insert_or_assign(kind, Loader{broken, std::move(load)});
}

void Asset::End()
{
	// The hook runs while the asset isn't marked as destroyed yet. Once released it is no longer
	// in owned, so ReleaseAll won't delete it a second time.
	OnEnd();
	MarkDestroyed();
	Resources::Release(*this);
}

void DataAsset::OnEnd()
{
	Log::Guard(this, [&] { OnDisable(); });
	Log::Guard(this, [&] { OnDestroy(); });
}

void Resources::FailWithout(const std::type_info& kind, std::string_view path)
{
	throw NoneError("there is no " + SimpleName(kind) + " \"" + std::string(path) + "\"");
}

bool Resources::IsKindLoaded(std::type_index kind, std::string_view path)
{
	const auto found = s_Loaded->byPath.find(Before::Seen(kind, path));
	return found != s_Loaded->byPath.end() && found->second.object;
}

Object* Resources::LoadKind(std::type_index kind, std::string_view path)
{
	if (const auto found = s_Loaded->byPath.find(Before::Seen(kind, path)); found != s_Loaded->byPath.end() && found->second.object)
	{
		found->second.askedInFrame = Time::FrameCount();
		return found->second.object;
	}
	const Key key(kind, path);
	// A loader that asks for its own path meanwhile gets none instead of running without end. If
	// nothing is found the mark stays until something lifts it, as Forget and SetRoots do.
	const auto [known, isNew] = s_Loaded->missing.try_emplace(key); // it counts as missing until it is there, also for itself
	if (!isNew && known->second) std::rethrow_exception(known->second);
	if (!isNew) return nullptr;
	try
	{
		return LoadAnew(kind, path);
	}
	catch (...)
	{
		// Sought by key again, since loading may have erased the mark that known points to.
		s_Loaded->missing[key] = std::current_exception();
		throw;
	}
}

Object* Resources::LoadAnew(std::type_index kind, std::string_view path)
{
	if (kind == typeid(SceneObject))
	{
		SceneObject* made = LoadTemplate(path);
		if (made) Remember({kind, std::string(path)}, made);
		return made;
	}
	const auto loader = Loaders().find(kind);
	if (loader == Loaders().end()) throw std::logic_error("nothing is known about loading a " + FullName(kind));
	std::unique_ptr<Asset> made;
	try
	{
		made = loader->second.load(path);
	}
	catch (const std::exception& error)
	{
		// The error goes on to LoadKind, which keeps it for later askers. With IsNone it is logged
		// here and the path stays missing, so it isn't logged again at each request.
		if (loader->second.broken == Broken::IsError) throw;
		Log::Error(error.what(), FullName(kind));
	}
	Asset* added = made.release();
	if (added) AddKind(kind, added, path);
	return added;
}

void Resources::AddKind(std::type_index kind, Asset* made, std::string_view path)
{
	s_Loaded->owned.insert(made);
	if (!path.empty())
	{
		// Before the hooks below, so that an OnWake which loads its own path finds this object.
		Remember({kind, std::string(path)}, made);
		made->m_Path = path;
		if (made->m_Name.empty()) made->m_Name = path.substr(path.rfind('/') + 1);
	}
	auto* data = dynamic_cast<DataAsset*>(made);
	if (!data) return;
	Log::Guard(data, [&] { data->OnWake(); });
	Log::Guard(data, [&] { data->OnEnable(); });
}

void Resources::RegisterTemplate(std::string path, std::function<SceneObject*()> build)
{
	s_Loaded->missing.erase({typeid(SceneObject), path});
	s_Loaded->templateMakers[std::move(path)] = std::move(build);
}

SceneObject* Resources::LoadTemplate(std::string_view path)
{
	std::string_view below = path;
	if (below.starts_with("Prefabs/")) below.remove_prefix(8);
	const auto maker = s_Loaded->templateMakers.find(path);
	// Makers are found by the full path, files without its first part: "Prefabs/UI/RoundL" is
	// templates/UI/RoundL.xml. If both exist, the maker wins.
	const auto file = AssetFiles::Find("templates/" + std::string(below), {".xml"});
	if (maker == s_Loaded->templateMakers.end() && file.empty()) return nullptr;

	if (!s_Loaded->templates) s_Loaded->templates = new Scene("Templates");
	SceneObject* made = nullptr;
	Scenes::BuildInto(*s_Loaded->templates, [&]
	{
		made = maker != s_Loaded->templateMakers.end() ? maker->second() : ReadTemplate(file);
	});
	// Counted right after building, before the template is handed out; whatever comes on top later
	// is a holder from outside.
	s_Loaded->templateHolders[made] = Lifecycle::HoldersOf(*made);
	return made;
}

void Resources::Release(Asset& asset) { s_Loaded->owned.erase(&asset); }

Wait Resources::ReleaseUnused()
{
	s_Loaded->releaseBegan = Time::FrameCount();
	s_Loaded->roundsToRelease = RoundsInVain;
	return Until([] { return s_Loaded->roundsToRelease == 0; });
}

// One round a frame: what only a thing held that has gone now goes in a later one.
void Resources::FreeUnused()
{
	Loaded& loaded = *s_Loaded;
	if (loaded.roundsToRelease == 0) return;
	--loaded.roundsToRelease;
	// Its Refs would count as holders that ownHolders doesn't know, and what it keeps would not
	// go. After this, TakeBackForgetAll has nothing to bring back.
	loaded.beforeForgetAll = {};

	std::unordered_map<const Object*, int> ownHolders; // of this table itself
	// An asset found by path has 1 holder here, one without a path 0; it is unused if HoldersOf
	// gives just that number. One asked for since the release began gets a number that doesn't
	// match.
	for (const auto& [key, entry] : loaded.byPath) ownHolders[entry.object] = entry.askedInFrame >= loaded.releaseBegan ? Stays : 1;
	// A template in the table whose own parts have 2 Refs to each other may have 3 holders; a
	// fourth is somebody outside.
	if (loaded.templates) for (const SceneObject* top : loaded.templates->Roots()) ownHolders[top] += loaded.templateHolders[top];

	std::vector<Object*> unused;
	for (Asset* asset : loaded.owned) if (!asset->m_StaysLoaded && Lifecycle::HoldersOf(*asset) == ownHolders[asset]) unused.push_back(asset);
	if (loaded.templates) for (SceneObject* top : loaded.templates->Roots()) if (Lifecycle::HoldersOf(*top) == ownHolders[top]) unused.push_back(top);
	for (Object* object : unused) Lifecycle::DestroyAtOnce(object);
	if (!unused.empty()) loaded.roundsToRelease = RoundsInVain;
}

void Resources::ReleaseAll()
{
	// All end before the first is deleted, so that a hook can still reach other assets. The loop
	// goes through a copy, as a hook may change owned.
	for (Asset* asset : std::set(s_Loaded->owned)) if (!asset->IsDestroyed()) asset->OnEnd();
	for (Asset* asset : std::exchange(s_Loaded->owned, {})) delete asset;
	delete s_Loaded->templates.Get();
}

void Resources::Unload(std::string_view path)
{
	std::vector<Object*> loaded;
	for (const auto& [key, entry] : s_Loaded->byPath) if (key.second == path && entry.object) loaded.push_back(entry.object);
	// Takes away the entries, hence the pointers are gathered before. Several kinds may share one
	// path, and all of them go.
	Forget(path);
	for (Object* object : loaded) Lifecycle::DestroyAtOnce(object);
}

void Resources::Forget(std::string_view path)
{
	// The objects themselves stay owned, so whoever holds one keeps it; a later release frees it
	// when the last holder has let go.
	std::erase_if(s_Loaded->byPath, [&](const auto& each) { return each.first.second == path; });
	std::erase_if(s_Loaded->missing, [&](const auto& each) { return each.first.second == path; });
}

void Resources::ForgetAll()
{
	// The cast limits the swap to the two maps; owned objects and templates stay. A second call
	// replaces what the first one kept.
	s_Loaded->beforeForgetAll = std::exchange(static_cast<Known&>(*s_Loaded), {});
}

void Resources::TakeBackForgetAll() { static_cast<Known&>(*s_Loaded) = std::exchange(s_Loaded->beforeForgetAll, {}); }

std::vector<TextAsset*> Resources::LoadAllTexts(std::string_view folder)
{
	std::set<std::string> paths;
	for (const auto extension : {".json", ".xml", ".txt", ".csv"})
		for (auto& path : AssetFiles::ListFolder(folder, extension)) paths.insert(std::move(path));
	std::vector<TextAsset*> all;
	for (const std::string& path : paths) all.push_back(Load<TextAsset>(path));
	return all;
}

const std::vector<std::filesystem::path>& AssetFiles::Roots()
{
	if (s_Roots.empty()) s_Roots = OwnRoots();
	return s_Roots;
}

std::vector<std::filesystem::path> AssetFiles::OwnRoots()
{
	const auto folder = std::filesystem::read_symlink("/proc/self/exe").parent_path();
	return {folder / "data", std::filesystem::weakly_canonical(folder / "assets")}; // in the build folder it is a link
}

void AssetFiles::SetRoots(std::vector<std::filesystem::path> roots)
{
	s_Roots = std::move(roots);
	s_Loaded->missing.clear(); // it may be there
}

std::filesystem::path AssetFiles::Find(std::string_view path, std::initializer_list<std::string_view> extensions)
{
	const std::filesystem::path below(path);
	// An absolute path would replace the root in root / below.
	if (path.empty() || below.is_absolute()) return {};
	for (const auto& part : below) if (part == "..") return {};
	// The root counts before the extension: a .csv in the first root wins over a .json in the
	// second.
	for (const auto& root : Roots())
		for (const std::string_view extension : extensions)
		{
			std::filesystem::path file = root / below;
			// Appended, not replaced: "level.1" becomes "level.1.json".
			file += extension;
			if (access(file.c_str(), R_OK) == 0) return file;
		}
	return {};
}

std::vector<std::string> AssetFiles::ListFolder(std::string_view folder, std::string_view extension)
{
	std::set<std::string> found;
	for (const auto& root : Roots())
	{
		// With an error code, a folder that isn't there is simply empty instead of an exception,
		// so a root may lack it.
		std::error_code missing;
		for (const auto& entry : std::filesystem::directory_iterator(root / folder, missing))
			if (entry.path().extension() == extension) found.insert(std::string(folder) + "/" + entry.path().stem().string());
	}
	return {found.begin(), found.end()};
}

std::string AssetFiles::Read(const std::filesystem::path& file) { return ReadFile(file); }

}
