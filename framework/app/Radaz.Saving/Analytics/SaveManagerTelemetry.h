#pragma once
#include "../FileStorage/ISaveFile.h"
#include <deque>
#include <engine/core/Event.h>
#include <map>

namespace Radaz::Saving::Analytics
{

struct TelemetryEvent
{
	std::string Name;
	std::map<std::string, std::string> Parameters;
	bool IsWhitelistIgnored = false;
};

enum class SavingTelemetryEventType
{
	MismatchedHash,         // the save file's signature is wrong
	MismatchedLegacyHash,
	HashWriteException,
	SaveFileWriteException,
	HashReadException,
	SaveFileReadException,
	ModuleUpdateSuccess,    // the legacy file was taken over
	ModuleUpdateFailure,
	LegacyLoadingFailure,
};

// What went wrong with save files. The telemetry service drains the queue once it is there.
class SaveManagerTelemetry
{
public:
	static Event<>& EventQueued();
	static std::deque<TelemetryEvent>& QueuedEvents();
	static bool CloudEnabled() { return false; }

	static void LogException(const std::string& logType, SavingTelemetryEventType eventType, const std::exception& exception);
	static void LogException(const std::string& logType, const Exceptions::InvalidSignatureException& exception);
	static void LogEvent(const std::string& logType, SavingTelemetryEventType eventType, std::map<std::string, std::string> parameters = {});
};

}
