#include "DebugWindow.h"
#include "../AssetDownloader.h"
#include "../AssetLocator.h"
#include "../FileIO/Files.h"
#include "../Manifest/ManifestManager.h"
#include "../Settings/AssetDownloaderConfiguration.h"
#include <Radaz.Debugging/BuildInfo.h>
#include <Radaz.Debugging/DisplayDebugButtons.h>
#include <Radaz.Pausing/PauseManager.h>
#include <deque>
#include <engine/device/Device.h>
#include <engine/overlay/Overlay.h>
#include <mutex>

namespace Radaz::Downloads::Debug
{

REGISTER(DebugWindow)

using FileIO::Files;
using Manifest::ManifestManager;
using Pausing::PauseManager;

namespace
{

constexpr Color Paper{0, 0, 0, 0.85f}, Bar{0, 0, 1, 1}, Asleep{1, 1, 1, 0.4f};
constexpr int Rows = 32; // that the screen holds
constexpr size_t MostLines = 300;

// Log lines come from all threads, also between two runs of the app.
std::mutex s_ConsoleLock;
std::deque<std::string> s_ConsoleLog;

void Note(LogType, std::string_view, std::string_view text)
{
	const std::lock_guard lock(s_ConsoleLock);
	s_ConsoleLog.emplace_back(text.substr(0, text.find('\n')));
	if (s_ConsoleLog.size() > MostLines) s_ConsoleLog.pop_front();
}

}

std::function<bool()>& DebugWindow::ShouldShowDebugButton()
{
	static PerRun<std::function<bool()>> s_ShouldShow;
	return *s_ShouldShow;
}

void DebugWindow::Initialize()
{
	SingletonComponent::Initialize();
	static const bool s_IsListening = [] { return Log::AddListener(&Note), true; }();
	(void)s_IsListening;
}

void DebugWindow::ClearAll()
{
	AssetDownloader::Instance().AbortAllRequests();
	std::error_code ignored;
	std::filesystem::remove_all(Files::PersistentAssets().Path(), ignored);
	if (const auto local = ManifestManager::LocalManifest()) local->Clear();
}

void DebugWindow::OnFrame()
{
	if (!Debugging::BuildInfo::IsDevelopmentBuild()) return;
	m_Row = std::floor(float(Screen::Height()) / Rows);
	m_IsShowing ? DrawWindow() : DrawOpeningButton();
}

void DebugWindow::DrawOpeningButton()
{
	const auto* configuration = Settings::AssetDownloaderConfiguration::Instance();
	if (!Debugging::DisplayDebugButtons::DisplayDebugButton() || !configuration || !configuration->ShowButton()) return;
	if (ShouldShowDebugButton() && !ShouldShowDebugButton()()) return;
	const int anchor = int(configuration->ButtonAnchor());
	const glm::vec2 size(m_Row * 5, m_Row * 2), room = glm::vec2(Screen::Width(), Screen::Height()) - size;
	const auto along = [&](int low, int high) { return anchor & low ? 0.f : anchor & high ? 1.f : 0.5f; };
	if (Overlay::Button(room * glm::vec2(along(8, 2), along(1, 4)), size, "Asset Downloader\nDebug Window", m_Row * 0.4f)) Show();
}

// ---- pieces ----

void DebugWindow::DrawLine(std::string_view text)
{
	Overlay::Label({4, m_Y}, {float(Screen::Width()) - 8, m_Row}, text, {.fontSize = m_Row * 0.6f});
	m_Y += m_Row;
}

bool DebugWindow::DrawButton(std::string_view text, bool isEnabled, int column, int columns)
{
	const float width = float(Screen::Width()) / float(columns);
	const glm::vec2 place(width * float(column), m_Y), size(width - 2, m_Row * 1.5f - 2);
	if (column == columns - 1) m_Y += m_Row * 1.5f;
	if (isEnabled) return Overlay::Button(place, size, text, m_Row * 0.5f);
	Overlay::Label(place, size, text, {.fontSize = m_Row * 0.5f, .color = Asleep, .anchor = TextAnchor::MiddleCenter});
	return false;
}

void DebugWindow::DrawProgress(float ratio, std::string_view text)
{
	const glm::vec2 place(4, m_Y), size(float(Screen::Width()) - 8, m_Row - 2);
	Overlay::Label(place, size, "", {.background = Color::Black});
	Overlay::Label(place, size * glm::vec2(std::clamp(ratio, 0.f, 1.f), 1), "", {.background = Bar});
	Overlay::Label(place, size, text, {.fontSize = m_Row * 0.6f, .anchor = TextAnchor::MiddleCenter});
	m_Y += m_Row;
}

// ---- the window ----

void DebugWindow::DrawWindow()
{
	const glm::vec2 screen(Screen::Width(), Screen::Height());
	m_Y = 0;
	Overlay::Label({0, 0}, screen, "", {.background = Paper});
	DrawLine("Asset Downloader Debug Window");
	const std::pair<TabType, const char*> tabs[]{{TabType::Overview, "Overview"}, {TabType::Server, "Server Manifest"}, {TabType::Local, "Local Manifest"}, {TabType::Console, "Console"}};
	for (int i = 0; i < 4; ++i) if (DrawButton(tabs[i].second, m_ActiveTab != tabs[i].first, i, 4)) m_ActiveTab = tabs[i].first;
	if (DrawButton("Update", true, 0, 4)) ManifestManager::UpdateAllOutdated();
	if (DrawButton("Download All", true, 1, 4)) ManifestManager::DownloadAll();
	if (DrawButton(m_KeepAtBottom ? "Free Scroll" : "Fixed Scroll", true, 2, 4)) m_KeepAtBottom = !m_KeepAtBottom;
	if (DrawButton("Hide", true, 3, 4)) Hide();

	if (m_KeepAtBottom) m_Scroll = std::numeric_limits<float>::infinity();
	Overlay::BeginScroll({0, m_Y}, {screen.x, screen.y - m_Y}, m_Scroll);
	m_Y = 0;
	const auto server = ManifestManager::ServerManifest();
	const auto local = ManifestManager::LocalManifest();
	if (m_ActiveTab == TabType::Overview) DrawOverview();
	if (m_ActiveTab == TabType::Server && server) DrawManifest(*server);
	if (m_ActiveTab == TabType::Local && local) DrawManifest(*local);
	if (m_ActiveTab == TabType::Console) DrawConsole();
	Overlay::EndScroll();
}

void DebugWindow::DrawOverview()
{
	if (const auto update = ManifestManager::BulkRequest())
	{
		const bool isOver = !ManifestManager::IsUpdating();
		const auto& active = update->ActiveRequest();
		DrawProgress(ManifestManager::UpdateProgress(), isOver ? "Complete" : fmt::format("Downloading file {} of {}", update->RequestsCompleted() + 1, update->ChildRequestCount()));
		DrawProgress(active ? active->Progress() : 0, active ? active->RelativePath() : "None");
		if (const auto* failed = update->GetFailingRequest())
			DrawLine(failed->RelativePath() + ": " + Utilities::ErrorMessages::GetDownloadFailureErrorMessage(failed->FailReason()));
	}
	const bool isPaused = PauseManager::IsAnyPaused();
	if (DrawButton(isPaused ? "Resume" : "Pause", ManifestManager::BulkRequest() != nullptr, 0, 3)) isPaused ? PauseManager::Instance().Resume() : PauseManager::Instance().Pause();
	if (DrawButton("Clear All\nDownloaded Assets", std::filesystem::exists(Files::PersistentAssets().Path()), 1, 3)) ClearAll();
	if (DrawButton("Refresh Manifest", !ManifestManager::IsUpdating() && !ManifestManager::IsInitializing(), 2, 3)) ManifestManager::InitializeManifest();
	const auto& downloader = AssetDownloader::Instance();
	for (const auto& each : downloader.ActiveDownloadRequests()) if (!each->RelativePath().empty()) DrawProgress(each->Progress(), each->RelativePath());
	for (const auto& each : downloader.PendingRequests()) DrawLine(each->RelativePath());
}

void DebugWindow::DrawManifest(const Manifest::Manifest& manifest)
{
	const auto local = ManifestManager::LocalManifest();
	const bool isLocal = &manifest == local.get();
	const auto outdated = isLocal ? ManifestManager::OutdatedFiles() : std::vector<std::string>();
	const auto entries = manifest.Entries(); // buttons change them
	for (const auto& [path, entry] : entries)
	{
		const bool isOutdated = std::ranges::binary_search(outdated, path);
		DrawLine(path);
		DrawLine("  Hash: " + entry.Hash + "  Date: " + entry.Date);
		if (isLocal) DrawLine(entry.Downloading ? "  Downloading." : isOutdated ? "  Out of Date." : entry.Exists ? "  Up To Date." : "  Waiting to download.");
		if (isOutdated && DrawButton("Update")) ManifestManager::UpdateFile(path);
		if (const auto request = AssetDownloader::Instance().GetRequest(path)) DrawProgress(request->Progress(), fmt::format("{:.0f}%", request->Progress() * 100));
		if (!local || (!isLocal && !AssetLocator::IsForCurrentPlatform(path))) continue;
		if (local->Contains(path)) DrawRemoval(path);
		else if (DrawButton("Add to Local Manifest"))
		{
			local->AddFromServerManifest(path, entry);
			local->Save();
		}
	}
}

void DebugWindow::DrawRemoval(const std::string& path)
{
	const bool isPending = m_PendingDelete.contains(path);
	if (!DrawButton(isPending ? "Confirm Remove?" : "Remove from Local Manifest")) return;
	if (!isPending)
	{
		m_PendingDelete.insert(path);
		StartRoutine(ForgetPendingDelete(path));
		return;
	}
	ManifestManager::LocalManifest()->Remove(path);
	ManifestManager::LocalManifest()->Save();
}

Routine DebugWindow::ForgetPendingDelete(std::string path)
{
	co_await RealSeconds(3);
	m_PendingDelete.erase(path);
}

void DebugWindow::DrawConsole()
{
	std::deque<std::string> lines;
	{
		const std::lock_guard lock(s_ConsoleLock);
		lines = s_ConsoleLog;
	}
	for (const std::string& line : lines) DrawLine(line);
}

}
