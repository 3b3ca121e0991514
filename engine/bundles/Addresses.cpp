/*
 * Keeps a table from addresses to places in bundles, and the bundles that were opened for them.
 * Put and PutAll fill the table, BundleFor looks an address up, and NeedBundle opens its bundle at
 * the first use and holds it from then on.
 */
#include "Addresses.h"
#include <engine/core/PerRun.h>
#include <engine/files/FileAccess.h>
#include <map>

namespace Engine
{

namespace
{

PerRun<std::map<std::string, Addresses::Place>> s_Places;
PerRun<std::map<std::pair<std::filesystem::path, uint64_t>, Ref<Bundle>>> s_Bundles;

}

void Addresses::Put(std::string address, Place place) { (*s_Places)[std::move(address)] = std::move(place); }

void Addresses::PutAll(const std::filesystem::path& bundle)
{
	for (const auto& [address, path] : Bundle::List(bundle)) Put(address, {bundle, 0, path});
}

std::optional<Addresses::Place> Addresses::BundleFor(const std::string& address)
{
	const auto found = s_Places->find(address);
	return found == s_Places->end() ? std::nullopt : std::optional(found->second);
}

Bundle& Addresses::NeedBundle(const Place& place)
{
	// A failed opening leaves the entry empty, so the next call tries again.
	Ref<Bundle>& bundle = (*s_Bundles)[{place.bundle, place.offset}];
	if (!bundle) bundle = Bundle::Open(place.bundle, place.offset);
	if (!bundle) throw FileError("its bundle " + place.bundle.filename().string() + " can't be opened");
	return *bundle;
}

bool Addresses::Has(const std::string& address)
{
	if (s_Places->contains(address)) return true;
	const size_t slash = address.rfind('/');
	// Without a slash, npos + 1 wraps to 0 and the name is the whole address.
	const std::string folder = slash == address.npos ? "" : address.substr(0, slash), name = address.substr(slash + 1);
	for (const auto& root : AssetFiles::Roots())
		for (const char* kind : {"", "data", "templates", "animations"})
		{
			const auto below = PathBelow(root / kind, folder.empty() ? "x" : folder);
			// With the error code, a folder that doesn't exist is simply empty and doesn't throw.
			std::error_code missing;
			if (!below) return false;
			for (const auto& entry : std::filesystem::directory_iterator(folder.empty() ? root / kind : *below, missing))
				if (entry.path().stem() == name && entry.is_regular_file()) return true;
		}
	return false;
}

}
