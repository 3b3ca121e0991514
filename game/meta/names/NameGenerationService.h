#pragma once
#include <limits>
#include <string>
#include <vector>

namespace RadazTrovapark::NameGeneration
{

// Names of three words, "Captain FizzyWaffle", for the player and his rivals. The words are texts: TITLE_1, ADJECTIVE_1,
// NOUN_1 and so on, without gaps, in every language.
class NameGenerationService
{
public:
	static constexpr const char* FIRST_GENERATED_NAME_KEY = "FIRST_GENERATED_NAME_KEY"; // the player's words in the saved game
	static constexpr const char* SECOND_GENERATED_NAME_KEY = "SECOND_GENERATED_NAME_KEY";
	static constexpr const char* THIRD_GENERATED_NAME_KEY = "THIRD_GENERATED_NAME_KEY";
	static constexpr int SharedSeed = std::numeric_limits<int>::min(); // draws on from where the last name ended

	static void Init(); // gives the player a name, if he has none

	static std::string GetSavedFullName();
	static std::string FullNameOf(const std::string& title, const std::string& adjective, const std::string& noun); // as the player's language writes it
	static std::string GetFullName(int seed = SharedSeed);
	static std::string GetTitle(int seed = SharedSeed);
	static std::string GetAdjective(int seed = SharedSeed);
	static std::string GetNoun(int seed = SharedSeed);

	// Of the player's language.
	static const std::vector<std::string>& GetTitles();
	static const std::vector<std::string>& GetAdjectives();
	static const std::vector<std::string>& GetNouns();
	static void RegenerateSavedFullName(); // after a change of language
};

}
