/*
 * Turns each log call into one line and hands it on. The level functions and the two for
 * exceptions all end in Write, which tells the listeners first, then asks the filter, then passes
 * the line to the receiver or, without one, to the terminal. One mutex guards the settings and is
 * held through the whole of Write, so lines from several threads come out one after another.
 */
#include "Log.h"
#include "Errors.h"
#include "PerRun.h"
#include "TypeName.h"
#include <cstdio>
#include <mutex>

namespace Engine
{

namespace
{

// Recursive because Write holds it while IsAllowed takes it again, and because a listener or
// receiver may itself log on the same thread.
std::recursive_mutex s_LogMutex;
PerRun<std::shared_ptr<LogReceiver>> s_Receiver;
PerRun<bool> s_IsEnabled{true};
PerRun<LogType> s_FilterLogType{LogType::Log};
PerRun<std::vector<std::function<void(LogType, std::string_view, std::string_view)>>> s_Listeners;

// Error is 0, Assert 1, Warning 2 and Log 3, with Exception put before them at -1. With the filter
// at Warning, an Assert passes (1 <= 2) and a Log doesn't (3 <= 2 fails).
constexpr int PlaceOf(LogType type) { return type == LogType::Exception ? -1 : int(type); } // the most serious first

}

void WriteToTerminal(LogType type, std::string_view tag, std::string_view text)
{
	// In the order of LogType, whose value is the index: a new kind needs its word at the same
	// place.
	static constexpr const char* words[] = {"error: ", "assert: ", "warning: ", "", "exception: "};
	std::string line = words[int(type)];
	if (!tag.empty()) line.append("[").append(tag).append("] ");
	line.append(text).append("\n");
	std::fputs(line.c_str(), type == LogType::Log ? stdout : stderr);
}

void Log::Write(LogType type, std::string_view tag, std::string_view text, const Object* about)
{
	const std::lock_guard lock(s_LogMutex);
	// Goes through a copy, since a listener that adds another one would otherwise grow the vector
	// under this loop.
	for (auto& listener : std::vector(*s_Listeners)) listener(type, tag, text);
	if (!IsAllowed(type)) return;
	// The local shared_ptr keeps the receiver alive to the end of its Write, even if it puts
	// another in its own place meanwhile.
	if (const auto receiver = *s_Receiver) receiver->Write(type, tag, text, about);
	else WriteToTerminal(type, tag, text);
}

void Log::Info(std::string_view text, std::string_view tag, const Object* about) { Write(LogType::Log, tag, text, about); }
void Log::Warning(std::string_view text, std::string_view tag, const Object* about) { Write(LogType::Warning, tag, text, about); }
void Log::Error(std::string_view text, std::string_view tag, const Object* about) { Write(LogType::Error, tag, text, about); }

void Log::Exception(const std::exception& error, std::string_view tag, const Object* about)
{
	std::string text = SimpleName(typeid(error)) + ": " + error.what();
	if (!dynamic_cast<const std::runtime_error*>(&error)) text += PlaceOfThrow(error); // those are of files, and tell theirs
	if (about) text += " (in " + SimpleName(typeid(*about)) + ")";
	Write(LogType::Exception, tag, text, about);
}

void Log::Caught(const Object* about)
{
	// Throws the current exception again to learn its type. Outside a catch block there is none,
	// and this would end the program.
	try { throw; }
	catch (const std::exception& error) { Exception(error, {}, about); }
	catch (...) { Exception(std::runtime_error("something was thrown that is no std::exception"), {}, about); }
}

bool Log::IsEnabled()
{
	const std::lock_guard lock(s_LogMutex);
	return *s_IsEnabled;
}

void Log::SetEnabled(bool isEnabled)
{
	const std::lock_guard lock(s_LogMutex);
	*s_IsEnabled = isEnabled;
}

LogType Log::FilterLogType()
{
	const std::lock_guard lock(s_LogMutex);
	return *s_FilterLogType;
}

void Log::SetFilterLogType(LogType leastSerious)
{
	const std::lock_guard lock(s_LogMutex);
	*s_FilterLogType = leastSerious;
}

bool Log::IsAllowed(LogType type) { return IsEnabled() && PlaceOf(type) <= PlaceOf(FilterLogType()); }

std::shared_ptr<LogReceiver> Log::SetReceiver(std::shared_ptr<LogReceiver> receiver)
{
	const std::lock_guard lock(s_LogMutex);
	return std::exchange(*s_Receiver, std::move(receiver));
}

void Log::AddListener(std::function<void(LogType, std::string_view, std::string_view)> listener)
{
	const std::lock_guard lock(s_LogMutex);
	s_Listeners->push_back(std::move(listener));
}

}
