#pragma once
#include <engine/core/Class.h>
#include <engine/core/EnumNames.h>
#include <engine/files/Json.h>

namespace Radaz::Advertising
{

class AdConfig
{
public:
	enum class AdType { None, Interstitial, Video, Banner, Reward, HubButton };
	enum class eCurrencyType { None, Coins, Time };

	// What an ad service shows at one place of the app, how often, and when not. It stands in the service's document:
	//
	//     {"Location": "ReplayButton", "Type": "Interstitial", "Id": "replay", "Enabled": true, "PaidFrequency": 1,
	//      "SecondsBetweenInterstitials": 120, "RequiredKeys": {"IsTutorialOver": true}}
	struct AdEntry
	{
		bool Enabled = false;
		std::string LocationPrefix; // requests that name one get only entries with the same, or with none
		std::string Location = "Default";
		std::string Id;
		std::string Type = "Video"; // the name of an AdType
		int Priority = 0;           // of several at one place the smallest is tried first
		int PaidFrequency = 0;      // 3: at every third attempt; 0: never
		int SecondsBetweenInterstitials = 0;
		bool IsWhiteListed = false; // shown where the mediator's conditions keep others away
		JsonTable RequiredKeys;     // saved values that must be so
		int CloseButtonTimer = 0;   // seconds until a film can be closed
		bool ShowCloseButton = true;
		int CurrencyValue = 0;      // what a rewarded ad gives
		std::string CurrencyType = "None";
		int MaxAdsPerDay = 0;       // rewarded ones; 0: no limit

		// For services that know such things.
		int Orientation = 0, ConfigLocation = 1;
		bool CloseAutomatically = true, UseBumperPage = false, CanSmallClick = true, ShowRewardGate = true;

		// Not in the document's entry.
		std::string EntryPoint = "Default";
		bool ShowExitGate = true;   // a grown-up is asked before the store

		static AdEntry FromHashtable(const JsonValue& table);
		JsonTable ToHashtable() const;
		bool CheckRequiredKeys() const;
		bool operator==(const AdEntry&) const = default;

		FIELDS(Enabled, LocationPrefix, Location, Id, Type, Priority, PaidFrequency, SecondsBetweenInterstitials, IsWhiteListed, RequiredKeys, CloseButtonTimer, ShowCloseButton,
			CurrencyValue, CurrencyType, MaxAdsPerDay, Orientation, ConfigLocation, CloseAutomatically, UseBumperPage, CanSmallClick, ShowRewardGate)
	};
};

}

class AdExtensions
{
public:
	static Radaz::Advertising::AdConfig::AdType AdType(const Radaz::Advertising::AdConfig::AdEntry& entry); // a text that names none is an ArgumentError
};
