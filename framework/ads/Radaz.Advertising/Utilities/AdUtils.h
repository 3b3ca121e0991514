#pragma once
#include <algorithm>
#include <cmath>
#include <string>
#include <vector>

namespace Radaz::Advertising::Utilities
{

class AdUtils
{
public:
	static bool IsListed(const std::vector<std::string>& list, const std::string& item) { return std::find(list.begin(), list.end(), item) != list.end(); }

	// Moments are whole seconds since 1970.
	static double GetUnixTimestamp();          // by the device's clock
	static double GetValidatedUnixTimestamp(); // by the one that players can't change
	static double GetSecondsSince(double timestamp) { return std::abs(GetUnixTimestamp() - timestamp); } // or until then, once the clock was set back
};

}
