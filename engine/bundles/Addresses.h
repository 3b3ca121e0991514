#pragma once
#include "Bundle.h"

namespace Engine
{

// Assets by an address that doesn't say where they lie: with the app, or in a bundle that is opened for them. The address of
// the app's own is their path.
class Addresses
{
public:
	template <class T> static Loading<T> Load(const std::string& address)
	{
		return Loading<T>([address, bundle = BundleFor(address)]() -> T*
		{
			if (!bundle) return Resources::Load<T>(address);
			return NeedBundle(*bundle).template Load<T>(bundle->name);
		});
	}

	// At once, while the app stands still. None when there is nothing of this kind and name.
	template <class T> static T* LoadNow(const std::string& address)
	{
		const Loading<T> loading = Load<T>(address);
		loading.Finish();
		return loading.Result();
	}

	static bool Has(const std::string& address);

	struct Place
	{
		std::filesystem::path bundle;
		uint64_t offset = 0;
		std::string name; // in the bundle
	};
	static void Put(std::string address, Place place);
	static void PutAll(const std::filesystem::path& bundle); // what is in it, by the paths that it would have with the app

private:
	static std::optional<Place> BundleFor(const std::string& address);
	static Bundle& NeedBundle(const Place& place); // stays open
};

}
