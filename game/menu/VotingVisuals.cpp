/*
 * Runs the vote from its entrance until it destroys itself. Initialize copies the schedule's state
 * into members, builds a card for each game and lays them out. ShowTexts and ShowSlots draw from
 * m_CanVote, m_IsLastDay and m_SelectedGameIndex, so whatever changes these must call them again.
 * Taps pass through OnGameSelected to ConfirmVote, which stores the vote and calls m_OnVoted,
 * while UpdateTime leaves through m_OnHomePressed once the service no longer agrees with the
 * members.
 */
#include "VotingVisuals.h"
#include "WindowHeight.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Ntp/ValidatedTime.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <game/frame/stage/PopIn.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/telemetry/Telemetry.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(VotingVisuals)

using GameSchedule::GameScheduleService;
using Radaz::Audio::AudioManager;
using Radaz::UI::Components::Text::LocalizedTextUtility;

namespace
{

constexpr size_t MostSlots = 3;
// Indexed by the number of cards, as is SlotWidth, so both need MostSlots + 1 entries.
constexpr float SlotDistance[] = {0, 0, 348, 246}; // for so many of them
constexpr float SlotWidth[] = {0, 320, 320, 236};

}

void VotingVisuals::Initialize(const Callback<>& onVoted, const Callback<>& onHomePressed)
{
	m_OnVoted = onVoted;
	m_OnHomePressed = onHomePressed;
	m_CanVote = GameScheduleService::CanVote();
	m_IsLastDay = GameScheduleService::IsLastVotingDay();
	m_End = GameScheduleService::GetCurrentVotingEndDate();
	m_Games = GameScheduleService::GetCurrentVoteGames();
	if (m_Games.size() > MostSlots) m_Games.resize(MostSlots);
	// Searched after the cut to MostSlots: a losing game that was cut off isn't found, and nothing
	// is swapped.
	const auto losing = std::ranges::find(m_Games, GameScheduleService::GetLosingGame());
	if (m_IsLastDay && losing != m_Games.end()) std::iter_swap(losing, m_Games.end() - 1); // it stands last

	m_HomeButton->ButtonFiredResponse.Add([this] { m_OnHomePressed(); });
	m_ConfirmButton->ButtonFiredResponse.Add(this, &VotingVisuals::ConfirmVote);
	// The order matters: Arrange needs the slots, and ShowSlots needs the card sizes that Arrange
	// sets, because VoteSlot::Show scales its rise by them.
	MakeSlots();
	Screen::SizeChanged().Add(this, &VotingVisuals::Arrange);
	Arrange();
	ShowTexts();
	ShowSlots();
	AudioManager::Instance().PlaySFX("show/vote_in");
	Owner().SetLocalScale(0.01f);
	Tween::Scale(&Owner(), 1, 0.15f).Ease(Ease::OutBack);
	if (m_CanVote) Dialogue::DialogueManager::Instance().AnswerPlayer(m_IntroVOs);
}

void VotingVisuals::MakeSlots()
{
	if (m_Games.size() < MostSlots) // the podium has a slit for each card
	{
		m_PodiumBack->SetCurrentSprite("podium-back-2");
		m_PodiumFront->SetCurrentSprite("podium-front-2");
	}
	for (size_t i = 0; i < m_Games.size(); ++i)
	{
		m_GameSlots.emplace_back(Copy(*m_SlotTemplate, m_Slots));
		m_GameSlots.back()->Initialize(*m_Games[i]);
		// Keeps the index and not the game, so m_Games must stay in this order from here on.
		m_GameSlots.back()->Button().ButtonFiredResponse.Add([this, i] { OnGameSelected(int(i)); });
	}
}

void VotingVisuals::Arrange()
{
	const float half = WindowHeight::Half(), high = WindowHeight::Ratio();
	const float podium = -half + glm::mix(404.f, 440.f, high), cards = glm::mix(300.f, 470.f, high);
	m_Podium->SetLocalPosition({0, podium, 0});
	m_Title->SetLocalPosition({0, half - glm::mix(214.f, 318.f, high), 0});
	m_Host->SetLocalPosition({0, half - glm::mix(240.f, 342.f, high), 0});
	m_Host->SetLocalScale(glm::mix(0.62f, 0.84f, high));
	for (size_t i = 0; i < m_GameSlots.size(); ++i)
	{
		// Centred round 0: three cards stand at -246, 0 and 246, two at -174 and 174.
		const float x = (float(i) - float(m_GameSlots.size() - 1) / 2) * SlotDistance[m_GameSlots.size()];
		m_GameSlots[i]->SetPlace({x, podium + cards - 46}, {SlotWidth[m_GameSlots.size()], cards}, podium - (x == 0 ? 48.f : 34.f));
		m_LastChance->SetLocalPosition({x, podium + cards - glm::mix(54.f, 46.f, high), -4}); // on the last card
	}
	m_LastChance->SetLocalScale(glm::mix(0.8f, 1.f, high));
}

