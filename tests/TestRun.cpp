/*
 * Starts the app afresh for a test, on a clock moved by hand, with its memory in a folder and its
 * log kept in lists. Frame() first moves the clock, then lets the app run once. When the run ends,
 * error lines that Logged() has not taken out fail the test, and the run's own folders go; a
 * device folder given from outside stays.
 */
#include "TestRun.h"
#include <algorithm>
#include <cmath>
#include <fstream>

std::filesystem::path NewFolder()
{
	std::string name = std::filesystem::temp_directory_path() / "trovapark-test-XXXXXX";
	return mkdtemp(name.data());
}

TemporaryFolder::TemporaryFolder() : path(NewFolder()) {}
TemporaryFolder::~TemporaryFolder() { std::filesystem::remove_all(path); }

struct TestRun::Lines : LogReceiver
{
	std::vector<std::string> all, errors;

	void Write(LogType type, std::string_view tag, std::string_view text, const Object*) override
	{
		all.push_back((tag.empty() ? "" : "[" + std::string(tag) + "] ") + std::string(text));
		if (IsError(type)) errors.push_back(all.back());
	}
};

TestRun::TestRun(const std::filesystem::path& device) : clock(std::make_shared<VirtualClock>()), m_Lines(std::make_shared<Lines>())
{
	if (device.empty()) m_Memory = NewFolder();
	const auto& memory = device.empty() ? m_Memory : device;
	AppFolders::Set({AppFolders::Get().shipped, memory / "persistent", memory / "cache"});
	App::Begin(clock);
	Log::SetReceiver(m_Lines);
}

TestRun::~TestRun()
{
	// The app ends before the errors are read, so what it logs while ending counts too.
	App::End();
	for (const std::string& line : m_Lines->errors) FAIL_CHECK("unexpected: " << line);
	AssetFiles::SetRoots({});
	for (const auto& folder : m_Folders) std::filesystem::remove_all(folder);
	if (!m_Memory.empty()) std::filesystem::remove_all(m_Memory);
}

void TestRun::Frame(double seconds)
{
	clock->Advance(seconds);
	App::Frame();
}

void TestRun::Frames(int count, double seconds) { for (int i = 0; i < count; ++i) Frame(seconds); }
void TestRun::Seconds(double seconds) { Frames(int(std::lround(seconds * 60))); }

bool TestRun::Logged(std::string_view text)
{
	const auto has = [&](const std::string& line) { return line.find(text) != line.npos; };
	// Matches leave the errors but stay in all, so the same text can be asked for again.
	std::erase_if(m_Lines->errors, has);
	return std::any_of(m_Lines->all.begin(), m_Lines->all.end(), has);
}

void TestRun::AddFile(const std::string& path, const std::string& text)
{
	if (m_Folders.empty())
	{
		// Listed before AddFile calls itself, so that the inner call finds the list filled and
		// goes no deeper.
		m_Folders.push_back(NewFolder());
		AssetFiles::SetRoots({m_Folders.front()});
		AddFile("data/Saving/SaltTokens.xml", "<SaltTokens Prefix=\"abcd\" Suffix=\"efgh\" KeyPrefix=\"ijkl\" KeySuffix=\"mnop\"/>"); // else nothing can be saved
	}
	const auto file = m_Folders.front() / path;
	std::filesystem::create_directories(file.parent_path());
	std::ofstream(file, std::ios::binary) << text;
	AssetFiles::SetRoots(AssetFiles::Roots()); // what was missing may be there now
}

void TestRun::KeepAppsFiles()
{
	AssetFiles::SetRoots({});
	auto roots = AssetFiles::Roots();
	// Needs an earlier AddFile, since front() of an empty list is undefined.
	roots.insert(roots.begin(), m_Folders.front());
	AssetFiles::SetRoots(roots);
}
