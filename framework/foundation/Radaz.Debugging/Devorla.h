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

	static void Log(std::string_view message, const Object* context = nullptr) { Log(DefaultTag, message, context); }
	static void Log(std::string_view tag, std::string_view message, const Object* context = nullptr) { Engine::Log::Info(message, tag, context); }
	static void LogWarning(std::string_view message, const Object* context = nullptr) { LogWarning(DefaultTag, message, context); }
	static void LogWarning(std::string_view tag, std::string_view message, const Object* context = nullptr) { Engine::Log::Warning(message, tag, context); }
	static void LogError(std::string_view message, const Object* context = nullptr) { LogError(DefaultTag, message, context); }
	static void LogError(std::string_view tag, std::string_view message, const Object* context = nullptr) { Engine::Log::Error(message, tag, context); }
	static void LogException(const std::exception& exception, const Object* context = nullptr) { LogException(DefaultTag, exception, context); }
	static void LogException(std::string_view tag, const std::exception& exception, const Object* context = nullptr);
	static void LogException(std::string_view tag, const std::string& message, const Object* context = nullptr);

	// Numbers and dates read the same on every device.
	template <class... Parameters> static void LogFormat(std::string_view tag, std::string_view format, const Parameters&... parameters)
	{
		Log(tag, FormatText(format, parameters...));
	}
	template <class... Parameters> static void LogWarningFormat(std::string_view tag, std::string_view format, const Parameters&... parameters)
	{
		LogWarning(tag, FormatText(format, parameters...));
	}
	template <class... Parameters> static void LogErrorFormat(std::string_view tag, std::string_view format, const Parameters&... parameters)
	{
		LogError(tag, FormatText(format, parameters...));
	}
	template <class... Parameters> static void LogExceptionFormat(std::string_view tag, std::string_view format, const Parameters&... parameters)
	{
		LogException(tag, FormatText(format, parameters...));
	}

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
};

}