void VotingVisuals::ShowTexts()
{
	m_TitleText->SetKey(m_IsLastDay ? "VOTING_TITLE_02" : "VOTING_TITLE_01");
	m_TopVoteText->SetKey(m_CanVote ? "VOTING_SUBTITLE_01" : m_IsLastDay ? "VOTING_SUBTITLE_04" : "VOTING_SUBTITLE_02");
	m_LastChance->SetActive(m_IsLastDay);
	m_BottomVoteText->SetKey(m_IsLastDay ? "VOTING_NEXT_ROUND" : "VOTING_ENDS_TIME");
	UpdateTime();
}

void VotingVisuals::OnFrame() { if ((m_NextLook -= Time::Frame()) <= 0) UpdateTime(); }

void VotingVisuals::UpdateTime()
{
	m_NextLook = 1;
	const bool isSameVote = GameScheduleService::GetCurrentVotingEndDate() == m_End && GameScheduleService::IsLastVotingDay() == m_IsLastDay;
	// Also reached from ConfirmVote through ShowTexts, where m_CanVote is already false.
	if (!isSameVote || GameScheduleService::CanVote() != m_CanVote) return m_OnHomePressed(); // another day has come meanwhile
	const auto left = m_End ? std::chrono::duration_cast<std::chrono::hours>(*m_End - Radaz::Ntp::ValidatedTime::UtcTime()).count() : 0;
	// An end that has passed, or none at all, shows as zero. 50 hours become 2 days and 2 hours,
	// and minutes are dropped.
	const auto hours = std::max<int64_t>(left, 0);
	m_BottomVoteTimeText->UpdateText(fmt::format("{}{} {}{}", hours / 24, LocalizedTextUtility::GetLocalizedText("MM_TIMER_DAY", "D"), hours % 24,
		LocalizedTextUtility::GetLocalizedText("MM_TIMER_HOUR", "H")));
}

void VotingVisuals::ShowSlots()
{
	using enum VoteSlot::eLook;
	for (int i = 0; i < int(m_GameSlots.size()); ++i)
	{
		const eGames* game = m_Games[size_t(i)];
		// This choice holds only while voting is open; the last day overrules it first, then a
		// vote already given.
		VoteSlot::eLook look = m_SelectedGameIndex == -1 ? OPEN : m_SelectedGameIndex == i ? CHOSEN : NOT_CHOSEN;
		if (m_IsLastDay) look = game == GameScheduleService::GetLosingGame() ? LEAVES : STAYS;
		else if (!m_CanVote) look = game == GameScheduleService::LastVotedGame() ? VOTED : NOT_VOTED;
		m_GameSlots[size_t(i)]->Show(look);
	}
}

// A later tap takes it back.
void VotingVisuals::OnGameSelected(int gameIndex)
{
	if (!m_CanVote) return;
	Touches::IgnoreSecondPress();
	m_SelectedGameIndex = m_SelectedGameIndex == gameIndex ? -1 : gameIndex;
	const bool isChosen = m_SelectedGameIndex != -1;
	AudioManager::Instance().PlaySFX(isChosen ? "show/select" : "show/unselect");
	if (isChosen) m_ConfirmButton->Need<PopIn>().Return();
	else m_ConfirmButton->Need<PopIn>().Leave();
	ShowSlots();
}

void VotingVisuals::ConfirmVote()
{
	// The selection is tested first, so a press without one doesn't use up m_CanVote. The exchange
	// lets only the first valid press through.
	if (m_SelectedGameIndex == -1 || !std::exchange(m_CanVote, false)) return;
	const eGames& game = *m_Games[size_t(m_SelectedGameIndex)];
	// Must come before ShowTexts and ShowSlots: UpdateTime compares CanVote() with m_CanVote, and
	// the cards look up LastVotedGame().
	GameScheduleService::SaveGameVote(game);
	Telemetry::Voted(game);
	AudioManager::Instance().PlaySFX("show/confirm");
	m_ConfirmButton->Need<PopIn>().Leave();
	for (Radaz::Sprites::RadazSprite* paddle : m_Paddles) paddle->SetColor(eGames::GetStageColor(game));
	ShowTexts();
	ShowSlots();
	m_OnVoted();
}

void VotingVisuals::Hide()
{
	// Stops an entrance that is still running, which would pull the scale back towards 1.
	Tweens::Kill(&Owner());
	Tween::Scale(&Owner(), 0.01f, HideTime).Ease(Ease::InBack).OnComplete(&Owner(), [object = &Owner()] { Destroy(object); });
}

}
