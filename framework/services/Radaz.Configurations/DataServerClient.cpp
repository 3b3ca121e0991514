/*
 * Answers a request for a configuration document twice: at once with the best copy on the device,
 * and later, through the callback, with the server's answer. Fetch reads the local copy and queues
 * a request, OnFrame dispatches the queue when its time has come, AddressFor packs a batch of keys
 * into one address, and OnTransferDone passes the result to HandleAnswer or HandleSendingError. A
 * request stays in m_Requests until it is answered, canceled or cleared, and an error leaves it
 * there. State holds what the static functions share. Queued requests go out only after Initialize
 * and after SetABTestingInitialized(true).
 */
#include "DataServerClient.h"
#include "Constants/CountryCodes.h"
#include "DataServerClientConfiguration.h"
#include "Initialization/ConfigurationsSettings.h"
#include <Radaz.Debugging/BuildInfo.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Json/RadazJson.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.Projects/UniqueProjectIdentifier.h>
#include <Radaz.Types/Errors.h>
#include <engine/core/Preferences.h>
#include <engine/core/Time.h>
#include <engine/device/Device.h>
#include <engine/files/Base64.h>
#include <engine/files/Ciphers.h>
#include <engine/files/FileAccess.h>
#include <engine/files/Unicode.h>
#include <engine/files/Uri.h>
#include <engine/web/WebRequest.h>

