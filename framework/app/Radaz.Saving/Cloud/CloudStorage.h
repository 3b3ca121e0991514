#pragma once
#include <engine/core/Event.h>
#include <string>

// Saving for all of a player's devices. There is no such service yet: the save manager tells each value to an
// ICloudSaving if somebody registers one, and the storage of its own keeps nothing.
namespace Radaz::Saving::Cloud
{

class ICloudSaving
{
public:
	Event<> ReadComplete; // values from other devices have come

	virtual ~ICloudSaving() = default;
	virtual void Save(const std::string& key, int value, bool isEncrypted) = 0;
	virtual void Save(const std::string& key, float value, bool isEncrypted) = 0;
	virtual void Save(const std::string& key, const std::string& value, bool isEncrypted) = 0;
	virtual void ValidateUser(std::function<void(bool isValid)> callback) = 0;
};

class ICloudStorageService
{
public:
	virtual ~ICloudStorageService() = default;
	virtual void Init() = 0;
	virtual bool Sync() = 0;
	virtual bool ContainsKey(const std::string& key) const = 0;
	virtual void Save(const std::string& key, bool value) = 0;
	virtual void Save(const std::string& key, int value) = 0;
	virtual void Save(const std::string& key, float value) = 0;
	virtual void Save(const std::string& key, const std::string& value) = 0;
	virtual bool Load(const std::string& key, bool defaultValue) const = 0;
	virtual int Load(const std::string& key, int defaultValue) const = 0;
	virtual float Load(const std::string& key, float defaultValue) const = 0;
	virtual std::string Load(const std::string& key, const std::string& defaultValue) const = 0;
	virtual void ClearCloudAccount() = 0;
};

// Where there is no cloud: always in step with it, and always empty.
class DefaultCloudStorageService : public ICloudStorageService
{
public:
	bool IsCloudAvailable() const { return true; }
	void Init() override {}
	bool Sync() override { return true; }
	bool ContainsKey(const std::string&) const override { return false; }
	void Save(const std::string&, bool) override {}
	void Save(const std::string&, int) override {}
	void Save(const std::string&, float) override {}
	void Save(const std::string&, const std::string&) override {}
	bool Load(const std::string&, bool defaultValue) const override { return defaultValue; }
	int Load(const std::string&, int defaultValue) const override { return defaultValue; }
	float Load(const std::string&, float defaultValue) const override { return defaultValue; }
	std::string Load(const std::string&, const std::string& defaultValue) const override { return defaultValue; }
	void ClearCloudAccount() override {}
};

using CloudStorage = DefaultCloudStorageService;

}
