#pragma once
#include "Event.h"
#include <string>
#include <string_view>

namespace Engine
{

enum class LogType { Error, Assert, Warning, Log, Exception };
constexpr bool IsError(LogType type) { return type != LogType::Log && type != LogType::Warning; }

// Where log lines go. Whoever wants to filter, keep or forward them takes the place of the one that writes to the
// terminal. Lines may come from any thread.
class LogReceiver
{
public:
	virtual ~LogReceiver() = default;
	virtual void Write(LogType type, std::string_view tag, std::string_view text, const Object* about) = 0;
};

void WriteToTerminal(LogType type, std::string_view tag, std::string_view text);

// The engine's logger. Tag and object are optional: Log::Warning("no sound card"), Log::Error("full", "SaveManager").
class Log
{
public:
	static void Info(std::string_view text, std::string_view tag = {}, const Object* about = nullptr);
	static void Warning(std::string_view text, std::string_view tag = {}, const Object* about = nullptr);
	static void Error(std::string_view text, std::string_view tag = {}, const Object* about = nullptr);
	static void Exception(const std::exception& error, std::string_view tag = {}, const Object* about = nullptr);
	static void Write(LogType type, std::string_view tag, std::string_view text, const Object* about = nullptr);

	// What is written at all: nothing while it is switched off, else what is as serious as the filter's kind or more so.
	// Those who listen hear everything.
	static bool IsEnabled();
	static void SetEnabled(bool isEnabled);
	static LogType FilterLogType(); // LogType::Log at first: all
	static void SetFilterLogType(LogType leastSerious);
	static bool IsAllowed(LogType type);

	// Hands back the one that wrote before. None stands for the terminal.
	static std::shared_ptr<LogReceiver> SetReceiver(std::shared_ptr<LogReceiver> receiver);

	// Everybody may listen, whatever the receiver does with a line. Called on the thread that logs.
	static void AddListener(std::function<void(LogType, std::string_view tag, std::string_view text)> listener);

	static void Caught(const Object* about); // whatever the catch block around it has caught

	// Runs one hook or callback: an error in it is logged and ends that call only.
	template <class Function>
	static bool Guard(const Object* about, Function&& call)
	{
		try
		{
			call();
			return true;
		}
		catch (...)
		{
			Caught(about);
		}
		return false;
	}
};

}