namespace Radaz::Configurations
{

REGISTER(DataServerClient)

using Debugging::Devorla;
using Initialization::ConfigurationsSettings;
using Networking::RadazInternetReachability;
using Radaz::Json::JsonFile;

namespace
{

constexpr const char* ClientTag = "DataServerClient";
constexpr const char* ConfigVersionKey = "CONFIG_VERSION";
constexpr float DispatchWait = 1;

struct State
{
	Event<> onDataServerInitialized;
	Event<DataServerClientLocale&> localeUpdated;
	Event<> rsaVerificationSucceeded, rsaVerificationFailed;
	std::optional<bool> isOffline;
	bool isABTestingInitialized = false;
	std::shared_ptr<DataServerClientLocale> locale = std::make_shared<DataServerClientLocale>();
	std::shared_ptr<DataServerClientCache> cache;
	std::optional<std::optional<RsaPublicKey>> publicKey; // read from the settings when first needed
};

PerRun<State> s_State;

// AddressFor puts "query?" right behind this address, so a slash between the two has to be part of
// the setting.
std::string BaseAddress(const std::string& production, const std::string& development)
{
	return Debugging::BuildInfo::IsDevelopmentBuild() ? development : production;
}

bool IsOfflineBySettings()
{
	const auto* settings = ConfigurationsSettings::Find();
	// Only the address for this kind of build counts: a development build without a development
	// address is offline, even if there is one for production.
	return !settings || settings->IsOffline() || BaseAddress(settings->ProductionURL(), settings->DevelopmentURL()).empty();
}

const std::optional<RsaPublicKey>& PublicKey()
{
	if (s_State->publicKey) return *s_State->publicKey;
	// The outer optional is filled before anything is decoded, so a missing or unreadable key is
	// remembered too and not tried again. The inner one then stays empty, and VerifyData accepts
	// no text.
	s_State->publicKey.emplace();
	const auto* settings = ConfigurationsSettings::Find();
	const auto modulus = FromBase64(settings ? settings->PublicKey().Modulus : ""), exponent = FromBase64(settings ? settings->PublicKey().Exponent : "");
	if (modulus && exponent && !modulus->empty()) *s_State->publicKey = RsaPublicKey::FromNumbers(*modulus, *exponent);
	return *s_State->publicKey;
}

// The server's last answer, if its signature fits and it can be read: else the document that ships is the better one.
std::shared_ptr<JsonFile> ReadCached(const std::string& key)
{
	// Offline the cache is passed over as well, so an answer saved in an earlier online run
	// doesn't replace the document that ships.
	const std::string text = DataServerClient::IsOffline() ? "" : DataServerClient::Cache().Read(key);
	if (text.empty() || !DataServerClient::VerifyData(text)) return nullptr;
	const auto document = std::make_shared<JsonFile>();
	document->ParseFromString(text);
	document->SetFileKey(key);
	return document->Values().IsEmpty() ? nullptr : document;
}

std::shared_ptr<JsonFile> ReadShipped(const std::string& key, const std::string& path)
{
	const auto shipped = std::make_shared<JsonFile>();
	shipped->Initialize(path);
	// An empty object, "{}", is a valid document and isn't reported; only text that doesn't decode
	// to a table is. The decoding is repeated here so that the error snippet belongs to this text.
	if (!path.empty() && shipped->Values().IsEmpty() && !Radaz::Json::RadazJson::JSONDecode(shipped->LastJsonDataAfterParse).IsTable())
		DynamicConfiguration::ReportOnce(fmt::format("{} is no JSON object: \"{}\"", path, Radaz::Json::RadazJson::GetLastErrorSnippet()));
	shipped->SetFileKey(key);
	// Never null: a path that is empty or can't be read gives a document without values, so Fetch
	// and ReadLocalDocument can hand on the result unchecked.
	return shipped;
}

std::string ShippedPath(const std::string& key) { return JsonFile::DefaultPathWithKey(key, true).value_or(""); }

// The best document on the device, and later the server's answer. Without a path it is the one that ships under this key.
std::shared_ptr<JsonFile> Fetch(const std::string& key, const std::optional<std::string>& defaultPath, DataServerRequestCallback callback)
{
	const auto cached = ReadCached(key);
	const auto document = cached ? cached : ReadShipped(key, defaultPath ? *defaultPath : ShippedPath(key));
	const auto request = std::make_shared<DataServerRequest>(key, std::move(callback));
	if (DataServerClient::IsOffline())
	{
		// Offline the callback runs before this function returns, so it can't count on the caller
		// having the returned document yet. Data is bare JSON here, while a signed answer from the
		// server keeps its NUL and signature.
		request->Data = document->ToJson(false);
		request->RequestComplete();
		return document;
	}
	request->WriteToDisk = true;
	if (cached) request->Hash = cached->GetHash(); // only of its own documents the server knows whether they are still the latest
	DataServerClient::Instance().Request(request);
	return document;
}

// The server signs what is left of a text when each character outside of ASCII has become "?".
std::string SignedBytes(std::string_view text)
{
	std::string bytes;
	for (const char16_t unit : ToUtf16(text)) bytes += unit < 0x80 ? char(unit) : '?';
	return bytes;
}

}

Event<>& DataServerClient::OnDataServerInitialized() { return s_State->onDataServerInitialized; }
Event<DataServerClientLocale&>& DataServerClient::LocaleUpdated() { return s_State->localeUpdated; }
Event<>& DataServerClient::RsaVerificationSucceeded() { return s_State->rsaVerificationSucceeded; }
Event<>& DataServerClient::RsaVerificationFailed() { return s_State->rsaVerificationFailed; }

bool DataServerClient::IsOffline()
{
	if (!s_State->isOffline) s_State->isOffline = IsOfflineBySettings();
	return *s_State->isOffline;
}

void DataServerClient::SetIsOffline(bool isOffline) { s_State->isOffline = isOffline; }
void DataServerClient::SetABTestingInitialized(bool isInitialized) { s_State->isABTestingInitialized = isInitialized; }
DataServerClientLocale& DataServerClient::Locale() { return *s_State->locale; }
std::filesystem::path DataServerClient::CachePath() { return AppFolders::Get().persistent / "DataServerClient"; }

DataServerClientCache& DataServerClient::Cache()
{
	if (!s_State->cache) s_State->cache = std::make_shared<DataServerClientCache>(CachePath(), Locale());
	return *s_State->cache;
}

std::filesystem::path DataServerClient::GetDebugFilePath(const std::string& key) { return Cache().GetFilePath(key).replace_extension(".debug.json"); }

bool DataServerClient::IsGdprComplianceRequired(std::string_view)
{
	const std::string country = ClientCountryCode();
	return DataServerClientLocale::IsUnknownCountryCode(country) || DataServerClientLocale::IsGDPRComplianceRequired(country);
}

bool DataServerClient::VerifyData(std::string_view text)
{
	const size_t end = text.find('\0');
	// Exactly one NUL is allowed. In {"a":1}, a NUL and a signature, the NUL is at 7, the
	// signature starts at 8, and the first 7 characters are what is checked. Text of another form,
	// or a signature that isn't Base64, returns false without raising either event.
	if (end == text.npos || text.find('\0', end + 1) != text.npos) return false;
	const auto signature = FromBase64(text.substr(end + 1));
	if (!signature) return false;
	const bool isGood = PublicKey() && PublicKey()->Verify(SignedBytes(text.substr(0, end)), *signature);
	(isGood ? RsaVerificationSucceeded() : RsaVerificationFailed())();
	return isGood;
}

std::shared_ptr<JsonFile> DataServerClient::ReadLocalDocument(const std::string& key)
{
	const auto cached = ReadCached(key);
	return cached ? cached : ReadShipped(key, ShippedPath(key));
}

std::shared_ptr<JsonFile> DataServerClient::GetJsonFileForKey(const std::string& key, DataServerRequestCallback callback) { return Fetch(key, {}, std::move(callback)); }

std::shared_ptr<JsonFile> DataServerClient::GetJsonFileForKey(const std::string& key, const std::string& defaultPath, DataServerRequestCallback callback)
{
	return Fetch(key, defaultPath, std::move(callback));
}

std::string DataServerClient::GetFilePathForKey(const std::string& key, const std::string& defaultPath, DataServerRequestCallback callback)
{
	const auto path = Cache().GetFilePath(key);
	std::error_code unreadable; // an answer that found no room on the disk is only in memory
	// A file alone isn't enough, as its content must also pass the signature check in ReadCached.
	// Offline the result is always defaultPath, because ReadCached finds nothing then.
	const bool isCached = ReadCached(key) && std::filesystem::is_regular_file(path, unreadable);
	GetJsonFileForKey(key, defaultPath, std::move(callback));
	return isCached ? path.string() : defaultPath;
}

void DataServerClient::Initialize(const ConfigurationsSettings& settings, DataServerCallbackMode callbackMode)
{
	const std::string project = Projects::UniqueProjectIdentifier::GlobalIdentifier();
	m_Parameters = {{ParameterKeys::VersionKey, std::string(Device::Version)}, {"b", settings.BrandName()}, {"a", settings.AppName()}, {"p", "GooglePlay" + project}};
	// The event at the end makes configurations read their cached documents, so those of another
	// version have to be gone before it.
	CheckConfigVersion();
	// Needed before the event below: WaitForDispatch sets no time until this is true, and what the
	// listeners request would stay in the queue.
	m_IsInitialized = true;
	auto& internet = RadazInternetReachability::Instance();
	// Removing first keeps a second Initialize from registering the handler twice.
	internet.ReachabilityChanged.Remove(this, &DataServerClient::OnReachabilityChanged);
	internet.ReachabilityChanged.Add(this, &DataServerClient::OnReachabilityChanged);
	m_IsInternetReachable = internet.IsInternetReachable();
	m_CallbackMode = callbackMode;
	if (!m_Configuration) m_Configuration = DynamicConfiguration::Create<DataServerClientConfiguration>();
	OnDataServerInitialized()(); // upon which all configurations ask for their documents, this one too
}

// Documents of another version of the app may have another shape.
void DataServerClient::CheckConfigVersion()
{
	if (Preferences::GetText(ConfigVersionKey) != Device::Version) Cache().Delete();
	Preferences::SetText(ConfigVersionKey, std::string(Device::Version));
	Preferences::Save();
}

void DataServerClient::Clear()
{
	for (const auto& transfer : std::exchange(m_Transfers, {})) transfer->Abort();
	// Requests that still wait are dropped without a call to their callbacks.
	m_Requests.clear();
	SingletonComponent::Clear();
}

void DataServerClient::Add(std::shared_ptr<IParameterProvider> provider)
{
	if (!provider) throw ArgumentNullError("provider");
	// A provider that is added again moves to the end instead of putting its parameter into the
	// address twice.
	Remove(provider);
	m_ParameterProviders.push_back(std::move(provider));
}

void DataServerClient::Remove(const std::shared_ptr<IParameterProvider>& provider)
{
	if (!provider) throw ArgumentNullError("provider");
	std::erase(m_ParameterProviders, provider);
}

// ---- what waits to be asked ----

std::shared_ptr<DataServerRequest> DataServerClient::Pending(std::string_view key) const
{
	const auto found = std::find_if(m_Requests.begin(), m_Requests.end(), [&](const auto& request) { return request->Key == key; });
	return found == m_Requests.end() ? nullptr : *found;
}

bool DataServerClient::HasUnsent() const
{
	return std::any_of(m_Requests.begin(), m_Requests.end(), [](const auto& request) { return !request->IsSent; });
}

void DataServerClient::DropCanceled() { std::erase_if(m_Requests, [](const auto& request) { return request->IsCanceled; }); }

void DataServerClient::WaitForDispatch()
{
	// Each call starts the wait anew: requests at 5.0 and 5.6 seconds leave together in the first
	// frame from 6.6 on. A steady stream with shorter gaps than DispatchWait keeps moving the
	// time.
	if (m_IsInitialized && HasUnsent()) m_DispatchTime = Time::SinceStart() + DispatchWait;
}

void DataServerClient::Request(std::shared_ptr<DataServerRequest> request)
{
	// A request that has been sent but not answered is found here too, so a key is also a
	// duplicate while its transfer runs.
	const auto pending = Pending(request->Key);
	if (!pending) m_Requests.push_back(request);
	else if (m_CallbackMode == DataServerCallbackMode::Additive)
		pending->RequestCallback.Add([request](DataServerRequest& answered) { request->RequestCallback(answered); });
	else
	{
		request->SetError(DataServerRequestError::Duplicate, "DataServerClient: Duplicate Request Already in Queue: " + request->Key);
		request->RequestComplete();
	}
	WaitForDispatch();
}

void DataServerClient::OnFrame()
{
	// All transfers share one deadline, which each Send moves to 10 seconds from then. A transfer
	// sent at 3 with another at 8 therefore times out after 18, not after 13.
	if (!m_Transfers.empty() && Time::SinceStart() > m_TimeoutTime)
	{
		m_Transfers.clear(); // an answer that comes after all is taken
		HandleSendingError(DataServerRequestError::Unknown, FormatText("DataServerClient: Request timeout:{0}", RequestTimeout));
	}
	if (!m_DispatchTime || Time::SinceStart() < *m_DispatchTime) return;
	m_DispatchTime.reset();
	DispatchQueuedRequests();
	// With 450 keys the batches are 200, 200 and 50, about a second apart. The same wait tries
	// again while test groups aren't initialized, since setting that flag dispatches nothing by
	// itself. Without a network, OnReachabilityChanged takes over.
	if (m_IsInternetReachable) WaitForDispatch(); // for the keys that found no room
}

void DataServerClient::OnReachabilityChanged(bool isReachable)
{
	m_IsInternetReachable = isReachable;
	if (isReachable && HasUnsent()) DispatchQueuedRequests();
}

// ---- asking ----

void DataServerClient::DispatchQueuedRequests()
{
	if (!s_State->isABTestingInitialized || !HasUnsent()) return;
	if (!m_IsInternetReachable)
	{
		// The list is emptied before the aborts, so a transfer that reports its end during Abort
		// is no longer awaited and causes no second error.
		for (const auto& transfer : std::exchange(m_Transfers, {})) transfer->Abort();
		HandleSendingError(DataServerRequestError::NoInternet, "DataServerClient: No Internet");
		// Callbacks may have made new requests and so set a time again. Left in place, it would
		// bring them the same error a second later, and so on for as long as they keep asking.
		m_DispatchTime.reset();
		return;
	}
	// Canceled requests go first, so that they take no room in the batch.
	DropCanceled();
	Requests batch;
	for (const auto& request : m_Requests) if (!request->IsSent && batch.size() < MostKeysInARequest) batch.push_back(request);
	if (batch.empty()) return;
	for (const auto& request : batch) request->IsSent = true;
	Send(AddressFor(batch));
}

std::string DataServerClient::AddressFor(const Requests& requests) const
{
	std::string address = BaseAddress(m_Configuration->ProductionURL, m_Configuration->DevelopmentURL) + "query?";
	// The "&" is left out wherever the name equals the first one, so that name must not occur a
	// second time in m_Parameters.
	for (const auto& [name, value] : m_Parameters) address += (name == m_Parameters.front().first ? "" : "&") + name + "=" + EscapeUri(value);

	std::vector<JsonValue> keys;
	// The hash lets the server reply that a document hasn't changed. "Energy" with hash ab12 and
	// "Shop" without one become ["Energy:ab12","Shop"].
	for (const auto& request : requests) keys.emplace_back(request->Key + (request->Hash.empty() ? "" : ":" + request->Hash));
	std::string list = JsonValue(keys).Write();
	// This also takes spaces out of the keys themselves, so a key must not contain any.
	std::erase(list, ' ');
	address += std::string("&") + ParameterKeys::QueryParameterKey + "=" + EscapeUri(list);

	for (const auto& provider : m_ParameterProviders)
		if (const std::string key = provider->Key(); !key.empty()) address += "&" + key + "=" + provider->Value();
	return address;
}

void DataServerClient::Send(const std::string& address)
{
	Devorla::Log(ClientTag, "DataServerClient making request using url: " + address.substr(0, address.find('?'))); // the rest is about the player
	m_TimeoutTime = Time::SinceStart() + RequestTimeout;
	m_Transfers.push_back(WebRequest::Get(address));
	m_Transfers.back()->Send({this, &DataServerClient::OnTransferDone});
}

void DataServerClient::OnTransferDone(WebRequest& transfer)
{
	// After a timeout the transfer is no longer in the list. Its failure has then been reported
	// already and is passed over, but a successful answer is still handled.
	const bool wasAwaited = std::erase_if(m_Transfers, [&](const auto& each) { return each.get() == &transfer; }) != 0;
	if (transfer.Result() == WebResult::Success) HandleAnswer(transfer.Body());
	else if (wasAwaited)
		HandleSendingError(DataServerRequestError::ServerError, "DataServerClient: Received error response from Data Server: " + transfer.Error());
}

// Those that somebody still waits for are asked again, with the next key or when the network is back.
void DataServerClient::HandleSendingError(DataServerRequestError type, const std::string& message)
{
	DropCanceled();
	// The error goes to the whole queue, including requests that weren't sent yet. The loop needs
	// a copy because a callback may call Request, which can add to m_Requests.
	for (const auto& request : Requests(m_Requests))
	{
		// Reset has to come before SetError, so that the callback finds the new error in the
		// request.
		request->Reset();
		request->SetError(type, message);
		request->RequestComplete();
	}
	// A callback may have canceled its request just now; this takes it out before the next
	// dispatch.
	DropCanceled();
}

// ---- answers ----

void DataServerClient::HandleAnswer(const std::string& body)
{
	std::optional<size_t> brokenAt;
	const JsonValue answer = JsonValue::Read(body, brokenAt);
	if (brokenAt)
	{
		HandleSendingError(DataServerRequestError::ServerError, "DataServerClient: Invalid data received from server");
		return;
	}
	// The locale comes first because IsGdprComplianceRequired below depends on the country, which
	// this same answer may have changed.
	TakeLocale(answer);
	// The list that the server sends back decides which requests are answered, not the batch that
	// was sent. Its entries have to be bare keys, "Energy" and not "Energy:ab12", or Pending finds
	// nothing.
	for (const JsonValue& key : answer["query"][ParameterKeys::QueryParameterKey].List())
	{
		const auto request = Pending(key.Text());
		if (!request) continue;
		TakeAnswer(*request, answer[key.Text()]);
		request->IsGdprComplianceRequired = IsGdprComplianceRequired(request->Key);
		// Taken out before the callback runs, so that the callback can ask for the same key again
		// without meeting its own request as a duplicate. The local pointer keeps the request
		// alive until then.
		std::erase(m_Requests, request);
		request->RequestComplete();
	}
}

void DataServerClient::TakeLocale(const JsonValue& answer)
{
	const JsonValue& place = answer["IPLocationInfo"];
	// The country comes from the location table if there is one, else from the plain field.
	// Without a country the locale stays as it was, and nobody is notified.
	const std::string country = place.IsTable() ? place["country_iso_code"].Text() : answer["ClientCountryCode"].Text();
	if (country.empty()) return;
	Locale().SetCountryCode(country);
	Locale().SetRegionCode(place["subdivision_1_name"].Text());
	Log::Guard(this, [] { LocaleUpdated()(Locale()); });
}

void DataServerClient::TakeAnswer(DataServerRequest& request, const JsonValue& answer)
{
	constexpr std::string_view Same = ":hash:same";
	request.SetError(DataServerRequestError::Ok, "");
	// This test has to come before VerifyData: the marker contains no NUL and would count as a
	// failed verification.
	if (answer.IsText() && answer.Text() == Same) request.Data = Cache().Read(request.Key);
	else if (answer.IsText() && VerifyData(answer.Text()))
	{
		// Saved with its signature, because ReadCached verifies the text again each time it reads
		// it.
		if (request.WriteToDisk) Cache().Write(request.Key, answer.Text());
		request.Data = answer.Text();
	}
	else if (answer.IsText())
		request.SetError(DataServerRequestError::VerificationError, "DataServerClient: Could not verify data for Key: " + request.Key);
	else if (const JsonValue& error = answer["error"]; !error.IsNone() && error != "")
		request.SetError(DataServerRequestError::Invalid, error.IsText() ? error.Text() : error.Write());
}

// ---- its own configuration ----

DataServerClientConfiguration::DataServerClientConfiguration()
{
	// The addresses from the settings serve until a document brings others; without them the first
	// query, which also asks for this configuration, would have nowhere to go.
	if (const auto* settings = ConfigurationsSettings::Find())
	{
		ProductionURL = settings->ProductionURL();
		DevelopmentURL = settings->DevelopmentURL();
	}
}

void DataServerClientConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	// The present value is the default, so a document that names only one address leaves the other
	// alone. An address from an earlier document also stays when a later one omits it.
	ProductionURL = document.GetStringValue("ProductionURL", ProductionURL);
	DevelopmentURL = document.GetStringValue("DevelopmentURL", DevelopmentURL);
}

}
