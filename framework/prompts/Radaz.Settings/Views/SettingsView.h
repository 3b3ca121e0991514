#pragma once
#include "Sections/SettingsSection.h"
#include <Radaz.UI.Views/VUIView.h>
#include <engine/drawing/Camera.h>

namespace Radaz::Settings::Views
{

using Configurations::SettingsConfiguration;

// The settings screen: a list whose rows each set something, show a text or lead somewhere. What is offered, the settings'
// document says; a list's parts without any row left go, too.
//
//     <SettingsView _canvas="#canvas" _content="#rows"/>
class SettingsView : public Radaz::UI::Views::VUIView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewOpened() override;
	void OnFocusGain() override;
	void OnViewClosed() override;

private:
	void OnConfigurationUpdated(SettingsConfiguration* configuration);
	void SetConfiguration(SettingsConfiguration& configuration);
	void ApplyCustomButtons(const SettingsConfiguration& configuration);
	void AddRow(const SceneObject& original);
	void UpdateEnabledSections();
	void SwitchOthersCamerasOff();

	Ref<SceneObject> _content;
	std::vector<Ref<Sections::SettingsSection>> _sections;
	std::vector<Ref<Camera>> m_CamerasOff; // of the screens that this one covers
	bool m_HasCustomButtons = false;

	FIELDS(_content)
};

}
