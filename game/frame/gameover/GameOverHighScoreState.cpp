/*
 * Shows a new high score in one of two ways. Without a rank-up the digits ripple and the sequence
 * is complete at once. With one, a chain of tweens follows: the score swells, a flash covers the
 * picture, and under it the board gives way to a sign and the leaderboard, which then plays its
 * reveal. Each step starts the next from its tween's callback, so a tween that is cut off stops
 * the rest.
 */
#include "GameOverHighScoreState.h"
#include "GameOverContext.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/scores/HighScoreManager.h>

namespace RadazTrovapark::GameOver
{

REGISTER(GameOverHighScoreState)

using Radaz::Audio::AudioManager;

namespace
{

constexpr const char* ALL_TIME_BEST_KEY = "LBD_ALLTIMEBEST_01";
constexpr const char* HIGH_SCORE_NO_RANK_UP_KEY = "LBD_NEWBEST";
constexpr float LEADING_ZERO_HIGH_SCORE_ALPHA = 0.5f;
constexpr const char* HIGH_SCORE_RANK_UP_KEY = "LBD_RANKUP";
constexpr float PunchDelay = 0.06f;
constexpr float ScoreGrowth = 1.2f, GrowTime = 0.5f, ShrinkDelay = 0.25f, LEADERBOARD_SCORE_BANNER_MOVE_TIME = 0.15f;
constexpr float FlashAlpha = 0.7f, FlashOpenTime = 0.05f, FlashFadeTime = 0.3f;
constexpr float TitleTime = 0.12f, MoveTime = 0.3f, BoardDelay = 0.15f, BoardTime = 0.4f;
constexpr float SignStretch = 2.6f; // it begins as high as the board
constexpr float SignY = 303, ScoreY = 215, RecordY = 424;
constexpr glm::vec3 HostPlace{-178, -112, 0};
constexpr float HostScale = 0.84f;
constexpr float BoardY = -129;

}

void GameOverHighScoreState::Initialize(const eGameOverState& state, int score)
{
	GameOverState::Initialize(state, score);
	// The other endings leave host, title and digits untouched, as the score's digits are shared
	// by the states.
	if (!IsFor(state)) return;
	Prepare(Host());
	const eGames& game = m_GameOverContext->GameId();
	const char* otherKey = m_GameOverContext->IsRankUp() ? HIGH_SCORE_RANK_UP_KEY : HIGH_SCORE_NO_RANK_UP_KEY;
	// An all-time best names itself so even when the player has also climbed.
	m_HighScoreExtraText->SetKey(&game == HighScoreManager::Instance().NewAllTimeBestGame ? ALL_TIME_BEST_KEY : otherKey);
	m_GameOverContext->ScoreTexts().Show(ScoreDigits::Written(score), eGames::GetGameScoreColor(game), ZeroColor().WithAlpha(LEADING_ZERO_HIGH_SCORE_ALPHA));
}

Timeline& GameOverHighScoreState::Host() const { return m_GameOverContext->IsRankUp() ? *m_CrownDirector : *m_SkullDirector; }

// A wave runs through the number.
void GameOverHighScoreState::OnGameOverUIAppeared()
{
	ScoreDigits& digits = m_GameOverContext->ScoreTexts();
	// Each digit starts 0.06 s after the one before it: the fourth waits 0.18 s.
	for (size_t i = 0; i < digits.Count(); ++i) digits.Punch(i, float(i) * PunchDelay);
	AudioManager::Instance().PlaySFX(m_DigitsSFX);
	// After a rank-up OnSequenceComplete isn't called from here. It would only bring in the
	// leaderboard toggle, which isn't offered then.
	if (m_GameOverContext->IsRankUp()) GrowScore();
	else m_GameOverContext->OnSequenceComplete();
}

void GameOverHighScoreState::GrowScore()
{
	SceneObject& score = m_GameOverContext->ScoreAnchor();
	// The flash comes after 0.5 + 0.25 + 0.15 = 0.9 s, once the score is back at its own size.
	Sequence(&score).Append(Tween::Scale(&score, ScoreGrowth, GrowTime).Ease(Ease::OutExpo)).Interval(ShrinkDelay)
		.Append(Tween::Scale(&score, 1, LEADERBOARD_SCORE_BANNER_MOVE_TIME).Ease(Ease::InOutBack)).Call(this, &GameOverHighScoreState::Flash);
}

// A line of light opens over the whole picture and fades. Once only, for the sake of all eyes.
void GameOverHighScoreState::Flash()
{
	SceneObject& flash = m_NewHighScoreFlashRenderer->Owner();
	flash.SetActive(true);
	flash.SetLocalScale({1, 0.01f, 1});
	m_NewHighScoreFlashRenderer->OwnMaterial()->SetColor(Color::White.WithAlpha(FlashAlpha));
	// The board is exchanged at 0.05 s, when the light covers its full height, and the fading then
	// uncovers the new picture.
	Sequence(&flash).Append(Tween::Scale(&flash, Axis::Y, 1, FlashOpenTime)).Call(this, &GameOverHighScoreState::StartLeaderboardSequence)
		.Append(Tween::Alpha(m_NewHighScoreFlashRenderer->OwnMaterial(), 0, FlashFadeTime)).Call([&flash] { flash.SetActive(false); });
}

void GameOverHighScoreState::StartLeaderboardSequence()
{
	GameOverLeaderboard& players = m_GameOverContext->Leaderboard();
	SceneObject& board = m_GameOverContext->LayoutBackground().Owner();
	// The sign takes over the board's colour, place and height before the board goes, so it seems
	// to be the board itself that shrinks and rises.
	m_SignColor->SetColor(m_GameOverContext->LayoutBackground().Color());
	m_Sign->SetPosition(board.Position());
	m_Sign->SetLocalScale({1, SignStretch, 1});
	m_Sign->SetActive(true);
	board.SetActive(false);
	Tween::Scale(m_Sign, 1, MoveTime).Ease(Ease::OutBack);
	Tween::MoveLocal(m_Sign, Axis::Y, SignY, MoveTime).Ease(Ease::OutBack);
	Tween::MoveLocal(&m_GameOverContext->ScoreAnchor(), Axis::Y, ScoreY, MoveTime).Ease(Ease::OutBack);
	Tween::MoveLocal(m_Record, Axis::Y, RecordY, MoveTime).Ease(Ease::OutBack);
	// The title is gone after 0.12 s, heading for where the sign arrives at 0.3 s.
	Tween::Scale(m_TopAnchor, 0, TitleTime).Ease(Ease::InQuad);
	Tween::MoveLocal(m_TopAnchor, Axis::Y, SignY, TitleTime).Ease(Ease::InQuad);
	m_Host->SetSiblingIndex(players.Owner().SiblingIndex() - 1); // he was behind the score
	Tween::MoveLocal(m_Host, HostPlace, MoveTime).Ease(Ease::OutBack);
	Tween::Scale(m_Host, HostScale, MoveTime);

	// The leaderboard is put into its starting order before it becomes visible, and plays the
	// climb only once it has arrived, 0.15 + 0.4 = 0.55 s from now.
	players.PrepareReveal();
	players.Owner().SetActive(true);
	Tween::MoveLocal(&players.Owner(), Axis::Y, BoardY, BoardTime).Ease(Ease::OutBack).After(BoardDelay).OnBegin(this, [this] { AudioManager::Instance().PlaySFX(m_BoardSFX); })
		.OnComplete(this, [&players] { players.PlayReveal({}); });
}

}
