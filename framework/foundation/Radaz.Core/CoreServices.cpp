/*
 * Hands every caller the same service locator, set up on the first call.
 */
#include "CoreServices.h"
#include <engine/core/PerRun.h>

namespace Radaz::Core
{

Patterns::Services::ServiceLocator& CoreServices::Locator()
{
	static PerRun<Patterns::Services::ServiceLocator> s_services;
	return *s_services;
}

}
