#pragma once
#include <string>

namespace Radaz::Platforms::Applications
{

class IStreamingAssets
{
public:
	virtual ~IStreamingAssets() = default;
	virtual bool FileExists(const std::string& uri) = 0; // among the files that ship with the app
};

class IApplicationService
{
public:
	virtual ~IApplicationService() = default;
	virtual std::string Name() const = 0;
	virtual std::string Revision() const = 0; // counts the builds
	virtual IStreamingAssets& StreamingAssets() = 0;
	virtual std::string Version() const = 0;
};

}
