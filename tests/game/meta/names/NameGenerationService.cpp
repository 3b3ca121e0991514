/*
 * Checks how a player's name is put together from the word lists of the current language, saved
 * and read again. The locale has to be set before NameGenerationService::Init, which makes a name
 * on the first launch and later keeps the saved one. With one word in each list the outcome is
 * certain, although words are drawn.
 */
#include "TestRun.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/LocalizationService.h>
#include <Radaz.Saving/SaveManager.h>
#include <game/menu/NameGenerator.h>
#include <game/meta/names/NameGenerationService.h>

using Radaz::Core::CoreServices;
using Radaz::Localization::Locales::Locale;
using Radaz::Localization::Services::ILocalizationService;
using Radaz::Localization::Services::LocalizationService;
using Radaz::Saving::SaveManager;
using RadazTrovapark::NameGeneration::NameGenerationService;

TEST_CASE("Players are called by three words of their language, and keep their name")
{
	TestRun run;
	run.AddFile("Configs/Localization.json", R"({"SupportedLocales": ["en", "fr"]})");
	// Words are numbered from 1 and read up to the first missing number, so NOUN_3 is never
	// reached and one noun remains.
	run.AddFile("Configs/Localization/en/names.json", R"({"TITLE_1": "Sir", "ADJECTIVE_1": "Bubbly", "NOUN_1": "Panda", "NOUN_3": "lost behind the gap"})");
	run.AddFile("Configs/Localization/fr/names.json", R"({"TITLE_1": "Maître", "ADJECTIVE_1": "Gaufre", "NOUN_1": "Masquée"})");
	const auto localization = std::make_shared<LocalizationService>();
	LocalizationService& service = *localization;
	CoreServices::Set<ILocalizationService>(localization);
	service.SetLocale(*Locale::Parse("en"));

	NameGenerationService::Init();
	CHECK(NameGenerationService::GetSavedFullName() == "Sir BubblyPanda");
	SaveManager::Instance().Save(NameGenerationService::THIRD_GENERATED_NAME_KEY, std::string("Pickle"));
	// With the first launch over, Init has to take the saved words, even Pickle, which is in no
	// list.
	SaveManager::Instance().Save("FirstLaunch", 0);
	NameGenerationService::Init();
	CHECK(NameGenerationService::GetSavedFullName() == "Sir BubblyPickle");
	CHECK(NameGenerationService::GetNouns().size() == 1);

	service.SetLocale(*Locale::Parse("fr"));
	NameGenerationService::RegenerateSavedFullName();
	// English joins the last two words, French keeps all three apart.
	CHECK(NameGenerationService::GetSavedFullName() == "Maître Gaufre Masquée");
	CHECK(NameGenerationService::GetFullName(7) == "Maître Gaufre Masquée");
}

TEST_CASE("Who only looks at the name machine in another language keeps his name")
{
	TestRun run;
	const auto localization = std::make_shared<LocalizationService>();
	CoreServices::Set<ILocalizationService>(localization);
	localization->SetLocale(*Locale::Parse("en"));
	NameGenerationService::Init();
	// Reads the save itself on each call, so a change shows even if the service still holds the
	// old name.
	const auto noun = [] { return SaveManager::Instance().Load(NameGenerationService::THIRD_GENERATED_NAME_KEY, std::string()); };
	const std::string chosen = noun();
	localization->SetLocale(*Locale::Parse("fr"));
	Copy(*Resources::Need<SceneObject>("Prefabs/NameGeneration/NameGenerator").Get<RadazTrovapark::MainMenu::NameGenerator>())->Initialize({});
	// Without the first half, two empty names would pass as equal.
	CHECK((!chosen.empty() && noun() == chosen));
}
