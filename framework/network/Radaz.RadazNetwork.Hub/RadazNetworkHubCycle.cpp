/*
 * Compares a configured word with the names of the enum's values; a further way to cycle is found
 * once it is in the loop's list, too.
 */
#include "RadazNetworkHubCycle.h"
#include <Radaz.Debugging/Devorla.h>
#include <engine/core/EnumNames.h>
#include <engine/files/Unicode.h>

namespace Radaz::RadazNetwork::Hub
{

RadazNetworkHubCycle::eType RadazNetworkHubCycle::CycleType(std::string_view type)
{
	// An unset value is ordinary and leaves no warning.
	if (type.empty()) return eType::NoCycle;
	for (const eType each : {eType::NoCycle, eType::SessionCycle, eType::ResumeCycle})
		if (IsSameInAnyCase(EnumName(each), type)) return each;
	Debugging::Devorla::LogWarningFormat("RadazNetworkHubCycle", "{0} is no way to go through a list of apps.", std::string(type));
	return eType::NoCycle;
}

}
