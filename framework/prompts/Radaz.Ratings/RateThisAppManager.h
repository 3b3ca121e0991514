#pragma once
#include "AppDistributionPlatform.h"
#include "RateThisAppConfiguration.h"
#include <Radaz.Patterns/Singleton/SingletonComponent.h>

namespace Radaz::Ratings
{

// Asks players who like the app to rate it in its store, rarely and never twice in a run. A game that has ended well calls
//
//     RateThisAppManager::Instance().TriggerPopup();
//
// and whoever wants to rate by himself, as with the settings' button, HandleRateItPressed().
class RateThisAppManager : public Patterns::Singleton::SingletonComponent<RateThisAppManager>
{
public:
	struct SaveKeys
	{
		static constexpr const char *IsAppRated = "IsAppRated", *GameLoopsCompletedLifetime = "RateThisAppLoopsComplete", *AlreadyTriggeredFacesPopup = "AlreadyTriggeredFacesPopup";
	};

	static std::function<bool()>& HasCompletedInitialCondition(); // by which the app holds requests back; always true until it is set

	bool ShowPlatformRatings = true;
	int GameLoopsCompletedThisSession = 0, TriggersThisSession = 0;

	const RateThisAppConfiguration& Config() const { return *m_Config; }
	bool IsAppRated() const;
	int GameLoopsCompletedLifetime() const;

	bool TriggerPopup(); // one more round is over; answers whether the player is asked
	bool ShouldShowRateThisApp() const;
	bool HasUserCompletedMinLoopsInLifetime() const { return GameLoopsCompletedLifetime() >= Config().MinLoopsLifetime; }
	bool HasUserCompletedMinLoopsThisSession() const { return GameLoopsCompletedThisSession >= Config().MinLoopsSession; }
	bool CanBeTriggeredForUserThisSession() const { return TriggersThisSession < Config().MaxPerSession; }

	void TriggerRateThisApp();
	void TriggerPlatformRatings();
	void HandleRateItPressed();
	void OpenRateThisAppUrl() const;

	static bool IsInstalled(const std::string& id);
	static std::string GetStoreRegionCode(); // "ca", of the player's account; empty while the store hasn't told it

protected:
	void Initialize() override;

private:
	void InitializeRatings(); // once

	Ref<RateThisAppConfiguration> m_Config;
	std::unique_ptr<AppDistributionPlatform> m_Platform;
	bool m_ShowsFacesPopup = false, m_HasInitializedRatings = false;

	FIELDS()
};

}
