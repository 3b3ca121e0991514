#pragma once
#include <Radaz.Patterns/Singleton/Singleton.h>
#include <string>

namespace Radaz::UserData
{

// Who plays on this device: a random name for the installation, made on first use and kept. Older versions kept it in other
// places; from there it moves here.
class RadazUserData : public Patterns::Singleton::Singleton<RadazUserData>
{
public:
	static constexpr const char* PrivateSaveKey = "RADAZ_UNIQUE_USER_ID";

	const std::string& PrivateId() const { return m_PrivateId; }
	bool NewPrivateId() const { return m_IsNew; } // made in this run
	void Load();
	void RemovePrivateId(); // the next start makes another

protected:
	void Initialize() override { Load(); }

private:
	std::string m_PrivateId;
	bool m_IsNew = false;
};

// Texts that belong to the player. They are kept by the save manager, with lists of what the platform's backup has to copy
// and to forget.
class UserDataManager
{
public:
	static constexpr const char* BackupKeysSaveKey = "PersistentDataAndroidBackupKeys";
	static constexpr const char* BackupRemoveKeysSaveKey = "PersistentDataAndroidBackupRemovedKeys";
	static constexpr const char* BackupLastEditTime = "PersistentDataAndroidBackupLastEditTime"; // seconds since 1970

	static void SaveString(const std::string& key, const std::string& value);
	static std::string LoadString(const std::string& key);
	static void Remove(const std::string& key);
};

// Each answers the name that it has moved, or nothing.
class LegacyDataConverter
{
public:
	static void ConvertOldUserIdToNewFormat(); // all of them, the last one wins
	static std::string ConvertEncryptedKey();
	static std::string ConvertRadazNetworkHashtable();
	static std::string ConvertSharedPreferences();
};

}
