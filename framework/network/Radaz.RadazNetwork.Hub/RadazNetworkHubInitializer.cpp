#include "RadazNetworkHubInitializer.h"
#include "RadazNetworkHubWrapper.h"
#include <engine/core/Layers.h>
#include <engine/core/Log.h>

namespace Radaz::RadazNetwork::Hub
{

REGISTER(RadazNetworkHubInitializer)

void RadazNetworkHubInitializer::InitializeModule()
{
	constexpr int LayerNumber = 31;
	RadazNetworkHubWrapper::Load();
	if (Layers::Number(LayerName) != LayerNumber)
		Log::Error(fmt::format("\"{}\" can't be found at the correct position in your list of layers. Please add it at position {}.", LayerName, LayerNumber));
	OnSuccess();
}

bool RadazNetworkHubInitializer::IsModuleInitialized() const { return Advertising::AdWrapper::IsInitialized<RadazNetworkHubWrapper>(); }

}
