/*
 * Creates the localization service at the app's start and makes it known to everybody else. The
 * module takes the fonts from its settings, registers the service and then announces the locale.
 */
#include "../Services/LocalizationService.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Initialization/ModuleInitializer.h>

namespace Radaz::Localization::Initialization
{

using Services::ILocalizationService;

class LocalizationSettings : public Radaz::Initialization::ModuleSettings
{
public:
	const std::vector<Assets::LocalizedFont>& Fonts() const { return _fonts; }

private:
	std::vector<Assets::LocalizedFont> _fonts; // for languages whose letters the main font lacks

	FIELDS(_fonts)
};

class LocalizationInitializer : public Radaz::Initialization::ModuleInitializer<LocalizationSettings>
{
protected:
	// The service must be registered before the event goes out: listeners that call TextOf or
	// CurrentLocaleID would otherwise still get the defaults. There may be no locale yet, and then
	// nothing is announced.
	void InitializeModule() override
	{
		const auto service = std::make_shared<Services::LocalizationService>(GetSettings()->Fonts());
		Core::CoreServices::Set<ILocalizationService>(service);
		if (service->Locale()) ILocalizationService::LocaleUpdated()(*service->Locale()); // for texts that were there before
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return Core::CoreServices::Get<ILocalizationService>(); }

	FIELDS()
};

REGISTER(LocalizationSettings)
REGISTER(LocalizationInitializer)

}
