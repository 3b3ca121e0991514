#pragma once
#include <functional>
#include <string>

namespace Radaz::Saving::Cloud
{

// A service that keeps values for all of a player's devices. The save manager tells it each value if one is registered.
class ICloudSaving
{
public:
	virtual ~ICloudSaving() = default;
	virtual void Save(const std::string& key, int value, bool isEncrypted) = 0;
	virtual void Save(const std::string& key, float value, bool isEncrypted) = 0;
	virtual void Save(const std::string& key, const std::string& value, bool isEncrypted) = 0;
	virtual void ValidateUser(std::function<void(bool isValid)> callback) = 0;
};

}
