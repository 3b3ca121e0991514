#pragma once
#include "EnergyManager.h"

namespace RadazTrovapark::Energy
{

// When tickets come back. Its time goes on while the app is closed.
class EnergyManagerRechargeScheme
{
public:
	static std::unique_ptr<EnergyManagerRechargeScheme> New(eRechargeScheme kind);

	virtual ~EnergyManagerRechargeScheme() = default;
	virtual void Update() = 0;
	virtual Date NextRecharge() const = 0;
	virtual void PreEnergyModification(int /*amount*/) {}
};

}
