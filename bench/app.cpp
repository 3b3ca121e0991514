#include "Allocations.h"
#include "Measure.h"
#include <app/Trial.h>
#include <engine/core/App.h>
#include <engine/core/FrameLoop.h>
#include <engine/core/Resources.h>
#include <engine/core/Scenes.h>
#include <engine/device/Window.h>
#include <engine/drawing/Drawing.h>
#include <engine/scripts/Script.h>
#include <GLES3/gl3.h>
#include <filesystem>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

extern char** environ;

// The whole app, scene by scene, each in a process of its own: how long frames take, how soon the first picture is there,
// how much memory it needs.
namespace
{

constexpr int FramesBefore = 90; // in which the scene loads behind the start screen

constexpr const char* Round = "view START_GAME_VIEW\nif there Price tap Play\ntap Play\nautopilot"; // of a game

struct Act
{
	std::string scene;
	std::string script = {}; // that plays it: a game is measured from the moment when this has ended
	int frames = 600;
	std::string firstScene = scene; // from which the script finds its way
};

double Now() { return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

double PrivateMegabytes()
{
	std::ifstream stream("/proc/self/smaps_rollup");
	double kilobytes = 0;
	for (std::string word; stream >> word;)
		if (double value; (word == "Private_Dirty:" || word == "Private_Clean:") && stream >> value) kilobytes += word == "Private_Dirty:" ? value : 0;
	return kilobytes / 1024;
}

struct Marks {};

void MeasureScene(const Act& act)
{
	const Trial trial; // or the last run's game would go on
	const std::string& scene = act.scene;
	const auto clock = std::make_shared<VirtualClock>();
	Window::Open("bench", {540, 960}, true);
	App::Begin(clock);
	Window::SetSize({540, 960});
	double drawingBegan = 0;
	FrameLoop loop = FrameLoop::Current();
	auto& steps = loop.Steps(FramePhase::Drawing);
	steps.insert(steps.begin(), {typeid(Marks), [&] { drawingBegan = Now(); }});
	FrameLoop::Install(std::move(loop));
	App::LoadFirstScene(act.firstScene);
	const auto frame = [&]
	{
		clock->Advance(1 / 60.);
		Window::ReadEvents();
		App::Frame();
		glFinish(); // without a graphics card other threads still draw
	};
	const Script& script = Script::PlayText(act.script);
	for (int i = 0; i < FramesBefore || !script.HasEnded(); ++i) frame();
	if (!script.Failure().empty()) std::puts(script.Failure().c_str());

	std::vector<double> logic, drawing, whole, work, allocations;
	for (int i = 0; i < act.frames; ++i)
	{
		const long before = s_Allocations;
		const std::clock_t processor = std::clock();
		const double began = Now();
		frame();
		const double ended = Now();
		work.push_back(double(std::clock() - processor) * 1000 / CLOCKS_PER_SEC);
		allocations.push_back(double(s_Allocations - before));
		logic.push_back(drawingBegan - began);
		drawing.push_back(ended - drawingBegan);
		whole.push_back(ended - began);
	}
	for (auto* times : {&logic, &drawing, &whole, &work, &allocations}) std::sort(times->begin(), times->end());
	Print(scene + ": frame, median", Median(whole), "ms", "8");
	Print(scene + ": frame, 99 of 100", whole[whole.size() * 99 / 100], "ms", "16");
	Print(scene + ": frame, worst", whole.back(), "ms");
	Print(scene + ": logic, median", Median(logic), "ms", "1");
	Print(scene + ": drawing, median", Median(drawing), "ms");
	// Of all cores: tells more than the others on a busy machine.
	Print(scene + ": processor time, median", Median(work), "ms");
	Print(scene + ": processor time, 99 of 100", work[work.size() * 99 / 100], "ms");
	Print(scene + ": processor time, worst", work.back(), "ms", "16");
	Print(scene + ": allocations of a frame, median", Median(allocations), "", "0");
	Print(scene + ": private memory", PrivateMegabytes(), "MB", "150");
	App::End();
}

// From the start of the program to its end; a script ends it, or random fingers that have no time: after the first picture.
double WholeRun(std::string script)
{
	const std::string folder = std::filesystem::read_symlink("/proc/self/exe").parent_path().string(), file = folder + "/started.play";
	std::ofstream(file) << script;
	std::vector<std::string> words = {folder + "/trovapark", "--headless", "--monkey", "0"};
	if (!script.empty()) words = {folder + "/trovapark", "--headless", "--clock", "virtual", "--scene", "MainMenu", "--script", file};
	std::vector<char*> arguments;
	for (std::string& word : words) arguments.push_back(word.data());
	arguments.push_back(nullptr);
	return Median(Times(5, [&]
	{
		pid_t child = 0;
		if (posix_spawn(&child, arguments[0], nullptr, nullptr, arguments.data(), environ) == 0) waitpid(child, nullptr, 0);
	}));
}

}

// build/bench-app dozevorez: measures that scene only.
int main(int count, char** words)
{
	std::vector<Act> acts = {{"gallery-toy"}, {"gallery-sea"}, {"MainMenu", "go GO_TO_MAIN_MENU\nview MAIN_MENU\nstep ALL_SESSIONS_COMPLETE\ngo RELOAD\nview MAIN_MENU\nwait 3\ndrag 0 200 to 0 -250 0.1", 180, std::string(Scenes::First)},
		{"LandingPage", "launches 3\ngo GO_TO_LANDING_PAGE\nview LANDING_PAGE", 600, std::string(Scenes::First)},
		{"Settings", "step ALL_SESSIONS_COMPLETE\ngo GO_TO_MAIN_MENU\nview MAIN_MENU\nwait 3\ngo GO_TO_SETTINGS", 180, std::string(Scenes::First)}, {"AgeGate", "step ALL_SESSIONS_COMPLETE\ngo GO_TO_MAIN_MENU\nview MAIN_MENU\nwait 3\ngate ExitGate\nview AGE_GATE", 180, std::string(Scenes::First)},
		{"gallery-shapes"}, {"gallery-particles"}, {"gallery-text"}, {"gallery-shaders"}, {"gallery-host"},
		{"dozevorez", Round, 60 * 60}, {"dovadivoz", Round, 100 * 60}, {"veruvuv", Round, 60 * 60}, {"dizuzidid", Round, 60 * 60}, {"zezidadedi", Round, 60 * 60}, {"vazereziz", Round, 60 * 60}, {"rirozarar", Round, 60 * 60}, {"pinball", Round, 60 * 60},
		{"vodevidav", Round, 45 * 60}, {"dovozodevo", Round, 30 * 60}, {"diveruvivar", Round, 6 * 60}, {"vedirova", Round, 30 * 60}, {"ridazedizo", Round, 20 * 60},
		{"tangram", Round, 5 * 60}, {"zoda", Round, 4 * 60}, {"davovuvu", Round, 5 * 60}};
	if (count > 1) std::erase_if(acts, [&](const Act& act) { return act.scene != words[1]; });
	if (acts.empty()) acts = {{words[1]}};
	for (const Act& act : acts)
	{
		std::fflush(stdout);
		if (const pid_t child = fork(); child != 0)
		{
			waitpid(child, nullptr, 0);
			continue;
		}
		MeasureScene(act);
		std::fflush(stdout);
		_exit(0);
	}
	if (count > 1) return 0;
	Print("from start to first picture", WholeRun(""), "ms", "500");
	Print("from start to the main menu", WholeRun("wait for MainMenu\n"), "ms", "1500");
}
