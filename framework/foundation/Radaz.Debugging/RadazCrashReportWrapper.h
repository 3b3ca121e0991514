/*
 * Passes attributes and breadcrumbs on to the crash report package unchanged and keeps no state,
 * so that the logging facade depends on this one class.
 */
#pragma once
#include <Radaz.CrashReports.Wrapper/CrashReportWrapper.h>

namespace Radaz::Debugging::CrashReports
{

// The logging facade's way to the crash reports.
class RadazCrashReportWrapper
{
public:
	using Attributes = Radaz::CrashReports::Wrapper::Attributes;
	using Target = Radaz::CrashReports::Wrapper::CrashReportWrapper;

	static void SetAttributes(const Attributes& attributes) { Target::SetAttributes(attributes); }
	static void SetAttributes(const std::string& attributeName, const std::string& attributeValue) { Target::SetAttributes(attributeName, attributeValue); }
	// Without attributes an empty optional goes on, which the target can tell from an empty set.
	static void LogBreadcrumb(const std::string& message, LogType logType = LogType::Log, const std::optional<Attributes>& attributes = {})
	{
		Target::LogBreadcrumb(message, logType, attributes);
	}
};

}
