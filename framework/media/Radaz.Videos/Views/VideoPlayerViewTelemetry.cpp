/*
 * Turns the start and end of certain films into telemetry events. EventOf looks the film's name up
 * and gives a prefix, to which the callers add what happened; an empty prefix means that nothing
 * is logged.
 */
#include "VideoPlayerViewTelemetry.h"
#include <Radaz.Analytics/RadazTelemetry.h>

namespace Radaz::Videos::Views
{

using Analytics::RadazTelemetry;

static std::string EventOf(const std::string& name)
{
	// The values are beginnings of event names: "Intro" gives "Intro.Game_Started" and later
	// "Intro.Game_Completed".
	static const std::map<std::string, std::string, Analytics::IgnoringCase> Events{{"RadazSplashScreen", "Intro.Radaz_"}, {"Intro", "Intro.Game_"}};
	const auto found = Events.find(name);
	return found == Events.end() ? "" : found->second;
}

static void ReportEnd(const std::string& name, const char* result)
{
	// Skipped films are logged as "Completed" too; only the result tells them apart.
	if (const std::string event = EventOf(name); !event.empty()) RadazTelemetry::LogEvent(event + "Completed", {{"result", result}});
}

void VideoPlayerViewTelemetry::OnPlaybackStarted(const std::string& name)
{
	if (const std::string event = EventOf(name); !event.empty()) RadazTelemetry::LogEvent(event + "Started");
}

void VideoPlayerViewTelemetry::OnPlaybackCompleted(const std::string& name) { ReportEnd(name, "not skipped"); }
void VideoPlayerViewTelemetry::OnPlaybackSkipped(const std::string& name) { ReportEnd(name, "skipped"); }

}
