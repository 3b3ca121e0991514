#pragma once
#include <engine/core/Event.h>
#include <string>

namespace Radaz::Advertising::Services
{

// Has an ad ready some time after the last one was closed, for whoever wants to show it then.
class TimedAdService
{
public:
	static constexpr const char* LocationName = "TimedAd";

	static Event<const std::string&>& TimedAdReady();
	static void Init(); // when all services are ready
	static void RequestTimedAd();
	static void CleanUpTimedAd();
};

}
