/*
 * Fills the tables of apps and tiers from the document and answers look-ups from them.
 * LoadFromJsonFile reads the tiers first, then makes an AppMetadata of each record, and on the way
 * the paths of its films are rewritten to the size for the player's country. Which variant is
 * shown is chosen later, by SetWeightSelectedURI, and the choice is stored in the shared list, so
 * that everybody who holds the same record sees it.
 */
#include "RadazNetworkCreativesConfiguration.h"
#include <Radaz.Configurations/DataServerClient.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <engine/core/PerRun.h>

namespace Radaz::Downloads::Requests::Configurations
{

using Extensions::IDictionaryExtensions;
using AppMetadata = RadazNetworkCreativesConfiguration::AppMetadata;
using Tier = RadazNetworkCreativesConfiguration::Tier;

namespace
{

PerRun<std::vector<std::shared_ptr<AppMetadata>>> s_appMetadata;
PerRun<std::vector<std::pair<std::string, Tier>>> s_tiers; // each name once; the first that has a country counts for it
PerRun<std::string> s_HubUIAssetPath;

// A key that is absent or holds something other than a list gives a null pointer, which ChosenOf
// and SetWeightSelectedURI both accept.
std::shared_ptr<ConfigURIs> ReadUris(const JsonTable& table, const char* key)
{
	const JsonValue* list = table.Find(key);
	return list && list->IsList() ? ConfigURIs::FromArrayList(list->List()) : nullptr;
}

// A known name gets its new tier in the old place, so its rank among the tiers doesn't change. The
// tiers aren't cleared on loading: one that a later document leaves out stays in force.
void Keep(const std::string& name, Tier tier)
{
	const auto known = std::ranges::find(*s_tiers, name, &std::pair<std::string, Tier>::first);
	if (known != s_tiers->end()) known->second = std::move(tier);
	else s_tiers->emplace_back(name, std::move(tier));
}

// Empty when no tier names the country; ApplyQualityTier then leaves the paths as they are.
const std::string& ResolutionHere()
{
	static const std::string None;
	const std::string country = Radaz::Configurations::DataServerClient::ClientCountryCode();
	for (const auto& [name, tier] : *s_tiers)
		if (std::ranges::find(tier.Countries, country) != tier.Countries.end()) return tier.Resolution;
	return None;
}

// "Clips/Promo_720.mp4": what stands before the last of the marks "_" and ".", and after the one before it.
std::string_view ResolutionIn(std::string_view uri)
{
	// In "Clips/Promo_720.mp4" the last mark is the dot and the one before it the underscore,
	// which leaves "720". With only one mark the text from the beginning is taken, and with none
	// the result is empty.
	const size_t end = uri.find_last_of("_.");
	if (end == uri.npos) return {};
	// A mark at position 0 has nothing before it, and end - 1 would wrap round to the largest
	// size_t.
	const size_t before = end == 0 ? uri.npos : uri.find_last_of("_.", end - 1);
	const size_t begin = before == uri.npos ? 0 : before + 1;
	return uri.substr(begin, end - begin);
}

}

// ---- one app ----

const std::string& AppMetadata::ChosenOf(const std::shared_ptr<ConfigURIs>& list)
{
	// Static, because the callers get a reference that must outlive the call.
	static const std::string None;
	return list ? list->WeightSelectedURI : None;
}

// Returns the path as a copy. Without a list it is empty; with a list in which nothing can be
// chosen it is the choice from before.
std::string AppMetadata::SetWeightSelectedURI(const std::shared_ptr<ConfigURIs>& configURI)
{
	if (configURI) configURI->CalculateWeightedCreative();
	return ChosenOf(configURI);
}

std::shared_ptr<AppMetadata> AppMetadata::FromHashTable(const JsonTable& table)
{
	const auto text = [&](const char* key) { return IDictionaryExtensions::GetValue(table, key, ""); };
	const auto app = std::make_shared<AppMetadata>();
	app->Brand = text("Brand");
	app->VideoURIInfo = ReadUris(table, "VideoURI");
	// Done while reading, before any path can be chosen from this list: WeightSelectedURI is a
	// copy and wouldn't follow a later change.
	if (app->VideoURIInfo) Tier::ApplyQualityTier(*app->VideoURIInfo);
	app->IconURIInfo = ReadUris(table, "IconURI");
	app->ImageURIInfo = ReadUris(table, "ImageURI");
	app->CheckUserInterest = IDictionaryExtensions::GetValue(table, "CheckUserInterest", false);
	app->StoreKey = text("StoreKey");
	app->EndCardText = text("EndCardText");
	app->HideRadazBranding = IDictionaryExtensions::GetValue(table, "HideRadazBranding", false);
	app->AppNameLine1 = text("AppNameLine1");
	app->AppNameLine2 = text("AppNameLine2");
	app->Url = text("Url");
	return app;
}

// ---- sizes of films ----

Tier Tier::FromHashTable(const JsonTable& table)
{
	Tier tier;
	if (const JsonValue* countries = table.Find("Countries"))
		for (const JsonValue& country : countries->List()) if (country.IsText()) tier.Countries.push_back(country.Text());
	tier.Resolution = IDictionaryExtensions::GetValue(table, "Resolution", "");
	return tier;
}

void Tier::ApplyQualityTier(ConfigURIs& uri)
{
	const std::string& resolution = ResolutionHere();
	if (resolution.empty()) return;
	// An empty mark is skipped, since find would match it at every position. All places with the
	// mark are changed, so "Films_720/Promo_720.mp4" becomes "Films_480/Promo_480.mp4"; the search
	// goes on behind the inserted text, which keeps it from ending up in a loop when the new size
	// contains the old one.
	for (ConfigURIs::CreativeInfo& creative : uri.Creatives)
		if (const std::string mark(ResolutionIn(creative.URI)); !mark.empty())
			for (size_t at = 0; (at = creative.URI.find(mark, at)) != std::string::npos; at += resolution.size()) creative.URI.replace(at, mark.size(), resolution);
}

// ---- all apps ----

std::shared_ptr<AppMetadata> RadazNetworkCreativesConfiguration::GetAppMetadata(const std::string& appName)
{
	for (const auto& app : *s_appMetadata) if (app->Name == appName) return app;
	Debugging::Devorla::Log("Downloads", "Creatives not found for app name: " + appName);
	return nullptr;
}

// This is the table itself and no copy: the next document clears it, so don't keep iterators into
// it.
const std::vector<std::shared_ptr<AppMetadata>>& RadazNetworkCreativesConfiguration::AppNames() { return *s_appMetadata; }
const std::string& RadazNetworkCreativesConfiguration::HubUIAssetPath() { return *s_HubUIAssetPath; }
void RadazNetworkCreativesConfiguration::SetHubUIAssetPath(const std::string& path) { *s_HubUIAssetPath = path; }

void RadazNetworkCreativesConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	const JsonTable& values = document.Values();
	// An empty document changes nothing; the apps and tiers read before stay.
	if (values.IsEmpty()) return;
	SetHubUIAssetPath(IDictionaryExtensions::GetValue(values, "HubUIAssetPath", ""));
	s_appMetadata->clear();
	if (const JsonValue* tiers = values.Find("Tiers")) // before the apps, whose films they change
		for (const auto& [name, tier] : tiers->Table()) Keep(name, Tier::FromHashTable(tier.Table()));
	const JsonValue* creatives = values.Find("Creatives");
	// The table has been cleared by now, so a document without this part leaves no apps.
	if (!creatives) return;
	for (const auto& [name, record] : creatives->Table())
	{
		const auto app = AppMetadata::FromHashTable(record.Table());
		app->Name = name;
		s_appMetadata->push_back(app);
	}
}

}
