/*
 * Checks that a pack of assets can be opened at a place inside a larger file, joins the asset
 * folders while it is open, and leaves them as they were when it is unloaded or refused. The
 * fixture writes one good pack, and the cases open it, damage copies of it, or reach it through
 * addresses. What is loaded later comes as a handle, which is done after some frames or as soon as
 * it is told to finish.
 */
#include "TestRun.h"
#include <engine/bundles/Addresses.h>
#include <engine/core/Class.h>
#include <engine/files/FileAccess.h>
#include <unistd.h>

namespace
{

struct PackedThing : DataAsset
{
	std::string name;
	FIELDS(name)
};
REGISTER(PackedThing)

// A bundle that lies in the middle of a larger file, as an asset pack has it.
struct WithBundle : TestRun
{
	static constexpr uint64_t Offset = 1000;

	WithBundle()
	{
		AddFile("data/Here.xml", "<PackedThing name=\"here\"/>");
		const auto folder = AssetFiles::Roots().front();
		// These lie under later/, outside the run's own data folder, so nothing finds them until a
		// bundle brings them.
		WriteFile(folder / "later/data/far/Red.xml", "<PackedThing name=\"red\"/>");
		WriteFile(folder / "later/words/fr.txt", "bonjour");
		WriteFile(folder / "later/data/Here.xml", "<PackedThing name=\"other\"/>");
		pack = folder / "pack";
		Bundle::Write(pack, folder / "later", {"data/far/Red.xml", "words/fr.txt"});
		// With 1000 bytes before it and 4 after it, the bundle can be read neither from the file's
		// start nor by measuring from its end.
		WriteFile(pack, std::string(Offset, 'x') + ReadFile(pack) + "more");
		before = AssetFiles::Roots();
	}

	std::filesystem::path pack;
	std::vector<std::filesystem::path> before;
};

}

TEST_CASE_FIXTURE(WithBundle, "A bundle's assets are there as long as it is open, and go with it")
{
	CHECK_FALSE(Resources::Load<PackedThing>("far/Red"));
	Ref<Bundle> bundle = Bundle::Open(pack, Offset);
	REQUIRE(bundle);
	CHECK(bundle->Name() == "pack");
	const Ref<PackedThing> red = bundle->Load<PackedThing>("Red");
	REQUIRE(red);
	CHECK(red->name == "red");
	CHECK(red == Resources::Load<PackedThing>("far/Red"));
	CHECK(bundle->Load<TextAsset>("fr")->text == "bonjour");
	CHECK_FALSE(bundle->Load<PackedThing>("Here"));
	const auto again = Bundle::OpenLater(pack, Offset);
	again.Finish();
	CHECK(again.Result() == bundle);
	CHECK(Bundle::Open(pack, Offset) == bundle);

	bundle->Unload();
	CHECK_FALSE(bundle);
	CHECK_FALSE(red);
	CHECK_FALSE(Resources::Load<PackedThing>("far/Red"));
	CHECK(AssetFiles::Roots() == before);
	CHECK(std::filesystem::is_empty(AppFolders::Get().cache / "bundles"));
}

TEST_CASE("What a killed run has unpacked goes with the next start, and that of one that still plays stays")
{
	const TemporaryFolder device;
	const auto folderOf = [&](pid_t run) { return device.path / "cache/bundles" / (std::to_string(run) + "-1"); };
	// The run about to start has the process id of the first folder, so that one can only be left
	// over. The parent process is alive, so its folder must survive.
	for (const pid_t run : {getpid(), getppid()}) WriteFile(folderOf(run) / "data/Red.xml", "");
	TestRun run(device.path);
	CHECK_FALSE(std::filesystem::exists(folderOf(getpid())));
	CHECK(std::filesystem::exists(folderOf(getppid())));
}

TEST_CASE_FIXTURE(WithBundle, "Broken bundles, and those that would replace what is there, are refused by name")
{
	const auto folder = pack.parent_path();
	const std::string good = ReadFile(pack).substr(Offset);
	WriteFile(folder / "cut", good.substr(0, 60));
	WriteFile(folder / "wild", good.substr(0, 12) + std::string(4, '\xFF') + good.substr(16));
	std::string outside = good;
	// Both strings have 8 characters, so the path climbs out of its folder while nothing else in
	// the file shifts.
	outside.replace(outside.find("data/far"), 8, "../../ar");
	WriteFile(folder / "outside", outside);
	// It holds data/Here.xml, which the run has already; were it opened, Here could say other
	// instead of here.
	Bundle::Write(folder / "double", folder / "later", {"words/fr.txt", "data/Here.xml"});
	for (const char* name : {"missing", "pack", "cut", "wild", "outside", "double"})
	{
		CHECK_FALSE(Bundle::Open(folder / name));
		CHECK(Logged(fmt::format("the bundle {} can't be opened", name)));
	}
	CHECK(Resources::Load<PackedThing>("Here")->name == "here");
	CHECK(AssetFiles::Roots() == before);
}

TEST_CASE_FIXTURE(WithBundle, "What is loaded by its address comes later or at once, says what went wrong, and is given back")
{
	Addresses::Put("colours/red", {pack, Offset, "Red"});
	// At 0 there are still the filler bytes, so the address is known but its bundle can't be
	// opened.
	Addresses::Put("lost", {pack, 0, "Red"});
	CHECK(Addresses::Has("Here"));
	CHECK(Addresses::Has("colours/red"));
	CHECK_FALSE(Addresses::Has("nowhere/Here"));

	auto red = Addresses::Load<PackedThing>("colours/red");
	int calls = 0;
	red.WhenDone([] { throw std::runtime_error("a listener's own trouble"); });
	// The first listener throws, and this one must be called all the same.
	red.WhenDone([&calls] { ++calls; });
	CHECK_FALSE(red.IsDone());
	Frames(2);
	CHECK(red.IsDone());
	CHECK(calls == 1);
	CHECK(Logged("a listener's own trouble"));
	CHECK(red.Result()->name == "red");

	// Both handles share one load: finishing one gives the other its result, and releasing one
	// makes the other invalid.
	auto here = Addresses::Load<PackedThing>("Here"), copy = here;
	here.Finish();
	CHECK(copy.Result()->name == "here");
	copy.Release();
	CHECK_FALSE(here.IsValid());
	CHECK_FALSE(here.Result());

	for (const char* address : {"nowhere", "lost"})
	{
		auto none = Addresses::Load<PackedThing>(address);
		none.Finish();
		CHECK(none.IsDone());
		CHECK_FALSE(none.Result());
		CHECK_FALSE(none.Error().empty());
	}
	CHECK(Logged("the bundle pack can't be opened"));

	auto bundle = Bundle::OpenLater(pack, 3);
	Frames(6);
	CHECK(bundle.Error() == "the bundle pack can't be opened: it is no bundle");
}
