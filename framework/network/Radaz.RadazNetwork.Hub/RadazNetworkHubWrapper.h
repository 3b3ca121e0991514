#pragma once
#include <Radaz.Advertising/AdWrapper.h>

namespace Radaz::RadazNetwork::Hub
{

// The popup of sibling apps as an ad service, the only one that the app has.
class RadazNetworkHubWrapper : public Advertising::AdWrapper
{
public:
	static constexpr const char* MODULE_KEY = "CROSSPROMO";

	enum class eHubTrigger
	{
		NONE,
		AUTOMATIC,        // it came by itself, on an occasion
		HUB_BUTTON_TAPPED
	};
	static eHubTrigger HubTrigger(); // what has opened the popup
	static void SetHubTrigger(eHubTrigger trigger);

	static void Load();

	void Initialize() override;
	std::optional<bool> IsInterstitialLoaded(const AdEntry& adEntry) override { return IsLoaded(adEntry); }
	std::optional<bool> IsVideoAdLoaded(const AdEntry& adEntry) override { return IsLoaded(adEntry); }
	std::optional<bool> IsHubButtonAdLoaded(const AdEntry& adEntry) override { return IsLoaded(adEntry); }
	bool IsAdsSDK() const override;

protected:
	void CreateInstance() override;
	AdWrapperConfiguration* GetWrapperConfiguration() override;

private:
	static std::optional<bool> IsLoaded(const AdEntry& adEntry);
	void OnSDKInitializeComplete();
};

}
