#pragma once
#include <doctest/doctest.h>
#include <engine/core/App.h>
#include <engine/core/Log.h>
#include <engine/core/Resources.h>
#include <engine/core/Scenes.h>
#include <engine/files/FileAccess.h>
#include <filesystem>

std::filesystem::path NewFolder();

struct TemporaryFolder
{
	const std::filesystem::path path;

	TemporaryFolder();
	~TemporaryFolder();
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
	const std::shared_ptr<VirtualClock> clock;

	// On a device that remembers nothing, or on the one with this folder, to see what survives a restart.
	explicit TestRun(const std::filesystem::path& device = {});
	~TestRun();

	void Frame(double seconds = 1 / 60.);
	void Frames(int count, double seconds = 1 / 60.);
	void Seconds(double seconds);

	// Whether a line with this text has been logged; errors found so count as expected.
	bool Logged(std::string_view text);

	// Puts a content file where Scenes and Resources look for it: AddFile("scenes/test.xml", "<scene>...").
	void AddFile(const std::string& path, const std::string& text);
	void KeepAppsFiles(); // after AddFile, which else leaves out all others

private:
	struct Lines;

	const std::shared_ptr<Lines> m_Lines;
	std::vector<std::filesystem::path> m_Folders;
	std::filesystem::path m_Memory; // of this run alone
};
