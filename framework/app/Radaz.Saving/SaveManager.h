#pragma once
#include "Cloud/CloudStorage.h"
#include "FileStorage/SignedSaveFile.h"
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <any>
#include <deque>
#include <mutex>
#include <set>

namespace Radaz::Saving
{

// The memory of the whole app: numbers, texts and truth values by name.
//
//     SaveManager::Instance().AddEncryptedKey("Coins");       // at each start, for what players shouldn't edit
//     SaveManager::Instance().Save("Coins", 12);
//     SaveManager::Instance().Load("Coins", 0);
//
// Plain values live in the preferences, protected ones in the signed save file. A value can be read as soon as it is
// saved; it is on disk after the next Save(), which also runs when the app is paused or quits. Writing doesn't hold the
// frame up: a thread of its own puts the file and then its backup in place, each whole.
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
	Event<> OnLoad;   // at the end of each Load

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

	// From any thread: int, float, bool or std::string. One is taken over each frame, in order.
	void SaveThreadSafe(std::string key, std::any val);

	void Save();
	void Load();
	void WaitUntilWritten(); // what Save has handed over is on disk, or has failed

	void Reset();
	void ClearPreferences();
	void PushCloudValues() {} // on each change of view: there is no cloud yet to push to
	bool IsFirstLaunch() { return Load("FirstLaunch", 1) > 0; }
	bool IsCloudEnabled() const { return false; }

	static std::filesystem::path GetSignedSaveFilePath();

protected:
	void Initialize() override;
	void Clear() override;
	void OnFrame() override;
	void OnAppPause(bool isPaused) override;
	void OnAppQuit() override;

private:
	template <class T> void SaveValue(const std::string& key, const T& val);
	template <class T> T LoadValue(const std::string& key, const T& defaultValue);
	std::unique_ptr<FileStorage::SignedSaveFile> LoadFile() const;
	std::unique_ptr<FileStorage::SignedSaveFile> LoadSignedSaveFile() const;
	void OpenFile(); // unless it is open
	void MoveIntoFile(const std::string& key);

	std::set<std::string> m_ProtectedKeys;
	std::unique_ptr<FileStorage::SignedSaveFile> m_SaveFile;
	std::unique_ptr<class SaveFileWriter> m_Writer;
	bool m_IsBusy = false; // loading or saving

	std::mutex m_QueueMutex;
	std::deque<std::pair<std::string, std::any>> m_Queue;

public:
	SaveManager();
	~SaveManager() override;
	FIELDS()
};

}
