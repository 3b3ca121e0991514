/*
 * Gives apps an authentication service whose answer follows Device. The service copies the
 * device's status when it is built, and compares it again each time a file request completes; the
 * initializer registers it with CoreServices.
 */
#include "LegacyAuthentication.h"
#include "Device.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Initialization/ModuleInitializer.h>

namespace Radaz::Authentication::Legacy
{

REGISTER(LegacyAuthenticationSettings)

const LegacyAuthenticationSettings* LegacyAuthenticationSettings::Find()
{
	const auto* all = Radaz::Initialization::FrameworkSettings::Instance();
	return all ? all->Get<LegacyAuthenticationSettings>() : nullptr;
}

namespace Services
{

AuthenticationService::AuthenticationService() : m_IsInternalDevice(Device::IsInternal())
{
	Device::FileRequestComplete().Add(this, &AuthenticationService::OnStatusUpdated);
}

// Either status is enough: when a device stops being internal, this stays true until a completed
// request has renewed the copy.
bool AuthenticationService::IsAuthenticated() const { return m_IsInternalDevice || Device::IsInternal(); }
void AuthenticationService::Refresh() { Device::UpdateStatus(); }

void AuthenticationService::OnStatusUpdated()
{
	const bool isInternal = Device::IsInternal();
	// The new status is stored before Updated is raised, so a listener that calls IsAuthenticated
	// no longer gets the old copy.
	if (std::exchange(m_IsInternalDevice, isInternal) != isInternal) Updated(*this);
}

}

namespace Initialization
{

// For apps that still ask the earlier service; this one doesn't.
class AuthenticationInitializer : public Radaz::Initialization::ModuleInitializer<LegacyAuthenticationSettings>
{
protected:
	void InitializeModule() override
	{
		Core::CoreServices::Set<Services::IAuthenticationService>(std::make_shared<Services::AuthenticationService>());
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return Core::CoreServices::Get<Services::IAuthenticationService>(); }

	FIELDS()
};

REGISTER(AuthenticationInitializer)

}

}
