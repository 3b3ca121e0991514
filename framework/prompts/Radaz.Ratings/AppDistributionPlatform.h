/*
 * Separates what the rating code needs from a store, a product page and a rating request, from the
 * store that provides it. Create picks the store and sets its page address, on which
 * OpenProductPage then builds.
 */
#pragma once
#include <map>
#include <memory>
#include <string>

namespace Radaz::Ratings
{

class RateThisAppConfiguration;

// The store that the app comes from.
class AppDistributionPlatform
{
public:
	using Query = std::map<std::string, std::string>;

	std::string BaseProductPageUri;

	// Virtual because Create hands out the store as a pointer to this base.
	virtual ~AppDistributionPlatform() = default;
	virtual void OpenProductPage(const std::string& appIdentifier, Query parameters = {}) = 0;
	virtual void TriggerRating() = 0;

	static std::unique_ptr<AppDistributionPlatform> Create(const RateThisAppConfiguration& config);
	static void ShowPrompt();
	static std::string ToQueryString(const Query& parameters);
};

class GooglePlay : public AppDistributionPlatform
{
public:
	void OpenProductPage(const std::string& appIdentifier, Query parameters) override;
	void TriggerRating() override; // the platform's own request, inside the app
};

}
