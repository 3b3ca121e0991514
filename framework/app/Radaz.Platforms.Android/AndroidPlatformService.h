/*
 * Declares the services through which the app asks about its device, about itself and for its
 * store page. Their answers come mostly from the engine's Device values or from plugin calls, and
 * the platform service also makes native dialogs and spinners. The helper objects are owned by the
 * services and handed out as references.
 */
#pragma once
#include <Radaz.Platforms/Applications/IApplicationService.h>
#include <Radaz.Platforms/Distribution/IDistributionService.h>
#include <Radaz.Platforms/IPlatformService.h>
#include <engine/device/Plugins.h>

namespace Radaz::Platforms::Android
{

class AndroidPlatformService : public IPlatformService
{
public:
	static constexpr float TabletInches = 6.9f; // across, from there on

	AndroidPlatformService();

	std::string Family() const override;
	std::string Name() const override;
	std::string Type() const override;
	// The reference is good for as long as this service lives.
	IUriHandler& UriHandler() override { return *m_UriHandler; }
	std::optional<Types::Version> Version() const override;
	std::shared_ptr<INativeDialog> CreateNativeDialog() override;
	std::shared_ptr<INativeSpinner> CreateNativeSpinner() override;
	bool IsInstalled(const std::string& id) override;
	void LogNative(const std::string& tag, const std::string& message) override;
	// Does nothing here, so callers can't count on a settings screen to appear.
	void OpenAppSettings() override {}
	std::string GetDeviceFamily() const override;
	std::string GetDeviceType() const override;

	void ClearData(); // all that the app has kept on the device; it ends, and the next start is the first one
	// Empty if the environment names no home folder.
	std::string GetExternalStorageDirectory() const; // that all of the player's programs share

	// Depends on nothing but its arguments, so it can be tried with sizes and models other than
	// this device's.
	static std::string DeviceFamilyOf(const std::string& model, float inches, bool isHandheld);

private:
	std::shared_ptr<Plugin> m_Platform;
	std::unique_ptr<IUriHandler> m_UriHandler;
};

class AndroidApplicationService : public Applications::IApplicationService
{
public:
	AndroidApplicationService();

	std::string Name() const override;
	std::string Revision() const override;
	Applications::IStreamingAssets& StreamingAssets() override { return *m_StreamingAssets; }
	std::string Version() const override;

private:
	std::unique_ptr<Applications::IStreamingAssets> m_StreamingAssets;
};

class GoogleDistributionService : public Distribution::IDistributionService
{
public:
	void OpenProductPage(const std::string& appIdentifier, Distribution::QueryParameters parameters = {}) override;
	static std::string ToQueryString(const Distribution::QueryParameters& parameters); // "id=a%20b&x=1"
};

}
