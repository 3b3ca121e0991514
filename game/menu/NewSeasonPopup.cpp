/*
 * Shows the season's title and the names on the winners' steps, fitted to the window's shape,
 * until the continue button is pressed. Show needs a filled callback, as it also marks the popup
 * as open: Hide does nothing without it. Hide calls it at once, while the popup still shrinks
 * before it is destroyed.
 */
#include "NewSeasonPopup.h"
#include "WindowHeight.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <engine/device/Device.h>
#include <game/meta/names/NameGenerationService.h>
#include <game/meta/schedule/GameScheduleService.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(NewSeasonPopup)

using Radaz::Audio::AudioManager;

namespace { constexpr float NameHeights[] = {-196, -176, -176}, LowNameHeight = -100; } // on the steps

void NewSeasonPopup::Show(const Callback<>& onHide)
{
	m_OnHide = onHide;
	Screen::SizeChanged().Add(this, &NewSeasonPopup::Arrange);
	Arrange();
	m_ContinueButton->ButtonFiredResponse.Add(this, &NewSeasonPopup::Hide);
	m_SeasonText->SetKey(GameSchedule::GameScheduleService::GetCurrentSeasonLocalizationKey("SEASON_TITLE_01"));
	// Numbers in a row, shifted by the seconds since the start: after 12.7 seconds the first asks
	// for 12, the second for 13.
	for (size_t i = 0; i < m_WinnerNameTexts.size(); ++i) m_WinnerNameTexts[i]->ShowName(NameGeneration::NameGenerationService::GetFullName(int(i) + int(Time::SinceStart())));
	AudioManager::Instance().PlaySFX("show/rank_up_big");
}

void NewSeasonPopup::Arrange()
{
	const float high = WindowHeight::Ratio();
	m_Winners->SetLocalPosition({0, glm::mix(-13.f, 0.f, high), 0});
	m_Winners->SetLocalScale(glm::mix(0.86f, 1.f, high)); // all names stand above the host and the button
	m_Sign->SetLocalPosition({0, glm::mix(-104.f, -172.f, high), 0});
	m_Sign->SetLocalScale(glm::mix(0.82f, 1.f, high));
	const bool isHigh = high > 0.6f;
	m_Subtitle->SetActive(isHigh);
	for (SceneObject* number : m_Numbers) number->SetActive(isHigh);
	// NameHeights has three entries, so there may be no more name texts than that.
	for (size_t i = 0; i < m_WinnerNameTexts.size(); ++i) m_WinnerNameTexts[i]->Owner().SetLocalPosition({0, isHigh ? NameHeights[i] : LowNameHeight, 0});
}

void NewSeasonPopup::Hide()
{
	if (!m_OnHide) return;
	AudioManager::Instance().PlaySFX("show/whoosh_out");
	Tween::Scale(&Owner(), 0.01f, 0.25f).Ease(Ease::InBack).OnComplete(&Owner(), [object = &Owner()] { Destroy(object); });
	// Emptied before the call, so that another press during the shrinking does nothing.
	std::exchange(m_OnHide, {})();
}

}
