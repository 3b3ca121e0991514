#pragma once
#include "SettingsSection.h"
#include <Radaz.Localization/Locales/Locale.h>
#include <Radaz.UI/VUIToggleGroup.h>

namespace Radaz::Settings::Languages
{

using Localization::Locales::Locale;

// One language, in its own letters.
class LanguageToggleButton : public Radaz::UI::VUIToggleButton
{
public:
	const std::optional<Locale>& GetLocale() const { return _locale; }
	void SetLocale(const Locale& locale);

private:
	void ConfigureTelemetry(const std::string& name);

	std::optional<Locale> _locale;

	FIELDS()
};

}

namespace Radaz::Settings::Views::Sections
{

// Lets players choose among all languages that the app speaks. It changes at once, and stays for the next start.
class LanguageSection : public SettingsSection
{
public:
	using Locale = Localization::Locales::Locale;

	static void SetLocale(const Locale& locale);

protected:
	void OnEnable() override;
	void Initialize(SettingsConfiguration&) override { ShowLanguages(); }
	void RegisterDelegates() override;
	void UnregisterDelegates() override;

private:
	void ShowLanguages();
	void ClearButtons();
	void CreateButtons();
	void CreateButton(const Locale& locale, const std::string& text);
	void SetActiveButton(const Locale& locale);
	void ActiveToggleChanged(Engine::Toggle* toggle);

	Ref<Radaz::UI::VUIToggleGroup> _toggleGroup;
	Ref<Languages::LanguageToggleButton> _togglePrefab;
	std::vector<Ref<Languages::LanguageToggleButton>> _buttons;

	FIELDS(_toggleGroup, _togglePrefab)
};

}
