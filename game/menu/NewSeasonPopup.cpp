#include "NewSeasonPopup.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <game/meta/names/NameGenerationService.h>
#include <game/meta/schedule/GameScheduleService.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(NewSeasonPopup)

using Radaz::Audio::AudioManager;

void NewSeasonPopup::Show(const Callback<>& onHide)
{
	m_OnHide = onHide;
	m_ContinueButton->ButtonFiredResponse.Add(this, &NewSeasonPopup::Hide);
	m_SeasonText->SetKey(GameSchedule::GameScheduleService::GetCurrentSeasonLocalizationKey("SEASON_TITLE_01"));
	for (size_t i = 0; i < m_WinnerNameTexts.size(); ++i) m_WinnerNameTexts[i]->ShowName(NameGeneration::NameGenerationService::GetFullName(int(i) + int(Time::SinceStart())));
	AudioManager::Instance().PlaySFX("show/rank_up_big");
}

void NewSeasonPopup::Hide()
{
	if (!m_OnHide) return;
	AudioManager::Instance().PlaySFX("show/whoosh_out");
	Tween::Scale(&Owner(), 0.01f, 0.25f).Ease(Ease::InBack).OnComplete(&Owner(), [object = &Owner()] { Destroy(object); });
	std::exchange(m_OnHide, {})();
}

}
