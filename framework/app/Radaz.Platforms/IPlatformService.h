#pragma once
#include "INativeDialog.h"
#include <Radaz.Types/Version.h>
#include <memory>

namespace Radaz::Platforms
{

class IUriHandler
{
public:
	virtual ~IUriHandler() = default;
	virtual void Open(const std::string& uri) = 0; // outside of the app
};

// What the app runs on, and what only the platform can do.
//
//     auto dialog = CoreServices::Get<IPlatformService>()->CreateNativeDialog();
//     dialog->SetMessage("Really?");
//     dialog->AddButton({0, "OK", {this, &Menu::Leave}});
//     dialog->Show();
class IPlatformService
{
public:
	virtual ~IPlatformService() = default;
	virtual std::string Family() const = 0;
	virtual std::string Name() const = 0;
	virtual std::string Type() const = 0; // as PlatformDirectoryResolver takes it
	virtual IUriHandler& UriHandler() = 0;
	virtual std::optional<Types::Version> Version() const = 0; // of the operating system
	virtual std::shared_ptr<INativeDialog> CreateNativeDialog() = 0;
	virtual std::shared_ptr<INativeSpinner> CreateNativeSpinner() = 0;
	virtual bool IsInstalled(const std::string& id) = 0; // another app
	virtual void LogNative(const std::string& tag, const std::string& message) = 0;
	virtual void OpenAppSettings() = 0;
	virtual std::string GetDeviceFamily() const = 0; // "Pixel Phone"
	virtual std::string GetDeviceType() const = 0;   // its model
};

}
