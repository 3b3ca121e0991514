/*
 * Lets a script change the app's language with a command, through the registered service.
 */
#include "ILocalizationService.h"
#include <Radaz.Core/CoreServices.h>
#include <engine/scripts/Script.h>

namespace Radaz::Localization::Services
{

// Relies on Fail not returning, as the locale and the service are used right after the checks. A
// language that the app doesn't speak isn't a failure here: SetLocale takes a fallback or changes
// nothing.
static Routine ChangeLanguage(Script&, ScriptLine& line)
{
	const std::string id = line.Text("a language");
	const auto locale = Locales::Locale::Parse(id);
	if (!locale) Engine::Script::Fail("there is no language \"" + id + "\"");
	auto* service = Core::CoreServices::Get<ILocalizationService>();
	if (!service) Engine::Script::Fail("the app hasn't got to its languages yet: let it start first");
	service->SetLocale(*locale);
	co_return;
}

static const ScriptCommand s_Language("language", "language ID: changes the app's language, as \"language pt-BR\"", &ChangeLanguage);

}
