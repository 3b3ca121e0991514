/*
 * Turns the tray's JSON document into the settings, locations and ordered apps that the controller
 * reads. LoadFromJsonFile reads the plain settings first, then merges the locations, then builds
 * the app list, which depends on settings just read. An app is kept as its acronym; its icon,
 * title and store key are looked up in the creatives document when asked for. The index of the
 * first app moves in SaveAppCycleSettings or on loading a changed document, depending on the cycle
 * type, and takes effect when the list is next built.
 */
#include "CrossPromoConfiguration.h"
#include <Radaz.Configurations/Extensions/JsonFileExtensions.h>
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.RadazNetwork/Distribution/RadazNetworkDistributionConfiguration.h>
#include <Radaz.RadazNetwork/Utilities/UriExtensions.h>
#include <Radaz.Saving/SaveManager.h>

namespace Radaz::CrossPromo
{

using Downloads::Requests::Configurations::RadazNetworkCreativesConfiguration;
using Extensions::IDictionaryExtensions;
using RadazNetwork::Hub::RadazNetworkHubCycle;
using RadazNetwork::Utilities::AppFilter;
using RadazNetwork::Utilities::RadazNetworkDistributionUtility;
using RadazNetwork::Utilities::UriExtensions;
using Saving::SaveManager;

namespace { constexpr const char* AppPositionKey = "RadazNetworkDrawerAppPosition"; }

// ---- where it is ----

CrossPromoLocation CrossPromoLocation::FromHashtable(const JsonTable& table)
{
	CrossPromoLocation location;
	// The field's own initial value is the default, so a key that is absent leaves the struct's
	// setting as it is.
	const auto read = [&](std::string_view key, auto& field) { field = IDictionaryExtensions::GetValue(table, key, field); };
	read("Enabled", location.Enabled);
	read("SkipUntilSessionCount", location.SkipUntilSessionCount);
	read("FrequencyCountType", location.FrequencyCountType);
	read("TrayClosedUntilCount", location.TrayClosedUntilCount);
	read("TrayHiddenUntilCount", location.TrayHiddenUntilCount);
	read("TrayOpenFrequency", location.TrayOpenFrequency);
	read("MaxCountTrayOpenPerSession", location.MaxCountOpen);
	read("MaxCountTrayAvailablePerSession", location.MaxCountAvailable);
	read("AllowTrayToClose", location.AllowTrayToClose);
	read("TrayOrientation", location.TrayOrientation);
	return location;
}

// ---- one guest ----

std::shared_ptr<CrossPromoAppData::Metadata> CrossPromoAppData::AppMetadata() const { return RadazNetworkCreativesConfiguration::GetAppMetadata(m_AppAcronym); }

std::string CrossPromoAppData::StoreKey() const
{
	const auto metadata = AppMetadata();
	return metadata ? metadata->StoreKey : "";
}

std::string CrossPromoAppData::AppFullTitle() const
{
	const auto metadata = AppMetadata();
	return metadata ? metadata->EndCardText : "";
}

std::string CrossPromoAppData::TrayIconImagePath() const
{
	const auto metadata = AppMetadata();
	return metadata ? metadata->IconURI() : "";
}

void CrossPromoAppData::CalculateWeightedCreative() const
{
	// The choice is stored in the shared metadata, not in this object, which is why the method can
	// be const.
	if (const auto metadata = AppMetadata()) Metadata::SetWeightSelectedURI(metadata->IconURIInfo);
}

// ---- the document ----

const CrossPromoAppData* CrossPromoConfiguration::Item(std::string_view appAcronym) const
{
	const auto found = std::ranges::find(m_AppDetails, appAcronym, &CrossPromoAppData::AppAcronym);
	return found == m_AppDetails.end() ? nullptr : &*found;
}

CrossPromoLocation* CrossPromoConfiguration::Location(const std::string& name)
{
	const auto found = m_Locations.find(name);
	return found == m_Locations.end() ? nullptr : &found->second;
}

void CrossPromoConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	const JsonTable& values = document.Values();
	// An empty document changes nothing: settings, locations and apps stay as they were.
	if (values.IsEmpty()) return;
	// An absent key gets the default given here, not the member's initial value or what an earlier
	// document said. The cast gives the default the field's own type, so that "AD" becomes a
	// std::string and 15 a float.
	const auto read = [&](std::string_view key, auto& field, auto defaultValue) { field = IDictionaryExtensions::GetValue(values, key, std::decay_t<decltype(field)>(defaultValue)); };
	read("Enabled", Enabled, true);
	read("SkipLandingPage", SkipLandingPage, false);
	read("ShowAgeGate", ShowAgeGate, false);
	read("ShowAgeGateImage", ShowAgeGateImage, true);
	read("AgeGateMessageDisplayDelay", AgeGateMessageDisplayDelay, 1);
	read("SuppressExitGateOnSuccess", SuppressExitGate, true);
	read("AutoOpenTime", AutoOpenTime, 15);
	read("CrossPromoSceneFadeInTime", CrossPromoSceneFadeInTime, 1);
	read("TrayTargetAspectRatio", TrayTargetAspectRatio, 4 / 3.f);
	read("TrayScaler", TrayScaler, 1);
	read("AdTextLocalizationKey", AdTextLocalizationKey, "AD_WORD");
	read("AdText", AdText, "AD");
	read("AdTextPosition", AdTextPosition, eAdTextPosition::LEFT);
	read("Mask", MaskImagePath, "");
	read("Highlight", HighlightImagePath, "");
	read("HideTrayIfNoContent", HideTrayIfNoContent, false);
	read("TrayPopUpTime", TrayPopUpTime, 0.3f);
	read("ReprioritizeInstalledApps", ReprioritizeInstalledApps, true);
	read("ShowInstalledApps", ShowInstalledApps, false);
	read("AutoScrollingEnabled", AutoScrollingEnabled, true);
	read("DestroyCrossPromoOnDisable", DestroyCrossPromoOnDisable, true);
	read("MaxNbIconToShow", m_MaxNbIconInTray, 0);
	m_CycleType = RadazNetworkHubCycle::CycleType(IDictionaryExtensions::GetValue(values, "CycleType", "NoCycle"));
	const bool isNew = !Configurations::Extensions::JsonFileExtensions::IsEqualByValue(&document, Configuration().get()); // each is read several times
	// A session cycle moves on by one when the document differs from the one in use; reading the
	// same one again keeps the order. An index past the end goes back to 0 in
	// FilterAppsByCycleType.
	if (isNew && m_CycleType == RadazNetworkHubCycle::eType::SessionCycle) ++m_AppIndex;
	AddLocationEntries(IDictionaryExtensions::GetValue(values, "Locations", JsonTable()));
	// Must come after the reads above: it uses the icon limit, the two settings for installed
	// apps, the cycle type and the index.
	AddApps(AppFilter::TextsIn(values, "AppDetails"));
}

