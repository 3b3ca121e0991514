#include "LiveReload.h"
#include "Options.h"
#include "Trial.h"
#include <Radaz.Initialization/AppInitializer.h>
#include <csignal>
#include <cstdio>
#include <engine/audio/Audio.h>
#include <engine/core/App.h>
#include <engine/core/Errors.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Log.h>
#include <engine/core/Preferences.h>
#include <engine/core/Scenes.h>
#include <engine/device/Device.h>
#include <engine/device/Plugins.h>
#include <engine/device/Window.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Drawing.h>
#include <engine/files/FileAccess.h>
#include <engine/scripts/Dump.h>
#include <engine/scripts/Monkey.h>
#include <engine/scripts/Script.h>
#include <fmt/format.h>
#include <game/frame/trials/Playpen.h>
#include <optional>
#include <random>
#include <thread>

namespace
{

constexpr double SteadyFrame = 1 / 60.;
constexpr int FramesForPicture = 60; // when nobody plays

// Scripts and random fingers can only listen afterwards, so what goes wrong as the scene wakes ends their run here.
void LoadFirstScene(const Options& options)
{
	const auto error = std::make_shared<std::string>();
	Log::AddListener([error](LogType type, std::string_view, std::string_view text) { if (IsError(type) && error->empty()) *error = text; });
	App::LoadFirstScene(options.scene.empty() ? Scenes::First : options.scene);
	if (!error->empty() && (!options.script.empty() || options.monkeySeconds)) throw std::runtime_error(*error);
}

// A scene that was asked for lies behind the start-up screen at first: a script has nothing to do or to film there yet.
std::function<bool()> StartUpIsOver()
{
	const auto isOver = std::make_shared<bool>(false);
	Radaz::Initialization::AppInitializer::Initialized().Add([isOver] { *isOver = true; });
	return [isOver]
	{
		const auto* startUp = Scenes::FindOne<Radaz::Initialization::AppInitializer>();
		if (startUp && startUp->HasHalted()) throw std::runtime_error("the start-up came to no end");
		return *isOver;
	};
}

// Scripts go the same way each time, unless they are told another seed.
int SeedFor(const Options& options)
{
	const bool isAlwaysTheSame = options.IsTrial() && !options.monkeySeconds;
	return options.seed.value_or(isAlwaysTheSame ? 1 : int(std::random_device{}() >> 1));
}

// Hardly a document has a version of its own for this platform; a line about each would hide the others.
class Terminal : public LogReceiver
{
	void Write(LogType type, std::string_view tag, std::string_view text, const Object*) override
	{
		if (tag != "JsonFile" || !text.starts_with("Could not find file for ")) WriteToTerminal(type, tag, text);
	}
};

// Scripts find things where they were, whatever the screen.
void OpenWindow(const Options& options)
{
	const std::string title(Device::ProductName);
	if (!options.size && !options.IsTrial()) Window::Open(title);
	else Window::Open(title, options.size.value_or(glm::ivec2(540, 960)), options.isHeadless);
}

void Begin(const Options& options, const std::shared_ptr<Clock>& clock, int seed)
{
	OpenWindow(options);
	App::Begin(clock);
	Log::SetReceiver(std::make_shared<Terminal>());
	GlobalRandom::Seed(seed);
	if (options.IsTrial())
	{
		Device::SetUniqueIdentifier("a trial's installation");
		Plugins::SetAnswer("com.radaz.localization.Localization", "getLocaleID", std::string("en")); // not the machine's language
	}
	if (!options.isHeadless && !options.HasSteadyFrames()) Audio::OpenDevice();
	if (!options.sound.empty()) Audio::Record(options.sound);
	Links::SetOnlyRecorded(options.isHeadless || options.IsTrial());
	Preferences::Open(AppFolders::Get().persistent / "preferences");
	LoadFirstScene(options);
}

void End()
{
	Audio::Record({});
	Audio::CloseDevice();
	App::End();
	Window::Close();
}

// Lets frames begin at even distances. Sleep always lasts a little too long; if each frame counted from the one before, the app
// would fall behind the screen, which then shows a picture twice every few seconds: a jerk.
class Pace
{
public:
	void Wait(double frame)
	{
		using Clock = std::chrono::steady_clock;
		const auto length = std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(frame));
		m_Next = std::max(m_Next + length, Clock::now()); // a frame that took too long isn't made up for
		std::this_thread::sleep_until(m_Next);
	}

private:
	std::chrono::steady_clock::time_point m_Next = std::chrono::steady_clock::now();
};

