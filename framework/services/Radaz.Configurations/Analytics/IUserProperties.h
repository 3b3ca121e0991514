#pragma once
#include <string>

namespace Radaz::Configurations::Analytics
{

// Where configurations tell telemetry which document is in force.
class IUserProperties
{
public:
	virtual ~IUserProperties() = default;
	virtual void Set(const std::string& key, const std::string& value) = 0;
};

}
