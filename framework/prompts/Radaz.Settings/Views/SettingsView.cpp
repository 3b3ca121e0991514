/*
 * Runs the settings screen from loading to closing. Loading subscribes to configuration changes
 * and applies the present configuration; each application hands it to everything configurable
 * below, collects the sections anew and decides which rows and parts are shown. Opening switches
 * off the cameras of the screens behind, and closing switches the same ones on again and ends the
 * subscription. What is enabled is worked out again whenever the view regains focus.
 */
#include "SettingsView.h"
#include "../Initialization/SettingsInitializer.h"
#include "../Telemetry/RadazSettingsEvents.h"
#include <Radaz.Cameras/CameraManager.h>

namespace Radaz::Settings::Views
{

REGISTER(SettingsView)

using Cameras::CameraManager;
using Initialization::SettingsInitializer;
using Telemetry::RadazSettingsEvents;

void SettingsView::OnViewLoaded(const SharedParameters& parameters)
{
	VUIView::OnViewLoaded(parameters);
	SettingsInitializer::ConfigurationUpdated().Add(this, &SettingsView::OnConfigurationUpdated);
	OnConfigurationUpdated(&SettingsInitializer::Configuration());
}

void SettingsView::OnConfigurationUpdated(SettingsConfiguration* configuration)
{
	if (!configuration) return;
	SetConfiguration(*configuration);
	SetStyle(Style());
}

void SettingsView::SetConfiguration(SettingsConfiguration& configuration)
{
	// The custom rows must be in the tree before the two searches below, or they would get no
	// configuration and their sections would be missed.
	ApplyCustomButtons(configuration);
	for (auto* each : Owner().GetAllBelow<Configurations::ISettingsConfigurable>(true)) each->SetConfiguration(&configuration);
	_sections.clear();
	for (auto* section : Owner().GetAllBelow<Sections::SettingsSection>(true)) _sections.emplace_back(section);
	UpdateEnabledSections();
}

void SettingsView::ApplyCustomButtons(const SettingsConfiguration& configuration)
{
	// Rows are copied in once per view, so a later configuration adds none. Without _content the
	// flag stays unset, and the next configuration tries again.
	if (!_content || std::exchange(m_HasCustomButtons, true)) return;
	for (const Ref<SceneObject>& original : configuration.CustomButtons()) if (original) AddRow(*original);
}

// Its name says where: "Row03" and whatever follows. Those after it get a new number.
void SettingsView::AddRow(const SceneObject& original)
{
	SceneObject* row = Copy(original, _content);
	row->SetLocalScale(1);
	// Characters four and five are the number, so "Row03_Shop" gives "03". A name under five
	// characters has none, and both characters must be read as a number.
	const std::string digits = row->Name().size() >= 5 ? row->Name().substr(3, 2) : "";
	int place = 0;
	const auto read = std::from_chars(digits.data(), digits.data() + digits.size(), place);
	const int last = int(_content->Children().size()) - 1;
	// Without a number the row goes just before the last one: with nine children, the copy
	// included, it gets index 7 and the old last row stays at the end.
	if (digits.empty() || read.ec != std::errc() || read.ptr != digits.data() + digits.size()) return row->SetSiblingIndex(std::max(last - 1, 0));
	row->SetSiblingIndex(std::min(place, last));
	// With nine children and "Row03", the copy takes index 3 and those at 4 to 8 become Row04 to
	// Row08. Whatever followed the number in their names is dropped.
	for (int next = place + 1; next <= last; ++next) _content->Children()[size_t(next)]->SetName(fmt::format("Row{:02}", next));
}

void SettingsView::UpdateEnabledSections()
{
	for (const auto& section : _sections) if (section) section->UpdateEnabledStatus();
	if (!_content) return;
	for (SceneObject* part : _content->Children())
	{
		const auto sections = part->GetAllBelow<Sections::SettingsSection>(true);
		// A part with no section anywhere below it is left as it is; any other stays as long as
		// one of its sections is enabled.
		if (!sections.empty()) part->SetActive(std::ranges::any_of(sections, [](const auto* each) { return each->IsSectionEnabled(); }));
	}
}

void SettingsView::OnViewOpened()
{
	VUIView::OnViewOpened();
	SwitchOthersCamerasOff();
	RadazSettingsEvents::OpenSettingsEvent();
}

void SettingsView::OnFocusGain()
{
	VUIView::OnFocusGain();
	UpdateEnabledSections();
}

void SettingsView::OnViewClosed()
{
	VUIView::OnViewClosed();
	// The list is emptied as it is read, so closing twice switches nothing on again. A camera
	// destroyed in the meantime is skipped.
	for (const auto& camera : std::exchange(m_CamerasOff, {})) if (camera) camera->SetEnabled(true);
	SettingsInitializer::ConfigurationUpdated().RemoveAllOf(this);
	RadazSettingsEvents::CloseSettingsEvent();
}

void SettingsView::SwitchOthersCamerasOff()
{
	for (const std::string& name : CameraManager::Instance().RegisteredKeys())
	{
		Camera* camera = name == "GUICamera" ? nullptr : CameraManager::Instance().FindCamera(name);
		// One that is off already isn't noted down, or closing would switch on a camera that was
		// off before this screen opened.
		if (!camera || !camera->IsEnabled()) continue;
		camera->SetEnabled(false);
		m_CamerasOff.emplace_back(camera);
	}
}

}
