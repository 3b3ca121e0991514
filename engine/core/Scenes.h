#pragma once
#include "Component.h"
#include "Event.h"
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine
{

// A loaded scene: a name, which others may have too, and the objects at its top, in order.
class Scene : public Object
{
public:
	const std::string& Name() const { return m_Name; }
	const std::vector<SceneObject*>& Roots() const { return m_Roots; }

private:
	friend class Scenes;
	friend class Resources;
	friend class SceneObject;
	friend class Lifecycle;

	explicit Scene(std::string name);
	~Scene() override;
	void Adopt(SceneObject& object);
	void Forget(SceneObject& object);

	std::string m_Name;
	std::vector<SceneObject*> m_Roots;
	bool m_IsAwake = false; // nothing wakes in it before; a scene of templates never does
};

// A load under way. Wait for it in a routine: `co_await Scenes::LoadLater("MAIN_MENU")`.
struct SceneLoad
{
	Ref<Scene> scene; // none until it has landed
	bool isDone = false;
};

// The scenes that are loaded, and the search through their objects. A scene's file is assets/scenes/name.xml, its name
// in lower case.
class Scenes
{
public:
	enum class Mode { Alone, Additive };

	static constexpr std::string_view First = "Initialization"; // the one that starts the app

	static bool Exists(std::string_view name);

	// Its objects wake inside the call. Alone: all others are unloaded at the end of the frame.
	static Scene* Load(std::string_view name, Mode mode = Mode::Alone);

	// Lands at the beginning of a later frame; its objects get that frame's hooks before a waiting routine goes on.
	struct Later
	{
		std::shared_ptr<SceneLoad> load;
		operator Wait() const;
	};
	static Later LoadLater(std::string_view name, Mode mode = Mode::Alone);

	// Reads its file and all that it refers to without waking anything, and throws what is wrong with them.
	static void Check(std::string_view name);

	static Scene* NewEmpty(std::string name);
	static void Unload(Scene* scene, Callback<> unloaded = {}); // at the end of the frame

	static const std::vector<Scene*>& All(); // the oldest first
	static Scene* Find(std::string_view name);
	static Scene* Active();                  // where new objects go
	static void SetActive(Scene& scene);
	static void KeepAcrossLoads(SceneObject& object);

	// Active objects and components only, of the oldest scene first. Not for every frame: look up on wake, keep a Ref.
	static SceneObject* FindObject(std::string_view name);
	template <class T> static T* FindOne()
	{
		T* found = nullptr;
		Visit([&](Component& component) { return (found = dynamic_cast<T*>(&component)) != nullptr; });
		return found;
	}
	template <class T> static std::vector<T*> FindAll()
	{
		std::vector<T*> all;
		Visit([&](Component& component)
		{
			if (T* found = dynamic_cast<T*>(&component)) all.push_back(found);
			return false;
		});
		return all;
	}

	// Calls a listed method of the first active component with one of that name, on the first active object so named.
	static bool SendMessage(std::string_view objectName, std::string_view method, std::string_view text = {});

	// A scene built by code instead of a file. What it makes goes into the new scene and wakes when it is complete.
	static void Register(std::string name, std::function<void()> build);

private:
	friend class App;
	friend class Lifecycle;
	static void Visit(const std::function<bool(Component&)>& isFound);
	static void LandLoads();
	static void UnloadDoomed();
	static bool IsKept(const Scene& scene); // it holds what survives the loading of scenes
	static void UnloadAllButKept();
	static void UnloadAll();

	// Objects that `build` makes at the top go into the scene, asleep.
	friend class Resources;
	static void BuildInto(Scene& scene, const std::function<void()>& build);
	static void WakeUp(Scene& scene);
};

}
