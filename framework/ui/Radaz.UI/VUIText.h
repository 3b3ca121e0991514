#pragma once
#include <Radaz.Localization/Locales/Locale.h>
#include <engine/canvas/CanvasText.h>

namespace Radaz::UI
{

// A text on a canvas in the player's language: it follows when that changes, in letters that the language has.
//
//     <VUIText _localizationKey="SETTINGS_MUSIC" fontSize="34"/>
//     <VUIText text="Trovapark"/>                                     the same in all languages
//     name->SetLanguage(chinese);                                     whatever the player's own is
class VUIText : public CanvasText
{
public:
	bool IsLocalized() const { return !_localizationKey.empty(); }
	const std::string& LocalizationKey() const { return _localizationKey; }
	void SetLocalizationKey(const std::string& key);

	// Zero-width spaces in it say where Chinese lines may break; languages with blanks between their words show blanks there.
	const std::string& Value() const { return Text(); }
	void SetValue(const std::string& value);
	void SetStyle(Engine::FontStyle style) override; // Chinese, Japanese and Korean letters stay upright and normal
	void SetLanguage(const Localization::Locales::Locale& language);

	static std::string GetLocalizedText(std::string_view key, std::string_view defaultValue); // the default without localisation

protected:
	void OnWake() override;
	void OnEnable() override;
	void OnDisable() override;

private:
	void OnLocaleUpdated(const Localization::Locales::Locale&) { Localize(); }
	void FollowLanguage();
	void Localize();
	void UseLettersOfLanguage();

	std::string _localizationKey;
	bool _isUppercase = false;

	Engine::FontStyle _fontStyle = FontStyle::Normal; // that it has where the language allows it
	std::string _defaultValue;                        // as the scene says it
	Ref<Font> _previousFont;                          // its own, while the language has another one
	std::optional<Localization::Locales::Locale> _language; // none: the player's

	FIELDS(_localizationKey, _isUppercase)
};

}