// One that has gone from the document stays as it was: the tray may be there just now.
void CrossPromoConfiguration::AddLocationEntries(const JsonTable& locations)
{
	for (const auto& [name, value] : locations)
	{
		if (!value.IsTable()) continue;
		CrossPromoLocation location = CrossPromoLocation::FromHashtable(value.Table());
		CrossPromoLocation& place = m_Locations[name];
		// The counters belong to the running session and not to the document. Without carrying
		// them over, a reload would give the tray its full allowance for the session again.
		location.CurrentCountTrayStartedOpen = place.CurrentCountTrayStartedOpen;
		location.CurrentCountTrayWasAvailable = place.CurrentCountTrayWasAvailable;
		place = location;
	}
}

void CrossPromoConfiguration::AddApps(const std::vector<std::string>& codes)
{
	std::vector<std::string> apps;
	for (const std::string& code : codes)
	{
		// The limit counts accepted apps, not codes read. With a limit of 2 and the codes A, B, C,
		// where B isn't available, A and C are taken.
		if (m_MaxNbIconInTray > 0 && int(apps.size()) >= m_MaxNbIconInTray) break;
		const bool isThere = std::ranges::find(apps, code) != apps.end();
		if (isThere || (!ShowInstalledApps && AppFilter::IsAppInstalled(code)) || !RadazNetworkDistributionUtility::IsAppAvailable(code)) continue;
		if (RadazNetworkCreativesConfiguration::GetAppMetadata(code)) apps.push_back(code);
	}
	// Stable, so both groups keep the document's order: A, B, C, D with A and C installed becomes
	// B, D, A, C. It runs after the limit, so it reorders the accepted apps and brings in no
	// others.
	if (ReprioritizeInstalledApps) std::ranges::stable_partition(apps, [](const std::string& app) { return !AppFilter::IsAppInstalled(app); });
	if (!apps.empty()) FilterAppsByCycleType(apps);
	m_AppDetails = std::vector<CrossPromoAppData>(apps.begin(), apps.end());
}

void CrossPromoConfiguration::FilterAppsByCycleType(std::vector<std::string>& apps)
{
	const int count = int(apps.size());
	using eType = RadazNetworkHubCycle::eType;
	if (m_CycleType == eType::NoCycle) m_AppIndex = 0;
	if (m_CycleType == eType::ResumeCycle) m_AppIndex = SaveManager::Instance().Load(AppPositionKey, m_AppIndex);
	// The list may have become shorter since the index was saved, and rotating past its end would
	// be undefined.
	if (m_AppIndex < 0 || m_AppIndex >= count) m_AppIndex = 0;
	// With A, B, C, D and index 2 the order becomes C, D, A, B. The caller has made sure that the
	// list isn't empty.
	std::ranges::rotate(apps, apps.begin() + m_AppIndex);
	AppFilter::PutPinnedFifth(apps);
}

void CrossPromoConfiguration::SaveAppCycleSettings()
{
	// With three apps the index goes 0, 1, 2, 0. The lower bound of 1 avoids a division by zero
	// when no app is left. The present seats stay; the new index counts when the document is
	// loaded again.
	if (m_CycleType == RadazNetworkHubCycle::eType::ResumeCycle) m_AppIndex = (m_AppIndex + 1) % std::max(int(m_AppDetails.size()), 1);
	SaveManager::Instance().Save(AppPositionKey, m_AppIndex);
}

std::vector<std::string> CrossPromoConfiguration::GetRemoteTextureUris() const
{
	std::vector<std::string> uris;
	for (const CrossPromoAppData& app : m_AppDetails) if (const auto metadata = app.AppMetadata()) UriExtensions::BuildAssetUri(metadata->IconURIInfo, uris);
	for (const std::string& picture : {MaskImagePath, HighlightImagePath}) if (!picture.empty()) uris.push_back(UriExtensions::BuildAssetUri(picture));
	return uris;
}

}
