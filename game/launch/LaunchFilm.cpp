#include "LaunchFilm.h"
#include "StartScreen.h"
#include <Radaz.Flow/FlowManager.h>
#include <engine/core/Scenes.h>

namespace RadazTrovapark::Launch
{

REGISTER(LaunchFilm)

void LaunchFilm::OnViewOpened()
{
	View::OnViewOpened();
	m_Film->Stopped.Add(this, &LaunchFilm::OnEnded);
	m_Skip->ButtonDownResponse.Add(this, &LaunchFilm::Skip);
	StartRoutine(Play());
}

// The first one begins with the picture in which the start screen ends.
Routine LaunchFilm::Play()
{
	const auto isCovered = [] { return Scenes::FindOne<StartScreen>() != nullptr; };
	while (isCovered()) co_await NextFrame();
	m_Film->Play();
}

void LaunchFilm::Skip()
{
	if (m_Film->IsPlaying() && m_Film->Time() < m_SkipTo) m_Film->SetTime(m_SkipTo);
}

void LaunchFilm::OnEnded()
{
	Radaz::Flow::FlowManager::Instance().TriggerAction(GetParameter<std::string>("FLOW_ACTION_ON_CLOSED"));
}

}
