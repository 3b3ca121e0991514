/*
 * Swaps the leaderboard with the other things on the screen, back and forth, at the press of one
 * button. Offer has to come first: it fills the board, shows the button and sets the game that is
 * later marked as viewed. A press then goes to ToggleLeaderboardVisuals, or is remembered until
 * OnOthersThere if the others are still on their way. Withdraw closes an open board by the same
 * toggle before the button goes.
 */
#include "LeaderboardToggle.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <engine/device/Touches.h>
#include <game/meta/leaderboards/LeaderboardService.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::GameOver
{

REGISTER(LeaderboardToggle)

using Leaderboards::LeaderboardService;
using Radaz::Audio::AudioManager;

namespace
{

constexpr float InTime = 0.3f, OutTime = 0.2f;
constexpr float FirstScale = 0.9f;
constexpr float Darkness = 0.62f;

}

void LeaderboardToggle::OnWake()
{
	m_Button->ButtonFiredResponse.Add(this, &LeaderboardToggle::OnPressed);
	m_Button->Owner().SetActive(false);
	m_Leaderboard->Owner().SetActive(false);
}

bool LeaderboardToggle::CanBeOffered()
{
	return Sessions::QZKSession::KnowsRivals() && Radaz::Networking::RadazInternetReachability::Instance().IsInternetReachable();
}

void LeaderboardToggle::Offer(const eGames& game, int score)
{
	// Only the address is kept, so the game has to outlive its use here.
	m_GameId = &game;
	m_Leaderboard->Initialize(game, score);
	m_Button->Owner().SetActive(true);
	m_LeaderboardNotification->SetActive(!LeaderboardService::HasViewedLeaderboard(game.Value()));
}

void LeaderboardToggle::Withdraw()
{
	if (m_IsShowingLeaderboard) ToggleLeaderboardVisuals();
	m_Button->CancelButton(); // a finger that still lies on it opens nothing any more
	m_Button->SetEnabled(false);
	Tween::Vanish(&m_Button->Owner(), OutTime);
}

void LeaderboardToggle::OnPressed()
{
	Touches::IgnoreSecondPress(); // it would undo the first
	// Several presses while waiting still leave one flag, and so open the board once.
	if (m_AreOthersComing) m_IsAwaited = true;
	else ToggleLeaderboardVisuals();
}

void LeaderboardToggle::OnOthersThere()
{
	m_AreOthersComing = false;
	if (std::exchange(m_IsAwaited, false)) ToggleLeaderboardVisuals();
}

void LeaderboardToggle::ToggleLeaderboardVisuals()
{
	// Turned over first, since everything below goes by the new state.
	m_IsShowingLeaderboard = !m_IsShowingLeaderboard;
	m_Button->Need<Radaz::UI::Components::ButtonLook>().SetIcon(m_IsShowingLeaderboard ? "cross" : "leaderboard");
	AudioManager::Instance().PlaySFX(m_IsShowingLeaderboard ? m_ShowSFX : m_HideSFX);
	SceneObject& board = m_Leaderboard->Owner();
	// A vanishing still under way from the last closing must not work against the board that is
	// being opened again.
	Tweens::Kill(&board);
	ShowOthers(!m_IsShowingLeaderboard);
	if (m_Overlay) Darken(m_IsShowingLeaderboard);
	if (m_Hero)
	{
		Tween::MoveLocal(m_Hero, Axis::Y, m_IsShowingLeaderboard ? m_HeroRise : 0, InTime).Ease(Ease::OutBack);
		Tween::Scale(m_Hero, m_IsShowingLeaderboard ? m_HeroScale : 1, InTime).Ease(Ease::OutBack);
	}
	if (!m_IsShowingLeaderboard)
	{
		Tween::Vanish(&board, OutTime);
		return;
	}
	m_Leaderboard->Renew();
	board.SetActive(true);
	board.SetLocalScale(FirstScale);
	Tween::Scale(&board, 1, InTime).Ease(Ease::OutBack);
	m_Leaderboard->PlayCardsIn();
	m_LeaderboardNotification->SetActive(false);
	LeaderboardService::SetLeaderboardViewed(m_GameId->Value());
}

void LeaderboardToggle::Darken(bool isDark)
{
	Tweens::Kill(m_Overlay->OwnMaterial());
	m_Overlay->Owner().SetActive(true);
	// The overlay stays active while it fades out and is switched off only at the end.
	Tween::Alpha(m_Overlay->OwnMaterial(), isDark ? Darkness : 0, OutTime).OnComplete(this, [this, isDark] { m_Overlay->Owner().SetActive(isDark); });
}

void LeaderboardToggle::ShowOthers(bool areShown)
{
	// The scales are read once, before the first shrinking. Read again later, they could be those
	// of a half-shrunk object: one of scale 1 caught at 0.4 would never grow beyond 0.4 again.
	if (m_OtherScales.empty()) for (const auto& other : m_Others) m_OtherScales.push_back(other->LocalScale());
	for (size_t i = 0; i < m_Others.size(); ++i)
	{
		Tweens::Kill(m_Others[i]);
		Tween::Scale(m_Others[i], areShown ? m_OtherScales[i] : glm::vec3(0), areShown ? InTime : OutTime).Ease(areShown ? Ease::OutBack : Ease::InQuad);
	}
}

}
