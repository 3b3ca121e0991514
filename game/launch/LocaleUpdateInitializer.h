#pragma once

namespace Radaz::UpdatingUtility
{

// Takes the language over that a player chose in an old version of the app, which kept it as a number.
class LocaleUpdateInitializer
{
public:
	static constexpr const char* OLD_SAVE_LANG_KEY = "LOCALIZATION_LANGUAGE";

	static bool SetLocaleUponVersionUpdate(); // whether there was one
};

}
