#pragma once
#include <Radaz.Initialization/ModuleInitializer.h>

namespace Radaz::RadazNetwork::Hub
{

// Makes the popup known to the mediator of ads.
class RadazNetworkHubInitializer : public Radaz::Initialization::ModuleInitializer<>
{
public:
	static constexpr const char* LayerName = "RadazNetworkHub"; // that the popup is drawn in

protected:
	void InitializeModule() override;
	bool IsModuleInitialized() const override;

	FIELDS()
};

}
