#pragma once
#include <engine/bundles/Addresses.h>

namespace Radaz::Addressables
{

// Assets by their address, for those who can't wait. Whoever loads one releases it once; it goes with the last of them.
//
//     AudioClip* hello = SyncAddressables::LoadAsset<AudioClip>("Audio/VO/fr/hello");    none when it can't be loaded
//     ...
//     SyncAddressables::Release("Audio/VO/fr/hello");
class SyncAddressables
{
public:
	static bool Ready();
	static void Initialize(); // the engine does this before the first scene

	template <class T> static T* LoadAsset(const std::string& key)
	{
		const auto isWanted = [](Object* asset) { return dynamic_cast<T*>(asset) != nullptr; };
		return dynamic_cast<T*>(Hold(key, isWanted, [&](std::string& error) -> Object*
		{
			const Loading<T> loading = Addresses::Load<T>(key);
			loading.Finish();
			error = loading.Error();
			return loading.Result();
		}));
	}

	// A copy of the template with this address.
	static SceneObject* Instantiate(const std::string& key, SceneObject* parent = nullptr, bool instantiateInWorldSpace = false);
	static void Release(const std::string& key);

private:
	static Object* Hold(const std::string& key, bool (*isWanted)(Object*), const std::function<Object*(std::string& error)>& load);
};

}
