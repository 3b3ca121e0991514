/*
 * Checks that the texts are there in all languages and that they fit their boxes. The first two
 * cases work on the strings alone: one compares the languages with English, the other searches
 * assets and code for keys. The dialogue case and CheckTextsInAllLanguages register a
 * LocalizationService, switch it from language to language and let CheckRoom measure the outcome.
 * The latter is for other tests, which call it after loading their content.
 */
#include "Languages.h"
#include "TestRun.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/LocalizationService.h>
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <regex.h>
#include <set>

// What players read is there in every language, and has room.

using namespace Radaz::Localization;
using Radaz::UI::Components::Text::BoundedText;
using Radaz::UI::Components::Text::LocalizedText;
using Radaz::Core::CoreServices;
using Services::ILocalizationService;

namespace
{

constexpr float SmallestLetters = 20, SmallestSpeech = 27; // units high; 768 go across the screen

const std::filesystem::path& Sources()
{
	// Worked out at the first call and then kept, so the asset roots must be set by then. The
	// parent of the last root is taken as the folder that holds assets, framework and game.
	static const std::filesystem::path s_Folder = AssetFiles::Roots().back().parent_path();
	return s_Folder;
}

// All that the expression finds in the text: each time what its last group holds, or the whole if it has none.
std::set<std::string> FindAll(const std::string& text, const char* expression)
{
	regex_t compiled;
	REQUIRE(regcomp(&compiled, expression, REG_EXTENDED) == 0);
	std::set<std::string> all;
	std::array<regmatch_t, 3> groups;
	// The search goes on behind the whole match, so finds don't overlap. An expression that can
	// match nothing at all would leave rest where it is and loop forever.
	for (const char* rest = text.c_str(); regexec(&compiled, rest, groups.size(), groups.data(), 0) == 0; rest += groups[0].rm_eo)
	{
		// re_nsub is the number of groups in the expression: 0 picks the whole match, 2 the second
		// group. The array has room for the whole and two groups; with more, at() throws.
		const regmatch_t& found = groups.at(compiled.re_nsub);
		all.emplace(rest + found.rm_so, rest + found.rm_eo);
	}
	regfree(&compiled);
	return all;
}

std::set<std::string> Places(const std::string& text) { return FindAll(text, R"(\{[0-9][^}]*\}|<link="[^"]*")"); } // "{0}" and its kind, for what is filled in

void CheckRoom(const BoundedText& text, float smallest = SmallestLetters)
{
	const auto& mesh = text.Need<TextMesh>();
	const glm::vec2 size = mesh.SizeOf(mesh.text, mesh.characterSize);
	INFO(text.Owner().Path(), ": ", text.CurrentText());
	// Letter height is the product of both sizes: a font size of 40 at a character size of 0.5
	// gives 20, which just passes for normal text but not for speech.
	CHECK_MESSAGE(mesh.fontSize * mesh.characterSize >= smallest, "too small to read: give it a larger Box, or shorten it");
	// A side of 0 sets no limit, and half a unit is allowed for rounding. Height counts only where
	// the text may break into lines.
	if (text.Box.x > 0) CHECK(size.x <= text.Box.x + 0.5f);
	if (text.Box.y > 0 && text.IsMultiline) CHECK(size.y <= text.Box.y + 0.5f);
}

}

TEST_CASE("Every language has every text, with the same places to fill in")
{
	TestRun run;
	const Services::LocalizationService service;
	const IO::JsonContentProvider provider;
	const IO::Strings english = provider.GetStrings(*service.DefaultLocale());
	for (const Locales::Locale& locale : service.SupportedLocales())
	{
		const IO::Strings strings = provider.GetStrings(locale);
		// The other direction of the comparison: the loop below finds what this language lacks,
		// this one finds what it has too much.
		for (const auto& [key, text] : strings) CHECK_MESSAGE(english.contains(key), locale.ID() << " has a text that English lacks: " << key);
		for (const auto& [key, text] : english)
		{
			CAPTURE(locale.ID());
			CAPTURE(key);
			const auto found = strings.find(key);
			CHECK(found != strings.end());
			// Sets are compared, so a translation may change the order or repeat a place, but
			// "{0}" and "{0:N0}" count as different.
			if (found != strings.end()) CHECK(Places(found->second) == Places(text));
		}
	}
}

TEST_CASE("Every text that scenes, data and code ask for by its key is there")
{
	TestRun run;
	const IO::Strings english = IO::JsonContentProvider().GetStrings(*Locales::Locale::Parse("en"));
	const auto isThere = [&](const std::string& key) // or the beginning of several: "GT_HELLO" of GT_HELLO_01
	{
		// The underscore is added so that GT_HELLO accepts GT_HELLO_01 but not GT_HELLOES.
		return english.contains(key) || std::any_of(english.begin(), english.end(), [&](const auto& each) { return each.first.starts_with(key.ends_with('_') ? key : key + "_"); });
	};
	// The first group is the name of a field or call, the second the key in quotes:
	// m_LocalizedKey="GT_HELLO" yields GT_HELLO. A key needs capitals and an underscore to be
	// found, and one put together at run time isn't seen.
	const char* use = R"re((Localiz\w*Key|LOCALIZED_KEY|TextKey|MessageKey|VOKey|GetText\(|GetLocalizedText\(|SetKey\()\w*\s*=?\s*"([A-Z][A-Z0-9]*_[A-Z0-9_]+)")re";
	int found = 0;
	for (const char* folder : {"assets/scenes", "assets/templates", "assets/data", "framework", "game"})
		for (const auto& entry : std::filesystem::recursive_directory_iterator(Sources() / folder))
		{
			if (!entry.is_regular_file()) continue;
			for (const std::string& key : FindAll(AssetFiles::Read(entry.path()), use))
			{
				CHECK_MESSAGE(isThere(key), entry.path().filename().string() << " asks for " << key);
				++found;
			}
		}
	// If the expression no longer fitted the sources, nothing would be looked up and the test
	// would pass without having tested.
	CHECK(found > 0);
}

TEST_CASE("Whatever the host says has room in its bubble, in every language")
{
	TestRun run;
	const auto service = std::make_shared<Services::LocalizationService>();
	CoreServices::Set<ILocalizationService>(service);
	const auto bubbles = Copy(*Resources::Load<SceneObject>("Prefabs/Dialogue/DialoguePanel"))->GetAllBelow<BoundedText>(true);
	for (const Locales::Locale& locale : service->SupportedLocales())
	{
		const IO::Strings strings = IO::JsonContentProvider().GetStrings(locale);
		service->SetLocale(locale);
		for (const auto& entry : std::filesystem::directory_iterator(Sources() / "assets/data/dialogues"))
		{
			const std::string sequence = AssetFiles::Read(entry.path());
			// The mark counts for the whole document. Its lines are then tried in all bubbles;
			// those of other documents only in bubbles at least 200 high.
			const bool isSmall = sequence.find("m_TextBoxType=\"SMALL\"") != sequence.npos;
			for (const std::string& key : FindAll(sequence, "m_LocalizedKey=\"([^\"]+)\""))
				for (const auto& [name, line] : strings)
				{
					if (!name.starts_with(key)) continue; // GT_HELLO stands for GT_HELLO_01, _02 and so on
					for (BoundedText* bubble : bubbles)
					{
						if (!isSmall && bubble->Box.y < 200) continue; // large ones take everything
						bubble->UpdateText(service->GetText(name, line));
						CheckRoom(*bubble, SmallestSpeech);
					}
				}
		}
	}
}

void CheckTextsInAllLanguages()
{
	std::vector<LocalizedText*> texts;
	for (const Scene* scene : Scenes::All())
		for (const SceneObject* object : scene->Roots()) for (LocalizedText* text : object->GetAllBelow<LocalizedText>(true)) texts.push_back(text);
	// Without texts the registered service is left alone.
	if (texts.empty()) return;
	const auto service = std::make_shared<Services::LocalizationService>();
	// Takes the place of the service registered before and stays afterwards, set to the last
	// language.
	CoreServices::Set<ILocalizationService>(service);
	for (const Locales::Locale& locale : service->SupportedLocales())
	{
		CAPTURE(locale.ID());
		service->SetLocale(locale);
		for (LocalizedText* text : texts)
		{
			text->RefreshText(); // hidden ones haven't started
			CheckRoom(*text);
		}
	}
}
