#pragma once
#include <Radaz.Localization/Locales/Locale.h>
#include <Radaz.UI/VUIToggle.h>

namespace RadazTrovapark::Gallery
{

// The app speaks the language that is on among the toggles below: each is named after its locale.
class LanguageList : public Component
{
protected:
	void OnStart() override;

private:
	static void Speak(const std::string& locale);
	void OnLocaleUpdated(const Radaz::Localization::Locales::Locale& locale);

	FIELDS()
};

}
