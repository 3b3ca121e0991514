#include "ListExtensions.h"
#include <engine/core/PerRun.h>
#include <engine/core/Time.h>

namespace Radaz::Extensions
{

// From the app's clock, so that a scripted run shuffles as it did before.
uint64_t IListExtensions::ShuffleSeed()
{
	static PerRun<uint64_t> s_Count;
	return uint64_t(Time::Utc().time_since_epoch().count()) + ++*s_Count;
}

}
