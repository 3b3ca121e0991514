/*
 * Gathers facts about the device into one text and wires three buttons to a web page, a mail and
 * the camera question. OnStart makes sure of the services, subscribes, and then calls Show, which
 * rewrites the whole text. Show runs again whenever the permissions report an update, so the
 * camera line follows without AskForCamera touching it. What the web page and the mail do is told
 * in m_News instead.
 */
#include "DeviceCard.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Email/EmailManager.h>
#include <Radaz.Hardware/HardwareService.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Permissions/Permissions.h>
#include <Radaz.Platforms/IPlatformService.h>
#include <Radaz.WebViews/NativeWebViewManager.h>
#include <engine/core/EnumNames.h>
#include <engine/core/Log.h>
#include <engine/core/Resources.h>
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

// Zero stands for unknown and drops the whole piece, its comma included: 2400 with ", {} MHz"
// gives ", 2400 MHz", 0 gives nothing. The format arrives as a parameter, so fmt can't check it
// while compiling and needs fmt::runtime.
std::string IfKnown(std::string_view format, int number) { return number ? fmt::format(fmt::runtime(format), number) : ""; }

// A device that can't answer leaves its line empty.
template <class Device, class Write> std::string LineOf(const char* name, Write write)
{
	std::string line;
	const auto device = CoreServices::Get<HardwareService>()->GetDevice<Device>();
	// The line is assigned only once write has returned, so one that throws leaves no half-written
	// text behind.
	Log::Guard(nullptr, [&] { line = device ? write(*device) : ""; });
	return fmt::format("{}: {}\n", name, line.empty() ? "unknown" : line);
}

}

void DeviceCard::OnStart()
{
	// The permissions service stands for all three here: if it is missing, all three modules are
	// initialized. This has to come before the next statement, which uses the service without
	// asking whether it is there.
	if (!CoreServices::Get<IPermissionsService>()) // a scene alone: the app hasn't started its services
		for (const char* module : {"Permissions", "Hardware", "Platforms"}) Resources::Need<Radaz::Initialization::ModuleInitializer<>>(std::string("Initialization/") + module).Initialize();
	CoreServices::Get<IPermissionsService>()->Updated.Add(this, [this](const auto&) { Show(); });
	m_Page->ButtonFiredResponse.Add(this, &DeviceCard::OpenPage);
	m_Mail->ButtonFiredResponse.Add(this, &DeviceCard::WriteMail);
	m_Camera->ButtonFiredResponse.Add(this, &DeviceCard::AskForCamera);
	Show();
}

void DeviceCard::Show()
{
	std::string facts = CoreServices::Get<Radaz::Platforms::IPlatformService>()->GetDeviceFamily() + "\n";
	facts += LineOf<IDisplay>("Screen", [](auto& display)
	{
		const glm::vec2 size = display.Resolution(), whole = display.NativeResolution();
		return fmt::format("{:.0f} x {:.0f} of {:.0f} x {:.0f}, {:.1f} inches, {}", size.x, size.y, whole.x, whole.y, display.PhysicalSize(), EnumName(display.Orientation()));
	});
	facts += LineOf<ICpu>("Processors", [](auto& cpu) { return fmt::format("{} {}", cpu.Count(), cpu.Name()) + IfKnown(", {} MHz", cpu.Frequency()); });
	facts += LineOf<IGpu>("Drawn by", [](auto& gpu)
	{
		// A missing number becomes 0, which IfKnown leaves out. A vendor of 255 with a card of 16
		// is written as ", card 00ff:0010".
		return gpu.Name() + ", " + gpu.Version() + IfKnown(", card {:04x}", gpu.VendorID().value_or(0)) + IfKnown(":{:04x}", gpu.ID().value_or(0)) + IfKnown(", {} MB", gpu.MemorySize().value_or(0));
	});
	// A level below zero means that there is no battery; otherwise it is a ratio, so 0.5 is
	// written as 50 %.
	facts += LineOf<IBattery>("Battery", [](auto& battery) { return battery.Level() < 0 ? "none" : fmt::format("{:.0f} %, {}", battery.Level() * 100, EnumName(battery.Status())); });
	facts += LineOf<INetworkAdapter>("Network", [](auto& adapter) { return std::string(EnumName(adapter.Reachability())); });
	facts += LineOf<IStorage>("Disk", [](auto& disk) { return fmt::format("{:.0f} of {:.0f} GB free", disk.AvailableFreeSpace() / Gigabyte, disk.TotalSize() / Gigabyte); });
	facts += LineOf<ISpeaker>("Sound", [](auto& speaker) { return fmt::format("{}, {:.0f} %", speaker.AudioSource(), speaker.VolumeRatio() * 100); });
	const auto* permissions = CoreServices::Get<IPermissionsService>();
	bool isAllowed = false;
	// Starts from false, so a question that throws counts as not allowed.
	Log::Guard(nullptr, [&] { isAllowed = permissions->IsAllowed(permissions->Camera()); });
	m_Facts->text = facts + "Camera: " + (isAllowed ? "allowed" : "not allowed");
}

void DeviceCard::OpenPage()
{
	// Set before the page opens, so that the text from OnClose is the later one.
	m_News->text = "The page is open";
	Radaz::WebViews::NativeWebViewManager::Instance().OpenNativeWebView("https://www.example.com/", {
		.OnClose{this, [this] { m_News->text = "The page is closed"; }},
	});
}

void DeviceCard::WriteMail()
{
	// Sends the facts as Show last wrote them; nothing is asked of the device again.
	Radaz::Email::EmailManager::SendEmail("someone@example.com", "What my device is", m_Facts->text);
	m_News->text = "The mail is ready";
}

void DeviceCard::AskForCamera()
{
	auto* permissions = CoreServices::Get<IPermissionsService>();
	permissions->Request(permissions->Camera());
}

}
