#pragma once
#include "ConfigURIs.h"
#include <Radaz.Configurations/FilterableConfiguration.h>

namespace Radaz::Downloads::Requests::Configurations
{

// The sibling apps: how each is called, where it is found, and its pictures and films. All who show them look them up by
// their codes:
//
//     if (const auto app = RadazNetworkCreativesConfiguration::GetAppMetadata("ZUP")) m_Name->SetText(app->AppNameLine1);
//
// The document is read into one table for the whole app. A record that somebody holds stays whole when the next document
// comes.
class RadazNetworkCreativesConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	struct AppMetadata
	{
		std::shared_ptr<ConfigURIs> ImageURIInfo, VideoURIInfo, IconURIInfo; // none when the document has no such list
		std::string Brand;
		std::string StoreKey; // its name in the store
		std::string Name;     // the code
		std::string EndCardText; // its name on the gate before the store
		std::string AppNameLine1, AppNameLine2;
		bool CheckUserInterest = false;
		bool HideRadazBranding = false; // neither sign nor tag of the popup stand beside it
		std::string Url; // of a page that opens in the store's place

		// What was chosen last; empty before SetWeightSelectedURI.
		const std::string& ImageURI() const { return ChosenOf(ImageURIInfo); }
		const std::string& VideoURI() const { return ChosenOf(VideoURIInfo); }
		const std::string& IconURI() const { return ChosenOf(IconURIInfo); }

		static std::shared_ptr<AppMetadata> FromHashTable(const JsonTable& table);
		static std::string SetWeightSelectedURI(const std::shared_ptr<ConfigURIs>& configURI); // chooses anew each time

	private:
		static const std::string& ChosenOf(const std::shared_ptr<ConfigURIs>& list);
	};

	// Films in another size for some countries: "Clips/Promo_720.mp4" is there "Clips/Promo_480.mp4".
	struct Tier
	{
		std::vector<std::string> Countries;
		std::string Resolution;

		static Tier FromHashTable(const JsonTable& table);
		static void ApplyQualityTier(ConfigURIs& uri); // that of the player's country
	};

	static std::shared_ptr<AppMetadata> GetAppMetadata(const std::string& appName); // none for an unknown code, which the log tells
	static const std::vector<std::shared_ptr<AppMetadata>>& AppNames();             // all of them, as they stand in the document

	// Where the popup's own pictures lie, with "/" at the end. Empty: in their folder on the content server.
	static const std::string& HubUIAssetPath();
	static void SetHubUIAssetPath(const std::string& path);

	std::string Key() const override { return "RadazNetworkCreatives"; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override;
};

}
