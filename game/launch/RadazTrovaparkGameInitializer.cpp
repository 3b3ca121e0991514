#include "RadazTrovaparkGameInitializer.h"
#include <game/host/HostManager.h>
#include <game/meta/energy/EnergyManager.h>
#include <game/meta/leaderboards/LeaderboardService.h>
#include <game/meta/names/NameGenerationService.h>

namespace Radaz::ProjectTemplate::Initialization
{

REGISTER(RadazTrovaparkGameInitializer)

void RadazTrovaparkGameInitializer::InitializeGame()
{
	InitSeededRandom();
	RadazTrovapark::Energy::EnergyManager::Init();
	RadazTrovapark::NameGeneration::NameGenerationService::Init();
	RadazTrovapark::Host::HostManager::Init();
	RadazTrovapark::Leaderboards::LeaderboardService::Init();
}

void RadazTrovaparkGameInitializer::InitSeededRandom()
{
	m_SeededRandom = Configurations::DynamicConfiguration::Create<SeededRandom::RandomInitializer>();
	m_SeededRandom->Initialize(0, false);
	m_SeededRandom->Load();
}

}
