#include "VideoPlayerViewTelemetry.h"
#include <Radaz.Analytics/RadazTelemetry.h>

namespace Radaz::Videos::Views
{

using Analytics::RadazTelemetry;

static std::string EventOf(const std::string& name) { return name == "RadazSplashScreen" ? "Intro.Radaz_" : name == "Intro" ? "Intro.Game_" : ""; }

static void ReportEnd(const std::string& name, const char* result)
{
	if (const std::string event = EventOf(name); !event.empty()) RadazTelemetry::LogEvent(event + "Completed", {{"result", result}});
}

void VideoPlayerViewTelemetry::OnPlaybackStarted(const std::string& name)
{
	if (const std::string event = EventOf(name); !event.empty()) RadazTelemetry::LogEvent(event + "Started");
}

void VideoPlayerViewTelemetry::OnPlaybackCompleted(const std::string& name) { ReportEnd(name, "not skipped"); }
void VideoPlayerViewTelemetry::OnPlaybackSkipped(const std::string& name) { ReportEnd(name, "skipped"); }

}
