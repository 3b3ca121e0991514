/*
 * Makes the generator at first use, seeded with the tick count of the UTC clock.
 */
#include "Whims.h"
#include "PerRun.h"
#include "Time.h"
#include <optional>

namespace Engine
{

RandomGenerator& Whims()
{
	static PerRun<std::optional<RandomGenerator>> s_Whims;
	if (!*s_Whims) s_Whims->emplace(uint64_t(Time::Utc().time_since_epoch().count()));
	return **s_Whims;
}

}
