#pragma once
#include <string_view>

namespace Radaz::RadazNetwork::Hub
{

// How those who show one sibling app after another go through their list.
class RadazNetworkHubCycle
{
public:
	enum class eType
	{
		NoCycle,      // always the first one
		SessionCycle, // on from one to the next, and from the first one again in each run of the app
		ResumeCycle   // on across runs
	};

	static eType CycleType(std::string_view type); // in any case of letters; what names none is logged and counts as NoCycle
};

}
