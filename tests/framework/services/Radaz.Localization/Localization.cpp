/*
 * Checks how language tags are read, which language the service settles on, and where its texts,
 * fonts and links then come from. SmallWorld writes the documents and sets the device's language
 * first, because a service picks its locale and texts when it is built. The cases then build
 * services, switch the locale and compare what they get, together with the log. A TestDevice is a
 * folder that outlives a run, so a second run on it finds what the first one saved.
 */
#include "../../app/Radaz.Saving/SavingRun.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Configurations/LocalizedUrl.h>
#include <Radaz.Localization/Services/LocalizationService.h>
#include <engine/device/Plugins.h>
#include <engine/text/FontFile.h>

using namespace Radaz::Localization;
using Radaz::Localization::Locales::LegacyLocaleUtility;
using Radaz::Localization::Locales::Locale;
using Radaz::Localization::Services::ILocalizationService;
using Radaz::Localization::Services::LocalizationService;

namespace
{

// Gives an empty text for a tag that is no locale, so that the tables below can hold such cases
// too.
std::string IdOf(std::string_view tag)
{
	const auto locale = Locale::Parse(tag);
	return locale ? locale->ID() : "";
}

std::string Ids(const std::vector<Locale>& locales)
{
	std::string all;
	for (const Locale& locale : locales) all += (all.empty() ? "" : " ") + locale.ID();
	return all;
}

// Sets the answer of the platform's plugin. It has to be in place before a service is built, since
// the locale is chosen then.
void SetSystemLocale(const std::string& id) { Plugins::SetAnswer("com.radaz.localization.Localization", "getLocaleID", id); }

// Speaks English, French and Spanish; some texts in some of them.
struct SmallWorld : SavingRun
{
	// The fallbacks go unchanged into the document after a comma, so they must be one or more JSON
	// members without outer braces, and not empty.
	explicit SmallWorld(const std::filesystem::path& device, const std::string& fallbacks = R"("CustomFallbacks": {"es": "es-419", "es-419": "en", "fr": "en"})")
		: SavingRun(device)
	{
		AddFile("Configs/Localization.json", R"({"SupportedLocales": ["en", "FR", "es-419"], )" + fallbacks + "}");
		AddFile("Configs/Localization/en/strings.json", R"({"PLAY": "PLAY", "STOP": "STOP &amp; GO", "ONLY": "only here", "OLD": "new", "NONE": null})");
		AddFile("Configs/Localization/en/more.json", R"({"PLAY": "later in the alphabet, but no file \"strings\""})");
		// OLD stands here and in strings.json, whose text wins. The doubled backslash leaves a
		// backslash and an n in the file, which the reader turns into a line break.
		AddFile("XML/LocalizedStrings/EN/old.xml", "<all><LocalizedString><Key>OLD</Key><Value>old</Value></LocalizedString>"
			"<LocalizedString><Key>LINES</Key><Value>one\\ntwo</Value></LocalizedString><LocalizedString><Key/><Value>x</Value></LocalizedString></all>");
		AddFile("Configs/Localization/fr/strings.json", R"({"PLAY": "JOUER"})");
		AddFile("Configs/Localization/es-419/strings.json", R"({"PLAY": "JUGAR"})");
		// The overrides come last: ONLY becomes "é!" once its entities are decoded, while the null
		// leaves PLAY as it was.
		AddFile("Configs/LocalizationOverrides.json", R"({"en": {"ONLY": "&eacute;&#33;", "PLAY": null}})");
		SetSystemLocale("en-US");
	}
};

}

