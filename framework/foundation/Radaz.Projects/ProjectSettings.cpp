/*
 * Looks the project's settings up in the framework's settings on each call; without them the short
 * code is empty.
 */
#include "ProjectSettings.h"

REGISTER(Radaz::Projects::Assets::ProjectSettingsAsset)

namespace Radaz::Projects
{

const IProjectSettings* RadazProjectSettings::Settings()
{
	const auto* framework = Initialization::FrameworkSettings::Instance();
	return framework ? framework->Get<Assets::ProjectSettingsAsset>() : nullptr;
}

std::string RadazProjectSettings::ProjectShortCode() { return Settings() ? Settings()->ProjectShortCode() : ""; }

}
