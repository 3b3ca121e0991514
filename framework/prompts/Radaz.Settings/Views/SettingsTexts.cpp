/*
 * Fills in the small pieces around the settings list as each one wakes: title, version, notice on
 * internal devices and rating badge. Each skips the references that aren't set on it. Only the
 * badge listens for later changes of the configuration; the header gets its colours and its home
 * button's action from outside, through SetStyle and SetConfiguration.
 */
#include "SettingsTexts.h"
#include "../Initialization/SettingsInitializer.h"
#include <Radaz.Authentication/Services/IAuthenticationService.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Hardware/HardwareService.h>
#include <Radaz.Platforms/Applications/IApplicationService.h>

namespace Radaz::Settings::Views
{

REGISTER(SettingsHeader)
REGISTER(SettingsVersionText)
REGISTER(InternalDeviceText)
REGISTER(ESRBTag)

using Core::CoreServices;
using Initialization::SettingsInitializer;

void SettingsHeader::OnWake()
{
	// The orientation is read once, on waking; turning the device later doesn't change the title
	// here.
	const std::string& key = IsPortrait() ? _portraitLocalizationKey : _landscapeLocalizationKey;
	if (_titleText && !key.empty()) _titleText->SetLocalizationKey(key);
}

bool SettingsHeader::IsPortrait()
{
	// With no display to ask, the landscape title is used.
	const auto display = Hardware::HardwareService::DisplayIfThere();
	return display && display->IsPortrait();
}

void SettingsHeader::SetStyle(Radaz::UI::Styles::VUIStyleResource* style)
{
	if (style && _background) _background->SetColor(style->NeutralColor);
	if (style && _background && _titleText) _titleText->SetColor(style->PrimaryColor);
}

void SettingsHeader::SetConfiguration(SettingsConfiguration* configuration)
{
	if (configuration && _homeButtonFlowEffect) _homeButtonFlowEffect->SetAction(configuration->HomeButtonFlowAction());
}

void SettingsVersionText::OnWake() { if (_text) _text->SetValue(GetAppVersion()); }

std::string SettingsVersionText::GetAppVersion()
{
	const auto* application = CoreServices::Get<Platforms::Applications::IApplicationService>();
	const std::string version = application ? application->Version() : "", revision = application ? application->Revision() : "";
	// Both parts must be known: "1.4" and "812" give "1.4 812", while a missing service or one
	// empty part gives "dev".
	return version.empty() || revision.empty() ? "dev" : version + " " + revision;
}

void InternalDeviceText::OnWake()
{
	if (!_text) return;
	_text->SetValue(GetDeviceInfo());
	// With nothing to say the whole object goes, not just its words.
	if (_text->Value().empty()) Owner().SetActive(false);
}

std::string InternalDeviceText::GetDeviceInfo()
{
	const auto* authentication = CoreServices::Get<Authentication::Services::IAuthenticationService>();
	return authentication && authentication->IsAuthenticated() ? "This is an internal device" : "";
}

void ESRBTag::OnWake()
{
	SettingsInitializer::Configuration().Updated.Add(this, &ESRBTag::OnUpdated);
	// The badge has to be right from the start, without waiting for an update.
	Show();
}

void ESRBTag::Show() { if (_tag) _tag->Owner().SetActive(SettingsInitializer::Configuration().ShowESRB); }

}
