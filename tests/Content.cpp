/*
 * Loads the scenes, templates and data found under the asset roots, so that broken content fails a
 * test. ForEachFile turns the chosen XML files into names as the loaders want them, and each test
 * case loads its own kind inside a TestRun. Scenes and templates also have their texts measured in
 * all languages.
 */
#include "ContentFolder.h"
#include "Languages.h"
#include "TestRun.h"
#include <engine/core/Class.h>
#include <engine/drawing/Headless.h>
#include <engine/drawing/Material.h>
#include <set>

// Everything in assets/ that classes and components read has to load without an error. A misspelt component, field,
// reference or path shows here with its file and line.

static void ForEachFile(const std::string& folder, const std::function<void(const std::string& path)>& visit)
{
	const auto roots = AssetFiles::Roots(); // each run sets them anew
	for (const auto& root : roots)
	{
		// A root need not have the folder, and the iterator would throw on a missing one.
		if (!std::filesystem::exists(root / folder)) continue;
		for (const auto& entry : std::filesystem::recursive_directory_iterator(root / folder))
		{
			// Relative to the folder and without its extension: scenes/a/b.xml becomes a/b.
			const std::string path = std::filesystem::relative(entry.path(), root / folder).replace_extension().string();
			if (entry.path().extension() == ".xml" && IsChosenContent(path)) visit(path);
		}
	}
}

TEST_CASE("Every scene loads, runs and is drawn")
{
	ForEachFile("scenes", [](const std::string& name)
	{
		CAPTURE(name);
		// A fresh run for each scene, so that the log searched below holds no lines of the one
		// before.
		TestRun run;
		Headless::Begin(270, 480);
		CHECK_NOTHROW(Scenes::Load(name));
		run.Frames(3);
		CHECK_FALSE(run.Logged("has no sprite"));
		CheckTextsInAllLanguages();
	});
}

TEST_CASE("Every template loads and can be copied")
{
	TestRun run;
	std::set<std::string> known;
	ForEachFile("templates", [&](const std::string& path)
	{
		CAPTURE(path);
		CHECK_MESSAGE(known.insert(path).second, "is in assets/templates/ and in a drawing, which hides it");
		const SceneObject* original = nullptr;
		CHECK_NOTHROW(original = Resources::Load<SceneObject>("Prefabs/" + path));
		// Stays null when loading has thrown; the failure is noted already and the next file gets
		// its turn.
		if (original) Copy(*original);
	});
	CheckTextsInAllLanguages();
	run.Frame();
}

TEST_CASE("Every data asset and material loads")
{
	TestRun run;
	ForEachFile("data", [](const std::string& path)
	{
		CAPTURE(path);
		const std::string text = AssetFiles::Read(AssetFiles::Find("data/" + path, {".xml"}));
		if (text.find("<Material") != text.npos) CHECK(Resources::Load<Material>(path));
		else CHECK_NOTHROW(Resources::Load<DataAsset>(path));
	});
}
