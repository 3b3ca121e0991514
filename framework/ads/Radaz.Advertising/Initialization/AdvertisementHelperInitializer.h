#pragma once
#include <Radaz.Initialization/ModuleInitializer.h>

namespace Radaz::Advertising::Initialization
{

// Starts the mediator, and then the modules of the ad services that its asset lists.
class AdvertisementHelperInitializer : public Radaz::Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override;
	bool IsModuleInitialized() const override;

private:
	std::vector<Ref<Radaz::Initialization::ModuleInitializer<>>> _adServices;

	FIELDS(_adServices)
};

}
