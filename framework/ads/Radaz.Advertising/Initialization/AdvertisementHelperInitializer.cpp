#include "AdvertisementHelperInitializer.h"
#include "../Helpers/AdvertisementHelper.h"

namespace Radaz::Advertising::Initialization
{

REGISTER(AdvertisementHelperInitializer)

void AdvertisementHelperInitializer::InitializeModule()
{
	Helpers::AdvertisementHelper::Initialize();
	for (const auto& service : _adServices) if (service) service->Initialize();
	OnSuccess();
}

bool AdvertisementHelperInitializer::IsModuleInitialized() const { return Helpers::AdvertisementHelper::Initialized(); }

}
