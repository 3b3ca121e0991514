/*
 * Puts names together from three lists of translated words, read on demand and thrown away when
 * the language changes. Rivals draw from one shared generator that moves on with each word, while
 * any other seed gets a generator of its own and so repeats its result. The player's name is drawn
 * once and saved as finished words, so it stays in its old language until RegenerateSavedFullName
 * replaces it.
 */
#include "NameGenerationService.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/PerRun.h>
#include <engine/core/Time.h>
#include <game/frame/random/Random.h>

namespace RadazTrovapark::NameGeneration
{

using Radaz::Core::CoreServices;
using Radaz::Localization::Services::ILocalizationService;
using Radaz::Saving::SaveManager;
using Radaz::SeededRandom::Random;

namespace
{

struct Words
{
	const char* key;
	std::vector<std::string> list{};

	void Read()
	{
		const auto* localization = CoreServices::Get<ILocalizationService>();
		for (int i = 1; localization; ++i)
		{
			// The key is also the fallback text, so getting it back means that there is no such
			// word. Reading stops there, and words after a gap are never reached.
			const std::string name = fmt::format("{}_{}", key, i), text = localization->GetText(name, name);
			if (text == name) return;
			list.push_back(text);
		}
	}
};

struct Names
{
	Words titles{"TITLE"}, adjectives{"ADJECTIVE"}, nouns{"NOUN"};
	Random random{NameGenerationService::SharedSeed};
	std::string language; // of the words
};

PerRun<Names> s_Names;

void FollowLanguage()
{
	const std::string language = ILocalizationService::CurrentLocaleID();
	// All three lists are cleared together, since the language is noted only once for them.
	if (std::exchange(s_Names->language, language) == language) return;
	for (Words* words : {&s_Names->titles, &s_Names->adjectives, &s_Names->nouns}) words->list.clear();
}

// The reference stays with the list, whose contents change when a later call finds another
// language. A list that stayed empty, as without a localization service, is read again next time.
const std::vector<std::string>& UpToDate(Words& words)
{
	FollowLanguage();
	if (words.list.empty()) words.Read();
	return words.list;
}

std::string Draw(const std::vector<std::string>& words, Random& random) { return words.empty() ? "" : words[random.Range(0, int(words.size()))]; }

std::string Draw(const std::vector<std::string>& words, int seed)
{
	if (seed == NameGenerationService::SharedSeed) return Draw(words, s_Names->random);
	Random own(seed);
	return Draw(words, own);
}

int SeedOfMoment()
{
	const auto localTime = (Time::Utc() + Time::LocalOffset()).time_since_epoch();
	// Counts steps of 100 nanoseconds; the cast keeps the low 32 bits, which come round again
	// after about seven minutes.
	return int(std::chrono::duration_cast<std::chrono::nanoseconds>(localTime).count() / 100);
}

void SaveNewName()
{
	auto& saves = SaveManager::Instance();
	// Each word gets a seed of its own, as the same one would pick the same index from lists of
	// equal length.
	const int seed = SeedOfMoment();
	saves.Save(NameGenerationService::FIRST_GENERATED_NAME_KEY, NameGenerationService::GetTitle(seed));
	saves.Save(NameGenerationService::SECOND_GENERATED_NAME_KEY, NameGenerationService::GetAdjective(seed + 1));
	saves.Save(NameGenerationService::THIRD_GENERATED_NAME_KEY, NameGenerationService::GetNoun(seed + 2));
	saves.Save();
}

std::string SavedWord(const char* key) { return SaveManager::Instance().Load(key, std::string()); }

}

void NameGenerationService::Init()
{
	// One word is enough to count as a name. If all three were saved empty because no words could
	// be read, the next start tries again.
	const bool hasName = !SavedWord(FIRST_GENERATED_NAME_KEY).empty() || !SavedWord(SECOND_GENERATED_NAME_KEY).empty() || !SavedWord(THIRD_GENERATED_NAME_KEY).empty();
	if (SaveManager::Instance().IsFirstLaunch() || !hasName) SaveNewName();
}

std::string NameGenerationService::FullNameOf(const std::string& title, const std::string& adjective, const std::string& noun)
{
	// Only the exact locale "en" joins the words; a noun that contains a space keeps all of them
	// apart.
	const bool isOneWord = ILocalizationService::CurrentLocaleID() == "en" && noun.find(' ') == std::string::npos; // "FizzyWaffle", but "Panda du Désert" from another language
	return fmt::format(fmt::runtime(isOneWord ? "{} {}{}" : "{} {} {}"), title, adjective, noun);
}

std::string NameGenerationService::GetSavedFullName()
{
	return FullNameOf(SavedWord(FIRST_GENERATED_NAME_KEY), SavedWord(SECOND_GENERATED_NAME_KEY), SavedWord(THIRD_GENERATED_NAME_KEY));
}

std::string NameGenerationService::GetFullName(int seed)
{
	// Drawn in separate steps because the shared generator gives its words in order; as arguments
	// of one call their order would be unspecified.
	const std::string title = GetTitle(seed), adjective = GetAdjective(seed), noun = GetNoun(seed);
	return FullNameOf(title, adjective, noun);
}

std::string NameGenerationService::GetTitle(int seed) { return Draw(GetTitles(), seed); }
std::string NameGenerationService::GetAdjective(int seed) { return Draw(GetAdjectives(), seed); }
std::string NameGenerationService::GetNoun(int seed) { return Draw(GetNouns(), seed); }

const std::vector<std::string>& NameGenerationService::GetTitles() { return UpToDate(s_Names->titles); }
const std::vector<std::string>& NameGenerationService::GetAdjectives() { return UpToDate(s_Names->adjectives); }
const std::vector<std::string>& NameGenerationService::GetNouns() { return UpToDate(s_Names->nouns); }

void NameGenerationService::RegenerateSavedFullName()
{
	// Compares with the language in which words were last asked for, so it has to be called before
	// any are drawn in the new one. If none were drawn during this run, the name stays.
	if (!s_Names->language.empty() && s_Names->language != ILocalizationService::CurrentLocaleID()) SaveNewName();
}

}
