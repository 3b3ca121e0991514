#pragma once
#include <Radaz.Patterns/Singleton/Singleton.h>
#include <game/frame/registry/eGames.h>
#include <map>

namespace RadazTrovapark
{

// Remembers how well each game went: the best score ever, or the level that the player has reached.
//
//     HighScoreManager::Instance().Save(eGames::ZADO_ZUZ, 120);       // before GoToGameOverView
//
// A game that has just been beaten stays marked until its next start screen; the game-over screen celebrates it.
class HighScoreManager : public Radaz::Patterns::Singleton::Singleton<HighScoreManager>
{
public:
	static constexpr const char* HIGH_SCORE_SAVE_KEY_FORMAT = "{}_HIGH_SCORE_SAVE_KEY";
	static constexpr const char* LEVEL_SAVE_KEY_FORMAT = "{}_LEVEL_SAVE_KEY";

	const eGames* NewHighScoreGame = nullptr;
	const eGames* NewAllTimeBestGame = nullptr;

	void Save(const eGames& game, int score) { Save(game, float(score)); }
	void Save(const eGames& game, float score); // a level replaces the one before, whichever is higher

	// -1 for a game that doesn't count in this way. The second form tells so, too.
	float LoadHighScore(const eGames& game) const; // of this season, on the leaderboard
	bool LoadHighScore(const eGames& game, float& highScore) const;
	float LoadAllTimeHighScore(const eGames& game) const;
	bool LoadAllTimeHighScore(const eGames& game, float& highScore) const;
	int LoadCurrentLevelID(const eGames& game) const;

protected:
	void Initialize() override { LoadScores(); }

private:
	void LoadScores();

	std::map<const eGames*, float> m_AllTimeHighScore;
	std::map<const eGames*, int> m_CurrentLevels;
};

}
