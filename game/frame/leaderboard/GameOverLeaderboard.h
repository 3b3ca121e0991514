#pragma once
#include "LeaderboardCard.h"
#include <engine/animation/Tween.h>
#include <engine/audio/AudioClip.h>
#include <game/frame/registry/eGames.h>
#include <game/meta/dialogue/DialogueSequence.h>

namespace RadazTrovapark::GameOver
{

// The best players of a game on a few cards: the first of all on top, below it the player among those next to him. The
// board is kept as he last saw it; when he has climbed since, PlayReveal shows how.
class GameOverLeaderboard : public Component
{
public:
	void Initialize(const eGames& game, int score);
	void Renew() { if (m_GameId) Initialize(*m_GameId, 0); } // another season may have begun while the app lay there
	void PlayCardsIn(); // one after the other, from below; offline a message stands in their place
	void PrepareReveal(); // before it is seen
	void PlayReveal(Callback<> onDone);
	bool IsRankUp() const { return m_RankedUpAmount > 0; }
	void FallSilent() { m_IsSilent = true; } // the player leaves: a climb that hasn't begun doesn't come any more, nor what the host has to say about it

private:
	struct SavedRank
	{
		std::string Name, Score, Number;
		FIELDS(Name, Score, Number)
	};

	bool LoadLayout(int score);
	void SaveLayout() const;
	void SetupNoScoreLayout();
	void SetupCards(int playerScore);
	void ShowRival(size_t card, int rank);
	void ShowPlayer(const std::string& number, int score);
	void ColorCards();
	bool IsSmallClimb() const { return m_RankedUpAmount > 0 && m_RankedUpAmount < BIG_RANK_UP && m_PlayerCardPosition != 0; }

	void SwitchCards();
	void TipAway(SceneObject& card, float delay);
	void ComeDown(SceneObject& card, float height, float delay, std::function<void()> onLanded);
	void DropCard();
	bool ShowRivals();
	void Land();
	void ShowGain();
	void OnCardRevealsComplete();
	void ShowGleam(const LeaderboardCard& card);
	void Finish();

	static constexpr int BIG_RANK_UP = 3; // from here on he falls into his place; below it he passes the next one

	std::vector<Ref<LeaderboardCard>> m_Ranks; // from the top down
	Ref<Radaz::Sprites::RadazSprite> m_Background, m_GapDots; // dots: below the first card, where ranks are left out
	Ref<SceneObject> m_RankUpAnchor;           // how many ranks he has gained
	Ref<TextMesh> m_NbRanksIncreasedText;
	Ref<SceneObject> m_Landing, m_Trail;
	Ref<SceneObject> m_RankUpText;             // the lettering
	Ref<SceneObject> m_Shine;                  // runs over the card of who has never been better
	Ref<SceneObject> m_Rivals, m_OfflineMessageAnchor; // all cards, or why there are none
	Ref<Dialogue::DialogueSequence> m_Top3Dialogues, m_BigRankUpDialogues, m_SmallRankUpDialogues, m_LeaderboardFtuxDialogueSequence;
	Ref<AudioClip> m_SmallRankUpClip, m_BigRankUpClip, m_CardSFX;

	std::vector<float> m_CardHeights;
	const eGames* m_GameId = nullptr;
	int m_PlayerRank = 0;
	int m_PlayerSavedRank = -1;
	int m_RankedUpAmount = 0;
	bool m_IsFirstClimb = false, m_IsSilent = false;
	size_t m_PlayerCardPosition = 0;
	Callback<> m_OnRevealDone;

	FIELDS(m_Ranks, m_Background, m_GapDots, m_RankUpAnchor, m_NbRanksIncreasedText, m_Landing, m_Trail, m_RankUpText, m_Shine, m_Rivals, m_OfflineMessageAnchor, m_Top3Dialogues, m_BigRankUpDialogues, m_SmallRankUpDialogues, m_LeaderboardFtuxDialogueSequence, m_SmallRankUpClip, m_BigRankUpClip, m_CardSFX)
};

}
