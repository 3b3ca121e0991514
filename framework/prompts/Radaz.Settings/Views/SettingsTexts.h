#pragma once
#include "../Configurations/SettingsConfiguration.h"
#include <Radaz.UI.ButtonEffects/ButtonEffects.h>
#include <Radaz.UI/Styles/VUIStyleResource.h>
#include <Radaz.UI/VUIImage.h>
#include <Radaz.UI/VUIText.h>

// What stands round the list of settings.
namespace Radaz::Settings::Views
{

using Configurations::SettingsConfiguration;

// Names the screen, and leads back.
class SettingsHeader : public Component, public Radaz::UI::Styles::IVUIStylable, public Configurations::ISettingsConfigurable
{
public:
	void SetStyle(Radaz::UI::Styles::VUIStyleResource* style) override;
	void SetConfiguration(SettingsConfiguration* configuration) override;
	static bool IsPortrait();

protected:
	void OnWake() override;

private:
	Ref<Radaz::UI::VUIImage> _background;
	Ref<Radaz::UI::VUIText> _titleText;
	std::string _landscapeLocalizationKey = "SETTINGS_TITLE_LABEL", _portraitLocalizationKey = "SETTINGS_TITLE_LABEL_PORTRAIT";
	Ref<Radaz::UI::ButtonEffects::FlowButtonEffect> _homeButtonFlowEffect;

	FIELDS(_background, _titleText, _landscapeLocalizationKey, _portraitLocalizationKey, _homeButtonFlowEffect)
};

// Beside a text: the app's version and build.
class SettingsVersionText : public Component
{
public:
	static std::string GetAppVersion();

protected:
	void OnWake() override;

private:
	Ref<Radaz::UI::VUIText> _text;

	FIELDS(_text)
};

// Is there only on the maker's own test devices, and says so.
class InternalDeviceText : public Component
{
protected:
	void OnWake() override;

private:
	static std::string GetDeviceInfo();

	Ref<Radaz::UI::VUIText> _text;

	FIELDS(_text)
};

// Shows the badge of the rating board while the settings' document wants it.
class ESRBTag : public Component
{
protected:
	void OnWake() override;

private:
	void OnUpdated(Radaz::Configurations::DynamicConfiguration&) { Show(); }
	void Show();

	Ref<RectTransform> _tag;

	FIELDS(_tag)
};

}
