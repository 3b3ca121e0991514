/*
 * Runs the whole start-up from small data files and reads its order from a shared log. AddStartUp
 * writes the modules, the settings, the game's step and the scene, then a test loads that scene
 * and counts frames. Modules, game and closing action each append to the log as they are reached,
 * so one comparison shows both what ran and in which order. Failures are read from the run's own
 * log instead.
 */
#include "TestRun.h"
#include <Radaz.Initialization/AppInitializer.h>

using namespace Radaz::Initialization;

namespace
{

// Outlives a single test, so it has to be cleared before each start-up.
std::string s_LaunchLog;

class StepSettings : public ModuleSettings
{
public:
	float m_Delay = 0; // seconds; below 0 the module throws
	FIELDS(m_Delay)
};
// Lets the data files below name the class as an element; the same goes for the other registered
// classes.
REGISTER(StepSettings)

class Step : public ModuleInitializer<>
{
public:
	// Just the sign matters here: 0 succeeds at once, above 0 the module stays pending until
	// Finish is called, and below 0 it throws.
	float m_Delay = 0;

protected:
	void InitializeModule() override
	{
		// Logged before anything can fail, so a module that throws still shows up as started.
		s_LaunchLog += Name() + " ";
		if (m_Delay < 0) throw std::runtime_error("no power");
		if (m_Delay == 0) OnSuccess();
	}
	bool IsModuleInitialized() const override { return true; }

private:
	// Called by name from a test, to end the wait of a module with a positive delay at a chosen
	// frame.
	void Finish() { OnSuccess(); }
	FIELDS(m_Delay)
	METHODS(Finish)
};
REGISTER(Step)

class DisabledStep : public ModuleInitializer<StepSettings>
{
	void InitializeModule() override { OnSuccess(); }
	bool IsModuleInitialized() const override { return true; }
	FIELDS()
};
REGISTER(DisabledStep)

class Game : public GameInitializer
{
	bool m_IsBroken = false;
	void InitializeGame() override
	{
		s_LaunchLog += "game ";
		if (m_IsBroken) throw std::runtime_error("no wheel");
	}
	FIELDS(m_IsBroken)
};
REGISTER(Game)

class Launch : public ScriptableAction
{
	void Invoke() override { s_LaunchLog += "launch"; }
	FIELDS()
};
REGISTER(Launch)

void AddStartUp(TestRun& run, const std::string& modules)
{
	// Names in these files refer to each other without folder or ending: "first" in the module
	// list is data/first.xml.
	s_LaunchLog.clear();
	run.AddFile("data/screen.xml", "<InitializationInitializer/>");
	run.AddFile("data/screenSettings.xml", "<InitializationSettings _initializationScreen=\"Prefabs/Screen\"/>");
	run.AddFile("templates/Screen.xml", "<template><object name=\"Screen\"><InitializationScreen _root=\"#picture\"/><object name=\"Picture\" id=\"picture\"/></object></template>");
	run.AddFile("data/first.xml", "<Step/>");
	run.AddFile("data/slow.xml", "<Step m_Delay=\"1\"/>");
	run.AddFile("data/last.xml", "<Step/>");
	run.AddFile("data/broken.xml", "<Step m_Delay=\"-1\"/>");
	run.AddFile("data/vital.xml", "<Step m_Delay=\"-1\" _haltOnFailure=\"true\"/>");
	// Needs one module that succeeds and one that fails, so the failed one alone must hold it
	// back.
	run.AddFile("data/needy.xml", "<Step Dependencies=\"first broken\"/>");
	run.AddFile("data/disabled.xml", "<DisabledStep/>");
	run.AddFile("data/stepSettings.xml", "<StepSettings _isEnabled=\"false\"/>");
	run.AddFile("data/Initialization/FrameworkSettings.xml", "<FrameworkSettings _settings=\"stepSettings screenSettings\"/>");
	run.AddFile("data/Initialization/GameInitializer.xml", "<Game/>");
	run.AddFile("data/launch.xml", "<Launch/>");
	run.AddFile("scenes/initialization.xml", "<scene><object><AppInitializer _moduleInitializers=\"" + modules
		+ "\" _postInitializationActions=\"launch\"/></object></scene>");
	run.AddFile("scenes/other.xml", "<scene/>");
}

}

TEST_CASE("Modules start one a frame, then the game, then what follows")
{
	TestRun run;
	AddStartUp(run, "first slow last");
	App::LoadFirstScene("other"); // the start-up scene joins in
	run.Frame();
	CHECK(s_LaunchLog == "first ");
	run.Frame();
	CallByName(*Resources::Load<Step>("first"), "Finish"); // once more: nobody is waiting for that
	run.Frames(5);
	// Five frames pass and "last" still hasn't started, because "slow" hasn't reported success.
	// The extra Finish of "first" must not be taken for it.
	CHECK(s_LaunchLog == "first slow ");
	CallByName(*Resources::Load<Step>("slow"), "Finish");
	run.Frames(2);
	CHECK(s_LaunchLog == "first slow last game launch");
}

TEST_CASE("Failed modules say why, and start-up goes on without them unless they are vital")
{
	TestRun run;
	// Neither "needy" nor "disabled" gets as far as the log: one lacks a dependency, the other is
	// switched off in its settings. "vital" logs itself, throws and halts, so the second "first",
	// the game and the launch action are not reached.
	AddStartUp(run, "first broken needy disabled vital first");
	App::LoadFirstScene(Scenes::First);
	run.Frames(10);
	CHECK(run.Logged("Step: no power"));
	CHECK(run.Logged("Step: Uninitialized dependencies (Step)."));
	CHECK(run.Logged("DisabledStep: Module is disabled."));
	CHECK(run.Logged("Start-up goes on without DisabledStep."));
	CHECK(run.Logged("Start-up ends here"));
	CHECK(s_LaunchLog == "first broken vital ");
	CHECK(Scenes::FindOne<AppInitializer>()->HasHalted());
}

TEST_CASE("The screen stays until the game is ready, or for good when it can't be")
{
	const auto start = [](TestRun& run, const char* game)
	{
		AddStartUp(run, "screen first");
		// Replaces the file AddStartUp has just written, so it has to come after that call and
		// before the scene is loaded.
		run.AddFile("data/Initialization/GameInitializer.xml", game);
		App::LoadFirstScene(Scenes::First);
		run.Frames(2);
		// Two frames in, the modules have had their turn but the picture must still be there; two
		// frames later it depends on the game.
		CHECK(Scenes::FindObject("Picture"));
		run.Frames(2);
	};
	{
		TestRun run;
		start(run, "<Game/>");
		CHECK_FALSE(Scenes::FindObject("Picture"));
		CHECK(s_LaunchLog == "first game launch");
	}
	TestRun run;
	start(run, "<Game m_IsBroken=\"true\"/>");
	CHECK(run.Logged("no wheel"));
	CHECK(Scenes::FindObject("Picture"));
	CHECK(s_LaunchLog == "first game ");
}

TEST_CASE("Without a game's own step there is a warning, and what follows runs all the same")
{
	// AddStartUp isn't used, since it would write the game initializer whose absence is tested.
	TestRun run;
	run.AddFile("data/launch.xml", "<Launch/>");
	run.AddFile("scenes/initialization.xml", "<scene><object><AppInitializer _postInitializationActions=\"launch\"/></object></scene>");
	s_LaunchLog.clear();
	App::LoadFirstScene(Scenes::First);
	run.Frame();
	CHECK(run.Logged("Missing GameInitializer (\"Resources/Initialization/GameInitializer\")."));
	CHECK(s_LaunchLog == "launch");
}
