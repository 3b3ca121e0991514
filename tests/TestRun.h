#pragma once
#include <algorithm>
#include <doctest/doctest.h>
#include <engine/core/App.h>
#include <engine/core/Log.h>
#include <engine/core/Resources.h>
#include <engine/core/Scenes.h>
#include <engine/files/FileAccess.h>
#include <filesystem>
#include <fstream>

inline std::filesystem::path NewFolder()
{
	std::string name = std::filesystem::temp_directory_path() / "trovapark-test-XXXXXX";
	return mkdtemp(name.data());
}

struct TemporaryFolder
{
	const std::filesystem::path path = NewFolder();

	~TemporaryFolder() { std::filesystem::remove_all(path); }
};

// A fresh run of the app on a clock that the test moves. Log lines are kept instead of written; a test that ends with
// an error line nobody has looked for fails.
//
//     TestRun run;
//     auto* lamp = SceneObject::New("Lamp")->Add<Lamp>();
//     run.Frames(3);
//     CHECK(run.Logged("bulb is missing"));
class TestRun
{
public:
	std::shared_ptr<VirtualClock> clock = std::make_shared<VirtualClock>();

	// On a device that remembers nothing, or on the one with this folder, to see what survives a restart.
	explicit TestRun(const std::filesystem::path& device = {})
	{
		if (device.empty()) m_Memory = NewFolder();
		const auto& memory = device.empty() ? m_Memory : device;
		AppFolders::Set({AppFolders::Get().shipped, memory / "persistent", memory / "cache"});
		App::Begin(clock);
		Log::SetReceiver(m_Lines);
	}

	~TestRun()
	{
		App::End();
		for (const std::string& line : m_Lines->errors) FAIL_CHECK("unexpected: " << line);
		AssetFiles::SetRoots({});
		for (const auto& folder : m_Folders) std::filesystem::remove_all(folder);
		if (!m_Memory.empty()) std::filesystem::remove_all(m_Memory);
	}

	void Frame(double seconds = 1 / 60.)
	{
		clock->Advance(seconds);
		App::Frame();
	}

	void Frames(int count, double seconds = 1 / 60.) { for (int i = 0; i < count; ++i) Frame(seconds); }
	void Seconds(double seconds) { Frames(int(std::lround(seconds * 60))); }

	// Whether a line with this text has been logged; errors found so count as expected.
	bool Logged(std::string_view text)
	{
		const auto has = [&](const std::string& line) { return line.find(text) != line.npos; };
		std::erase_if(m_Lines->errors, has);
		return std::any_of(m_Lines->all.begin(), m_Lines->all.end(), has);
	}

	// Puts a content file where Scenes and Resources look for it: AddFile("scenes/test.xml", "<scene>...").
	void AddFile(const std::string& path, const std::string& text)
	{
		if (m_Folders.empty())
		{
			m_Folders.push_back(NewFolder());
			AssetFiles::SetRoots({m_Folders.front()});
			AddFile("data/Saving/SaltTokens.xml", "<SaltTokens Prefix=\"abcd\" Suffix=\"efgh\" KeyPrefix=\"ijkl\" KeySuffix=\"mnop\"/>"); // else nothing can be saved
		}
		const auto file = m_Folders.front() / path;
		std::filesystem::create_directories(file.parent_path());
		std::ofstream(file, std::ios::binary) << text;
		AssetFiles::SetRoots(AssetFiles::Roots()); // what was missing may be there now
	}

private:
	struct Lines : LogReceiver
	{
		std::vector<std::string> all, errors;

		void Write(LogType type, std::string_view tag, std::string_view text, const Object*) override
		{
			all.push_back((tag.empty() ? "" : "[" + std::string(tag) + "] ") + std::string(text));
			if (IsError(type)) errors.push_back(all.back());
		}
	};

	std::shared_ptr<Lines> m_Lines = std::make_shared<Lines>();
	std::vector<std::filesystem::path> m_Folders;
	std::filesystem::path m_Memory; // of this run alone
};
