#include "LiveReload.h"
#include "Options.h"
#include <cstdio>
#include <engine/audio/Audio.h>
#include <engine/core/App.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Log.h>
#include <engine/core/Preferences.h>
#include <engine/core/Scenes.h>
#include <engine/device/Device.h>
#include <engine/device/Window.h>
#include <engine/drawing/Drawing.h>
#include <engine/files/FileAccess.h>
#include <engine/scripts/Script.h>
#include <optional>
#include <random>
#include <thread>

namespace
{

constexpr double FrameLength = 1 / 60.;

// Opens what was asked for; otherwise the app's own start, or the gallery as long as there is none.
void LoadFirstScene(const std::string& wanted)
{
	if (!wanted.empty()) App::LoadFirstScene(wanted);
	else App::LoadFirstScene(Scenes::Exists(Scenes::First) ? Scenes::First : "gallery");
}

// Random fingers end at the first error line.
class MonkeyRun
{
public:
	explicit MonkeyRun(const Options& options) : m_End(options.monkeySeconds.value_or(0))
	{
		const int seed = options.seed.value_or(int(std::random_device{}() >> 1));
		std::printf("random fingers with --seed %d\n", seed);
		GlobalRandom::Seed(seed);
		Monkey::Start(seed);
		Log::AddListener([this](LogType type, std::string_view, std::string_view text)
		{
			if (type != LogType::Log && type != LogType::Warning && m_Error.empty()) m_Error = text;
		});
	}

	bool HasEnded() const { return !m_Error.empty() || Time::RealSinceStart() >= m_End; }
	const std::string& Error() const { return m_Error; }

private:
	float m_End;
	std::string m_Error;
};

void WaitForNextFrame(double began)
{
	const double left = FrameLength - (Time::Source()->Seconds() - began);
	if (left > 0) std::this_thread::sleep_for(std::chrono::duration<double>(left));
}

int Run(const Options& options)
{
	std::shared_ptr<Clock> clock = std::make_shared<RealClock>();
	const auto virtualClock = options.hasVirtualClock ? std::make_shared<VirtualClock>() : nullptr;
	if (virtualClock) clock = virtualClock;

	Window::Open(std::string(Device::ProductName), options.size, options.isHeadless);
	App::Begin(clock);
	Window::SetSize(options.size);
	if (!options.isHeadless && !virtualClock) Audio::OpenDevice();
	if (!options.sound.empty()) Audio::Record(options.sound);
	Links::SetOnlyRecorded(options.isHeadless);
	if (!options.hasVirtualClock) Preferences::Open(AppFolders::Get().persistent / "preferences"); // trials begin afresh
	LoadFirstScene(options.scene);

	const Ref<Script> script = options.script.empty() ? nullptr : &Script::Play(options.script);
	std::optional<MonkeyRun> monkey;
	if (options.monkeySeconds) monkey.emplace(options);
	std::optional<LiveReload> liveReload;
	if (!options.isHeadless && App::IsDebugBuild()) liveReload.emplace();

	const bool takesPictureOnly = options.isHeadless && !script && !monkey;
	for (int frame = 0; !App::IsQuitting(); ++frame)
	{
		const double began = clock->Seconds();
		if (virtualClock) virtualClock->Advance(FrameLength);
		Window::ReadEvents();
		if (!App::IsPaused()) App::Frame();
		Window::Show();
		if ((script && script->HasEnded()) || (monkey && monkey->HasEnded()) || (takesPictureOnly && frame >= 60)) App::Quit();
		if (!virtualClock) WaitForNextFrame(began);
	}

	if (options.dumps) std::fputs(DumpScenes().c_str(), stdout);
	if (!options.picture.empty()) Drawing::ReadScreen().Write(options.picture);
	const std::string failure = script ? script->Failure() : monkey ? monkey->Error() : std::string();
	if (!failure.empty()) std::fprintf(stderr, "%s\n", failure.c_str());
	liveReload.reset();
	Audio::Record({});
	Audio::CloseDevice();
	App::End();
	Window::Close();
	return failure.empty() ? 0 : 1;
}

}

int main(int count, char** words)
{
	try
	{
		const Options options = Options::Read(count, words);
		if (!options.wantsHelp) return Run(options);
		std::fputs(Options::Help().c_str(), stdout);
		return 0;
	}
	catch (const std::exception& error)
	{
		std::fprintf(stderr, "%s\n", error.what());
		return 2;
	}
}
