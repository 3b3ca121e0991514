#pragma once
#include "DataServerClientCache.h"
#include "DataServerRequest.h"
#include <Radaz.Patterns/Singleton/SingletonComponent.h>

namespace Engine { class WebRequest; }

namespace Radaz::Configurations
{

namespace Initialization { class ConfigurationsSettings; }
class DataServerClientConfiguration;

// One more parameter of every question to the server. Its value is escaped already.
class IParameterProvider
{
public:
	virtual ~IParameterProvider() = default;
	virtual std::string Key() const = 0;
	virtual std::string Value() const = 0;
};

enum class DataServerCallbackMode
{
	Single,   // who asks for a key that is being asked for is told so at once
	Additive, // and here gets the same answer
};

// Fetches the current documents of configurations from the maker's server. Keys that are asked for within a second go out
// together. What comes back counts only with the server's signature, and is kept for the next start.
//
// Offline, which is how the app ships, nothing is ever sent: the documents that came with the app are the answers.
class DataServerClient : public Patterns::Singleton::SingletonComponent<DataServerClient>
{
public:
	static constexpr float RequestTimeout = 10;
	static constexpr size_t MostKeysInARequest = 200;
	struct ParameterKeys
	{
		static constexpr const char* VersionKey = "v";
		static constexpr const char* QueryParameterKey = "s";
	};

	static Event<>& OnDataServerInitialized();
	static Event<DataServerClientLocale&>& LocaleUpdated();
	static Event<>& RsaVerificationSucceeded();
	static Event<>& RsaVerificationFailed();

	static bool IsOffline(); // as the settings say, until it is set
	static void SetIsOffline(bool isOffline);
	static void SetABTestingInitialized(bool isInitialized); // nothing is sent before: test groups decide what comes back

	void Initialize(const Initialization::ConfigurationsSettings& settings, DataServerCallbackMode callbackMode);
	void Add(std::shared_ptr<IParameterProvider> provider);
	void Remove(const std::shared_ptr<IParameterProvider>& provider);
	void Request(std::shared_ptr<DataServerRequest> request);

	// The best document on the device: the server's last one, else the one that ships, or another one: "Configs/Energy", or a
	// file on the disk. The callback gets the server's answer later.
	static std::shared_ptr<Radaz::Json::JsonFile> GetJsonFileForKey(const std::string& key, DataServerRequestCallback callback = {});
	static std::shared_ptr<Radaz::Json::JsonFile> GetJsonFileForKey(const std::string& key, const std::string& defaultPath, DataServerRequestCallback callback);
	static std::string GetFilePathForKey(const std::string& key, const std::string& defaultPath, DataServerRequestCallback callback = {}); // where that document is, for JsonFile::Initialize
	static std::shared_ptr<Radaz::Json::JsonFile> ReadLocalDocument(const std::string& key); // the server's last one, else the one that ships
	static bool VerifyData(std::string_view text);                                    // a document, a NUL, and its signature

	static DataServerClientCache& Cache();
	static std::filesystem::path CachePath();
	static void DeleteFromCache(const std::string& key) { Cache().Delete(key); }
	static std::filesystem::path GetDebugFilePath(const std::string& key);

	static DataServerClientLocale& Locale();
	static std::string ClientCountryCode() { return Locale().GetCountryCode(); }
	static std::string ClientRegionCode() { return Locale().GetRegionCode(); }
	static bool IsGdprComplianceRequired(std::string_view key); // also where the country isn't known; the same for all keys

protected:
	void OnFrame() override;
	void Clear() override;

private:
	using Requests = std::vector<std::shared_ptr<DataServerRequest>>;

	static void CheckConfigVersion();
	std::shared_ptr<DataServerRequest> Pending(std::string_view key) const;
	bool HasUnsent() const;
	void WaitForDispatch();
	void OnReachabilityChanged(bool isReachable);
	void DispatchQueuedRequests();
	std::string AddressFor(const Requests& requests) const;
	void Send(const std::string& address);
	void OnTransferDone(WebRequest& transfer);
	void HandleSendingError(DataServerRequestError type, const std::string& message);
	void HandleAnswer(const std::string& body);
	void TakeLocale(const JsonValue& answer);
	void TakeAnswer(DataServerRequest& request, const JsonValue& answer);
	void DropCanceled();

	DataServerCallbackMode m_CallbackMode = DataServerCallbackMode::Single;
	std::vector<std::pair<std::string, std::string>> m_Parameters; // the same in every question
	std::vector<std::shared_ptr<IParameterProvider>> m_ParameterProviders;
	Ref<DataServerClientConfiguration> m_Configuration;
	Requests m_Requests; // one a key, in the order they came
	std::vector<std::shared_ptr<WebRequest>> m_Transfers;
	std::optional<double> m_DispatchTime;
	double m_TimeoutTime = 0;
	bool m_IsInternetReachable = true;
	bool m_IsInitialized = false;

	FIELDS()
};

}
