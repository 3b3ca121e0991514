#pragma once
#include <deque>
#include <engine/core/Log.h>
#include <map>
#include <memory>
#include <optional>
#include <string>

namespace Radaz::CrashReports::Wrapper
{

using Attributes = std::map<std::string, std::string>;

// The service that sends crash reports, once it has been started.
class ICrashReportClient
{
public:
	virtual ~ICrashReportClient() = default;
	virtual void SetAttributes(const Attributes& attributes) = 0;
	virtual bool RecordsBreadcrumbs() const = 0;
	virtual void RecordBreadcrumb(const std::string& message, LogType logType, const std::optional<Attributes>& attributes) = 0;
};

class BreadcrumbData
{
public:
	explicit BreadcrumbData(std::string message = {}, Engine::LogType logType = Engine::LogType::Log, std::optional<Wrapper::Attributes> attributes = {})
		: _message(std::move(message)), _logType(logType), _attributes(std::move(attributes)) {}

	const std::string& Message() const { return _message; }
	Engine::LogType LogType() const { return _logType; }
	const std::optional<Wrapper::Attributes>& Attributes() const { return _attributes; }

private:
	std::string _message;
	Engine::LogType _logType;
	std::optional<Wrapper::Attributes> _attributes;
};

// What goes along with crash reports: attributes, and breadcrumbs of what happened before. Both may be handed over at any
// moment of the run; what comes before the client has started waits for it.
class CrashReportWrapper
{
public:
	static constexpr size_t MostBreadcrumbs = 50; // the latest

	static void SetAttributes(const Attributes& attributes);
	static void SetAttributes(const std::string& attributeName, const std::string& attributeValue) { SetAttributes({{attributeName, attributeValue}}); }
	static void LogBreadcrumb(const std::string& message, LogType logType = LogType::Log, const std::optional<Attributes>& attributes = {});

	static const std::optional<Attributes>& QueuedAttributes(); // none when nothing waits
	static std::deque<BreadcrumbData>& QueuedBreadcrumbs();

	static void SetClient(std::shared_ptr<ICrashReportClient> client);
};

}
