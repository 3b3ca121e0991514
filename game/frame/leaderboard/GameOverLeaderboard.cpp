/*
 * Fills a few cards with the player and the rivals around him, then plays how he climbs.
 * Initialize comes first, as it sets the game, the ranks and the player's card that the rest
 * relies on; it takes the saved cards when they still hold, or builds new ones. PrepareReveal and
 * PlayCardsIn switch the rivals on or off, and PlayReveal ends at once if they are off. A small
 * climb swaps two cards, another one drops the player's card in; both lead to
 * OnCardRevealsComplete, and Finish calls back.
 */
#include "GameOverLeaderboard.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.UI.Components/ClipShaders.h>
#include <engine/core/JsonMapper.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/leaderboards/LeaderboardService.h>
#include <game/meta/names/NameGenerationService.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::GameOver
{

REGISTER(GameOverLeaderboard)

using Leaderboards::LeaderboardService;
using NameGeneration::NameGenerationService;
using Radaz::Audio::AudioManager;
using Radaz::Saving::SaveManager;
using Sessions::eSessionSteps;
using Sessions::QZKSession;

namespace
{

constexpr const char* LEADERBOARD_KEY = "GameOverSavedLeaderboard_{0}";
constexpr const char* LEADERBOARD_RANK_KEY = "GameOverSavedLeaderboardRank_{0}";
constexpr const char* LEADERBOARD_POSITION_KEY = "GameOverSavedLeaderboardPosition_{0}";
constexpr float CARD_SWITCH_START_DELAY = 0.5f;
constexpr float CARD_SWITCH_DURATION = 0.15f;
constexpr float CardHop = 75;
constexpr float RevealDelay = 0.075f;
constexpr glm::vec3 RANK_CARD_PUNCHSCALE{-0.2f, -0.2f, 1};
constexpr float DropDelay = 0.3f, DropTime = 0.3f, DropScale = 3;
constexpr float CardRise = 24, CardRiseTime = 0.25f, CardRiseDelay = 0.03f;
constexpr float NeighbourHop = 8;
constexpr float LandingTime = 0.25f;
constexpr float LetteringDistance = 104;
constexpr float LetteringTime = 0.5f, LetteringStay = 1.4f, LetteringOutTime = 0.15f;
// SHINE_TRANSLATE_SPEED is used as the seconds of one pass, not as a speed.
constexpr float SHINE_TRANSLATE_SPEED = 0.5f, ShineDelay = 2, ShineWay = 100;
constexpr float RoundEnd = 14; // of a card, where the shine would stand out
constexpr float TrailLength = 150, TrailTime = 0.4f;

std::string KeyFor(const char* format, const eGames& game) { return fmt::format(fmt::runtime(format), game.Value()); }

}

// Keeps the address of the game, which must outlive this object's use of it. Records are
// recognised by comparing that address, so a copy of the same game would not count as one.
void GameOverLeaderboard::Initialize(const eGames& game, int score)
{
	auto& saves = SaveManager::Instance();
	m_GameId = &game;
	m_PlayerSavedRank = saves.Load(KeyFor(LEADERBOARD_RANK_KEY, game), -1);
	if (m_PlayerSavedRank >= 0 && saves.Load(KeyFor(LEADERBOARD_KEY, game), std::string()).empty())
		m_PlayerSavedRank = LeaderboardService::GetLeaderboardEntryCount(game); // a season has begun since, for everybody at the end
	score = std::max(score, LeaderboardService::GetHighScore(game)); // a worse round costs no rank
	m_PlayerRank = LeaderboardService::GetPosition(game, score);
	const bool isRecord = HighScoreManager::Instance().NewHighScoreGame == &game;
	m_IsFirstClimb = isRecord && QZKSession::CurrentStep() == eSessionSteps::SESSION_1_STEP_7;
	// On the first climb the rank before is made up: exactly BIG_RANK_UP places lower, which
	// selects the sound for a big climb.
	const int before = m_IsFirstClimb ? m_PlayerRank + BIG_RANK_UP : m_PlayerSavedRank;
	// From a saved rank of 40 to 33 the climb is 7. Without a record, without a saved rank (-1) or
	// after falling back it is 0.
	m_RankedUpAmount = isRecord && before >= 0 ? std::max(before - m_PlayerRank, 0) : 0;
	// A climb needs cards built for the animation, so the saved ones serve when there is none.
	// LoadLayout may give up after it has filled cards; the setup below writes all of them again.
	if (m_RankedUpAmount == 0 && LoadLayout(score)) return ColorCards();
	if (score != 0) SetupCards(score);
	else SetupNoScoreLayout();
	ColorCards();
	if (!QZKSession::IsCurrentStepBefore(eSessionSteps::SESSION_1_STEP_7)) SaveLayout();
}

// ---- what the cards say ----

bool GameOverLeaderboard::LoadLayout(int score)
{
	auto& saves = SaveManager::Instance();
	const std::string text = saves.Load(KeyFor(LEADERBOARD_KEY, *m_GameId), std::string());
	if (m_PlayerSavedRank < 0 || text.empty()) return false;
	std::vector<SavedRank> saved;
	Log::Guard(this, [&] { saved = FromJson<std::vector<SavedRank>>(JsonValue::Read(text)); });
	// The loop and the player's position index the saved entries and the cards alike, so both need
	// the same count.
	if (saved.size() != m_Ranks.size()) return false;
	m_PlayerCardPosition = std::clamp(saves.Load(KeyFor(LEADERBOARD_POSITION_KEY, *m_GameId), int(saved.size()) - 1), 0, int(saved.size()) - 1);
	for (size_t i = 0; i < saved.size(); ++i) m_Ranks[i]->Show(saved[i].Number, saved[i].Name, saved[i].Score);

	const SavedRank& player = saved[m_PlayerCardPosition];
	ShowPlayer(player.Number, std::atoi(player.Score.c_str())); // he may have taken another name
	const bool isNew = HighScoreManager::Instance().NewHighScoreGame == m_GameId;
	// Without a better score the saved cards stay as they were, even if the rivals' scores have
	// changed.
	if (!isNew && std::atoi(player.Score.c_str()) >= score) return true;
	const auto isOutdated = [&](const SavedRank& card) // the rivals have got better meanwhile, or speak another language
	{
		const int rank = std::atoi(card.Number.c_str());
		// An empty number reads as 0 and is passed over, as is the player's own card.
		return rank > 0 && rank != m_PlayerSavedRank
			&& (std::atoi(card.Score.c_str()) != LeaderboardService::GetScore(*m_GameId, rank) || card.Name != LeaderboardService::GetName(*m_GameId, rank));
	};
	if (std::ranges::any_of(saved, isOutdated)) return false;
	if (std::atoi(player.Number.c_str()) != m_PlayerRank) return false; // he stands among others now
	ShowPlayer(player.Number, score);
	if (isNew) SaveLayout();
	return true;
}

// In the order that is seen once the cards have changed places.
void GameOverLeaderboard::SaveLayout() const
{
	if (!Radaz::Networking::RadazInternetReachability::Instance().IsInternetReachable()) return; // the board has slept, and knows nothing of this score
	std::vector<SavedRank> saved;
	for (const auto& card : m_Ranks) saved.push_back({card->Name(), card->Score(), card->Number()});
	size_t position = m_PlayerCardPosition;
	// On a small climb the player's card still stands one below its place. Saved from position 3,
	// it goes to 2, and the rival there to 3.
	if (IsSmallClimb())
	{
		std::swap(saved[position], saved[position - 1]);
		--position;
	}
	auto& saves = SaveManager::Instance();
	saves.Save(KeyFor(LEADERBOARD_KEY, *m_GameId), ToJson(saved).Write());
	saves.Save(KeyFor(LEADERBOARD_RANK_KEY, *m_GameId), m_PlayerRank);
	saves.Save(KeyFor(LEADERBOARD_POSITION_KEY, *m_GameId), int(position));
	saves.Save();
}

void GameOverLeaderboard::ShowRival(size_t card, int rank)
{
	m_Ranks[card]->Show(std::to_string(rank), LeaderboardService::GetName(*m_GameId, rank), std::to_string(LeaderboardService::GetScore(*m_GameId, rank)));
}

void GameOverLeaderboard::ShowPlayer(const std::string& number, int score)
{
	m_Ranks[m_PlayerCardPosition]->Show(number, NameGenerationService::GetSavedFullName(), std::to_string(score));
}

void GameOverLeaderboard::SetupNoScoreLayout()
{
	m_PlayerCardPosition = m_Ranks.size() - 1;
	// With 100 entries and five cards, first is 97: the cards show 1, 97, 98, 99 and the player
	// without a number.
	const int first = LeaderboardService::GetLeaderboardEntryCount(*m_GameId) - int(m_Ranks.size()) + 2;
	ShowRival(0, 1);
	for (size_t i = 1; i < m_PlayerCardPosition; ++i) ShowRival(i, first + int(i) - 1);
	ShowPlayer({}, 0);
}

void GameOverLeaderboard::SetupCards(int playerScore)
{
	const int cards = int(m_Ranks.size()), below = LeaderboardService::GetLeaderboardEntryCount(*m_GameId) - m_PlayerRank;
	// Five cards, 100 entries: rank 50 stands in the middle at 2, rank 2 at 1, rank 99 at 3 and
	// rank 100 at 4.
	const int natural = std::max(std::min(cards / 2, m_PlayerRank - 1), cards - 1 - std::max(below, 0)); // nobody stands below the last one
	m_PlayerCardPosition = natural;
	if (IsSmallClimb()) ++m_PlayerCardPosition; // one lower, for the moment
	// On a small climb to rank 50 the five cards read 1, 49, 51, 50, 52, so that swapping the
	// third and the fourth puts them in order.
	for (size_t i = 0; i < m_Ranks.size(); ++i)
	{
		if (i == m_PlayerCardPosition) ShowPlayer(std::to_string(m_PlayerRank), playerScore);
		else if (i == 0) ShowRival(i, 1);
		else if (IsSmallClimb() && i + 1 == m_PlayerCardPosition) ShowRival(i, m_PlayerRank + 1);
		else ShowRival(i, int(i) - natural + m_PlayerRank);
	}
}

void GameOverLeaderboard::ColorCards()
{
	const Color color = eGames::GetStageColor(*m_GameId);
	for (size_t i = 0; i < m_Ranks.size(); ++i) m_Ranks[i]->SetColors(color, i == m_PlayerCardPosition);
	if (m_Background) m_Background->SetColor(color);
	if (!m_GapDots) return;
	m_GapDots->SetColor(LeaderboardCard::OnPanel(color));
	// The dots stand for ranks left out: shown for 1, 49, 50, hidden for 1, 2, 3.
	m_GapDots->Owner().SetActive(m_Ranks.size() > 1 && m_Ranks[1]->Number() != "2");
}

void GameOverLeaderboard::PlayCardsIn()
{
	if (!ShowRivals()) return;
	// Taken once, at the first call, since later calls may find cards on their way. The heights
	// belong to the places, not to the cards, so they hold after two have been swapped.
	if (m_CardHeights.empty()) for (const auto& card : m_Ranks) m_CardHeights.push_back(card->Owner().LocalPosition().y);
	for (size_t i = 0; i < m_Ranks.size(); ++i)
	{
		SceneObject& card = m_Ranks[i]->Owner();
		Tweens::Kill(&card);
		card.SetLocalPosition({card.LocalPosition().x, m_CardHeights[i] - CardRise, 0});
		Tween::MoveLocal(&card, Axis::Y, m_CardHeights[i], CardRiseTime).Ease(Ease::OutBack).After(float(i) * CardRiseDelay);
	}
}

bool GameOverLeaderboard::ShowRivals()
{
	const bool areThere = Radaz::Networking::RadazInternetReachability::Instance().IsInternetReachable();
	m_Rivals->SetActive(areThere);
	m_OfflineMessageAnchor->SetActive(!areThere);
	return areThere;
}

// ---- how he climbs ----

void GameOverLeaderboard::PlayReveal(Callback<> onDone)
{
	m_OnRevealDone = std::move(onDone);
	// The callback is taken out of the member before it runs, so it runs once and may itself begin
	// another reveal.
	if (m_RankedUpAmount <= 0 || m_IsSilent || !m_Rivals->IsActive()) return std::exchange(m_OnRevealDone, {})();
	LeaderboardService::SetLeaderboardViewed(m_GameId->Value());
	AudioManager::Instance().PlaySFX(m_RankedUpAmount < BIG_RANK_UP ? m_SmallRankUpClip : m_BigRankUpClip);
	if (IsSmallClimb()) Tween::Delay(this, CARD_SWITCH_START_DELAY, [this] { SwitchCards(); });
	else DropCard();
}

void GameOverLeaderboard::PrepareReveal()
{
	// ShowRivals stands first because it has to run whether he climbs or not. The hidden card is
	// switched on again by DropCard.
	if (ShowRivals() && m_RankedUpAmount > 0 && !IsSmallClimb()) m_Ranks[m_PlayerCardPosition]->Owner().SetActive(false);
}

// His card tips away and comes down again where the rival's was, which does the same the other way round.
void GameOverLeaderboard::SwitchCards()
{
	SceneObject& player = m_Ranks[m_PlayerCardPosition]->Owner();
	SceneObject& rival = m_Ranks[m_PlayerCardPosition - 1]->Owner();
	const float lower = player.LocalPosition().y, upper = rival.LocalPosition().y;
	// The player tips until 0.15 and comes down from 0.225 to 0.375; the rival tips from 0.15 to
	// 0.3 and comes down from 0.525 to 0.675. So neither card's own moves overlap.
	TipAway(player, 0);
	TipAway(rival, CARD_SWITCH_DURATION);
	ComeDown(player, upper, CARD_SWITCH_DURATION + RevealDelay, [this]
	{
		Land();
		ShowGain();
	});
	ComeDown(rival, lower, 3 * CARD_SWITCH_DURATION + RevealDelay, [this] { OnCardRevealsComplete(); });
	// Done at once, while the cards are still on their way: Land, ShowGain and
	// OnCardRevealsComplete run later and look for the player at his new position. The references
	// above name the objects, not the places in the list.
	std::swap(m_Ranks[m_PlayerCardPosition], m_Ranks[m_PlayerCardPosition - 1]);
	--m_PlayerCardPosition;
}

void GameOverLeaderboard::TipAway(SceneObject& card, float delay)
{
	Tween::Turn(&card, {90, 0, 0}, CARD_SWITCH_DURATION).After(delay);
	Tween::MoveLocal(&card, Axis::Y, card.LocalPosition().y + CardHop, CARD_SWITCH_DURATION).After(delay);
}

void GameOverLeaderboard::ComeDown(SceneObject& card, float height, float delay, std::function<void()> onLanded)
{
	Tween::Delay(&card, delay, [this, &card, height, onLanded]
	{
		card.SetLocalPosition({card.LocalPosition().x, height + CardHop, card.LocalPosition().z});
		Tween::Turn(&card, {0, 0, 0}, CARD_SWITCH_DURATION);
		Tween::MoveLocal(&card, Axis::Y, height, CARD_SWITCH_DURATION).OnComplete(this, onLanded);
		Tween::PunchScale(&card, RANK_CARD_PUNCHSCALE, CARD_SWITCH_DURATION, 5).After(CARD_SWITCH_DURATION);
	});
}

// He falls in from where the viewer sits, and all others hop.
void GameOverLeaderboard::DropCard()
{
	SceneObject& player = m_Ranks[m_PlayerCardPosition]->Owner();
	Tween::Delay(this, DropDelay, [this, &player]
	{
		player.SetActive(true);
		player.SetLocalScale(DropScale);
		Tween::Scale(&player, 1, DropTime).Ease(Ease::OutBack).OnComplete(this, [this]
		{
			ShowGain();
			OnCardRevealsComplete();
		});
		// OutBack passes its end value before half of the time is over, so the card looks landed
		// by then.
		Tween::Delay(this, DropTime * 0.5f, [this] { Land(); });
	});
}

void GameOverLeaderboard::Land()
{
	AudioManager::Instance().PlaySFX(m_CardSFX);
	const SceneObject& player = m_Ranks[m_PlayerCardPosition]->Owner();
	m_Landing->SetPosition(player.Position());
	m_Landing->SetActive(true);
	m_Landing->SetLocalScale(0.9f);
	Tween::Scale(m_Landing, 1.06f, LandingTime).Ease(Ease::OutQuad).OnComplete(this, [this] { m_Landing->SetActive(false); });
	// On a small climb the rival is still between its two moves, which a hop could disturb.
	if (IsSmallClimb()) return;
	for (const auto& card : m_Ranks)
		if (&card->Owner() != &player) Tween::PunchMove(&card->Owner(), {0, NeighbourHop, 0}, 0.3f, 2, 0);
}

void GameOverLeaderboard::ShowGain()
{
	// With 100 entries, a first climb to rank 60 shows +40, not the made-up amount.
	const int passed = m_IsFirstClimb ? LeaderboardService::GetLeaderboardEntryCount(*m_GameId) - m_PlayerRank : m_RankedUpAmount; // everybody begins at the end
	m_NbRanksIncreasedText->text = fmt::format("+{}", passed);
	m_RankUpAnchor->SetPosition(m_Ranks[m_PlayerCardPosition]->BestTagAnchor().Position());
	m_RankUpAnchor->SetActive(true);
	m_RankUpAnchor->SetLocalScale(0);
	Tween::Scale(m_RankUpAnchor, 1, CARD_SWITCH_DURATION).Ease(Ease::OutBack);
	m_Trail->SetActive(true);
	m_Trail->SetPosition(m_RankUpAnchor->Position() - glm::vec3(0, TrailLength, 0));
	Tween::Move(m_Trail, Axis::Y, m_RankUpAnchor->Position().y - TrailLength / 2, TrailTime).Ease(Ease::OutQuad);
}

void GameOverLeaderboard::OnCardRevealsComplete()
{
	LeaderboardCard& player = *m_Ranks[m_PlayerCardPosition];
	player.ShowFrame();
	// With five cards, positions 3 and 4 have the lettering above them, the others below.
	const bool isNearEnd = m_PlayerCardPosition + 2 >= m_Ranks.size();
	glm::vec3 place = m_RankUpText->LocalPosition();
	place.y = player.Owner().LocalPosition().y + (isNearEnd ? LetteringDistance : -LetteringDistance); // over two rivals, never over the player
	m_RankUpText->SetLocalPosition(place);
	m_RankUpText->SetActive(true);
	m_RankUpText->SetLocalScale(0);
	Sequence(m_RankUpText).Append(Tween::Scale(m_RankUpText, 1, LetteringTime).Ease(Ease::OutBounce)).Interval(LetteringStay)
		.Append(Tween::Scale(m_RankUpText, 0, LetteringOutTime).Ease(Ease::InBack)); // what it covers shall be read, too
	if (HighScoreManager::Instance().NewAllTimeBestGame == m_GameId) ShowGleam(player);
	// Doesn't wait for the lettering, which takes 0.5 + 1.4 + 0.15 = 2.05 seconds.
	Finish();
}

void GameOverLeaderboard::ShowGleam(const LeaderboardCard& card)
{
	const Bounds edges = card.Edges();
	const float left = edges.min.x, right = edges.max.x;
	m_Shine->SetActive(true);
	m_Shine->SetPosition({left - ShineWay, card.Owner().Position().y, card.Owner().Position().z});
	// For a card from -200 to 200 the shine goes from -300 to 300, with the clip's limits at -186
	// and 186.
	Radaz::UI::Components::Clip(*m_Shine, false, left + RoundEnd, right - RoundEnd);
	Sequence(m_Shine).Interval(ShineDelay).Append(Tween::Move(m_Shine, Axis::X, right + ShineWay, SHINE_TRANSLATE_SPEED).Ease(Ease::InOutQuad)).Loops(-1);
}

void GameOverLeaderboard::Finish()
{
	const auto& climb = m_RankedUpAmount < BIG_RANK_UP ? m_SmallRankUpDialogues : m_BigRankUpDialogues;
	const auto& usual = m_PlayerRank <= 3 ? m_Top3Dialogues : climb;
	// The first climb goes before the top three, and these before the size of the climb: rank 2
	// after a big climb gets m_Top3Dialogues.
	if (!m_IsSilent) Dialogue::DialogueManager::Instance().Show(*(m_IsFirstClimb ? m_LeaderboardFtuxDialogueSequence : usual), {}, false);
	std::exchange(m_OnRevealDone, {})();
}

}
