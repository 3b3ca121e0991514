/*
 * Fetches the install referrer details from the store through a platform plugin, keeps them in
 * Preferences and logs them as a telemetry event. A request is answered at once from memory or
 * Preferences where possible; otherwise the client connects, and the plugin's answer arrives later
 * in Answer. A successful connection leads to reading, saving and announcing the details, after
 * which the connection is closed. The desktop plugin answers each connect with
 * "OnFeatureUnsupported", so that path ends without details.
 */
#include "GooglePlayInstallReferrerClient.h"
#include "../RadazTelemetry.h"
#include <engine/core/JsonMapper.h>
#include <engine/core/Log.h>
#include <engine/core/Preferences.h>

namespace Radaz::Analytics::GooglePlay
{

namespace
{

constexpr const char* ClassName = "com.radaz.analytics.GooglePlayInstallReferrerClient";
constexpr const char* ProxyField = "proxy";

// A desktop has no store to ask.
class InstallReferrerPlugin : public Plugin
{
public:
	InstallReferrerPlugin()
	{
		Method("isConnected", [](const PluginArguments&) { return false; });
		Method("connect", [this](const PluginArguments&)
		{
			// The answer comes later, as from a real store, so callers see the same order of
			// events on a desktop.
			PluginProxy::AnswerLater(std::any_cast<std::weak_ptr<PluginProxy>>(fields[ProxyField]), "OnFeatureUnsupported", {});
		});
		Method("disconnect", [](const PluginArguments&) {});
		Method("getReferrerDetailsJSON", [](const PluginArguments&) { return std::string(); });
	}
};

const PluginClass<InstallReferrerPlugin> s_Class(ClassName);

}

std::string GooglePlayInstallReferrerDetails::ToString() const
{
	return fmt::format("\"GooglePlayInstallReferrerDetails\" (GooglePlayInstant=\"{}\" InstallBeginTimestampSeconds=\"{}\" InstallReferrer=\"{}\" "
		"ReferrerClickTimestampSeconds=\"{}\")", GooglePlayInstant ? "True" : "False", InstallBeginTimestampSeconds, InstallReferrer, ReferrerClickTimestampSeconds);
}

// The client must be owned by a shared_ptr, or shared_from_this throws. DetailsReceived can fire
// within this call, so handlers have to be added beforehand.
void GooglePlayInstallReferrerClient::RequestDetails()
{
	if (!m_Details) ReadDetails(Preferences::GetText(ReferrerDetailsKey));
	if (m_Details)
	{
		DetailsReceived(*m_Details);
		return;
	}
	if (!m_Store)
	{
		m_Store = Plugins::New(ClassName);
		// A weak pointer, because the client owns the store object; a strong one back would keep
		// both alive forever.
		m_Store->fields[ProxyField] = std::weak_ptr<PluginProxy>(shared_from_this());
	}
	// While a connection is open or under way, a further request starts no second one; the answer
	// to the first serves both.
	if (IsConnected() || std::exchange(m_IsConnecting, true)) return;
	m_Store->Call("connect", {});
}

// Needs m_Store, which RequestDetails creates.
bool GooglePlayInstallReferrerClient::IsConnected() const { return Plugins::As<bool>(m_Store->Call("isConnected", {}), ClassName, "isConnected"); }

void GooglePlayInstallReferrerClient::Answer(std::string_view method, const PluginArguments&)
{
	struct Line { std::string_view method; LogType type; std::string_view result; };
	constexpr Line Lines[] = {{"OnServiceConnected", LogType::Log, "OK"}, {"OnServiceDisconnected", LogType::Log, "SERVICE_DISCONNECTED"},
		{"OnServiceUnavailable", LogType::Warning, "SERVICE_UNAVAILABLE"}, {"OnFeatureUnsupported", LogType::Log, "FEATURE_NOT_SUPPORTED"},
		{"OnDeveloperError", LogType::Error, "DEVELOPER_ERROR"}};
	// Whatever the answer, a later request may try to connect again.
	m_IsConnecting = false;
	for (const Line& line : Lines)
		if (line.method == method) Log::Write(line.type, {}, "InstallReferrerClient.InstallReferrerResponse." + std::string(line.result));
	if (method != "OnServiceConnected") return;
	// The details have to be read before disconnecting, since they are fetched only while
	// connected.
	RefreshReferrerDetails();
	if (IsConnected()) m_Store->Call("disconnect", {});
}

void GooglePlayInstallReferrerClient::RefreshReferrerDetails()
{
	const auto json = IsConnected() ? Plugins::As<std::string>(m_Store->Call("getReferrerDetailsJSON", {}), ClassName, "getReferrerDetailsJSON") : "";
	if (json.empty()) return;
	// Saved as raw text, so the next run can answer without the store.
	Preferences::SetText(ReferrerDetailsKey, json);
	ReadDetails(json);
	if (m_Details) DetailsReceived(*m_Details);
}

void GooglePlayInstallReferrerClient::ReadDetails(const std::string& json)
{
	std::optional<size_t> brokenAt;
	const JsonValue value = JsonValue::Read(json, brokenAt);
	// Text that is broken or not a table leaves m_Details as it was, and so does a mapping that
	// throws, since the assignment is then not reached.
	if (!brokenAt && value.IsTable()) Log::Guard(nullptr, [&] { m_Details = FromJson<GooglePlayInstallReferrerDetails>(value); });
}

void GooglePlayTelemetry::LogInstallReferrerDetails()
{
	if (!m_Client)
	{
		m_Client = std::make_shared<GooglePlayInstallReferrerClient>();
		// Added once, when the client is made, so repeated calls don't multiply the handlers.
		m_Client->DetailsReceived.Add([](const GooglePlayInstallReferrerDetails& details)
		{
			RadazTelemetry::LogEvent("InstallReferral", {{"InstallBeginTimestampSeconds", std::to_string(details.InstallBeginTimestampSeconds)},
				{"InstallReferrer", details.InstallReferrer}, {"ReferrerClickTimestampSeconds", std::to_string(details.ReferrerClickTimestampSeconds)}});
		});
	}
	m_Client->RequestDetails();
}

}
