#pragma once
#include "VoteSlot.h"
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <game/meta/schedule/GameScheduleService.h>

namespace Radaz::Audio::Voiceovers::Assets { class VoiceoverResource; }

namespace RadazTrovapark::MainMenu
{

// The vote: the games stand on the podium, and the player gives one of them a thumbs-up, once a day. On the last day it shows
// who leaves.
class VotingVisuals : public Component
{
public:
	static constexpr float HideTime = 0.15f; // seconds

	void Initialize(const Callback<>& onVoted, const Callback<>& onHomePressed);
	void Hide(); // and goes

protected:
	void OnFrame() override;

private:
	using Games = GameSchedule::GameScheduleService::Games;

	void MakeSlots();
	void Arrange(); // for the shape of the window
	void ShowTexts();
	void ShowSlots();
	void OnGameSelected(int gameIndex);
	void ConfirmVote();
	void UpdateTime();

	Ref<VoteSlot> m_SlotTemplate;
	Ref<SceneObject> m_Slots, m_Podium, m_Title, m_Host;
	Ref<Radaz::Sprites::RadazSprite> m_PodiumBack, m_PodiumFront;
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Paddles; // that the audience holds up
	Ref<Radaz::UI::Components::Text::LocalizedText> m_TitleText, m_TopVoteText, m_BottomVoteText;
	Ref<SceneObject> m_LastChance; // to play the one that leaves
	Ref<Radaz::UI::Components::Text::BoundedText> m_BottomVoteTimeText;
	Ref<Radaz::UI::Components::UIButton> m_ConfirmButton, m_HomeButton;
	Ref<Radaz::Audio::Voiceovers::Assets::VoiceoverResource> m_IntroVOs;

	Games m_Games;
	std::vector<Ref<VoteSlot>> m_GameSlots;
	int m_SelectedGameIndex = -1;
	bool m_CanVote = false, m_IsLastDay = false;
	float m_NextLook = 0;
	std::optional<Date> m_End;
	Callback<> m_OnVoted, m_OnHomePressed;

	FIELDS(m_SlotTemplate, m_Slots, m_Podium, m_PodiumBack, m_PodiumFront, m_Title, m_Host, m_Paddles, m_TitleText, m_TopVoteText, m_LastChance, m_BottomVoteText, m_BottomVoteTimeText, m_ConfirmButton, m_HomeButton, m_IntroVOs)
};

}
