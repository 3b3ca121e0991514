#include "../Helpers/AdvertisementHelper.h"
#include <Radaz.Initialization/ModuleInitializer.h>

namespace Radaz::Advertising::Initialization
{

// Starts the mediator, and then the modules of the ad services that its asset lists.
class AdvertisementHelperInitializer : public Radaz::Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override
	{
		Helpers::AdvertisementHelper::Initialize();
		for (const auto& service : _adServices) if (service) service->Initialize();
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return Helpers::AdvertisementHelper::Initialized(); }

private:
	std::vector<Ref<Radaz::Initialization::ModuleInitializer<>>> _adServices;

	FIELDS(_adServices)
};

REGISTER(AdvertisementHelperInitializer)

}
