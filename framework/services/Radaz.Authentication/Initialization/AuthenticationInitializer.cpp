/*
 * Registers the authentication service with CoreServices, and counts as initialized as soon as one
 * is found there.
 */
#include "../Services/AuthenticationService.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Initialization/ModuleInitializer.h>

namespace Radaz::Authentication::Initialization
{

using Services::IAuthenticationService;

// Decides once a run whether this is an internal device.
class AuthenticationInitializer : public Radaz::Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override
	{
		const auto service = std::make_shared<Services::AuthenticationService>();
		// This comes before Set, so whoever gets the service finds the status looked up; until
		// then it is false.
		service->Refresh();
		Core::CoreServices::Set<IAuthenticationService>(service);
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return Core::CoreServices::Get<IAuthenticationService>(); }

	FIELDS()
};

REGISTER(AuthenticationInitializer)

}
