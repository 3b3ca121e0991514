#pragma once
#include <engine/core/Component.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Log.h>
#include <filesystem>
#include <functional>
#include <string>
#include <vector>

namespace Engine
{

// Plays the app by a text, one command a line: the same in a window at normal speed and without one on a virtual clock.
//
//     wait for PlayButton
//     tap PlayButton
//     drag 0 -300 to 0 200
//     picture build/menu.png
//
// docs/playing.md lists all commands. Packages add their own beside their code:
//
//     static Routine WaitForView(Script& script, Script::Words words) { ... co_await Until(...); }
//     static ScriptCommand s_Command("view", "view KEY: waits until this view is shown", &WaitForView);
//
// What goes wrong ends the run: script.Fail("no such view"), an exception, or any error line in the log that the script
// didn't expect.
class Script : public Component
{
public:
	using Words = std::vector<std::string>;

	static Script& Play(const std::filesystem::path& file); // a missing file throws
	static Script& PlayText(const std::string& text, std::string name = "script");

	bool HasEnded() const { return m_HasEnded; }
	const std::string& Failure() const { return m_Failure; } // "menu.play:3: ..."; empty when all went well

	// For commands.
	[[noreturn]] static void Fail(const std::string& what) { throw std::runtime_error(what); }
	static SceneObject& Object(const std::string& name); // by name or path; fails when it isn't there
	static float Number(const std::string& word);
	static glm::vec2 Place(const Words& words, size_t& next); // an object's, or two numbers in the world; in pixels
	void ExpectError(std::string text) { m_ExpectedErrors.push_back(std::move(text)); }
	bool WasLogged(std::string_view text) const;

private:
	Routine Run();
	Routine RunLine(std::string line);
	void OnLog(LogType type, std::string_view text);

	std::string m_Name;
	std::vector<std::string> m_Lines;
	int m_Line = 0;
	std::vector<std::string> m_Log;
	std::vector<std::string> m_ExpectedErrors;
	std::string m_Failure;
	bool m_HasEnded = false;
};

struct ScriptCommand
{
	using Body = Routine (*)(Script& script, Script::Words words);

	ScriptCommand(std::string name, std::string help, Body body);
	static std::string Help(); // of all commands, a line each
};

// Random fingers that tap, drag and hold, and now and then the back key. The same seed does the same.
class Monkey : public Component
{
public:
	static Monkey& Start(int seed);

private:
	Routine Play();
	glm::vec2 AnyPlace();

	RandomGenerator m_Random;
};

// The tree of objects with their components and fields, as text.
std::string DumpScenes();

}
