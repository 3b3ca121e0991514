/*
 * Registers the popup's wrapper as a service when its module starts, and checks that the popup's
 * layer has the number it needs.
 */
#include "RadazNetworkHubWrapper.h"
#include <Radaz.Initialization/ModuleInitializer.h>
#include <engine/core/Layers.h>
#include <engine/core/Log.h>

namespace Radaz::RadazNetwork::Hub
{

// Makes the popup known to the mediator of ads.
class RadazNetworkHubInitializer : public Radaz::Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override
	{
		constexpr const char* LayerName = "RadazNetworkHub"; // that the popup is drawn in
		constexpr int LayerNumber = 31;
		RadazNetworkHubWrapper::Load();
		// A wrong list of layers gives an error line but doesn't hold up the start: OnSuccess
		// follows either way.
		if (Layers::Number(LayerName) != LayerNumber)
			Log::Error(fmt::format("\"{}\" can't be found at the correct position in your list of layers. Please add it at position {}.", LayerName, LayerNumber));
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return Advertising::AdWrapper::IsInitialized<RadazNetworkHubWrapper>(); }

	FIELDS()
};

REGISTER(RadazNetworkHubInitializer)

}
