/*
 * Leaves breadcrumbs of app-wide events and looks for hangs. OnFrame counts frames, while
 * WatchFrames, on a second thread, checks that the count still moves. When it stands still too
 * long, that thread writes the last-crash file and sets m_HasHung; the next frame logs the text as
 * an error and removes the file. Without a next frame the file stays for the initializer to report
 * at the next start.
 */
#include "AppWatch.h"
#include "CrashReportInitializer.h"
#include <engine/core/EnumNames.h>
#include <engine/core/Errors.h>
#include <engine/core/Log.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <engine/files/FileAccess.h>
#include <engine/files/Uri.h>
#include <fmt/format.h>

namespace Radaz::CrashReports
{

REGISTER(AppWatch)

using Wrapper::BreadcrumbKind;

namespace
{

void LeaveBreadcrumb(BreadcrumbKind kind, const std::string& message) { Wrapper::CrashReportWrapper::LogBreadcrumb(message, LogType::Log, {}, kind); }

}

void AppWatch::Initialize()
{
	SingletonComponent::Initialize();
	WebClient::Answered().Add(this, &AppWatch::OnWebAnswer);
	Device::ReachabilityChanged().Add(this, &AppWatch::OnReachabilityChanged);
	Screen::SizeChanged().Add(this, &AppWatch::OnSizeChanged);
}

// Paths and queries may hold keys.
void AppWatch::OnWebAnswer(const WebRequest& request) { LeaveBreadcrumb(BreadcrumbKind::WebRequest, fmt::format("{}: {}", Uri(request.Address()).Host(), request.ResponseCode())); }
void AppWatch::OnReachabilityChanged() { LeaveBreadcrumb(BreadcrumbKind::System, fmt::format("network: {}", EnumName(Device::InternetReachability()))); }
void AppWatch::OnSizeChanged() { LeaveBreadcrumb(BreadcrumbKind::System, fmt::format("window: {} x {}", Screen::Width(), Screen::Height())); }

void AppWatch::OnAppPause(bool isPaused)
{
	m_IsAway = isPaused;
	LeaveBreadcrumb(BreadcrumbKind::System, isPaused ? "sent away" : "back");
}

void AppWatch::OnFrame()
{
	++m_Frames;
	// Neither where nor on what: a grown-up's answers, and a child's, are nobody's business.
	for (const Touch& touch : Touches::All()) if (touch.phase == TouchPhase::Began) LeaveBreadcrumb(BreadcrumbKind::User, "touched");
	// Read and cleared in one step, so one hang is logged by one frame.
	if (!m_HasHung.exchange(false)) return;
	const auto file = AppFolders::Get().persistent / CrashReportInitializer::LastCrashName;
	const std::string text = ReadFileIfThere(file).value_or("");
	std::error_code none;
	// Left in place, the file would be reported again at the next start.
	std::filesystem::remove(file, none);
	Log::Error(text, "CrashReports");
}

void AppWatch::SetNoticesHangs(bool isNoticing)
{
	// A joinable thread means that the watch is on, so asking for the same state twice neither
	// starts a second thread nor joins one that is not there.
	if (isNoticing == m_Thread.joinable()) return;
	{
		// Changed under the mutex, so that the watcher can't miss the wake-up between testing
		// m_IsEnding and going to sleep.
		const std::lock_guard lock(m_Mutex);
		m_IsEnding = !isNoticing;
	}
	m_HasChanged.notify_all();
	if (isNoticing) m_Thread = std::thread([this] { WatchFrames(); });
	else m_Thread.join();
}

// In steps, so that a machine that slept, or a debugger that held the app, is no hang.
void AppWatch::WatchFrames()
{
	constexpr int Steps = 10;
	std::unique_lock lock(m_Mutex);
	// One round for each step: with 5 seconds of patience a step is 0.5 seconds. The first round
	// never matches the -1, so ten unchanged rounds after it make a hang.
	for (int before = -1, still = 0; !m_HasChanged.wait_for(lock, Patience.load() / Steps, [this] { return m_IsEnding; });)
	{
		const int frames = m_Frames;
		still = frames == before && !m_IsAway ? still + 1 : 0;
		before = frames;
		// Equal, not at least, so a hang is written once: still goes on to 11 and beyond until a
		// frame comes or the app is sent away.
		if (still != Steps) continue;
		const std::string text = fmt::format("no frame came for {:.1f} seconds: {}", std::chrono::duration<float>(Patience.load()).count(), PlaceOfFrames());
		try { WriteFile(AppFolders::Get().persistent / CrashReportInitializer::LastCrashName, text); }
		catch (const FileError&) { continue; } // a full disk loses the report
		// Set after the file is written, because OnFrame reads the file as soon as it sees this.
		m_HasHung = true;
	}
}

}
