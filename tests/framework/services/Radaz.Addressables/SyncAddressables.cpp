/*
 * Checks loading by address, both at once with counted releases and over several frames with a
 * handle that can be cancelled. Files are added to the run first, and the results show when an
 * asset may go and who hears of it.
 */
#include <Radaz.Addressables/CancelableAsyncOperationHandle.h>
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
	// Gives unused assets the chance to go before it asks: releasing takes effect over some
	// frames, so asking at once could still find the asset.
	const auto isThere = [&]
	{
		run.Frame();
		Resources::ReleaseUnused();
		run.Frames(5);
		return Resources::IsLoaded<TextAsset>("Configs/word");
	};
	for (int i = 0; i < 2; ++i) CHECK(SyncAddressables::LoadAsset<TextAsset>("Configs/word")->text == "hello");
	// The asset is there but of another type, so the result is null and isn't counted. The two
	// releases below match the two loads above.
	CHECK_FALSE(SyncAddressables::LoadAsset<SceneObject>("Configs/word")); // and nothing to give back
	SyncAddressables::Release("Configs/word");
	CHECK(isThere());
	SyncAddressables::Release("Configs/word");
	CHECK_FALSE(isThere());

	// A failed load isn't remembered: the same address works as soon as its file is there.
	CHECK_FALSE(SyncAddressables::LoadAsset<TextAsset>("Configs/later"));
	run.AddFile("Configs/later.txt", "now");
	CHECK(SyncAddressables::LoadAsset<TextAsset>("Configs/later"));
	SceneObject* parent = SceneObject::New("Parent");
	for (int i = 0; i < 2; ++i) CHECK(SyncAddressables::Instantiate("Prefabs/Box", parent)->Parent() == parent);
}

TEST_CASE("What isn't wanted any more doesn't come")
{
	TestRun run;
	run.AddFile("Configs/word.txt", "hello");
	using Word = Radaz::Addressables::CancelableAsyncOperationHandle<TextAsset>;
	std::string heard;
	const auto listen = [&](Word& word)
	{
		word.Completed.Add([&](const Loading<TextAsset>& loaded) { heard += loaded.Result()->text + " "; });
		word.Cancelled.Add([&](const Loading<TextAsset>&) { heard += "cancelled "; });
	};
	Word wanted(Addresses::Load<TextAsset>("Configs/word")), unwanted(Addresses::Load<TextAsset>("Configs/word"));
	listen(wanted);
	listen(unwanted);
	// The second Cancel has no effect, so "cancelled" is heard once. The other handle for the same
	// address still gets its asset.
	for (int i = 0; i < 2; ++i) unwanted.Cancel();
	run.Frames(3);
	CHECK(heard == "cancelled hello ");
	CHECK_THROWS_AS(Word{Loading<TextAsset>()}, Radaz::ArgumentError);
}
