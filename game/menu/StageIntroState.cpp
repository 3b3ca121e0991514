/*
 * Plays the opening of the first round: the stage begins dark, then lamps, grid and stage light
 * come up together; in other rounds it is done at once. Initialize blacks everything out and Play
 * lights it again, so both must depend on the same IsDue. Three effects report to
 * OnStageIntroDone, and the first to do so lets the menu go on.
 */
#include "StageIntroState.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/GlobalRandom.h>
#include <game/meta/schedule/QZKSession.h>
#include <numeric>

namespace RadazTrovapark::MainMenu
{

REGISTER(StageIntroState)

namespace
{

constexpr float StartDelay = 0.5f, LightDistance = 0.13f, FanDelay = 0.6f; // seconds
constexpr float StageLightUpTime = 1, GridBlastTime = 1.6f;

bool IsDue() { return Sessions::QZKSession::IsFirstRound(); }

}

void StageIntroState::Initialize(const SharedParameters&)
{
	if (!IsDue()) return;
	Menu().Stage().SetNight(true, 0);
	for (BackgroundLight* light : Menu().Stage().Lights().BackgroundLights()) light->UpdateScale(0);
	for (SceneObject* lamp : m_Lamps) lamp->SetActive(false);
	m_Glow->OwnMaterial()->SetAlpha(0);
}

void StageIntroState::OnBegin()
{
	MainMenuState::OnBegin();
	if (IsDue()) StartRoutine(Play());
	else IsDone = true;
}

Routine StageIntroState::Play()
{
	co_await Seconds(StartDelay);
	m_CameraFlashes->SetActive(true);
	StartRoutine(RevealLights());
	Menu().Stage().BlastGrid(GridBlastTime, {this, &StageIntroState::OnStageIntroDone});
	Menu().Stage().SetNight(false, StageLightUpTime);
	co_await Seconds(StageLightUpTime);
	OnStageIntroDone();
}

Routine StageIntroState::RevealLights()
{
	Radaz::Audio::AudioManager::Instance().PlaySFX("show/lamps");
	BackgroundLightController& lights = Menu().Stage().Lights();
	std::vector<size_t> dark(m_Lamps.size());
	std::iota(dark.begin(), dark.end(), 0);
	while (!dark.empty())
	{
		const auto next = dark.begin() + GlobalRandom::Range(0, int(dark.size()));
		// Lamps and background lights belong together by index, so there must be at least as many
		// lights as lamps.
		lights.BackgroundLights().at(*next)->UpdateScale(1);
		m_Lamps[*next]->SetActive(true);
		dark.erase(next);
		// Counted after the erase: the first of 8 lamps brings the glow to 1/8, the last to 1.
		Tween::Alpha(m_Glow->OwnMaterial(), 1 - float(dark.size()) / float(m_Lamps.size()), LightDistance);
		co_await Seconds(LightDistance);
	}
	lights.ShowLightFans(FanDelay, {this, &StageIntroState::OnStageIntroDone});
}

// The host doesn't wait for all of them.
void StageIntroState::OnStageIntroDone()
{
	IsDone = true;
	// The flashes and the idle turning wait for the count, which has to match the number of
	// effects that report here.
	if (--m_OnDoneCount > 0) return;
	m_CameraFlashes->SetActive(false);
	Menu().Stage().Lights().RotateIdle();
}

}
