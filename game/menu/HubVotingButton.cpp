/*
 * Keeps the dome in step with GameScheduleService::CanVote. OnEnable plays the rise once, and from
 * then on OnFrame counts down and calls Show, which sets height, colour and text outright.
 */
#include "HubVotingButton.h"
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <engine/animation/Tween.h>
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
constexpr float ComesIn = 0.35f, DomeRisesIn = 0.25f; // seconds
const Color SunkColor = Color::FromHex(0xA594DF);

}

// An open vote pushes the dome up as soon as the button is there.
void HubVotingButton::OnEnable()
{
	// Sets colour and text too, so only the height is left to the tween; an old tween is killed
	// before the dome is lowered again.
	Show();
	Tweens::Kill(m_Dome);
	if (!GameSchedule::GameScheduleService::CanVote()) return;
	m_Dome->SetLocalPosition({0, SunkHeight, 0});
	Tween::MoveLocal(m_Dome, Axis::Y, 0, DomeRisesIn).After(ComesIn).Ease(Ease::OutBack);
}

void HubVotingButton::OnFrame() { if ((m_NextLook -= Time::Frame()) <= 0) Show(); }

void HubVotingButton::Show()
{
	m_NextLook = LookTime;
	const bool canVote = GameSchedule::GameScheduleService::CanVote();
	// Doesn't cut the rise short: that ends after 0.35 + 0.25 = 0.6 seconds, and the next look
	// comes after 1.
	m_Dome->SetLocalPosition({0, canVote ? 0 : SunkHeight, 0});
	m_DomeSprite->SetColor(canVote ? Color::White : SunkColor);
	m_Text->UpdateText(canVote ? LocalizedTextUtility::GetLocalizedText("MM_VOTE_BTN_01", "VOTE") : "in 1D"); // the same in all languages
}

}
