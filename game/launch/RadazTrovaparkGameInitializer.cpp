/*
 * Takes over an old language setting, sets up the random numbers and starts the services one by
 * one, then gives the advertising and flow modules the functions they are to call. The order is
 * part of the code: what stands lower may rely on what stands above it.
 */
#include "RadazTrovaparkGameInitializer.h"
#include "LandingPage.h"
#include "LocaleUpdateInitializer.h"
#include <Radaz.Advertising/Helpers/AdvertisementHelper.h>
#include <Radaz.Flow/FlowManager.h>
#include <game/frame/stage/SideCurtain.h>
#include <game/host/HostManager.h>
#include <game/meta/energy/EnergyManager.h>
#include <game/meta/leaderboards/LeaderboardService.h>
#include <game/meta/names/NameGenerationService.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>

namespace Radaz::ProjectTemplate::Initialization
{

REGISTER(RadazTrovaparkGameInitializer)

void RadazTrovaparkGameInitializer::InitializeGame()
{
	// The result doesn't matter here, for it is false whenever there is nothing to take over.
	UpdatingUtility::LocaleUpdateInitializer::SetLocaleUponVersionUpdate();
	InitSeededRandom();
	RadazTrovapark::Sessions::QZKSession::Init();
	RadazTrovapark::GameSchedule::GameScheduleService::Init();
	RadazTrovapark::Energy::EnergyManager::Init();
	RadazTrovapark::NameGeneration::NameGenerationService::Init();
	RadazTrovapark::Host::HostManager::Init();
	RadazTrovapark::SideCurtain::Init();
	RadazTrovapark::Leaderboards::LeaderboardService::Init();
	// The function itself is handed over, not its present answer, so the answer can change during
	// a session.
	Advertising::Helpers::AdvertisementHelper::CanShowAdvertisements() = &RadazTrovapark::Sessions::QZKSession::CanDisplayAds;
	Flow::FlowManager::Instance().RedirectAction = &RadazTrovapark::Launch::LandingPage::ViewBehind;
}

void RadazTrovaparkGameInitializer::InitSeededRandom()
{
	m_SeededRandom = Configurations::DynamicConfiguration::Create<SeededRandom::RandomInitializer>();
	m_SeededRandom->Initialize(0, false);
	m_SeededRandom->Load();
}

}
