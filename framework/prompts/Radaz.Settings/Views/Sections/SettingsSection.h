#pragma once
#include "../../Configurations/SettingsConfiguration.h"
#include <Radaz.UI/Layouts/VUIExpandableSection.h>
#include <Radaz.UI/VUIImage.h>
#include <Radaz.UI/VUIToggleSwitch.h>

namespace Radaz::Settings::Views::Sections
{

using Configurations::SettingsConfiguration;

// A row of the settings screen. It stands on the row's object, and is hidden with it when the settings' document switches its
// section off:
//
//     <copy of="Prefabs/canvas/Row"><SettingsSection SectionId="PRIVACY_POLICY"/><RowLook .../><PrivacyPolicyButtonEffect/></copy>
class SettingsSection : public Radaz::UI::VUIExpandableSection, public Radaz::UI::Styles::IVUIStylable, public Configurations::ISettingsConfigurable
{
public:
	void SetConfiguration(SettingsConfiguration* configuration) override;
	void SetStyle(Radaz::UI::Styles::VUIStyleResource* style) override;
	virtual void UpdateEnabledStatus() { SetSectionActive(IsSectionEnabled()); }
	virtual bool IsSectionEnabled() const;

protected:
	void OnEnable() override;
	void OnDisable() override;

	virtual void Initialize(SettingsConfiguration&) {}
	virtual void RegisterDelegates() {}
	virtual void UnregisterDelegates() {}

	void SetSectionActive(bool isActive);
	SettingsConfiguration* Configuration() const { return _configuration; }

	std::string SectionId; // or several, with blanks between: see SettingsConfiguration::SectionIds

private:
	Ref<Radaz::UI::VUIImage> Background;
	Ref<Radaz::UI::VUIText> Label;
	Ref<RectTransform> SectionContainer; // none: its own object is the row
	Ref<SettingsConfiguration> _configuration;

	FIELDS(Background, Label, SectionContainer, SectionId)
};

// Sets something that is on or off. Others derive rows of their own from it: LoadState when the row is made, SaveState at each
// tap.
class ToggleSwitchSection : public SettingsSection
{
protected:
	void OnWake() override;
	void RegisterDelegates() override { _toggleSwitch->ValueChanged.Add(this, &ToggleSwitchSection::SaveState); }
	void UnregisterDelegates() override { _toggleSwitch->ValueChanged.Remove(this, &ToggleSwitchSection::SaveState); }

	virtual bool LoadState() = 0;
	virtual void SaveState(bool isOn) = 0;

	Radaz::UI::VUIToggleSwitch& Switch() const { return *_toggleSwitch; }

private:
	Ref<Radaz::UI::VUIToggleSwitch> _toggleSwitch; // none: the one in the row

	FIELDS(_toggleSwitch)
};

}
