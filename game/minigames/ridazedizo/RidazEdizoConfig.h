#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::RidazEdizo
{

struct RidazEdizoConfigData
{
	int MaxCubesPerWave = 0; // those that are left of the wave before come on top

	FIELDS(MaxCubesPerWave)
};

class RidazEdizoConfig : public Radaz::Configurations::RecordConfiguration<RidazEdizoConfig, RidazEdizoConfigData>
{
public:
	std::string Key() const override { return "RidazEdizoConfig"; }
};

}
