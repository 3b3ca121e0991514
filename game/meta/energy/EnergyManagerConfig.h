#pragma once
#include <Radaz.Configurations/FilterableConfiguration.h>

namespace RadazTrovapark::Energy
{

enum class eRechargeScheme { Continuous, Fixed, ContinuousToFull };

// How many tickets there are: assets/Configs/Tix.json.
class EnergyManagerConfig : public Radaz::Configurations::FilterableConfiguration
{
public:
	bool HighScoreRefund = false; // a new best score gives the round's tickets back
	bool InfiniteEnergy = false;  // no round costs any
	int MaximumEnergy = 40;
	int RechargeValue = 40;       // each time, in the scheme Continuous
	int DefaultGameCost = 1;
	int FreePlaysPerActivity = 0; // rounds of each game before it costs tickets
	eRechargeScheme RechargeScheme = eRechargeScheme::ContinuousToFull;
	std::chrono::seconds RechargePeriod = std::chrono::hours(3);
	std::chrono::seconds RechargeTimeOfDay{0}; // of the scheme Fixed, four hours behind UTC

	std::string Key() const override { return "Tix"; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

	FIELDS()
};

// "3:00:00", "1.12:30": days, hours, minutes, seconds. None when it is something else.
std::optional<std::chrono::seconds> ReadDuration(std::string_view text);

}
