/*
 * Counts visits to the settings and sends the opening and closing events, with the state of the
 * suggested apps. The number of visits is saved and lasts beyond the run; the number of taps
 * starts again at each opening. Initialize has to come before the first opening, or the saved
 * total would be overwritten by a count that began at 0.
 */
#include "RadazSettingsEvents.h"
#include "../Configurations/UserPreferences.h"
#include "../Initialization/SettingsInitializer.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Analytics/Services/EventService.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/JsonMapper.h>
#include <engine/core/Log.h>

namespace Radaz::Settings::Telemetry
{

using Analytics::RadazTelemetry;
using Initialization::SettingsInitializer;
using Saving::SaveManager;

namespace
{

PerRun<SettingsTracking> s_Visits;

void TellVisits() { RadazTelemetry::SetCustomUserProperty(RadazSettingsEvents::TotalVisitsSettings, std::to_string(s_Visits->TotalSettingsViewedCount)); }

class SettingsEvent : public Analytics::Events::Event
{
	static constexpr const char* AlternateStore = "nb_storeadremoval_tapped";

	void Build() override
	{
		using Property = RadazSettingsEvents::EventProperty;
		Event::Build();
		RadazSettingsEvents::LogRemovalStatusUserProperty();
		AddProperty(Property::Name::AdRemovalStatus, RadazSettingsEvents::GetAdRemovalStatus());
		const bool isOffered = SettingsInitializer::Configuration().ShowSuggestedAppsToggle;
		// "0" means that the switch was offered and not tapped, which differs from its not being
		// offered at all.
		AddProperty(AlternateStore, isOffered ? std::to_string(RadazSettingsEvents::SettingsSessionTelemetryTracking().AlternateStoreButtonTappedCount) : Property::Value::NotAvailable);
	}
};

struct OpenEvent : SettingsEvent { std::string EventName() const override { return "OpenSettings"; } };
struct CloseEvent : SettingsEvent { std::string EventName() const override { return "CloseSettings"; } };

template <class T> void Send()
{
	auto* events = Core::CoreServices::Get<Analytics::Services::IEventService>();
	// Without an event service nothing is sent, but a visit has been counted and saved by then.
	if (!events) return;
	events->Create<T>();
	events->LogEvent<T>();
}

}

SettingsSessionTracking& RadazSettingsEvents::SettingsSessionTelemetryTracking()
{
	static PerRun<SettingsSessionTracking> s_Session;
	return *s_Session;
}

void RadazSettingsEvents::Initialize()
{
	const std::string saved = SaveManager::Instance().Load(SettingsTrackingTelemetry, "");
	if (!saved.empty()) Log::Guard(nullptr, [&] { *s_Visits = FromJson<SettingsTracking>(JsonValue::Read(saved)); });
	TellVisits();
	LogRemovalStatusUserProperty();
}

void RadazSettingsEvents::OpenSettingsEvent()
{
	// Reset before the opening event is built, so that it carries 0 taps, while the closing event
	// carries those made in between. A saved total of 4 becomes 5 here, and the 5 is both reported
	// and saved.
	SettingsSessionTelemetryTracking().ResetValues();
	++s_Visits->TotalSettingsViewedCount;
	TellVisits();
	SaveManager::Instance().Save(SettingsTrackingTelemetry, ToJson(*s_Visits).Write());
	Send<OpenEvent>();
}

void RadazSettingsEvents::CloseSettingsEvent() { Send<CloseEvent>(); }

void RadazSettingsEvents::LogRemovalStatusUserProperty() { RadazTelemetry::SetCustomUserProperty(IsDisableAdsEnabled, GetAdRemovalStatus()); }

std::string RadazSettingsEvents::GetAdRemovalStatus()
{
	using Value = EventProperty::Value;
	// Asked first, so the player's own choice isn't reported while the switch isn't offered, even
	// if it was stored earlier.
	if (!SettingsInitializer::Configuration().ShowSuggestedAppsToggle) return Value::Disabled;
	return Configurations::UserPreferences::DeactivateSuggestedApps() ? Value::AdsDisabled : Value::AdsEnabled;
}

}