TEST_CASE("Locales are read from tags, whatever their case, and named by them")
{
	TestRun run;
	// Parts that aren't known or come twice are dropped, so en-Foo is en and en-US-GB is en-US.
	// The number 840 stands for the region US. An unknown language makes the whole tag void.
	const struct { const char* tag; const char* id; } cases[] = {{"EN", "en"}, {"en-us", "en-US"}, {"ZH-HANS", "zh-Hans"}, {"zh-hant-tw", "zh-Hant-TW"},
		{"es-419", "es-419"}, {"en-Foo", "en"}, {"en-US-GB", "en-US"}, {"en-840", "en-US"}, {"en-", "en"}, {"xx-US", ""}, {"", ""}, {"C", ""}};
	for (const auto& [tag, id] : cases) CHECK_MESSAGE(IdOf(tag) == id, tag);
	CHECK(Locale::Parse("pt-BR")->Language().Name == "Portuguese");
	// The name is left empty here and the two still count as equal, so languages are compared
	// without their names.
	CHECK(Locale::Parse("fr")->Language() == Locales::Language{"", "FRE"});

	const struct { const char* old; const char* id; } legacy[] = {{"ES_LA", "es-419"}, {"PT_BR", "pt-BR"}, {"EN", "en"}, {"ZH_HANT", "zh-Hant"}, {"fr_ca", "fr-CA"}, {" ", ""}};
	for (const auto& [old, id] : legacy) CHECK_MESSAGE(LegacyLocaleUtility::GetProperLanguageString(old) == id, old);
	CHECK(LegacyLocaleUtility::IsLegacyLanguageCode("ES_LA"));
	CHECK_FALSE(LegacyLocaleUtility::IsLegacyLanguageCode("en"));
	for (const auto& [id, old] : {std::pair("zh-Hans-CN", "ZH"), std::pair("es-419", "ES_LA"), std::pair("es-ES", "ES_ES"), std::pair("pt-BR", "PT_BR")})
		CHECK(IO::XmlContentProvider::GetRadazLocaleID(*Locale::Parse(id)) == old);
}

TEST_CASE("A text comes from the nearest language that has it, and a later source replaces an earlier one")
{
	const TestDevice device;
	SmallWorld run(device.path);
	LocalizationService service;
	CHECK(service.Locale()->ID() == "en");
	// NONE is null in its file, which counts as no text, so the caller's default "-" comes back.
	const struct { const char* key; const char* text; } english[] = {{"PLAY", "PLAY"}, {"STOP", "STOP & GO"}, {"ONLY", "é!"}, {"OLD", "new"}, {"LINES", "one\ntwo"}, {"NONE", "-"}};
	for (const auto& [key, text] : english) CHECK(service.GetText(key, "-") == text);

	int changes = 0;
	// Added after the service was built, so the first choice of a locale isn't counted.
	ILocalizationService::LocaleUpdated().Add([&](const Locale&) { ++changes; });
	service.SetLocale(*Locale::Parse("fr-CA"));
	CHECK(run.Logged("Locale unsupported: \"fr-CA\". Using fallback: \"fr\"."));
	CHECK(service.GetText("PLAY", "") == "JOUER");
	// The French file has no STOP, and the table leads from fr to en, so the English text is used.
	// PLAY is found in French and goes no further.
	CHECK(service.GetText("STOP", "") == "STOP & GO");
	CHECK(changes == 1);

	service.SetLocale(*Locale::Parse("ja"));
	CHECK(run.Logged("Locale unsupported: \"ja\". Fallback cannot be determined."));
	// With no fallback for ja, the locale in use stays.
	CHECK(service.Locale()->ID() == "fr");
}

TEST_CASE("The player's choice comes before the device's language, and that before the default")
{
	const TestDevice device;
	{
		SmallWorld run(device.path);
		// es-MX isn't supported, but its language es leads to es-419 in the table.
		SetSystemLocale("es-MX");
		run.Saves();
		LocalizationService service;
		CHECK(service.Locale()->ID() == "es-419");
		service.SetPreferredLocale(Locale::Parse("fr"));
		CHECK(service.Locale()->ID() == "es-419"); // for the next start
		// Both must be written before the block ends, because the next run reads the choice from
		// the same device folder.
		run.Write();
		Preferences::Save();
	}
	SmallWorld run(device.path);
	run.Saves();
	CHECK(LocalizationService().Locale()->ID() == "fr");
	// Without a choice, and with a device language that has no fallback, the default en is left.
	run.Saves().Remove("Radaz.Localization.Configurations.UserPreferences.PreferredLocale");
	SetSystemLocale("ja-JP");
	CHECK(LocalizationService().Locale()->ID() == "en");
}

