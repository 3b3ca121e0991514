#pragma once
#include <engine/core/Event.h>
#include <memory>
#include <string>

namespace Engine { class WebRequest; }

namespace Radaz::Authentication::Legacy
{

class IDevice
{
public:
	virtual ~IDevice() = default;
	virtual bool IsInternal() const = 0;
	virtual void SetIsInternal(bool isInternal) = 0;
	virtual bool UseNetworkValidation() const = 0;
	virtual std::string Name() const = 0;
	virtual void Log(const std::string& message) const = 0;
};

// Internal when its developer has said so, or when the platform finds the maker's marker file.
class AndroidDevice : public IDevice
{
public:
	bool IsInternal() const override;
	void SetIsInternal(bool isInternal) override; // outlives the app; an error in the build for players
	bool UseNetworkValidation() const override { return true; }
	std::string Name() const override;
	void Log(const std::string& message) const override;
	static bool HasRadazGameFile(const std::string& fileName);
};

// Whether the maker's internal network answers: a file on a server with a known key, over a local network only.
class NetworkFileRequest : public Object
{
public:
	Event<bool> RequestComplete;
	void Send();

private:
	void OnDone(WebRequest& request);
};

// The earlier way to recognise the maker's test devices; Radaz.Authentication has the one that the app uses.
class Device
{
public:
	static IDevice& Current();
	static bool IsInternal();
	static void SetIsInternal(bool isInternal) { Current().SetIsInternal(isInternal); }
	static void UpdateStatus(); // asks the network, once at a time
	static Event<>& FileRequestComplete();

private:
	static void LogStatus();
	static void OnRequestComplete(bool isReached);
};

}
