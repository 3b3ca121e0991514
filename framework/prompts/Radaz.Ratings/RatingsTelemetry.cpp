/*
 * Keeps lifetime counts of how the faces popup was answered and reports rating events. Initialize
 * has to run before Count, or the saved numbers would be overwritten by a count from zero. Each
 * change is written to the user data at once and sent on as a user property.
 */
#include "RatingsTelemetry.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.UserData/RadazUserData.h>
#include <engine/core/JsonMapper.h>
#include <engine/core/Log.h>

namespace Radaz::Ratings
{

using Analytics::RadazTelemetry;
using UserData::UserDataManager;

namespace
{

PerRun<RateThisAppTracking> s_Tracking;

// Ties each counter to its property name through a member pointer, so Initialize and Count share
// one list. A new counter needs an entry here to be reported.
constexpr std::pair<const char*, int RateThisAppTracking::*> Properties[] = {{"nb_rating_popup_xbutton", &RateThisAppTracking::CloseButtonPopupCount},
	{"nb_rating_popup_happy", &RateThisAppTracking::HappyFacePopupCount}, {"nb_rating_popup_neutral", &RateThisAppTracking::NeutralFacePopupCount}};

std::string CurrentView(const char* otherwise)
{
	// A missing flow manager, a missing view and a view without a key all lead to the fallback
	// name.
	const auto* view = Flow::FlowManager::IsInstanceNull() ? nullptr : Flow::FlowManager::Instance().CurrentView();
	return view && !view->Key.empty() ? view->Key : otherwise;
}

}

const RateThisAppTracking& RatingsTelemetry::RatingsTracking() { return *s_Tracking; }

void RatingsTelemetry::Initialize(bool isPopupShown)
{
	std::string saved = UserDataManager::LoadString(SaveKey);
	// An old entry is read, removed from the save data and written to the user data, so the move
	// happens once.
	if (saved.empty() && !(saved = Saving::SaveManager::Instance().Load(SaveKey, "")).empty()) // where older versions kept it
	{
		Saving::SaveManager::Instance().Remove(SaveKey);
		UserDataManager::SaveString(SaveKey, saved);
	}
	// Text that can't be read leaves the counters at zero and logs a warning, and the launch goes
	// on.
	try { if (!saved.empty()) *s_Tracking = FromJson<RateThisAppTracking>(JsonValue::Read(saved)); }
	catch (const std::exception& error) { Log::Warning(error.what(), SaveKey); }
	for (const auto& [name, count] : Properties) RadazTelemetry::SetUserProperty(name, isPopupShown ? std::to_string((*s_Tracking).*count) : "NoRatingsPopup");
}

void RatingsTelemetry::Count(int RateThisAppTracking::*what)
{
	const int now = ++((*s_Tracking).*what);
	// Comparing member pointers finds the property: a third happy answer sends "3" as
	// nb_rating_popup_happy.
	for (const auto& [name, count] : Properties) if (count == what) RadazTelemetry::SetUserProperty(name, std::to_string(now));
	UserDataManager::SaveString(SaveKey, ToJson(*s_Tracking).Write());
}

void RatingsTelemetry::Reset()
{
	*s_Tracking = {};
	// Zeros are written instead of removing the entry, as Initialize would take an empty one as a
	// cue to look in the old place.
	UserDataManager::SaveString(SaveKey, ToJson(*s_Tracking).Write());
}

void RatingsTelemetry::LogRequest() { RadazTelemetry::LogEvent("RequestRatingPrompt", {{"entry_point", CurrentView("unkownLocation")}}); }
void RatingsTelemetry::LogRateThisApp() { RadazTelemetry::LogEvent("RateThisApp", {{"Location", CurrentView("Unknown")}}); }

void RatingsTelemetry::LogClosed(const std::string& entryPoint, const std::string& closeReason)
{
	RadazTelemetry::LogEvent("CloseRatingPopup", {{"entry_point", entryPoint}, {"close_reason", closeReason}});
}

}
