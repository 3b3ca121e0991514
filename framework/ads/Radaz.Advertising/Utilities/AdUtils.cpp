/*
 * Turns two clocks, the device's and the validated one, into Unix seconds by the same conversion;
 * only the source of the time differs.
 */
#include "AdUtils.h"
#include <Radaz.Extensions/SystemExtensions.h>
#include <Radaz.Ntp/ValidatedTime.h>
#include <engine/core/Time.h>

namespace Radaz::Advertising::Utilities
{

using Extensions::DateTimeExtensions;

double AdUtils::GetUnixTimestamp() { return double(DateTimeExtensions::ToUnixTime(Time::Utc())); }
double AdUtils::GetValidatedUnixTimestamp() { return double(DateTimeExtensions::ToUnixTime(Ntp::ValidatedTime::Now())); }

}
