#pragma once
#include "LegalPopupConfiguration.h"
#include <Radaz.Analytics/TelemetryEvent.h>

namespace Radaz::Legal
{

// Whether a legal notice is due, and what was confirmed last.
class LegalRequirementsManager
{
public:
	struct SaveKeys
	{
		static constexpr const char *LastShownAppVersion = "LastShownAppVersion", *LastShownConfigKey = "LastShownConfigKey";
	};

	static void Initialize();
	static LegalPopupConfiguration* Configuration(); // none before the package has started

	static bool ShouldShowPopup();  // for the first time
	static bool ShouldShowUpdate(); // of today's date or an earlier one
	static bool HasSeenUpdate();
	static bool IsUpdateAvailable();
	static bool HasSeenLegalPrompt();
	static bool HasSeenLegalPromptForThisVersion();
	static void SaveLastShown();

	static bool HasLocalizedString(const std::string& key);

	static void AddClick(LegalPopupConfiguration::LinkTag tag);
	static int TimesLinkWasClicked(LegalPopupConfiguration::LinkTag tag); // in this run
};

class LegalPopupTelemetry
{
public:
	struct Events
	{
		static constexpr const char *PopupShown = "LegalPopup.PopupShown", *ConfirmPressed = "LegalPopup.ConfirmPressed", *Link = "Link", *Logo = "Logo";
	};
	static void LogEvent(const std::string& eventName, const Analytics::TelemetryParameters& parameters = {});
};

}
