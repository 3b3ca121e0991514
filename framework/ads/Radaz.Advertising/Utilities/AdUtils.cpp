#include "AdUtils.h"
#include <Radaz.Ntp/ValidatedTime.h>
#include <engine/core/Time.h>

namespace Radaz::Advertising::Utilities
{

namespace { double SecondsOf(Date date) { return double(std::chrono::floor<std::chrono::seconds>(date).time_since_epoch().count()); } }

double AdUtils::GetUnixTimestamp() { return SecondsOf(Time::Utc()); }
double AdUtils::GetValidatedUnixTimestamp() { return SecondsOf(Ntp::ValidatedTime::Now()); }

}
