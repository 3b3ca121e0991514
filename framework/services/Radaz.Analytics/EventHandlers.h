#pragma once
#include "TelemetryEvent.h"

namespace Radaz::Analytics
{

// Those who want to see what is reported: a console for developers, a test.

class IEventHandler
{
public:
	virtual ~IEventHandler() = default;
	virtual void OnEventLogged(const std::string& name, const TelemetryParameters& parameters, bool isWhitelisted) = 0;
};

class ISavedEventHandler // names that were collected in earlier runs
{
public:
	virtual ~ISavedEventHandler() = default;
	virtual void OnEventLoaded(const std::string& name, const TelemetryParameters& parameters, bool isWhitelisted) = 0;
};

class ITimedEventHandler
{
public:
	virtual ~ITimedEventHandler() = default;
	virtual void OnTimedEventEnded(const std::string& name, const TelemetryParameters& parameters, bool isWhitelisted) = 0;
	virtual void OnTimedEventStarted(const std::string& name, const TelemetryParameters& parameters, bool isWhitelisted) = 0;
};

class IUserPropertyHandler
{
public:
	virtual ~IUserPropertyHandler() = default;
	virtual void OnUserPropertyUpdated(const std::string& name, const std::string& value) = 0;
	virtual void OnUserPropertyUpdated(const std::string& name, const TelemetryParameters& parameters) = 0;
};

}
