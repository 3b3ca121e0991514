#pragma once

namespace Radaz::Advertising::Utilities
{

// Moments are whole seconds since 1970.
class AdUtils
{
public:
	static double GetUnixTimestamp();          // by the device's clock
	static double GetValidatedUnixTimestamp(); // by the one that players can't change
	static double GetSecondsSince(double timestamp) { return GetUnixTimestamp() - timestamp; }
};

}
