#pragma once
#include "IAuthenticationService.h"

namespace Radaz::Authentication::Services
{

// An internal device is one whose developer has said so, in its preferences. Builds for players take no notice of that.
class AuthenticationService : public IAuthenticationService
{
public:
	static constexpr const char* IsInternalDeviceKey = "AuthenticationService.IsInternalDevice";

	bool IsAuthenticated() const override { return m_IsAuthenticated; }
	void Refresh() override;

private:
	bool m_IsAuthenticated = false;
};

}
