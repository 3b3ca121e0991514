#include "StageIntroState.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Routine.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(StageIntroState)

namespace
{

constexpr float LightDistance = 0.12f, LightUpTime = 0.4f, GridBlastTime = 1.6f; // seconds

bool IsDue() { return Sessions::QZKSession::IsCurrentStepBefore(Sessions::eSessionSteps::SESSION_1_STEP_4); }

}

void StageIntroState::Initialize(const SharedParameters&)
{
	if (!IsDue()) return;
	Menu().Darken(true, 0);
	for (SceneObject* light : m_Lights->Children()) light->SetActive(false);
}

void StageIntroState::OnBegin()
{
	MainMenuState::OnBegin();
	if (IsDue()) StartRoutine(LightUp());
	else IsDone = true;
}

Routine StageIntroState::LightUp()
{
	Radaz::Audio::AudioManager::Instance().PlaySFX("show/lamps");
	for (size_t i = 0; i < m_Lights->Children().size(); ++i)
	{
		co_await Seconds(LightDistance);
		m_Lights->Children()[i]->SetActive(true);
	}
	Menu().Darken(false, LightUpTime);
	Menu().BlastGrid(GridBlastTime);
	IsDone = true; // the host doesn't wait for the grid
}

}
