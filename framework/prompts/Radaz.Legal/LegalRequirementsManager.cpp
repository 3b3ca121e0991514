/*
 * Decides whether the legal notice is due by comparing the loaded configuration with what the save
 * data holds from the last confirmation. The initializer fills in the configuration at launch;
 * until then ShouldShowPopup and ShouldShowUpdate answer no. LegalView asks one of the two, and
 * calls SaveLastShown once the player has confirmed, so that the same notice isn't due again. Link
 * clicks are counted apart from this and are never saved.
 */
#include "LegalRequirementsManager.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Platforms/Applications/IApplicationService.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.UI/VUIText.h>
#include <engine/core/Time.h>

namespace Radaz::Legal
{

using Saving::SaveManager;
using LinkTag = LegalPopupConfiguration::LinkTag;

namespace
{

PerRun<Ref<LegalPopupConfiguration>> s_Configuration;
PerRun<std::map<LinkTag, int>> s_Clicks;

std::string Saved(const char* key) { return SaveManager::Instance().Load(key, ""); }

std::string AppVersion()
{
	const auto* application = Core::CoreServices::Get<Platforms::Applications::IApplicationService>();
	return application ? application->Version() : "";
}

bool HasMessage()
{
	// A notice counts when either key has a text, so a configuration with just one of the two
	// styles is enough.
	const LegalPopupConfiguration* configuration = s_Configuration->Get();
	return configuration && configuration->Enabled
		&& (LegalRequirementsManager::HasLocalizedString(configuration->MessageKey) || LegalRequirementsManager::HasLocalizedString(configuration->ModernMessageKey));
}

class LegalInitializer : public Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override
	{
		LegalRequirementsManager::Initialize();
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return true; }

	FIELDS()
};
REGISTER(LegalInitializer)

}

void LegalRequirementsManager::Initialize() { *s_Configuration = Configurations::DynamicConfiguration::Loaded<LegalPopupConfiguration>(); }
LegalPopupConfiguration* LegalRequirementsManager::Configuration() { return s_Configuration->Get(); }

// HasMessage comes first because it also rules out a null configuration, which the later operands
// dereference. With nothing saved and the MessageKey "LEGAL_A" the notice is due; after
// SaveLastShown both sides are equal, until a configuration brings another key.
bool LegalRequirementsManager::ShouldShowPopup() { return HasMessage() && Saved(SaveKeys::LastShownConfigKey) != Configuration()->MessageKey; }
bool LegalRequirementsManager::ShouldShowUpdate() { return HasMessage() && !HasSeenUpdate() && IsUpdateAvailable(); }
// The configuration must be loaded before this is called. Each update has its own save key, so a
// new one starts as unseen.
bool LegalRequirementsManager::HasSeenUpdate() { return SaveManager::Instance().Load(Configuration()->GetCurrentUpdateSaveKey(), false); }

bool LegalRequirementsManager::IsUpdateAvailable()
{
	return Time::LocalToday() >= Configuration()->UpdateNoticeDate();
}

bool LegalRequirementsManager::HasSeenLegalPrompt() { return !Saved(SaveKeys::LastShownAppVersion).empty() || !Saved(SaveKeys::LastShownConfigKey).empty(); }
bool LegalRequirementsManager::HasSeenLegalPromptForThisVersion() { return Saved(SaveKeys::LastShownAppVersion) == AppVersion(); }

void LegalRequirementsManager::SaveLastShown()
{
	SaveManager& saved = SaveManager::Instance();
	saved.Save(SaveKeys::LastShownAppVersion, AppVersion());
	saved.Save(SaveKeys::LastShownConfigKey, Configuration()->MessageKey);
	// This is the flag that HasSeenUpdate reads; the older popup is remembered by its MessageKey
	// alone.
	if (Configuration()->UseNewPopup) saved.Save(Configuration()->GetCurrentUpdateSaveKey(), true);
	saved.Save(); // at once: the landing page may be there for long, and the app be ended on it
}

bool LegalRequirementsManager::HasLocalizedString(const std::string& key)
{
	const std::string text = key.empty() ? "" : Radaz::UI::VUIText::GetLocalizedText(key, "");
	// A text equal to its key counts as missing, just like an empty one.
	return !text.empty() && text != key;
}

void LegalRequirementsManager::AddClick(LinkTag tag) { ++(*s_Clicks)[tag]; }
// The lookup adds a zero for a link that was never clicked, so telemetry gets 0.
int LegalRequirementsManager::TimesLinkWasClicked(LinkTag tag) { return (*s_Clicks)[tag]; }

void LegalPopupTelemetry::LogEvent(const std::string& eventName, const Analytics::TelemetryParameters& parameters) { Analytics::RadazTelemetry::LogEvent(eventName, parameters); }

}
