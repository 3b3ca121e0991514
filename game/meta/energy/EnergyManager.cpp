/*
 * Keeps the player's tickets, saves them and pays for games with them. Adding and losing go
 * through ModifyEnergy, which keeps the limits, and on to UpdateEnergy, which stores, saves and
 * announces the amount; SetTix goes to UpdateEnergy directly. A recharge scheme, made anew with
 * each configuration, is updated by the UpdateRunner. Init has to run before there is a scheme or
 * a saved amount, though Config can be asked earlier.
 */
#include "EnergyManager.h"
#include "RechargeSchemes.h"
#include <Radaz.Ntp/ValidatedTime.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.Utilities/UpdateRunner.h>
#include <engine/core/PerRun.h>
#include <game/meta/leaderboards/LeaderboardService.h>
#include <game/meta/schedule/QZKSession.h>
#include <game/meta/telemetry/Telemetry.h>

namespace RadazTrovapark::Energy
{

using Leaderboards::LeaderboardService;
using Radaz::Saving::SaveManager;
using Radaz::Utilities::UpdateRunner;

namespace
{

constexpr const char* ENERGY_SAVE_KEY = "EnergyManagerValue";
constexpr const char* FREE_PLAY_BASE_SAVE_FORMAT = "GameFreePlays_{}";
constexpr int INITIAL_TIX_AMOUNT = 50;

struct Tickets
{
	Ref<EnergyManagerConfig> config;
	std::shared_ptr<EnergyManagerRechargeScheme> scheme;
	int current = 0;
	Event<> notEnough, modified, gained, used;
};
PerRun<Tickets> s_Tickets;

std::string FreePlaysKey(const eGames& game) { return fmt::format(FREE_PLAY_BASE_SAVE_FORMAT, game.Value()); }
int FreePlays(const eGames& game) { return SaveManager::Instance().Load(FreePlaysKey(game), EnergyManager::Config().FreePlaysPerActivity); }

void UpdateEnergy(int energy)
{
	// Stored and saved before the event, whose listeners read CurrentEnergy.
	s_Tickets->current = energy;
	SaveManager::Instance().Save(ENERGY_SAVE_KEY, energy);
	SaveManager::Instance().Save();
	s_Tickets->modified();
}

void ModifyEnergy(int amount)
{
	// The scheme hears of it while current still has the old amount.
	if (s_Tickets->scheme) s_Tickets->scheme->PreEnergyModification(amount);
	// Whoever has more than the maximum keeps it but gains nothing: with a maximum of 40, 38 + 5
	// gives 40, 50 + 5 stays 50 and 50 - 5 gives 45.
	const int energy = std::clamp(s_Tickets->current + amount, 0, std::max(EnergyManager::Config().MaximumEnergy, s_Tickets->current));
	const int before = s_Tickets->current;
	if (energy == before) return;
	UpdateEnergy(energy);
	Telemetry::TixAmountChange(energy, before);
}

void UpdateConfig()
{
	// Unlike ModifyEnergy, a new configuration does cut what lies above its maximum.
	if (s_Tickets->current > EnergyManager::Config().MaximumEnergy) UpdateEnergy(EnergyManager::Config().MaximumEnergy);
	s_Tickets->scheme = EnergyManagerRechargeScheme::New(EnergyManager::Config().RechargeScheme);
	s_Tickets->scheme->Update();
}

// The copied pointer keeps the scheme alive through its Update, even if a new configuration
// replaces it meanwhile.
void UpdateScheme() { if (const auto scheme = s_Tickets->scheme) scheme->Update(); }

}

Event<>& EnergyManager::OnNotEnoughEnergy() { return s_Tickets->notEnough; }
Event<>& EnergyManager::OnEnergyModified() { return s_Tickets->modified; }
Event<>& EnergyManager::OnGainedEnergy() { return s_Tickets->gained; }
Event<>& EnergyManager::OnUsedEnergy() { return s_Tickets->used; }

void EnergyManager::Init()
{
	// Before UpdateConfig, which compares this amount with the maximum and may save it.
	s_Tickets->current = SaveManager::Instance().Load(ENERGY_SAVE_KEY, INITIAL_TIX_AMOUNT);
	// Called for its effect: it creates the config that the next line loads.
	Config();
	s_Tickets->config->Load();
	UpdateConfig();
	s_Tickets->config->Updated.Add([](auto&) { UpdateConfig(); });
	UpdateRunner::UpdateCallback().Add(&UpdateScheme);
	s_Tickets->modified();
}

int EnergyManager::CurrentEnergy() { return s_Tickets->current; }
const EnergyManagerConfig& EnergyManager::Config()
{
	if (!s_Tickets->config) s_Tickets->config = Radaz::Configurations::DynamicConfiguration::Create<EnergyManagerConfig>(); // the usual, until Init
	return *s_Tickets->config;
}
Date EnergyManager::Now() { return Radaz::Ntp::ValidatedTime::Now(); }

std::chrono::seconds EnergyManager::TimeLeftUntilNextRecharge()
{
	if (!s_Tickets->scheme) return std::chrono::seconds(0);
	// Rounded up, so 0 appears only when the time is really over; a recharge that is overdue gives
	// 0, too.
	return std::max(std::chrono::ceil<std::chrono::seconds>(s_Tickets->scheme->NextRecharge() - Now()), std::chrono::seconds(0));
}

void EnergyManager::StartedGame(const eGames& game)
{
	if (Config().InfiniteEnergy || Sessions::QZKSession::IsCurrentStepBefore(Sessions::eSessionSteps::SESSION_1_STEP_3)) return;
	// Free plays go first: with 1 left, this start costs no tickets and 0 is saved, so the next
	// one has to be paid for.
	if (const int freePlays = FreePlays(game); freePlays > 0)
	{
		SaveManager::Instance().Save(FreePlaysKey(game), freePlays - 1);
		SaveManager::Instance().Save();
	}
	else if (EnoughEnergy(game)) LoseEnergy(GetActivityEnergyCost(game));
}

int EnergyManager::GetActivityEnergyCost(const eGames& game)
{
	const int cost = LeaderboardService::GetActivityEnergyCost(game);
	// Only a negative cost stands for the default; 0 is a price of its own.
	return cost < 0 ? Config().DefaultGameCost : cost;
}

bool EnergyManager::EnoughFreePlay(const eGames& game) { return FreePlays(game) > 0; }
bool EnergyManager::EnoughEnergy(int amount) { return Config().InfiniteEnergy || CurrentEnergy() >= amount; }

void EnergyManager::AddEnergy(int amount)
{
	if (amount < 0) return LoseEnergy(amount);
	ModifyEnergy(amount);
	// Also when the bar was full and ModifyEnergy changed nothing.
	s_Tickets->gained();
}

void EnergyManager::LoseEnergy(int amount)
{
	// The sign doesn't matter: LoseEnergy(5), LoseEnergy(-5) and AddEnergy(-5) all take 5.
	amount = std::abs(amount);
	// All or nothing: with 3 tickets and a price of 5, the 3 remain and only notEnough fires.
	if (CurrentEnergy() < amount) return s_Tickets->notEnough();
	ModifyEnergy(-amount);
	s_Tickets->used();
}

void EnergyManager::SetTix(int amount)
{
	// Sets the amount as it is, without limits and without telling the scheme.
	UpdateEnergy(amount);
	Telemetry::TixAmountChange(amount, 0);
}

}
