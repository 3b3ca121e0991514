/*
 * Looks up the internal status, which needs both a debug build and a stored 1.
 */
#include "AuthenticationService.h"
#include <engine/core/App.h>
#include <engine/core/Preferences.h>

namespace Radaz::Authentication::Services
{

void AuthenticationService::Refresh()
{
	m_IsAuthenticated = App::IsDebugBuild() && Preferences::GetInt(IsInternalDeviceKey) == 1;
	Updated(*this);
}

}
