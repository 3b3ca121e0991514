#pragma once
#include "Asset.h"
#include "SceneObject.h"
#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

namespace Engine
{

class Wait;

// A text document: a configuration, a flow of views, a level.
class TextAsset : public Asset
{
public:
	explicit TextAsset(std::string text) : text(std::move(text)) {}
	const std::string text;
};

// All that is loaded by a path without extension. Each thing is loaded once and shared; a missing one is none, no error.
// A broken one is read once and is an error to everybody who asks for it; of what is seen or heard the error is only
// logged, and the player gets a stand-in.
//
//     Resources::Load<TextAsset>("Configs/Tix")              assets/Configs/Tix.json
//     Resources::Load<SceneObject>("Prefabs/UI/RoundL")      assets/templates/UI/RoundL.xml: a template, to be copied
//     Resources::Load<DialogueSequence>("dialogues/Hello")   assets/data/dialogues/Hello.xml: a DataAsset
//
// A package with a kind of its own (pictures, sounds) says how one is made from a path: see AssetLoader.
class Resources
{
public:
	template <class T> static T* Load(std::string_view path)
	{
		if constexpr (std::is_base_of_v<Component, T>) // of a template's top object
		{
			const auto* found = static_cast<SceneObject*>(LoadKind(typeid(SceneObject), path));
			return found ? found->template Get<T>() : nullptr;
		}
		else return dynamic_cast<T*>(LoadKind(typeid(KindOf<T>), path));
	}

	// For what must be there: the error names the path.
	template <class T> static T& Need(std::string_view path)
	{
		if (T* found = Load<T>(path)) return *found;
		FailWithout(typeid(T), path);
	}

	template <class T> static bool IsLoaded(std::string_view path) { return IsKindLoaded(typeid(KindOf<T>), path); }

	// All text documents of a folder, in the order of their names.
	static std::vector<TextAsset*> LoadAllTexts(std::string_view folder);

	// Puts something made at run time where a path finds it until it is destroyed, also in place of a file. Without a path,
	// it is only owned as long as somebody holds it.
	template <class T> static T* Add(std::unique_ptr<T> made, std::string_view path = {})
	{
		T* added = made.release();
		if (!path.empty()) static_cast<Asset*>(added)->StayLoaded();
		AddKind(typeid(KindOf<T>), added, path);
		return added;
	}

	// What nobody holds by a Ref goes within the next frames: assets, and templates none of whose parts is held. Begins by
	// itself when a scene has been unloaded, and can be awaited. What is loaded in this frame or later stays this time.
	static Wait ReleaseUnused();

	// A template built by code instead of a file; the function answers its top object.
	static void RegisterTemplate(std::string path, std::function<SceneObject*()> build);

	// Destroys what was loaded by this path, whoever holds it.
	static void Unload(std::string_view path);

	// For tools that show a changed file while the app runs: the next Load reads it anew.
	static void Forget(std::string_view path);
	static void ForgetAll();
	static void TakeBackForgetAll(); // what was loaded before it counts again

private:
	template <class T> struct FindKind { using Type = T; };
	template <class T> requires requires { typename T::Kind; } struct FindKind<T> { using Type = typename T::Kind; };
	template <class T> using KindOf = typename FindKind<T>::Type;

	friend class Asset;
	friend class App;
	static Object* LoadKind(std::type_index kind, std::string_view path);
	static bool IsKindLoaded(std::type_index kind, std::string_view path);
	[[noreturn]] static void FailWithout(const std::type_info& kind, std::string_view path);
	static Object* LoadAnew(std::type_index kind, std::string_view path);
	static void AddKind(std::type_index kind, Asset* made, std::string_view path);
	static void Release(Asset& asset);
	static void ReleaseAll();
	static void FreeUnused();
	static SceneObject* LoadTemplate(std::string_view path);
};

enum class Broken { IsError, IsNone }; // to who asks for it; it is logged in any case

// How assets of one kind are made: `static AssetLoader<Texture> loader(&LoadTexture, Broken::IsNone);` The function answers
// none when there is no such file, and throws when it can't be read.
template <class T> struct AssetLoader
{
	explicit AssetLoader(std::unique_ptr<T> (*load)(std::string_view path), Broken broken = Broken::IsError);
};

// Where content files lie: what the tools built, then assets/ itself.
class AssetFiles
{
public:
	static const std::vector<std::filesystem::path>& Roots();
	static std::vector<std::filesystem::path> OwnRoots(); // beside the program: what the tools made of assets/, and the rest as it is
	static void SetRoots(std::vector<std::filesystem::path> roots); // for tests and tools

	// The first that exists below any root; empty when there is none. Paths that lead out of the roots find nothing.
	static std::filesystem::path Find(std::string_view path, std::initializer_list<std::string_view> extensions);
	static std::vector<std::string> ListFolder(std::string_view folder, std::string_view extension); // paths without it, sorted
	static std::string Read(const std::filesystem::path& file);
};

void AddLoader(std::type_index kind, Broken broken, std::function<std::unique_ptr<Asset>(std::string_view path)> load);

template <class T> AssetLoader<T>::AssetLoader(std::unique_ptr<T> (*load)(std::string_view path), Broken broken)
{
	AddLoader(typeid(T), broken, [load](std::string_view path) -> std::unique_ptr<Asset> { return load(path); });
}

template <class T> T* LoadReferenced(std::string_view path) { return Resources::Load<T>(path); }

template <class T> T* DataAsset::New(std::string name)
{
	auto made = std::make_unique<T>();
	made->SetName(std::move(name));
	return Resources::Add(std::move(made));
}

}
