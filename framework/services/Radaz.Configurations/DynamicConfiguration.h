#pragma once
#include "Metadata.h"
#include <Radaz.Json/JsonFile.h>
#include <engine/core/PerRun.h>
#include <engine/core/Resources.h>
#include <engine/core/TypeName.h>

namespace Radaz::Configurations
{

namespace Analytics { class IUserProperties; }
class DataServerRequest;
class RecordNumber;

// The settings of a package or a game: one JSON document, named by a key, and the fields that are read from it.
//
//     class EnergyConfiguration : public FilterableConfiguration
//     {
//     public:
//         float Speed = 1;
//         std::string Key() const override { return "Energy"; }             // assets/Configs/Energy.json
//     protected:
//         void LoadFromJsonFile(const JsonFile& document) override
//         {
//             Speed = IDictionaryExtensions::GetValue(document.Values(), "Speed", 1.f);
//         }
//     };
//
//     m_Energy = DynamicConfiguration::Loaded<EnergyConfiguration>();       // a Ref<EnergyConfiguration>, shared with all who ask
//
// Create makes one of one's own, which reads nothing until its Load. Load takes the best copy on the device. Where there is
// a configuration server, its answer may replace the document later in the run, and Updated tells. A document that is
// missing, broken or can't be read leaves the earlier values in force. LoadFromJsonFile may be called several times for one
// document.
class DynamicConfiguration : public DataAsset
{
public:
	using JsonFile = Radaz::Json::JsonFile;
	enum class Location { None = 0, Local = 1, DataServer = 2, AbTest = 8 };

	Event<DynamicConfiguration&> Updated;                // the fields have been read from another document
	Event<DynamicConfiguration&> ServerResponseReceived; // a good answer, also when it changes nothing
	Event<DynamicConfiguration&> ErrorReceived;

	DynamicConfiguration();
	~DynamicConfiguration() override;

	template <class T> static T* Create() { return DataAsset::New<T>(SimpleName<T>()); }
	template <class T> static T* Loaded() // one for all who ask, as long as somebody holds it by a Ref
	{
		static PerRun<DynamicConfiguration*> s_Shared{nullptr};
		if (!*s_Shared) Share(*Create<T>(), *s_Shared);
		return static_cast<T*>(*s_Shared);
	}
	static void LoadAllAgain(); // for developers who change documents while the app runs
	static void SetUserProperties(std::shared_ptr<Analytics::IUserProperties> userProperties);
	static std::string_view NameOf(Location location); // "dataServer"
	static bool IsDeviceAuthenticated();
	static void ReportOnce(const std::string& problem); // an error line, however often a document is asked for

	virtual std::string Key() const = 0;
	virtual bool IsCacheEnabled() const { return true; } // without it, only the server's answer of this run counts
	virtual void Load() { Load(Key()); }
	virtual void Load(const std::string& key);
	void LoadFromJsonString(std::string_view json);

	const std::shared_ptr<JsonFile>& Configuration() const { return m_Configuration; } // none until there was one with content
	const Configurations::Metadata& Metadata() const { return m_Metadata; }
	bool IsGdprComplianceRequired() const { return m_IsGdprComplianceRequired; }
	bool DidReceiveDataServerCallback() const { return m_DidReceiveDataServerCallback; }
	bool DidReceiveDataFromServer() const { return m_DidReceiveDataFromServer; }
	void SetLocation(Location location) { m_Location = location; }

	// For owners and tools that change fields themselves.
	void InvokeUpdatedEvent(DynamicConfiguration& configuration);
	virtual void OnFieldsModified();
	void TakeBackChanges();
	virtual std::vector<RecordNumber> Numbers(); // those that can be changed by hand

protected:
	void OnEnable() override;
	void OnDisable() override;

	virtual void LoadFromJsonFile(const JsonFile& document) = 0;
	virtual void OnVersionChanged(const Types::Version& /*previous*/, const Types::Version& /*current*/) {}
	virtual void Preprocess(JsonFile& /*document*/) {}
	virtual void OnServerResponseError(DataServerRequest& request);
	virtual bool Reload(std::shared_ptr<JsonFile> document); // false when it can't be read

private:
	static void Share(DynamicConfiguration& configuration, DynamicConfiguration*& place);
	void OnDataServerClientInitialized();
	void OnDataServerResponse(DataServerRequest& request);
	bool Take(const std::shared_ptr<JsonFile>& document); // whether it differs from the one before
	void ReportLocation();
	void WriteDebugCopy() const;

	Callback<> m_OnDataServerClientInitialized; // has no owner: that would keep this loaded for ever
	DynamicConfiguration** m_SharedPlace = nullptr;
	std::shared_ptr<JsonFile> m_Configuration;
	std::string m_LoadedKey;
	Configurations::Metadata m_Metadata;
	Location m_Location = Location::Local;
	Location m_PreviousLocation = Location::None; // last told to telemetry
	bool m_IsGdprComplianceRequired = true;
	bool m_DidReceiveDataServerCallback = false;
	bool m_DidReceiveDataFromServer = false;
};

}
