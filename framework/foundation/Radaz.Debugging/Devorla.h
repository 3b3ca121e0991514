#pragma once
#include "RadazCrashReportWrapper.h"
#include <engine/core/Log.h>
#include <engine/files/NumberText.h>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Radaz::Debugging
{

// A logger that knows its tags and may leave some out.
class ITagLogger
{
public:
	virtual ~ITagLogger() = default;
	virtual bool IsTagEnabled(std::string_view tag) const = 0;
	virtual void SetTagEnabled(const std::string& tag, bool isEnabled) = 0;
};

class INativeLogger
{
public:
	virtual ~INativeLogger() = default;
	virtual void Log(std::string_view tag, std::string_view message) = 0;
};

// How all packages log: a tag for the package, a text, and the object that it is about, if any.
//
//     Devorla::LogWarning("FlowManager", "the view is not there", this);
//     Devorla::LogFormat("SaveManager", "{0} values in {1:0.0} ms", count, time);
//
// Exceptions are only written by a logger that knows tags (ConsoleLogger), and only if the tag is enabled there.
class Devorla
{
public:
	static constexpr const char* DefaultTag = "DEFAULT";

	// For tools that let developers choose among tags, and the names under which they keep them. The app itself reads none.
	static constexpr const char* AllTagsKey = "DEVORLA_ALL_TAGS";
	static constexpr const char* DisabledTagsKey = "DEVORLA_DISABLED_TAGS";
	static std::vector<std::string>& AllTags();
	static std::vector<std::string>& DisabledTags();

	static void Log(std::string_view message, const Object* context = nullptr) { Log(DefaultTag, message, context); }
	static void Log(std::string_view tag, std::string_view message, const Object* context = nullptr) { Engine::Log::Info(message, tag, context); }
	static void LogWarning(std::string_view message, const Object* context = nullptr) { LogWarning(DefaultTag, message, context); }
	static void LogWarning(std::string_view tag, std::string_view message, const Object* context = nullptr) { Engine::Log::Warning(message, tag, context); }
	static void LogError(std::string_view message, const Object* context = nullptr) { LogError(DefaultTag, message, context); }
	static void LogError(std::string_view tag, std::string_view message, const Object* context = nullptr) { Engine::Log::Error(message, tag, context); }
	static void LogException(const std::exception& exception, const Object* context = nullptr) { LogException(DefaultTag, exception, context); }
	static void LogException(std::string_view tag, const std::exception& exception, const Object* context = nullptr);
	static void LogException(std::string_view message, const Object* context = nullptr) { LogException(DefaultTag, message, context); }
	static void LogException(std::string_view tag, std::string_view message, const Object* context = nullptr);

	// A format and its values; the object that the line is about may stand before them. Numbers and dates read the same on
	// every device.
	template <class... Words> static void LogFormat(std::string_view tag, const Words&... words) { Write(LogType::Log, tag, Format(words...)); }
	template <class... Words> static void LogWarningFormat(std::string_view tag, const Words&... words) { Write(LogType::Warning, tag, Format(words...)); }
	template <class... Words> static void LogErrorFormat(std::string_view tag, const Words&... words) { Write(LogType::Error, tag, Format(words...)); }
	template <class... Words> static void LogExceptionFormat(std::string_view tag, const Words&... words) { Write(LogType::Exception, tag, Format(words...)); }

	static std::shared_ptr<INativeLogger>& NativeLogger(); // none unless somebody sets one
	static void LogNative(std::string_view tag, std::string_view message);

	static void SetCrashReportAttributes(const CrashReports::RadazCrashReportWrapper::Attributes& attributes)
	{
		CrashReports::RadazCrashReportWrapper::SetAttributes(attributes);
	}
	static void SetCrashReportAttributes(const std::string& attributeName, const std::string& attributeValue)
	{
		CrashReports::RadazCrashReportWrapper::SetAttributes(attributeName, attributeValue);
	}
	static void LogCrashReportBreadcrumb(const std::string& message, LogType logType = LogType::Log,
		const std::optional<CrashReports::RadazCrashReportWrapper::Attributes>& attributes = {})
	{
		CrashReports::RadazCrashReportWrapper::LogBreadcrumb(message, logType, attributes);
	}

	static std::string Serialize(const std::vector<std::string>& tags); // "A,B,"
	static std::vector<std::string> Deserialize(std::string_view tags); // also with blanks and semicolons between

private:
	struct Line
	{
		std::string text;
		const Object* context;
	};

	template <class... Values> static Line Format(std::string_view format, const Values&... values) { return {FormatText(format, values...), nullptr}; }
	template <class... Values> static Line Format(const Object* context, std::string_view format, const Values&... values)
	{
		return {FormatText(format, values...), context};
	}
	static void Write(LogType type, std::string_view tag, const Line& line);
};

}
