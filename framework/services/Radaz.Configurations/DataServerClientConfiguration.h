#pragma once
#include "FilterableConfiguration.h"

namespace Radaz::Configurations
{

// The server's addresses, each ending in "/". It begins with those of the app's settings; the server may name others.
class DataServerClientConfiguration : public FilterableConfiguration
{
public:
	std::string ProductionURL, DevelopmentURL;

	DataServerClientConfiguration();
	std::string Key() const override { return "DataServerClient"; }
	bool IsCacheEnabled() const override { return false; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override;
};

}