// Frames until the app quits, or until whoever plays it has come to an end.
void Play(const Options& options, VirtualClock* steadyClock, const std::function<bool(int frame)>& hasEnded)
{
	Pace pace;
	for (int frame = 0; !App::IsQuitting(); ++frame)
	{
		if (steadyClock) steadyClock->Advance(SteadyFrame);
		Window::ReadEvents();
		if (!App::IsPaused()) App::Frame();
		Window::Show();
		if (hasEnded(frame)) App::Quit();
		if (!options.hasVirtualClock || App::IsPaused()) pace.Wait(steadyClock ? SteadyFrame : 1. / Time::TargetFrameRate());
	}
}

// Empty when all went well.
std::string FailureOf(const Script* script, const Monkey* monkey, int seed)
{
	if (script && !script->Failure().empty()) return script->Failure();
	if (!monkey || monkey->Error().empty()) return {};
	return fmt::format("{}\nafter {:.1f} s of random fingers; the same again with --seed {}", monkey->Error(), Time::RealSinceStart(), seed);
}

// The app's last moment, as a text or a picture, if either was asked for.
void ShowEnd(const Options& options)
{
	if (options.dumps) std::fputs(DumpScenes().c_str(), stdout);
	if (options.picture.empty()) return;
	if (Camera::AllEnabled().empty()) Log::Warning("the picture is black, for the scene has no Camera");
	Drawing::ReadScreen().Write(options.picture);
}

// The system's wish to end the app is granted properly; the second one at once.
void QuitWhenAsked()
{
	struct sigaction action{};
	action.sa_handler = [](int) { App::Quit(); };
	action.sa_flags = int(SA_RESETHAND);
	for (const int each : {SIGHUP, SIGINT, SIGTERM}) sigaction(each, &action, nullptr);
}

int Run(const Options& options)
{
	std::optional<Trial> trial;
	if (options.IsTrial()) trial.emplace(options.memory);
	const FolderLock lock(AppFolders::Get().persistent); // the last of two to save would win
	if (lock.IsTaken())
	{
		Window::Tell(std::string(Device::ProductName) + " is already running.");
		return 2;
	}
	QuitWhenAsked();
	const auto steadyClock = options.HasSteadyFrames() ? std::make_shared<VirtualClock>() : nullptr;
	const int seed = SeedFor(options);
	Begin(options, steadyClock ? std::shared_ptr<Clock>(steadyClock) : std::make_shared<RealClock>(), seed);

	const Ref<Script> script = options.script.empty() ? nullptr : &Script::Play(options.script, options.scene.empty() ? nullptr : StartUpIsOver());
	const Ref<Monkey> monkey = options.monkeySeconds ? &Monkey::Start(seed) : nullptr;
	if (monkey) monkey->buttons = &RadazTrovapark::ShownButtons;
	if (monkey && !options.scene.empty()) RadazTrovapark::Playpen::PutRound(*monkey);
	if (monkey) std::printf("random fingers with --seed %d\n", seed);
	std::fflush(stdout); // the seed must be known also after a crash

	std::optional<LiveReload> liveReload;
	if (!options.isHeadless && App::IsDebugBuild()) liveReload.emplace();
	Play(options, steadyClock.get(), [&](int frame)
	{
		if (script && script->HasEnded()) return true;
		if (monkey) return !monkey->Error().empty() || Time::RealSinceStart() >= *options.monkeySeconds;
		return options.isHeadless && !script && frame >= FramesForPicture;
	});
	liveReload.reset();

	if (script) script->AppIsEnding();
	const std::string failure = FailureOf(script, monkey, seed);
	ShowEnd(options);
	if (!failure.empty()) std::fprintf(stderr, "%s\n", failure.c_str());
	End();
	return failure.empty() ? 0 : 1;
}

}

int main(int count, char** words)
{
	HandleCrashes();
	bool isForPlayer = false; // who may have no terminal
	try
	{
		const Options options = Options::Read(count, words);
		isForPlayer = !options.IsTrial();
		if (!options.wantsHelp) return Run(options);
		std::fputs(Options::Help().c_str(), stdout);
	}
	catch (const std::exception& error)
	{
		if (isForPlayer) Window::Tell(fmt::format("{} can't start: {}", Device::ProductName, error.what()));
		else std::fprintf(stderr, "%s\n", error.what());
		return 2;
	}
}
