/*
 * Gives the rows their common behaviour: they listen to their delegates only while enabled, and
 * the configuration decides whether they are set up or hidden.
 */
#include "SettingsSection.h"

namespace Radaz::Settings::Views::Sections
{

REGISTER(SettingsSection)

void SettingsSection::OnEnable()
{
	VUIExpandableSection::OnEnable();
	RegisterDelegates();
}

void SettingsSection::OnDisable()
{
	VUIExpandableSection::OnDisable();
	UnregisterDelegates();
}

void SettingsSection::SetConfiguration(SettingsConfiguration* configuration)
{
	_configuration = configuration;
	// The base IsSectionEnabled is false without a configuration, so a null one hides the row and
	// isn't dereferenced.
	if (IsSectionEnabled()) Initialize(*configuration);
	else SetSectionActive(false);
}

bool SettingsSection::IsSectionEnabled() const
{
	// A row with several ids needs them all: one that is switched off hides it.
	return _configuration && std::ranges::all_of(Words(SectionId), [this](std::string_view id) { return _configuration->IsSectionEnabled(std::string(id)); });
}

void SettingsSection::SetSectionActive(bool isActive) { (SectionContainer ? SectionContainer->Owner() : Owner()).SetActive(isActive); }

void SettingsSection::SetStyle(Radaz::UI::Styles::VUIStyleResource* style)
{
	if (style && Background) Background->SetColor(style->NeutralColor);
	if (style && Label) Label->SetColor(style->ButtonTextColors.normal);
}

void ToggleSwitchSection::OnWake()
{
	SettingsSection::OnWake();
	if (!_toggleSwitch) _toggleSwitch = Owner().GetBelow<Radaz::UI::VUIToggleSwitch>(true);
	_toggleSwitch->SetOn(LoadState());
}

}
