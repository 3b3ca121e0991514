/*
 * Loads assets at once and shares them by key, counting their users. LoadAsset goes through Hold,
 * which either adds a user to an asset already held or loads it and enters it with one; Release
 * takes a user away and drops the entry with the last. Nothing can be loaded until Initialize has
 * run.
 */
#include "SyncAddressables.h"
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Types/Errors.h>
#include <engine/core/FrameLoop.h>
#include <engine/core/PerRun.h>

namespace Radaz::Addressables
{

namespace
{

struct Held
{
	Ref<Object> asset;
	int users = 0;
};

PerRun<std::map<std::string, Held>> s_Held;
PerRun<bool> s_IsReady;
const LoadHook s_Begin(LoadPoint::BeforeFirstScene, &SyncAddressables::Initialize);

}

bool SyncAddressables::Ready() { return *s_IsReady; }
void SyncAddressables::Initialize() { *s_IsReady = true; }

// One that can't be loaded isn't held: it may have come until somebody asks again.
Object* SyncAddressables::Hold(const std::string& key, bool (*isWanted)(Object*), const std::function<Object*(std::string& error)>& load)
{
	if (key.empty()) throw ArgumentNullError("key");
	if (!Ready()) throw std::logic_error("SyncAddressables is not yet initialized.");
	const auto held = s_Held->find(key);
	// An entry whose asset has gone is passed over, and the key is loaded again.
	if (held != s_Held->end() && held->second.asset)
	{
		// Held under this key, but of another type than the caller wants.
		if (!isWanted(held->second.asset)) return nullptr; // who gets none gives none back
		++held->second.users;
		return held->second.asset;
	}
	std::string error;
	Object* asset = load(error);
	if (asset) (*s_Held)[key] = {asset, 1};
	else Debugging::Devorla::LogWarningFormat("SyncAddressables", "{0} can't be loaded: {1}", key, error);
	return asset;
}

SceneObject* SyncAddressables::Instantiate(const std::string& key, SceneObject* parent, bool instantiateInWorldSpace)
{
	// Loading the template counts as one use of the key, just like a direct LoadAsset.
	const auto* original = LoadAsset<SceneObject>(key);
	return original ? Copy(*original, parent, instantiateInWorldSpace ? Keep::World : Keep::Local) : nullptr;
}

void SyncAddressables::Release(const std::string& key)
{
	if (key.empty()) throw ArgumentNullError("key");
	const auto held = s_Held->find(key);
	// Two loads need two releases: the count goes from 2 to 1, then to 0, and the entry is erased.
	// An unknown key is ignored.
	if (held != s_Held->end() && --held->second.users == 0) s_Held->erase(held);
}

}
