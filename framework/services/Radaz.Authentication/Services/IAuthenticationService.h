#pragma once
#include <engine/core/Event.h>

namespace Radaz::Authentication::Services
{

// Tells the maker's own test devices from players'. There, configurations leave readable copies behind, and documents may
// hold values that players don't get.
class IAuthenticationService
{
public:
	Event<IAuthenticationService&> Updated; // the status was looked up, also when it stayed the same

	virtual ~IAuthenticationService() = default;
	virtual bool IsAuthenticated() const = 0;
	virtual void Refresh() = 0;
};

}
