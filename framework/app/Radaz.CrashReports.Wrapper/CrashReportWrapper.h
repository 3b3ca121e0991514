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

// What a breadcrumb tells of, in the numbers that the settings add up.
enum class BreadcrumbKind { Manual = 1, Log = 2, Navigation = 4, WebRequest = 8, System = 16, User = 32, Configuration = 64 };

// Adds to all crash reports: a registered class of any package that derives from Object and this. It is asked for each report.
class IRadazDynamicAttributeProvider
{
public:
	virtual ~IRadazDynamicAttributeProvider() = default;
	virtual Attributes GetAttributes() const = 0;
};

// The service that sends crash reports, once it has been started.
class ICrashReportClient
{
public:
	virtual ~ICrashReportClient() = default;
	virtual void SetAttributes(const Attributes& attributes) = 0;
	virtual bool RecordsBreadcrumbs() const = 0;
	virtual void RecordBreadcrumb(const std::string& message, LogType logType, const std::optional<Attributes>& attributes, BreadcrumbKind kind) = 0;
};

class BreadcrumbData
{
public:
	explicit BreadcrumbData(std::string message = {}, Engine::LogType logType = Engine::LogType::Log, std::optional<Wrapper::Attributes> attributes = {},
		BreadcrumbKind kind = BreadcrumbKind::Manual) : _message(std::move(message)), _logType(logType), _attributes(std::move(attributes)), m_Kind(kind) {}

	const std::string& Message() const { return _message; }
	Engine::LogType LogType() const { return _logType; }
	const std::optional<Wrapper::Attributes>& Attributes() const { return _attributes; }
	BreadcrumbKind Kind() const { return m_Kind; }

private:
	std::string _message;
	Engine::LogType _logType;
	std::optional<Wrapper::Attributes> _attributes;
	BreadcrumbKind m_Kind;
};

// What goes along with crash reports: attributes, and breadcrumbs of what happened before. Both may be handed over at any
// moment of the run; what comes before the client has started waits for it.
class CrashReportWrapper
{
public:
	static constexpr size_t MostBreadcrumbs = 50; // the latest

	static void SetAttributes(const Attributes& attributes);
	static void SetAttributes(const std::string& attributeName, const std::string& attributeValue) { SetAttributes({{attributeName, attributeValue}}); }
	static void LogBreadcrumb(const std::string& message, LogType logType = LogType::Log, const std::optional<Attributes>& attributes = {},
		BreadcrumbKind kind = BreadcrumbKind::Manual);

	static const std::optional<Attributes>& QueuedAttributes(); // none when nothing waits
	static std::deque<BreadcrumbData>& QueuedBreadcrumbs();

	static void SetClient(std::shared_ptr<ICrashReportClient> client);
};

}
