#include "Device.h"
#include "LegacyAuthentication.h"
#include <Radaz.Authentication/Services/AuthenticationService.h>
#include <Radaz.Debugging/Devorla.h>
#include <engine/core/App.h>
#include <engine/core/PerRun.h>
#include <engine/core/Preferences.h>
#include <engine/device/Device.h>
#include <engine/device/Plugins.h>
#include <engine/web/WebRequest.h>

namespace Radaz::Authentication::Legacy
{

namespace
{

constexpr const char* ClassName = "com.radaz.authentication.legacy.AndroidDevice";

class LegacyDevicePlugin : public Plugin
{
public:
	LegacyDevicePlugin()
	{
		Method("GetDeviceName", [](const PluginArguments&) { return std::string(); });
		Method("HasInternalFile", [](const PluginArguments&) { return false; });
	}
};

const PluginClass<LegacyDevicePlugin> s_Class(ClassName);

struct State
{
	AndroidDevice device;
	bool isConnectedToInternalNetwork = false;
	std::shared_ptr<NetworkFileRequest> request;
	Event<> fileRequestComplete;
};

PerRun<State> s_State;

}

bool AndroidDevice::IsInternal() const
{
	const bool isSaid = Preferences::GetInt(Authentication::Services::AuthenticationService::IsInternalDeviceKey) == 1;
	return App::IsDebugBuild() && (isSaid || HasRadazGameFile("internaldevice.json"));
}

void AndroidDevice::SetIsInternal(bool isInternal)
{
	if (!App::IsDebugBuild()) throw std::logic_error("a player's device can't be made an internal one");
	Preferences::SetInt(Authentication::Services::AuthenticationService::IsInternalDeviceKey, isInternal);
}

std::string AndroidDevice::Name() const { return Plugins::CallStatic<std::string>(ClassName, "GetDeviceName"); }
void AndroidDevice::Log(const std::string& message) const { Debugging::Devorla::Log("AndroidDevice", message); }

bool AndroidDevice::HasRadazGameFile(const std::string& fileName)
{
	return Plugins::CallStatic<bool>(ClassName, "HasInternalFile", {std::string(".RadazGameFiles"), fileName});
}

void NetworkFileRequest::Send()
{
	const auto* settings = LegacyAuthenticationSettings::Find();
	const bool isPossible = settings && !settings->StatusAddress().empty() && !settings->PinnedKey().empty();
	if (!isPossible || Engine::Device::InternetReachability() != Reachability::LocalNetwork)
	{
		RequestComplete(false);
		return;
	}
	const auto request = WebRequest::Get(settings->StatusAddress());
	request->SetPinnedKey(settings->PinnedKey());
	request->Send({this, &NetworkFileRequest::OnDone});
}

void NetworkFileRequest::OnDone(WebRequest& request) { RequestComplete(request.ResponseCode() == 200); }

IDevice& Device::Current() { return s_State->device; }
bool Device::IsInternal() { return Current().IsInternal() || (Current().UseNetworkValidation() && s_State->isConnectedToInternalNetwork); }
Event<>& Device::FileRequestComplete() { return s_State->fileRequestComplete; }

void Device::LogStatus()
{
	const auto text = [](bool value) { return value ? "True" : "False"; };
	Current().Log(FormatText("Internal - Device: {0}, Network: {1}", text(Current().IsInternal()), text(s_State->isConnectedToInternalNetwork)));
}

void Device::UpdateStatus()
{
	LogStatus();
	if (s_State->request) return;
	if (s_State->isConnectedToInternalNetwork || !Current().UseNetworkValidation())
	{
		FileRequestComplete()();
		return;
	}
	s_State->request = std::make_shared<NetworkFileRequest>();
	s_State->request->RequestComplete.Add(&Device::OnRequestComplete);
	const auto keepAlive = s_State->request; // it may answer at once
	keepAlive->Send();
}

void Device::OnRequestComplete(bool isReached)
{
	LogStatus();
	s_State->request = nullptr;
	s_State->isConnectedToInternalNetwork = isReached;
	FileRequestComplete()();
}

}
