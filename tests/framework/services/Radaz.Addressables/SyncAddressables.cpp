#include <Radaz.Addressables/SyncAddressables.h>
#include <Radaz.Types/Errors.h>
#include <TestRun.h>

using Radaz::Addressables::SyncAddressables;

TEST_CASE("What has an address is there at once, until the last who asked for it gives it back")
{
	TestRun run;
	run.AddFile("Configs/word.txt", "hello");
	run.AddFile("templates/Box.xml", "<template><object name=\"Box\"/></template>");
	CHECK_THROWS_AS(SyncAddressables::LoadAsset<TextAsset>(""), Radaz::ArgumentNullError);
	const auto isThere = [&]
	{
		run.Frame();
		Resources::ReleaseUnused();
		run.Frames(5);
		return Resources::IsLoaded<TextAsset>("Configs/word");
	};
	for (int i = 0; i < 2; ++i) CHECK(SyncAddressables::LoadAsset<TextAsset>("Configs/word")->text == "hello");
	CHECK_FALSE(SyncAddressables::LoadAsset<SceneObject>("Configs/word")); // and nothing to give back
	SyncAddressables::Release("Configs/word");
	CHECK(isThere());
	SyncAddressables::Release("Configs/word");
	CHECK_FALSE(isThere());

	CHECK_FALSE(SyncAddressables::LoadAsset<TextAsset>("Configs/later"));
	run.AddFile("Configs/later.txt", "now");
	CHECK(SyncAddressables::LoadAsset<TextAsset>("Configs/later"));
	SceneObject* parent = SceneObject::New("Parent");
	for (int i = 0; i < 2; ++i) CHECK(SyncAddressables::Instantiate("Prefabs/Box", parent)->Parent() == parent);
}
