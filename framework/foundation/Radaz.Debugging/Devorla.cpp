/*
 * Sends log lines to the engine's log and lets a console logger take the receiver's place there to
 * drop lines by tag. A line that reaches ConsoleLogger::Write has its tag recorded and checked,
 * then goes on to the receiver that was replaced, or to the terminal if there was none. Exceptions
 * are checked earlier, in the facade. Both ways rest on s_defaultLogger and s_consoleLogger, which
 * are set and cleared together.
 */
#include "ConsoleLogger.h"
#include <Radaz.Types/Errors.h>
#include <algorithm>
#include <engine/core/PerRun.h>
#include <engine/core/Values.h>
#include <engine/files/Unicode.h>

namespace Radaz::Debugging
{

namespace
{

// Set while a console logger is installed: whom it has replaced.
PerRun<std::shared_ptr<LogReceiver>> s_defaultLogger;
PerRun<std::shared_ptr<ConsoleLogger>> s_consoleLogger;

char Lower(char c) { return c >= 'A' && c <= 'Z' ? char(c + 'a' - 'A') : c; }

}

// ---- the facade ----

void Devorla::LogException(std::string_view tag, const std::exception& exception, const Object* context)
{
	if (*s_consoleLogger && (*s_consoleLogger)->IsTagEnabled(tag)) Engine::Log::Exception(exception, tag, context);
}

void Devorla::LogException(std::string_view tag, std::string_view message, const Object* context)
{
	LogException(tag, std::runtime_error(std::string(message)), context);
}

void Devorla::Write(LogType type, std::string_view tag, const Line& line)
{
	if (type == LogType::Exception) LogException(tag, line.text, line.context);
	else Engine::Log::Write(type, tag, line.text, line.context);
}

std::vector<std::string>& Devorla::AllTags()
{
	static PerRun<std::vector<std::string>> s_AllTags;
	return *s_AllTags;
}

std::vector<std::string>& Devorla::DisabledTags()
{
	static PerRun<std::vector<std::string>> s_DisabledTags;
	return *s_DisabledTags;
}

std::shared_ptr<INativeLogger>& Devorla::NativeLogger()
{
	static PerRun<std::shared_ptr<INativeLogger>> s_NativeLogger;
	return *s_NativeLogger;
}

void Devorla::LogNative(std::string_view tag, std::string_view message)
{
	if (const auto logger = NativeLogger()) logger->Log(tag, message);
}

std::string Devorla::Serialize(const std::vector<std::string>& tags)
{
	std::string text;
	// A tag must have no blank, comma or semicolon inside: "A B" would come back from Deserialize
	// as two tags.
	for (const std::string_view tag : tags) if (const auto trimmed = TrimBlanks(tag); !trimmed.empty()) text.append(trimmed).append(",");
	return text;
}

std::vector<std::string> Devorla::Deserialize(std::string_view tags)
{
	std::string blanks(tags);
	std::replace_if(blanks.begin(), blanks.end(), [](char c) { return c == ',' || c == ';'; }, ' ');
	std::vector<std::string> list;
	for (const std::string_view tag : Words(blanks)) list.emplace_back(tag);
	return list;
}

// ---- the logger that knows tags ----

bool ConsoleLogger::IgnoreCase::operator()(std::string_view a, std::string_view b) const
{
	// Only A to Z are folded, so "FlowManager" equals "flowmanager"; other letters must match byte
	// for byte.
	return std::lexicographical_compare(a.begin(), a.end(), b.begin(), b.end(), [](char x, char y) { return Lower(x) < Lower(y); });
}

void ConsoleLogger::AddTag(std::string_view tag)
{
	// The spelling seen first is the one that stays, and listeners get that stored string.
	if (!m_Tags.contains(tag)) TagAdded(*this, *m_Tags.emplace(tag).first);
}

void ConsoleLogger::SetTagEnabled(const std::string& tag, bool isEnabled)
{
	AddTag(tag);
	// The sets report whether anything changed, so disabling a tag twice raises TagDisabled once.
	if (isEnabled && m_DisabledTags.erase(tag)) TagEnabled(*this, tag);
	if (!isEnabled && m_DisabledTags.insert(tag).second) TagDisabled(*this, tag);
}

void ConsoleLogger::RemoveTag(std::string tag)
{
	// Also forgets that the tag was disabled: if a later line brings it back, it starts enabled.
	m_DisabledTags.erase(tag);
	if (m_Tags.erase(tag)) TagRemoved(*this, tag);
}

void ConsoleLogger::Write(LogType type, std::string_view tag, std::string_view text, const Object* about)
{
	// Lines without a tag are not recorded and can't be switched off here.
	if (!tag.empty())
	{
		AddTag(tag);
		if (!IsTagEnabled(tag)) return;
	}
	if (const auto logger = *s_defaultLogger) logger->Write(type, tag, text, about);
	else WriteToTerminal(type, tag, text);
}

void ConsoleLogger::SetEngineLogger(std::shared_ptr<ConsoleLogger> logger)
{
	if (!logger) throw ArgumentNullError("logger");
	// Puts the replaced receiver back first. Otherwise, installing the same logger twice would
	// store it as its own default, and Write would call itself without end.
	ResetEngineLogger();
	*s_defaultLogger = Engine::Log::SetReceiver(logger);
	*s_consoleLogger = std::move(logger);
}

void ConsoleLogger::ResetEngineLogger()
{
	if (*s_consoleLogger) Engine::Log::SetReceiver(std::exchange(*s_defaultLogger, nullptr));
	*s_consoleLogger = nullptr;
}

}
