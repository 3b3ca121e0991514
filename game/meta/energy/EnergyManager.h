#pragma once
#include "EnergyManagerConfig.h"
#include <engine/core/Event.h>
#include <engine/files/Date.h>
#include <game/frame/registry/eGames.h>

namespace RadazTrovapark::Energy
{

// The tickets: a round costs some, and they come back with time. Without any left one can play all the same.
class EnergyManager
{
public:
	static void Init();

	static Event<>& OnNotEnoughEnergy();
	static Event<>& OnEnergyModified();
	static Event<>& OnGainedEnergy();
	static Event<>& OnUsedEnergy();

	static int CurrentEnergy();
	static const EnergyManagerConfig& Config();
	static std::chrono::seconds TimeLeftUntilNextRecharge(); // what has begun of a second counts
	static Date Now();

	static void StartedGame(const eGames& game);         // takes a free round, or the tickets as far as there are enough
	static int GetActivityEnergyCost(const eGames& game);
	static bool EnoughFreePlay(const eGames& game);
	static bool EnoughEnergy(int amount);
	static bool EnoughEnergy(const eGames& game) { return EnoughEnergy(GetActivityEnergyCost(game)); }

	static void AddEnergy(int amount);
	static void AddEnergy(const eGames& game) { AddEnergy(GetActivityEnergyCost(game)); }
	static void LoseEnergy(int amount);                  // all or none
	static void SetTix(int amount);                      // whatever the maximum
};

}
