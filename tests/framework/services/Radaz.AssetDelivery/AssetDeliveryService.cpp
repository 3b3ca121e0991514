/*
 * Starts the app once with store packs laid out on disk as bundles, then asks the delivery service
 * about them. The order matters: documents, scenes and packs are written first, the Preload scene
 * is started, and the service and the loaded assets are examined only after some frames. The app's
 * folders are global state, so they are redirected for the test and set back on its last line.
 */
#include <Radaz.Addressables/SyncAddressables.h>
#include <Radaz.AssetDelivery/AssetDeliveryService.h>
#include <Radaz.Core/CoreServices.h>
#include <TestRun.h>

using namespace Radaz::AssetDelivery;
using Radaz::AssetDelivery::Services::IAssetDeliveryService;

TEST_CASE("The store's packs are there when the app begins, and one that is missing or broken holds nobody up")
{
	TestRun run;
	// The lists mix usable entries with odd ones: a mode written as a digit, a mode called Never
	// and a bare 5 that is no object. The start has to get past them all.
	run.AddFile("Configs/PlayAssetPackConfig.json", R"({"assetBundles": [{"name": "films", "deliveryMode": "OnDemand"}, {"name": "lost", "deliveryMode": "FastFollow"}],
		"assetPacks": [{"name": "AddressableAssets", "deliveryMode": "1"}, {"name": "films", "deliveryMode": "InstallTime"}, {"name": "x", "deliveryMode": "Never"}, 5]})");
	run.AddFile("Configs/PlayAddressableAssets.json", R"(["ui_assets_Words"])");
	run.AddFile("scenes/first.xml", "<scene><object name=\"First\"/></scene>");
	run.AddFile("data/Initialization/PreloadSettings.xml", "<PreloadSettings InitialScene=\"First\"/>");
	run.AddFile("scenes/preload.xml", ReadFile("assets/scenes/preload.xml"));
	const auto root = AssetFiles::Roots().front(), packs = root / "AssetPacks";
	const AppFolders before = AppFolders::Get();
	// Only the first folder changes; the other two are handed on as they were.
	AppFolders::Set({root, before.persistent, before.cache});
	WriteFile(root / "later/Configs/hello.txt", "bonjour");
	// The text lies under later/ and is packed from there, so Configs/hello has to come out of a
	// bundle when it is loaded at the end.
	Bundle::Write(packs / "AddressableAssets/ui_assets_words_scenes_01.bundle", root / "later", {"Configs/hello.txt"});
	WriteFile(packs / "AddressableAssets/ui_assets_words_scenes_02.bundle", "broken");
	Bundle::Write(packs / "films/film", root / "later", {"Configs/hello.txt"});

	run.AddFile("scenes/initialization.xml", "<scene><object name=\"StartUp\"/></scene>");
	App::LoadFirstScene("Preload");
	run.Frame();
	CHECK_FALSE(Scenes::FindObject("StartUp")); // it isn't begun beside the packs
	run.Frames(10);
	CHECK(Scenes::FindObject("First"));
	CHECK(run.Logged("Error Downloading Pack \"lost\".\nError: PackUnavailable"));
	CHECK(run.Logged("the bundle ui_assets_words_scenes_02.bundle can't be opened: it is no bundle"));
	auto* service = Radaz::Core::CoreServices::Get<IAssetDeliveryService>();
	REQUIRE(service);
	// No file of this name was written, and the listed ui_assets_Words differs in case and is
	// shorter, yet the answer has to be yes.
	CHECK(service->IsAssetPack("ui_assets_words_scenes_all.bundle"));
	CHECK_FALSE(service->IsAssetPack("film"));
	const auto* packsOfStore = dynamic_cast<Radaz::AssetDelivery::Services::AssetDeliveryService*>(service);
	// The pack films is known by its name without folder and extension. film, a bundle inside that
	// pack, is no pack itself.
	CHECK((packsOfStore->IsNamedAssetPack("Bundles/films.bundle") && !packsOfStore->IsNamedAssetPack("Bundles/film.bundle")));

	struct Listener : Object {} listener;
	Bundle* film = nullptr;
	// The callback is tied to listener and comes in a later frame, hence the ten frames before the
	// bundle is required.
	service->GetAssetBundleAsync("films", "film", {&listener, [&](Bundle* bundle) { film = bundle; }});
	run.Frames(10);
	REQUIRE(film);
	// This bundle carries Configs/hello.txt too. With it unloaded, bonjour has to come from
	// ui_assets_words_scenes_01.
	film->Unload();
	// From the folder of the pack films this path leads out again, so there is no bundle and the
	// path is told in the log.
	CHECK_FALSE(service->GetAssetBundle("films", "../film"));
	CHECK(run.Logged("Failed to load asset bundle from pack films, bundle relative path: ../film"));
	CHECK_FALSE(service->GetAssetBundle("lost", "film"));
	CHECK(run.Logged("Error Getting Asset Location for Pack: lost"));
	CHECK(Radaz::Addressables::SyncAddressables::LoadAsset<TextAsset>("Configs/hello")->text == "bonjour");
	AppFolders::Set(before);
}
