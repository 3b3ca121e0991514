#pragma once
#include "Cloud/CloudStorage.h"
#include "FileStorage/SignedSaveFile.h"
#include <Radaz.Events/EachOnce.h>
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <any>
#include <deque>
#include <mutex>
#include <set>

namespace Radaz::Saving
{

namespace FileStorage { class EncryptedSaveFile; }

// The memory of the whole app: numbers, texts and truth values by name.
//
//     SaveManager::Instance().AddEncryptedKey("Coins");       // at each start, for what players shouldn't edit
//     SaveManager::Instance().Save("Coins", 12);
//     SaveManager::Instance().Load("Coins", 0);
//
// Plain values live in the preferences, protected ones in the signed save file. A value can be read as soon as it is
// saved; it is on disk after the next Save(), which also runs when the app is paused or quits, after everybody's hooks for
// that. Writing doesn't hold the frame up: a thread of its own puts each file and then its backup in place, whole.
//
// While the file can't be read, protected values wait enciphered among the preferences.
class SaveManager : public Patterns::Singleton::SingletonComponent<SaveManager>
{
public:
	static constexpr const char* SaveFileDirectoryName = "SaveManager";
	static constexpr const char* EncryptedSaveFileName = "appSaveFile";
	static constexpr const char* SignedSaveFileExtension = ".ssf";
	static constexpr const char* SignedSaveFileBackupExtension = ".ssfbackup";
	static constexpr const char* SignedSaveFileDebugTag = "SignedSaveFile";

	Event<> LoadImpl; // inside Load, when the file is open
	Event<> SaveImpl; // inside Save, before the file is written
	Events::EachOnce<> OnLoad; // at the end of each Load
	static bool Loaded(); // there has been a Load in this run

	std::map<std::string, JsonValue> Overrides; // win over what is stored

	void Save(const std::string& key, bool val) { Save(key, val ? 1 : 0); }
	void Save(const std::string& key, int val, bool allowICloud = true);
	void Save(const std::string& key, float val, bool allowICloud = true);
	void Save(const std::string& key, const std::string& val, bool allowICloud = true);
	void Save(const std::string& key, const char* val) { Save(key, std::string(val)); }
	bool Load(const std::string& key, bool defaultValue) { return Load(key, defaultValue ? 1 : 0) > 0; }
	int Load(const std::string& key, int defaultValue);
	float Load(const std::string& key, float defaultValue);
	std::string Load(const std::string& key, const std::string& defaultValue);
	std::string Load(const std::string& key, const char* defaultValue) { return Load(key, std::string(defaultValue)); }

	bool ContainsKey(const std::string& key) const; // true for protected keys, also when nothing was saved yet
	bool ContainsEncryptedKey(const std::string& key) const { return m_SaveFile && m_SaveFile->ContainsKey(key); }
	void Remove(const std::string& key);            // and its protection, for the rest of the run
	void AddEncryptedKey(const std::string& key);   // a plain value moves into the file
	void AddCloudKey(const std::string& key, bool useEncryption) { if (useEncryption) AddEncryptedKey(key); }

	// From any thread: int, float, bool or text. One is taken over each frame, in order.
	void SaveThreadSafe(std::string key, std::any val);

	void Save();
	void Load();
	void WaitUntilWritten(); // what Save has handed over is on disk, or has failed

	void Reset();
	void ClearPreferences();
	bool IsFirstLaunch() { return Load("FirstLaunch", 1) > 0; }

	// There is no cloud yet, so these come to nothing.
	bool IsCloudEnabled() const { return false; }
	void PushCloudValues() {} // on each change of view
	void SyncCloudService() { m_CloudStorage.Sync(); }
	void DebugClearCloudStorage() { m_CloudStorage.ClearCloudAccount(); }

	static std::filesystem::path GetSignedSaveFilePath(); // empty when the device names no folder

	// The save file of old versions, if there is one. Load() it and hand it over: it is deleted once all of its values are on
	// disk in the signed file.
	static bool& UseUniqueIdentifierInEncryption(); // whether such files belong to one device
	static std::unique_ptr<FileStorage::EncryptedSaveFile> LoadEncryptedSaveFile();
	static void AttemptFileFormatUpgrade(FileStorage::EncryptedSaveFile* source, FileStorage::SignedSaveFile* destination);

protected:
	void Initialize() override;
	void Clear() override;
	void OnFrame() override;

private:
	template <class T> void SaveValue(const std::string& key, const T& val);
	template <class T> T LoadValue(const std::string& key, const T& defaultValue);
	template <class T> std::optional<T> TryLoadOverride(const std::string& key) const;
	bool WaitForSaves(); // takes over the oldest value that another thread has handed over; false when there is none
	void OpenFile();     // unless it is open
	void SaveFile();
	void MoveIntoFile(const std::set<std::string>& keys);
	void DeleteMoved(const std::set<std::string>& keys);
	void SaveBeforeTheEnd();

	Cloud::CloudStorage m_CloudStorage;
	std::set<std::string> m_ProtectedKeys;
	std::set<std::string> m_MovedKeys; // from the preferences into the file, but not yet on disk there
	std::unique_ptr<FileStorage::SignedSaveFile> m_SaveFile;
	std::unique_ptr<class SaveFileWriter> m_Writer;
	std::string m_WrittenText; // in this run; it needn't be written again
	bool m_IsBusy = false; // loading or saving

	std::mutex m_QueueMutex;
	std::deque<std::pair<std::string, std::any>> m_Queue;

public:
	SaveManager();
	~SaveManager() override;
	FIELDS()
};

}
