/*
 * Runs a script as a routine, one line after the other. Commands enter a shared table while the
 * program starts, and each line looks up its command there by its first word. Errors reach the
 * same failure text on two ways: thrown by a command, or seen in the log. As soon as that text is
 * set, no further step is taken.
 */
#include "Script.h"
#include "LogWatch.h"
#include <algorithm>
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <engine/files/FileAccess.h>
#include <fmt/format.h>
#include <map>
#include <sstream>

namespace Engine
{

namespace
{

constexpr float LongestStart = 10; // seconds

struct Command
{
	std::string help;
	ScriptCommand::Body body;
};

// The map is made at its first use, because commands register from statics of other files, whose
// order of construction isn't fixed. Being sorted, it also gives the help its order.
std::map<std::string, Command, std::less<>>& Commands() // filled while the program's statics are made
{
	static std::map<std::string, Command, std::less<>> s_Commands;
	return s_Commands;
}

ScriptCommand::Body BodyOf(const std::string& name)
{
	const auto command = Commands().find(name);
	if (command == Commands().end()) Script::Fail("there is no command \"" + name + "\"; ./play --help lists them all");
	return command->second.body;
}

}

// A second command of the same name replaces the first.
ScriptCommand::ScriptCommand(std::string name, std::string help, Body body) { Commands()[std::move(name)] = {std::move(help), body}; }

std::string ScriptCommand::Help()
{
	std::string text;
	for (const auto& [name, command] : Commands())
	{
		std::istringstream lines(command.help);
		for (std::string line; std::getline(lines, line);)
		{
			// "movie end: to here" is split into "movie end", padded to 36 characters, and "to
			// here". A line without a colon and blank is printed whole.
			const size_t colon = std::min(line.find(": "), line.size());
			const std::string meaning = colon == line.size() ? "" : line.substr(colon + 2);
			text += meaning.empty() ? fmt::format("  {}\n", line) : fmt::format("  {:<36}{}\n", line.substr(0, colon), meaning);
		}
	}
	return text;
}

Script& Script::Play(const std::filesystem::path& file, std::function<bool()> isReady)
{
	return PlayText(ReadTextFile(file), file.filename().string(), std::move(isReady));
}

Script& Script::PlayText(const std::string& text, std::string name, std::function<bool()> isReady)
{
	SceneObject* object = SceneObject::New("Script");
	Scenes::KeepAcrossLoads(*object);
	Script& script = *object->Add<Script>();
	script.m_Name = std::move(name);
	script.m_IsReady = std::move(isReady);
	// Empty lines are kept too, so that an index in m_Lines still matches the line of the file. A
	// line feed at the very end gives one more empty line, which does nothing.
	for (size_t begin = 0; begin <= text.size();)
	{
		const size_t end = std::min(text.find('\n', begin), text.size());
		script.m_Lines.push_back(text.substr(begin, end - begin));
		begin = end + 1;
	}
	// Watches before the routine starts, so that errors of its first step count.
	WatchLog(script, [&script](LogType type, std::string_view line) { script.OnLog(type, line); });
	script.StartRoutine(script.Run());
	return script;
}

void Script::OnLog(LogType type, std::string_view text)
{
	m_Log.emplace_back(text);
	if (!IsError(type) || !m_Failure.empty() || m_HasEnded) return;
	// It is enough that an expected text occurs somewhere in the logged line.
	const bool isExpected = std::any_of(m_ExpectedErrors.begin(), m_ExpectedErrors.end(), [&](auto& each) { return text.find(each) != text.npos; });
	if (!isExpected) m_Failure = fmt::format("{}:{}: {}", m_Name, m_Line, text);
}

void Script::AppIsEnding()
{
	if (!m_HasEnded && m_Failure.empty()) m_Failure = fmt::format("{}:{}: the app has ended before the script", m_Name, m_Line);
}

Routine Script::Run()
{
	const float latest = Time::RealSinceStart() + LongestStart;
	for (; m_IsReady && !m_IsReady() && m_Failure.empty(); co_await NextFrame())
		if (Time::RealSinceStart() > latest) m_Failure = m_Name + ": the app doesn't start";
	while (m_Line < int(m_Lines.size()) && m_Failure.empty() && !m_HasEnded)
	{
		// m_Line counts on before the command runs, so messages name lines from 1: the line at
		// index 2 is reported as 3.
		Routine command = RunLine(m_Lines[m_Line++]);
		// The command is stepped by hand rather than awaited, so that its exceptions are caught
		// here and an error in the log stops it between two steps. End() doesn't cut it short; it
		// only keeps the next line from starting.
		while (m_Failure.empty())
		{
			try
			{
				if (!command.Step()) break;
			}
			catch (const std::exception& error)
			{
				m_Failure = fmt::format("{}:{}: {}", m_Name, m_Line, error.what());
			}
			if (m_Failure.empty()) co_await command.CurrentWait();
		}
	}
	// Set after a failure as well; from here on, errors in the log and the app's end change
	// nothing.
	m_HasEnded = true;
}

Routine Script::RunLine(std::string text)
{
	ScriptLine line(text);
	if (line.AtEnd()) co_return;
	if (line.Take("if"))
	{
		if (!line.Take("there")) Fail("after \"if\" comes \"there\" and an object's name");
		// Without the object the rest of the line isn't even looked at, so a wrong command there
		// goes unnoticed.
		if (!Find(line.Text("an object's name"))) co_return;
	}
	const ScriptCommand::Body body = BodyOf(line.Text("a command"));
	co_await body(*this, line);
	// Checked after the command, which has already done its work when a word too many fails.
	line.ExpectEnd();
}

bool Script::WasLogged(std::string_view text) const
{
	return std::any_of(m_Log.begin(), m_Log.end(), [&](const std::string& line) { return line.find(text) != line.npos; });
}

SceneObject* Script::Find(const std::string& name)
{
	// "Menu/Sub/Button" looks for "Menu" in the scenes, then for "Sub/Button" below it. An
	// inactive object counts as none.
	const size_t slash = name.find('/');
	SceneObject* found = Scenes::FindObject(name.substr(0, slash));
	if (found && slash != name.npos) found = found->Find(std::string_view(name).substr(slash + 1));
	return found && found->IsActiveInHierarchy() ? found : nullptr;
}

}
