/*
 * Turns trouble with save files into telemetry events and keeps them in a queue. Both forms of
 * LogException end in LogEvent, which adds the event first and raises EventQueued afterwards, so a
 * listener finds it already in the queue.
 */
#include "SaveManagerTelemetry.h"
#include <Radaz.Debugging/Devorla.h>
#include <engine/core/App.h>
#include <engine/core/EnumNames.h>
#include <engine/core/PerRun.h>
#include <engine/files/Base64.h>

namespace Radaz::Saving::Analytics
{

Event<>& SaveManagerTelemetry::EventQueued()
{
	// Made at the first call, so that it is there however early somebody asks.
	static PerRun<Event<>> s_EventQueued;
	return *s_EventQueued;
}

std::deque<TelemetryEvent>& SaveManagerTelemetry::QueuedEvents()
{
	static PerRun<std::deque<TelemetryEvent>> s_QueuedEvents;
	return *s_QueuedEvents;
}

void SaveManagerTelemetry::LogException(const std::string& logType, SavingTelemetryEventType eventType, const std::exception& exception)
{
	// The warning is for debug builds, the event for all.
	if (App::IsDebugBuild()) Debugging::Devorla::LogWarning(logType, exception.what());
	LogEvent(logType, eventType, {{"EXCEPTION", exception.what()}});
}

void SaveManagerTelemetry::LogException(const std::string& logType, const Exceptions::InvalidSignatureException& exception)
{
	// An empty text goes out as the word "null", as for a file that has no signature.
	const auto orNull = [](const std::string& text) { return text.empty() ? "null" : text; };
	LogEvent(logType, SavingTelemetryEventType::MismatchedHash, {{"expectedSignature", orNull(ToBase64(exception.ExpectedSignature))},
		{"signature", orNull(ToBase64(exception.Signature))}, {"signedData", orNull(exception.SignedData)}});
}

void SaveManagerTelemetry::LogEvent(const std::string& logType, SavingTelemetryEventType eventType, std::map<std::string, std::string> parameters)
{
	// Set last: these two replace a caller's parameters of the same names.
	parameters["eventType"] = EnumName(eventType);
	parameters["TYPE"] = logType;
	QueuedEvents().push_back({"DEBUG", std::move(parameters), true});
	EventQueued()();
}

}