TEST_CASE("Fall-backs follow the tables, end in no circle and name each locale once")
{
	const TestDevice device;
	SmallWorld run(device.path, R"("LocaleFallbacks": {"es-MX": "es-419", "fr-CA": "fr-FR", "fr-FR": "fr-CA"}, "CustomFallbacks": {"es": "en", "en": "es"})");
	const LocalizationService service;
	// The first table gives es-419, then comes the bare language es, and the second table adds en.
	// From en it would go back to es, which is already named, so the list ends.
	CHECK(Ids(service.GetFallbacks(*Locale::Parse("es-MX"))) == "es-MX es-419 es en");
	CHECK(Ids(service.GetFallbacks(*Locale::Parse("fr-CA"))) == "fr-CA fr-FR fr");
	// The region is dropped first, then the script instead of it, and both at last.
	CHECK(Ids(service.GetFallbacks(*Locale::Parse("zh-Hant-TW"))) == "zh-Hant-TW zh-Hant zh-TW zh");
}

TEST_CASE("Broken documents and string files leave the rest at work")
{
	const TestDevice device;
	SmallWorld run(device.path);
	// The document breaks off in the middle. It is logged and skipped, and strings.json of the
	// same language still gives its text.
	run.AddFile("Configs/Localization/fr/broken.json", R"({"PLAY": )");
	LocalizationService service;
	service.SetLocale(*Locale::Parse("fr"));
	CHECK(run.Logged("Configs/Localization/fr/broken can't be read"));
	CHECK(service.GetText("PLAY", "") == "JOUER");

	run.AddFile("Configs/Localization.json", R"({"DefaultLocale": "fr"})");
	// Without this the document read earlier could be used again. The new one lacks its languages,
	// so the second service has no texts and hands back the default.
	Resources::Forget("Configs/Localization");
	LocalizationService withoutLanguages;
	CHECK(run.Logged("The document \"Localization\" can't be read, so the earlier values stay: it lacks \"SupportedLocales\""));
	CHECK(withoutLanguages.GetText("PLAY", "default") == "default");
}

TEST_CASE("Chinese texts may break where their writers say, and prices are written as in the country")
{
	TestRun run;
	const Processors::SegmentationProcessor processor;
	// The visible sign for a space becomes a zero-width space, where a line may break without a
	// gap showing.
	CHECK(processor.Process("水果␠钻圈") == "水果\u200B钻圈");
	CHECK(processor.IsSupported(*Locale::Parse("zh-Hans")));
	CHECK_FALSE(processor.IsSupported(*Locale::Parse("fr")));
	const Interop::AndroidInterop platform;
	// U+202F is a narrow space that doesn't break, which keeps an amount and its sign on one line.
	// For ja the number comes without a sign.
	const struct { const char* locale; const char* text; } cases[] = {{"en", "$1,234.50"}, {"fr-CA", "1\u202F234,50\u202F€"}, {"pt-BR", "R$\u202F1.234,50"}, {"ja", "1,234.50"}};
	for (const auto& [locale, text] : cases) CHECK(platform.FormatCurrency(*Locale::Parse(locale), 1234.5) == text);
}

TEST_CASE("Links and fonts follow the language")
{
	const TestDevice device;
	SmallWorld run(device.path);
	const Radaz::Localization::Configurations::LocalizedUrl url(JsonValue::Read(R"({"DEFAULT": "a", "fr": "b"})").Table());
	// No service is registered yet, so the DEFAULT entry is used. The same object gives "b" later,
	// as it looks up the language when it is asked.
	CHECK(url.Url() == "a");
	Font thin{FontFile()}, bold{FontFile()};
	// The entry lets thin stand in for bold in French. A font that isn't named as replaced, or a
	// language that isn't listed, gets nothing, while fr-CA finds the entry through fr.
	const auto service = std::make_shared<LocalizationService>(std::vector<Radaz::Localization::Assets::LocalizedFont>{{&thin, {}, 0.8f, {"fr"}, {&bold}}});
	Radaz::Core::CoreServices::Set<ILocalizationService>(service);
	service->SetLocale(*Locale::Parse("fr"));
	CHECK(url.Url() == "b");
	CHECK(service->GetFont(*Locale::Parse("fr-CA"), &bold)->Font == &thin);
	CHECK_FALSE(service->GetFont(*Locale::Parse("fr"), &thin));
	CHECK_FALSE(service->GetFont(*Locale::Parse("en"), &bold));
}
