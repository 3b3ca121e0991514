#pragma once
#include <engine/core/Class.h>
#include <engine/core/Event.h>
#include <engine/device/Plugins.h>
#include <optional>

namespace Radaz::Analytics::GooglePlay
{

// What the store knows about how the app came to this device.
struct GooglePlayInstallReferrerDetails
{
	bool GooglePlayInstant = false; // tried out first, without an installation
	int64_t InstallBeginTimestampSeconds = 0;
	std::string InstallReferrer;
	int64_t ReferrerClickTimestampSeconds = 0;

	std::string ToString() const;

	FIELDS(GooglePlayInstant, InstallBeginTimestampSeconds, InstallReferrer, ReferrerClickTimestampSeconds)
};

// Asks the store once in the life of an installation; later runs know the answer.
class GooglePlayInstallReferrerClient : public PluginProxy, public std::enable_shared_from_this<GooglePlayInstallReferrerClient>
{
public:
	static constexpr const char* ReferrerDetailsKey = "GooglePlayInstallReferrerClientReferrerDetailsJson";

	Event<const GooglePlayInstallReferrerDetails&> DetailsReceived;

	void RequestDetails();
	const std::optional<GooglePlayInstallReferrerDetails>& Details() const { return m_Details; }

	void Answer(std::string_view method, const PluginArguments& arguments) override; // OnServiceConnected and its kind

private:
	bool IsConnected() const;
	void RefreshReferrerDetails();
	void ReadDetails(const std::string& json);

	std::shared_ptr<Plugin> m_Store;
	std::optional<GooglePlayInstallReferrerDetails> m_Details;
	bool m_IsConnecting = false;
};

// Reports it, once a run.
class GooglePlayTelemetry
{
public:
	void LogInstallReferrerDetails();

private:
	std::shared_ptr<GooglePlayInstallReferrerClient> m_Client;
};

}
