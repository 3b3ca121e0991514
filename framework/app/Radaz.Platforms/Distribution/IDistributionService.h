#pragma once
#include <string>
#include <utility>
#include <vector>

namespace Radaz::Platforms::Distribution
{

using QueryParameters = std::vector<std::pair<std::string, std::string>>; // a name may come several times

// The store that the app comes from.
class IDistributionService
{
public:
	virtual ~IDistributionService() = default;
	virtual void OpenProductPage(const std::string& appIdentifier, QueryParameters parameters = {}) = 0;
};

}
