#pragma once
#include <Radaz.Initialization.Settings/FrameworkSettings.h>

namespace Radaz::Configurations::Initialization
{

// The public half of the key that the server signs with, as Base64.
struct RsaKeyValue
{
	std::string Modulus, Exponent;

	FIELDS(Modulus, Exponent)
};

// Which app asks which configuration server. Without an address there is none, and the documents that ship with the app hold.
class ConfigurationsSettings : public Radaz::Initialization::ModuleSettings
{
public:
	const std::string& BrandName() const { return _brandName; }
	const std::string& AppName() const { return _appName; }
	bool HasAppKeys() const { return !_brandName.empty() && !_appName.empty(); }
	bool IsOffline() const { return _isOffline; }
	const std::string& ProductionURL() const { return _productionURL; }
	const std::string& DevelopmentURL() const { return _developmentURL; }
	const RsaKeyValue& PublicKey() const { return _publicKey; }

	static const ConfigurationsSettings* Find(); // none when the framework's settings have none

private:
	std::string _brandName;
	std::string _appName;
	bool _isOffline = false;
	std::string _productionURL, _developmentURL;
	RsaKeyValue _publicKey;

	FIELDS(_brandName, _appName, _isOffline, _productionURL, _developmentURL, _publicKey)
};

}
