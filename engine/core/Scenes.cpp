/*
 * Keeps the list of scenes and takes them through loading, waking and unloading, with the shared
 * state in s_Scenes. Load builds a sleeping scene through BuildInto, which makes it the active one
 * meanwhile so that new objects go into it, and wakes it once it is complete. LoadLater only
 * queues a request, which LandLoads turns into a Load in a later frame. Unload only queues too,
 * and UnloadDoomed does the destroying. The scene in kept is spared when others are replaced, and
 * KeepAcrossLoads moves objects into it.
 */
#include "Scenes.h"
#include "Class.h"
#include "DidYouMean.h"
#include "Lifecycle.h"
#include "Log.h"
#include "PerRun.h"
#include "Resources.h"
#include "SceneFile.h"
#include "Time.h"
#include <engine/files/Unicode.h>
#include <fmt/format.h>

namespace Engine
{

namespace
{

struct Waiting
{
	std::string name;
	Scenes::Mode mode;
	std::shared_ptr<SceneLoad> load;
	// A request never lands in the frame that made it; LandLoads compares this with the current
	// frame.
	int askedInFrame;
};

struct DoomedScene
{
	Ref<Scene> scene;
	Callback<> unloaded;
};

struct SceneState
{
	std::vector<Scene*> all;
	Ref<Scene> active;
	Ref<Scene> kept; // holds what survives the loading of scenes
	std::vector<Waiting> waiting;
	std::vector<DoomedScene> doomed;
	std::map<std::string, std::function<void()>, std::less<>> builders;
};

PerRun<SceneState> s_Scenes;

}

Scene::Scene(std::string name) : m_Name(std::move(name)) {}
Scene::~Scene() { for (SceneObject* object : m_Roots) delete object; }

void Scene::Adopt(SceneObject& object)
{
	object.m_Scene = this;
	m_Roots.push_back(&object);
	++SceneObject::s_OrderVersion;
}

void Scene::Forget(SceneObject& object) { std::erase(m_Roots, &object); }

// The lambda holds its own share of the load, so the Later may be gone before the wait is over.
Scenes::Later::operator Wait() const { return Wait([load = load] { return load->isDone; }); }

namespace
{

std::filesystem::path FileOf(std::string_view sceneName) { return AssetFiles::Find("scenes/" + ToLower(sceneName), {".xml"}); }

}

// Builders are matched by the name as written, files by its lower case.
bool Scenes::Exists(std::string_view name) { return s_Scenes->builders.contains(name) || !FileOf(name).empty(); }

Scene* Scenes::Load(std::string_view name, Mode mode)
{
	const auto builder = s_Scenes->builders.find(name);
	const auto file = FileOf(name);
	if (builder == s_Scenes->builders.end() && file.empty())
	{
		std::vector<std::string> names;
		// Cuts "scenes/main_menu" down to "main_menu". Without a slash, npos + 1 is 0 and the
		// whole path stays.
		for (const std::string& path : AssetFiles::ListFolder("scenes", ".xml")) names.push_back(path.substr(path.rfind('/') + 1));
		throw std::invalid_argument(fmt::format("there is no scene {}{}", name, DidYouMean(name, names)));
	}

	// A copy taken before the build, so that neither the new scene nor any that the build itself
	// adds is unloaded below.
	const std::vector<Scene*> before = s_Scenes->all;
	Scene* scene = new Scene(std::string(name));
	s_Scenes->all.push_back(scene);
	try
	{
		// A registered builder goes before a file of the same name.
		BuildInto(*scene, [&] { if (builder != s_Scenes->builders.end()) builder->second(); else ReadScene(file); });
	}
	catch (...)
	{
		// The half-built scene takes its root objects with it. The other scenes stay, and
		// BuildInto has already put the active one back.
		std::erase(s_Scenes->all, scene);
		delete scene;
		throw;
	}
	if (mode == Mode::Alone) // only now: a broken scene replaces nothing
		for (Scene* each : before) if (each != s_Scenes->kept) Unload(each);
	// Set before waking, so that under Alone the objects made in wake hooks go into the new scene.
	// An additive scene becomes active only when there is no other.
	if (mode == Mode::Alone || !s_Scenes->active) s_Scenes->active = scene;
	WakeUp(*scene);
	return scene;
}

void Scenes::Check(std::string_view name)
{
	// Lives on the stack and never enters the list, so its objects are deleted on return or throw.
	// A name without a file is passed over, and builders are not run.
	Scene asleep{std::string(name)};
	if (const auto file = FileOf(name); !file.empty()) BuildInto(asleep, [&] { ReadScene(file); });
}

void Scenes::BuildInto(Scene& scene, const std::function<void()>& build)
{
	const Ref<Scene> before = std::exchange(s_Scenes->active, &scene);
	// Puts the former active scene back even when the build throws.
	struct Restore
	{
		const Ref<Scene>& before;
		~Restore() { s_Scenes->active = before; }
	} restore{before};
	build();
}

void Scenes::WakeUp(Scene& scene)
{
	scene.m_IsAwake = true;
	Lifecycle::ActivateAll(scene.m_Roots);
}

Scenes::Later Scenes::LoadLater(std::string_view name, Mode mode)
{
	auto load = std::make_shared<SceneLoad>();
	s_Scenes->waiting.push_back({std::string(name), mode, load, Time::FrameCount()});
	return {load};
}

void Scenes::LandLoads()
{
	// The list is taken out first, so requests made during a load go into a fresh one and don't
	// disturb this loop.
	for (Waiting& each : std::exchange(s_Scenes->waiting, {}))
	{
		// Asked for in frame 7, it is put back during frame 7 and lands in frame 8.
		if (each.askedInFrame == Time::FrameCount()) s_Scenes->waiting.push_back(each);
		else
		{
			Log::Guard(nullptr, [&] { each.load->scene = Load(each.name, each.mode); });
			// Set after Load, so whoever waits on it finds the scene already filled in if there is
			// one.
			each.load->isDone = true;
		}
	}
}

Scene* Scenes::NewEmpty(std::string name)
{
	Scene* scene = new Scene(std::move(name));
	scene->m_IsAwake = true;
	s_Scenes->all.push_back(scene);
	return scene;
}

void Scenes::Unload(Scene* scene, Callback<> unloaded)
{
	if (scene) s_Scenes->doomed.push_back({scene, std::move(unloaded)});
}

void Scenes::UnloadDoomed()
{
	for (size_t i = 0; i < s_Scenes->doomed.size(); ++i) // grows while last hooks unload further scenes
	{
		// A copy, not a reference: last hooks may add to the vector and move its entries.
		const DoomedScene doomed = s_Scenes->doomed[i];
		if (Scene* scene = doomed.scene)
		{
			const size_t standing = scene->m_Roots.size();
			// Takes the front until none is left, because last hooks may add roots. With 3 at the
			// start, the fourth round puts the scene to sleep.
			for (size_t gone = 0; !scene->m_Roots.empty(); ++gone)
			{
				if (gone == standing) scene->m_IsAwake = false; // the rest came from last hooks: what it asks for in its own never wakes, or there might be no end
				Lifecycle::DestroyAtOnce(scene->m_Roots.front());
			}
			std::erase(s_Scenes->all, scene);
			scene->MarkDestroyed();
			Lifecycle::FreeLater(scene);
			Resources::ReleaseUnused();
		}
		// Called even when the entry no longer holds a scene.
		Log::Guard(nullptr, [&] { doomed.unloaded(); });
	}
	s_Scenes->doomed.clear();
}

bool Scenes::IsKept(const Scene& scene) { return &scene == s_Scenes->kept; }

void Scenes::UnloadAllButKept()
{
	// Unload only adds to doomed, so the list walked here doesn't change until UnloadDoomed.
	for (Scene* scene : s_Scenes->all) if (scene != s_Scenes->kept) Unload(scene);
	UnloadDoomed();
}

void Scenes::UnloadAll()
{
	UnloadAllButKept(); // others may need what is kept in their last hooks
	if (s_Scenes->kept) Unload(s_Scenes->kept);
	UnloadDoomed();
}

const std::vector<Scene*>& Scenes::All() { return s_Scenes->all; }

Scene* Scenes::Find(std::string_view name)
{
	for (Scene* scene : s_Scenes->all) if (scene->Name() == name) return scene;
	return nullptr;
}

Scene* Scenes::Active()
{
	// Falls back to the newest scene, or makes an empty one, so callers always get a scene.
	if (!s_Scenes->active) s_Scenes->active = s_Scenes->all.empty() ? NewEmpty("Untitled") : s_Scenes->all.back();
	return s_Scenes->active;
}

void Scenes::SetActive(Scene& scene) { s_Scenes->active = &scene; }

void Scenes::KeepAcrossLoads(SceneObject& object)
{
	if (!s_Scenes->kept) s_Scenes->kept = NewEmpty("KeptAcrossLoads");
	if (object.Scene() == s_Scenes->kept) return;
	// Comes before Forget and Adopt, which deal only with objects at the top of a scene.
	object.SetParent(nullptr, Keep::World);
	object.Scene()->Forget(object);
	s_Scenes->kept->Adopt(object);
	Lifecycle::Activate(object); // one made while a scene is being read has slept up to now
}

// Stops at the first component for which isFound says true; a visitor that says false throughout,
// as in FindAll, sees them all.
void Scenes::Visit(const std::function<bool(Component&)>& isFound)
{
	for (const Scene* scene : s_Scenes->all)
		for (const SceneObject* object : scene->Roots()) if (object->VisitBelow(false, isFound)) return;
}

namespace
{

// Depth first, the object before its children. An inactive object hides everything below it.
SceneObject* FindBelow(SceneObject& object, std::string_view name)
{
	if (!object.IsActiveInHierarchy()) return nullptr;
	if (object.Name() == name) return &object;
	for (SceneObject* child : object.Children()) if (SceneObject* found = FindBelow(*child, name)) return found;
	return nullptr;
}

}

SceneObject* Scenes::FindObject(std::string_view name)
{
	for (const Scene* scene : s_Scenes->all)
		for (SceneObject* object : scene->Roots()) if (SceneObject* found = FindBelow(*object, name)) return found;
	return nullptr;
}

bool Scenes::SendMessage(std::string_view objectName, std::string_view method, std::string_view text)
{
	const SceneObject* object = FindObject(objectName);
	if (!object) return false;
	const auto components = object->Components();
	// Stops at the first component that takes the call, so later ones with the same method don't
	// get it.
	return std::any_of(components.begin(), components.end(), [&](Component* component) { return CallByName(*component, method, text); });
}

void Scenes::Register(std::string name, std::function<void()> build) { s_Scenes->builders[std::move(name)] = std::move(build); }

}
