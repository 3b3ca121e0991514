#include "HubVotingButton.h"
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <engine/core/Time.h>
#include <game/meta/schedule/GameScheduleService.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(HubVotingButton)

using Radaz::UI::Components::Text::LocalizedTextUtility;

namespace
{

constexpr float LookTime = 1;
constexpr float SunkHeight = -16; // units
const Color SunkColor = Color::FromHex(0xA594DF);

}

void HubVotingButton::OnFrame() { if ((m_NextLook -= Time::Frame()) <= 0) Show(); }

void HubVotingButton::Show()
{
	m_NextLook = LookTime;
	const bool canVote = GameSchedule::GameScheduleService::CanVote();
	m_Dome->SetLocalPosition({0, canVote ? 0 : SunkHeight, 0});
	m_DomeSprite->SetColor(canVote ? Color::White : SunkColor);
	m_Text->UpdateText(canVote ? LocalizedTextUtility::GetLocalizedText("MM_VOTE_BTN_01", "VOTE") : "in 1D"); // the same in all languages
}

}
