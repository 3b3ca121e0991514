#include "TestRun.h"
#include <Radaz.Initialization/AppInitializer.h>

using namespace Radaz::Initialization;

namespace
{

std::string s_Log;

class StepSettings : public ModuleSettings
{
public:
	float m_Delay = 0; // seconds; below 0 the module throws
	FIELDS(m_Delay)
};
REGISTER(StepSettings)

class Step : public ModuleInitializer<>
{
public:
	float m_Delay = 0;

protected:
	void InitializeModule() override
	{
		s_Log += Name() + " ";
		if (m_Delay < 0) throw std::runtime_error("no power");
		if (m_Delay == 0) OnSuccess();
	}
	bool IsModuleInitialized() const override { return true; }

private:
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
	void InitializeGame() override { s_Log += "game "; }
	FIELDS()
};
REGISTER(Game)

class Launch : public ScriptableAction
{
	void Invoke() override { s_Log += "launch"; }
	FIELDS()
};
REGISTER(Launch)

void AddStartUp(TestRun& run, const std::string& modules)
{
	s_Log.clear();
	run.AddFile("data/first.xml", "<Step/>");
	run.AddFile("data/slow.xml", "<Step m_Delay=\"1\"/>");
	run.AddFile("data/broken.xml", "<Step m_Delay=\"-1\"/>");
	run.AddFile("data/vital.xml", "<Step m_Delay=\"-1\" _haltOnFailure=\"true\"/>");
	run.AddFile("data/needy.xml", "<Step Dependencies=\"first broken\"/>");
	run.AddFile("data/disabled.xml", "<DisabledStep/>");
	run.AddFile("data/stepSettings.xml", "<StepSettings _isEnabled=\"false\"/>");
	run.AddFile("data/Initialization/FrameworkSettings.xml", "<FrameworkSettings _settings=\"stepSettings\"/>");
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
	AddStartUp(run, "first slow");
	App::LoadFirstScene("other"); // the start-up scene joins in
	run.Frame();
	CHECK(s_Log == "first ");
	run.Frames(5);
	CHECK(s_Log == "first slow ");
	CallByName(*Resources::Load<Step>("slow"), "Finish");
	run.Frame();
	CHECK(s_Log == "first slow game launch");
}

TEST_CASE("Failed modules say why, and start-up goes on without them unless they are vital")
{
	TestRun run;
	AddStartUp(run, "first broken needy disabled vital first");
	App::LoadFirstScene(Scenes::First);
	run.Frames(10);
	CHECK(run.Logged("no power"));
	CHECK(run.Logged("Step: Uninitialized dependencies (Step)."));
	CHECK(run.Logged("DisabledStep: Module is disabled."));
	CHECK(s_Log == "first broken vital ");
	CHECK(Scenes::FindOne<AppInitializer>()->HasHalted());
}
