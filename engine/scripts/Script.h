#pragma once
#include "ScriptLine.h"
#include <engine/core/Component.h>
#include <engine/core/Log.h>
#include <filesystem>

namespace Engine
{

// Plays the app by a text, one command a line: the same in a window at normal speed and without one on a virtual clock.
//
//     wait for PlayButton
//     tap PlayButton
//     drag 0 -300 to 0 200
//     picture build/menu.png
//
// `./play --help` lists all commands. Packages add their own beside their code:
//
//     static Routine WaitForView(Script&, ScriptLine& line)
//     {
//         const std::string key = line.Text("a view's key");
//         while (!IsShown(key)) co_await NextFrame();
//     }
//     static const ScriptCommand s_View("view", "view KEY: waits until this view is shown", &WaitForView);
//
// What goes wrong ends the run: Script::Fail("no such view"), an exception, or any error line in the log that the script
// didn't expect.
class Script : public Component
{
public:
	// The first line waits until the app is ready, if somebody can tell. A missing file throws.
	static Script& Play(const std::filesystem::path& file, std::function<bool()> isReady = {});
	static Script& PlayText(const std::string& text, std::string name = "script", std::function<bool()> isReady = {});

	bool HasEnded() const { return m_HasEnded || !m_Failure.empty(); }
	const std::string& Failure() const { return m_Failure; } // "menu.play:3: ..."; empty when all went well
	void AppIsEnding(); // before the script has ended, that is a failure

	// For commands.
	[[noreturn]] static void Fail(const std::string& what) { throw std::runtime_error(what); }
	static SceneObject* Find(const std::string& name); // "Button", "Menu/Button"; none when it isn't there
	void ExpectError(std::string text) { m_ExpectedErrors.push_back(std::move(text)); }
	bool WasLogged(std::string_view text) const;
	void End() { m_HasEnded = true; } // what follows is left out

private:
	Routine Run();
	Routine RunLine(std::string text);
	void OnLog(LogType type, std::string_view text);

	std::string m_Name;
	std::function<bool()> m_IsReady;
	std::vector<std::string> m_Lines;
	int m_Line = 0;
	std::vector<std::string> m_Log;
	std::vector<std::string> m_ExpectedErrors;
	std::string m_Failure;
	bool m_HasEnded = false;
};

struct ScriptCommand
{
	using Body = Routine (*)(Script& script, ScriptLine& line);

	// The help has a line for each form of the command, with its meaning behind a colon.
	ScriptCommand(std::string name, std::string help, Body body);
	static std::string Help(); // of all commands
};

}
