#pragma once
#include <Radaz.Configurations/FilterableConfiguration.h>
#include <Radaz.Configurations/Json/UrlMap.h>

namespace Radaz::Ratings
{

// When players are asked to rate the app, and where: assets/Configs/RateThisApp.json.
class RateThisAppConfiguration : public Configurations::FilterableConfiguration
{
public:
	int MinLoopsSession = 1, MinLoopsLifetime = 5; // rounds that they have played in this run, and ever
	int MaxPerSession = 1;
	bool ShowRatingsPopup = false;                 // first two faces ask how they like it
	bool ShowRatingsPopupOnceLifetime = true;
	bool ShowToFree = true, ShowToPaid = true, ShowToTrial = true; // whom they are meant for: only reported

	std::string Key() const override { return "RateThisApp"; }
	bool IsCacheEnabled() const override { return false; }
	std::string Url() const; // of the store's page, without a query

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

private:
	Configurations::Json::PlatformSpecificUrl m_Url{JsonTable{{"GOOGLEPLAY", "https://play.google.com/store/apps/details"}}};
};

}
