#include "DeviceCard.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Email/EmailManager.h>
#include <Radaz.Hardware/HardwareService.h>
#include <Radaz.Permissions/Permissions.h>
#include <Radaz.Platforms/IPlatformService.h>
#include <Radaz.WebViews/NativeWebViewManager.h>
#include <engine/core/Log.h>
#include <fmt/format.h>

namespace RadazTrovapark::Gallery
{

REGISTER(DeviceCard)

using namespace Radaz::Hardware;
using Radaz::Core::CoreServices;
using Radaz::Permissions::IPermissionsService;

namespace
{

constexpr double Gigabyte = 1e9;

// A device that can't answer leaves its line empty.
template <class Device, class Write> std::string LineOf(const char* name, Write write)
{
	std::string line;
	const auto device = CoreServices::Get<HardwareService>()->GetDevice<Device>();
	Log::Guard(nullptr, [&] { line = device ? write(*device) : ""; });
	return fmt::format("{}: {}\n", name, line.empty() ? "unknown" : line);
}

}

void DeviceCard::OnStart()
{
	auto* permissions = CoreServices::Get<IPermissionsService>();
	if (!permissions) return; // a scene alone, without the app's services
	permissions->Updated.Add(this, [this](const auto&) { Show(); });
	m_Page->ButtonFiredResponse.Add(this, &DeviceCard::OpenPage);
	m_Mail->ButtonFiredResponse.Add(this, &DeviceCard::WriteMail);
	m_Camera->ButtonFiredResponse.Add(this, &DeviceCard::AskForCamera);
	Show();
}

void DeviceCard::Show()
{
	std::string facts = CoreServices::Get<Radaz::Platforms::IPlatformService>()->GetDeviceFamily() + "\n";
	facts += LineOf<IDisplay>("Screen", [](auto& display) { return fmt::format("{:.0f} x {:.0f}, {:.1f} inches", display.Resolution().x, display.Resolution().y, display.PhysicalSize()); });
	facts += LineOf<ICpu>("Processors", [](auto& cpu) { return fmt::format("{} {}", cpu.Count(), cpu.Name()); });
	facts += LineOf<IGpu>("Drawn by", [](auto& gpu) { return gpu.Name(); });
	facts += LineOf<IStorage>("Disk", [](auto& disk) { return fmt::format("{:.0f} of {:.0f} GB free", disk.AvailableFreeSpace() / Gigabyte, disk.TotalSize() / Gigabyte); });
	facts += LineOf<ISpeaker>("Sound", [](auto& speaker) { return fmt::format("{}, {:.0f} %", speaker.AudioSource(), speaker.VolumeRatio() * 100); });
	const auto* permissions = CoreServices::Get<IPermissionsService>();
	bool isAllowed = false;
	Log::Guard(nullptr, [&] { isAllowed = permissions->IsAllowed(permissions->Camera()); });
	m_Facts->text = facts + "Camera: " + (isAllowed ? "allowed" : "not allowed");
}

void DeviceCard::OpenPage()
{
	m_News->text = "The page is open";
	Radaz::WebViews::NativeWebViewManager::Instance().OpenNativeWebView("https://www.example.com/", {
		.OnClose{this, [this] { m_News->text = "The page is closed"; }},
	});
}

void DeviceCard::WriteMail()
{
	Radaz::Email::EmailManager::SendEmail("someone@example.com", "What my device is", m_Facts->text);
	m_News->text = "The mail is ready";
}

void DeviceCard::AskForCamera()
{
	auto* permissions = CoreServices::Get<IPermissionsService>();
	permissions->Request(permissions->Camera());
}

}
