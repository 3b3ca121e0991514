#pragma once
#include <engine/core/Event.h>
#include <map>
#include <string>

namespace Radaz::RadazNetwork::Distribution
{

using StoreParameters = std::map<std::string, std::string>;

// The way to another app's page in the store. Whoever takes it has asked a grown-up before.
class IAppDistributor
{
public:
	virtual ~IAppDistributor() = default;
	virtual void OpenProductPage(const std::string& appIdentifier, const StoreParameters& parameters) = 0;
	virtual void OpenPreloadedProductPage(const std::string& appIdentifier, const StoreParameters& parameters) = 0;
	virtual void PreloadProductPage(const std::string& appIdentifier, const StoreParameters& parameters) = 0;
	virtual bool StoreViewActive() const = 0; // over the app, on platforms that can show one there
	virtual Event<bool>& StoreViewOpened() = 0;
};

class AppDistributor : public IAppDistributor
{
public:
	// There is no store whose address is known: whoever listens tells the player which app it would have been.
	static Event<const std::string&>& StoreMissing();
	static bool HasPage(const std::string& url); // of its own, or in the store: else nobody leaves for it
	static void OpenUrl(const std::string& url);

	bool StoreViewActive() const override { return false; }
	Event<bool>& StoreViewOpened() override;
};

// Opens the page outside of the app. The parameters "utm_campaign", "utm_medium" and "utm_source" must all be there.
class GooglePlay : public AppDistributor
{
public:
	void OpenProductPage(const std::string& appIdentifier, const StoreParameters& parameters) override;
	void OpenPreloadedProductPage(const std::string& appIdentifier, const StoreParameters& parameters) override { OpenProductPage(appIdentifier, parameters); }
	void PreloadProductPage(const std::string&, const StoreParameters&) override {}
};

}
