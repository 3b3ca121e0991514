/*
 * Implements the platform, application and store services on top of plugin classes that are
 * defined and registered here under Java class names. A service call goes by name to a plugin,
 * whose handler does the work with the engine's own device, file and log functions, and the result
 * comes back as a std::any that is cast to the expected type. Names, argument order and stored
 * types therefore have to agree on both sides. At the end a module initializer puts the services
 * into CoreServices.
 */
#include "AndroidPlatformService.h"
#include "AndroidActivity.h"
#include "AndroidNativeDialog.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Hardware/HardwareService.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <engine/core/App.h>
#include <engine/core/Log.h>
#include <engine/core/Preferences.h>
#include <engine/device/Device.h>
#include <engine/files/FileAccess.h>
#include <engine/files/Uri.h>

namespace Radaz::Platforms::Android
{

using Core::CoreServices;

namespace
{

constexpr const char* PlatformClass = "com.radaz.platforms.android.AndroidPlatform";
constexpr const char* AssetsClass = "com.radaz.platforms.android.AndroidStreamingAssets";
constexpr const char* VersionClass = "android.os.Build$VERSION";
// Built at program start, so it has to stand above s_Build, which reads it: such variables are
// initialised from top to bottom within a file.
const std::string BuildClass = std::string(Device::PackageIdentifier) + ".BuildConfig";

// Empties the persistent and the cache folder but leaves the folders themselves in place. A folder
// that can't be opened gives an empty loop, so the other one still gets its turn.
void Forget()
{
	Preferences::DeleteAll();
	std::error_code none; // what can't be removed stays
	for (const auto& folder : {AppFolders::Get().persistent, AppFolders::Get().cache})
		for (const auto& each : std::filesystem::directory_iterator(folder, none)) std::filesystem::remove_all(each.path(), none);
}

struct AndroidPlatform : Plugin
{
	AndroidPlatform()
	{
		Method("isInstalled", [](const PluginArguments& arguments) { return TextOf(arguments, 0) == Device::PackageIdentifier; }); // no other is known here
		Method("clearData", [](const PluginArguments& arguments)
		{
			// The caller has to name this very app; with another identifier nothing is deleted and
			// the app runs on.
			if (TextOf(arguments, 0) != Device::PackageIdentifier) return;
			App::FilesAreDue().Add(&Forget); // after all others, who write once more as they end
			App::Quit();
		});
		Method("getExternalStorageDirectory", [](auto&)
		{
			// getenv gives null when HOME isn't set, and a std::string must not be made from null,
			// so the answer is then empty.
			const char* home = std::getenv("HOME");
			return std::string(home ? home : "");
		});
		// LogNative sends the tag first and the message second, while Log::Info wants the message
		// first, hence the swapped indices.
		Method("logNative", [](const PluginArguments& arguments) { Log::Info(TextOf(arguments, 1), TextOf(arguments, 0)); });
	}
};

struct BuildVersion : Plugin
{
	// Has to be stored as a std::string: Version() casts to exactly that type, and a bare literal
	// would be held as a const char* and make the cast throw.
	BuildVersion() { fields["RELEASE"] = std::string("13.0"); }
};

struct BuildConfig : Plugin
{
	// Revision() casts this to int, so another integer type would make it throw.
	BuildConfig() { fields["VERSION_CODE"] = Device::BuildNumber; }
};

struct ShippedFiles : Plugin
{
	ShippedFiles()
	{
		Method("fileExists", [](const PluginArguments& arguments)
		{
			// When PathBelow gives no path the answer is false, and the disk isn't asked.
			const auto file = PathBelow(AppFolders::Get().shipped, TextOf(arguments, 0));
			return file && std::filesystem::exists(*file);
		});
	}
};

const PluginClass<AndroidPlatform> s_Platform(PlatformClass);
const PluginClass<BuildVersion> s_Version(VersionClass);
const PluginClass<BuildConfig> s_Build(BuildClass);
const PluginClass<ShippedFiles> s_Assets(AssetsClass);

// Only what the system opens safely: see Links.
struct DefaultUriHandler : IUriHandler
{
	void Open(const std::string& uri) override { Links::Open(uri); }
};

struct AndroidStreamingAssets : Applications::IStreamingAssets
{
	bool FileExists(const std::string& uri) override
	{
		bool exists = false;
		// The variable is assigned after the call has returned, so it stays false when the call
		// throws.
		Log::Guard(nullptr, [&] { exists = Plugins::CallStatic<bool>(AssetsClass, "fileExists", {uri}); });
		return exists;
	}
};

std::string Capitalised(std::string text)
{
	// toupper is undefined for negative values, which a plain char can have outside ASCII, hence
	// the cast. Just the first byte is changed, and an empty text is returned as it is.
	if (!text.empty()) text[0] = char(std::toupper(static_cast<unsigned char>(text[0])));
	return text;
}

}

AndroidPlatformService::AndroidPlatformService() : m_Platform(Plugins::New(PlatformClass)), m_UriHandler(std::make_unique<DefaultUriHandler>()) {}

std::string AndroidPlatformService::Family() const { return std::string(Device::Platform); }
std::string AndroidPlatformService::Name() const { return Device::SystemText(); }
std::string AndroidPlatformService::Type() const { return std::string(Device::Platform); }

std::optional<Types::Version> AndroidPlatformService::Version() const
{
	// The cast and at() both throw if the field has another type or is missing, so the name and
	// type must match BuildVersion.
	return Types::Version::Parse(std::any_cast<std::string>(Plugins::Static(VersionClass).fields.at("RELEASE")));
}

std::shared_ptr<INativeDialog> AndroidPlatformService::CreateNativeDialog() { return AndroidNativeDialog::New(); }
std::shared_ptr<INativeSpinner> AndroidPlatformService::CreateNativeSpinner() { return std::make_shared<AndroidNativeSpinner>(); }
bool AndroidPlatformService::IsInstalled(const std::string& id) { return std::any_cast<bool>(m_Platform->Call("isInstalled", {id})); }
void AndroidPlatformService::LogNative(const std::string& tag, const std::string& message) { m_Platform->Call("logNative", {tag, message}); }
std::string AndroidPlatformService::GetDeviceType() const { return Capitalised(Device::Model()); }

void AndroidPlatformService::ClearData() { m_Platform->Call("clearData", {std::string(Device::PackageIdentifier)}); }
std::string AndroidPlatformService::GetExternalStorageDirectory() const { return std::any_cast<std::string>(m_Platform->Call("getExternalStorageDirectory", {})); }

std::string AndroidPlatformService::GetDeviceFamily() const
{
	const float dots = Screen::DotsPerInch();
	// The screen's diagonal in inches: 1080 by 2400 dots have a diagonal of about 2632, which at
	// 400 dots per inch makes 6.6. An unknown density counts as 0 inches, which makes a handheld a
	// phone.
	const float inches = dots > 0 ? std::hypot(float(Screen::Width()), float(Screen::Height())) / dots : 0;
	return DeviceFamilyOf(Device::Model(), inches, Device::IsHandheld);
}

std::string AndroidPlatformService::DeviceFamilyOf(const std::string& model, float inches, bool isHandheld)
{
	if (!isHandheld) return "Unknown";
	// Takes the model's first word, or the whole text if it has no space, since find then gives
	// npos. "abc 12" at 7.5 inches becomes "Abc Tablet", at 6.6 "Abc Phone"; exactly TabletInches
	// is already a tablet.
	return Capitalised(model.substr(0, model.find(' '))) + (inches >= TabletInches ? " Tablet" : " Phone");
}

AndroidApplicationService::AndroidApplicationService() : m_StreamingAssets(std::make_unique<AndroidStreamingAssets>()) {}
std::string AndroidApplicationService::Name() const { return std::string(Device::ProductName); }
std::string AndroidApplicationService::Version() const { return std::string(Device::Version); }

std::string AndroidApplicationService::Revision() const
{
	// A negative build number is reported as 0.
	return std::to_string(std::max(std::any_cast<int>(Plugins::Static(BuildClass).fields.at("VERSION_CODE")), 0));
}

std::string GoogleDistributionService::ToQueryString(const Distribution::QueryParameters& parameters)
{
	std::string query;
	// The query is still empty at the first pair, so that one gets no "&" before it. Names and
	// values are escaped one by one, before the joining signs are added, so that these stay
	// unescaped. No parameters give an empty text.
	for (const auto& [name, value] : parameters) query += (query.empty() ? "" : "&") + EscapeUri(name) + "=" + EscapeUri(value);
	return query;
}

void GoogleDistributionService::OpenProductPage(const std::string& appIdentifier, Distribution::QueryParameters parameters)
{
	// An "id" from the caller is dropped, so that appIdentifier is the one that counts. {id=x,
	// a=1} for "app" becomes "id=app&a=1".
	std::erase_if(parameters, [](const auto& parameter) { return parameter.first == "id"; });
	parameters.insert(parameters.begin(), {"id", appIdentifier});
	Links::Open("https://play.google.com/store/apps/details?" + ToQueryString(parameters));
}

class PlatformsInitializer : public Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override
	{
		CoreServices::Set<Applications::IApplicationService>(std::make_shared<AndroidApplicationService>());
		CoreServices::Set<IPlatformService>(std::make_shared<AndroidPlatformService>());
		CoreServices::Set<Distribution::IDistributionService>(std::make_shared<GoogleDistributionService>());
		// The stylus is added if the hardware service is already registered at this moment;
		// otherwise it is left out and the module still reports success.
		if (auto* hardware = CoreServices::Get<Hardware::HardwareService>()) hardware->AddDevice<Hardware::IStylus>(std::make_shared<AndroidStylus>());
		ActivityTouchEventProxy::Initialize();
		ActivityTouchEventProxy::TouchCancelled().Add([] { Log::Info("OnTouchCancelled", "AndroidPlatformService"); });
		OnSuccess();
	}
	// Looks at two of the services; neither the store nor the stylus has a say in it.
	bool IsModuleInitialized() const override { return CoreServices::Get<Applications::IApplicationService>() && CoreServices::Get<IPlatformService>(); }

	FIELDS()
};
REGISTER(PlatformsInitializer)

}
