/*
 * Saves texts through SaveManager, keeps two comma-separated lists beside them, of the keys saved
 * and the keys removed, and tells the backup plugin after a change. The private ID is stored this
 * way. RadazUserData::Load first lets LegacyDataConverter fetch an ID from older places, then
 * reads the stored one, and makes a random one if there is still none. The converters save under
 * the same key, so where several find an ID, the last one wins.
 */
#include "RadazUserData.h"
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Log.h>
#include <engine/core/Preferences.h>
#include <engine/core/Time.h>
#include <engine/device/Plugins.h>
#include <engine/files/Json.h>
#include <fmt/format.h>
#include <random>
#include <sstream>

using namespace Engine;

namespace Radaz::UserData
{

using Debugging::Devorla;
using Saving::SaveManager;

namespace
{

constexpr const char* BackupClass = "com.radaz.platforms.android.google.backup.RadazGoogleBackup";
constexpr const char* NetworkKey = "RadazNetwork";
constexpr const char* NetworkIdKey = "RadazID";
constexpr const char* Tag = "UserData";

// There is no backup on a desktop. What very old versions left behind would lie among the preferences.
struct RadazGoogleBackup : Plugin
{
	RadazGoogleBackup()
	{
		// The first argument names the value: RadazNetwork is looked up as
		// LegacyTelemetry.RadazNetwork.
		const auto key = [](const PluginArguments& arguments) { return "LegacyTelemetry." + std::any_cast<std::string>(arguments.at(0)); };
		Method("backupDataChanged", [](auto&) {});
		Method("loadRadazTelemetrySharedPreferencesValue", [key](const PluginArguments& arguments) { return Preferences::GetText(key(arguments)); });
		Method("removeRadazTelemetrySharedPreferencesKey", [key](const PluginArguments& arguments) { Preferences::Delete(key(arguments)); });
	}
};
const PluginClass<RadazGoogleBackup> s_Backup(BackupClass);

// What the app saves itself counts also on a device that can't back it up.
void TellBackup() { Log::Guard(nullptr, [] { Plugins::CallStaticAny(BackupClass, "backupDataChanged"); }); }

std::string LegacyValue(const char* key)
{
	std::string value;
	Log::Guard(nullptr, [&] { value = Plugins::CallStatic<std::string>(BackupClass, "loadRadazTelemetrySharedPreferencesValue", {std::string(key)}); });
	return value;
}

void RemoveLegacyValue(const char* key) { Plugins::CallStaticAny(BackupClass, "removeRadazTelemetrySharedPreferencesKey", {std::string(key)}); }

std::string NewId()
{
	std::random_device random;
	uint32_t words[4];
	for (uint32_t& word : words) word = random();
	// Sets the version and variant digits of a random UUID. With words[1] = 0x12345678 the third
	// group becomes 4678, and with words[2] = 0xFEDCBA98 the fourth becomes bedc; the remaining
	// bits stay random.
	words[1] = (words[1] & 0xFFFF0FFF) | 0x4000; // says that it is a random one
	words[2] = (words[2] & 0x3FFFFFFF) | 0x80000000;
	return fmt::format("{:08x}-{:04x}-{:04x}-{:04x}-{:04x}{:08x}", words[0], words[1] >> 16, words[1] & 0xFFFF, words[2] >> 16, words[2] & 0xFFFF, words[3]);
}

void NoteEdit()
{
	const auto now = std::chrono::duration_cast<std::chrono::seconds>(Time::Utc().time_since_epoch()).count();
	// Saved as text because a float would round it: near 1.7 billion seconds, floats lie 128
	// apart.
	SaveManager::Instance().Save(UserDataManager::BackupLastEditTime, std::to_string(now));
}

void AddToList(const char* listKey, const std::string& key)
{
	std::string list = SaveManager::Instance().Load(listKey, "");
	if (list.find(key) == list.npos)
	{
		list += (list.empty() ? "" : ",") + key;
		SaveManager::Instance().Save(listKey, list);
	}
	NoteEdit();
}

void RemoveFromList(const char* listKey, const std::string& key)
{
	std::istringstream list(SaveManager::Instance().Load(listKey, ""));
	std::string rest;
	bool isFound = false;
	for (std::string each; std::getline(list, each, ',');)
	{
		// Drops the first match and joins the rest again: A,B,C without B gives A,C. When nothing
		// matches, neither the list nor the edit time changes.
		if (!isFound && each == key) isFound = true;
		else rest += (rest.empty() ? "" : ",") + each;
	}
	if (!isFound) return;
	SaveManager::Instance().Save(listKey, rest);
	NoteEdit();
}

std::string Move(const std::string& id, const char* from)
{
	Devorla::Log(Tag, std::string("Took over the private ID from ") + from); // it says who plays, so it isn't written itself
	UserDataManager::SaveString(RadazUserData::PrivateSaveKey, id);
	return id;
}

}

void UserDataManager::SaveString(const std::string& key, const std::string& value)
{
	// An unchanged value leaves the lists and the edit time alone. So does an empty text for an
	// unknown key, which already loads as empty.
	if (LoadString(key) == value) return;
	SaveManager::Instance().Save(key, value);
	// A saved key moves from the list of removed keys to that of saved ones; Remove does the
	// reverse.
	RemoveFromList(BackupRemoveKeysSaveKey, key);
	AddToList(BackupKeysSaveKey, key);
	TellBackup();
}

std::string UserDataManager::LoadString(const std::string& key) { return SaveManager::Instance().Load(key, ""); }

void UserDataManager::Remove(const std::string& key)
{
	if (key.empty()) return;
	SaveManager::Instance().Remove(key);
	RemoveFromList(BackupKeysSaveKey, key);
	AddToList(BackupRemoveKeysSaveKey, key);
	TellBackup();
}

void RadazUserData::Load()
{
	if (!m_PrivateId.empty()) return;
	LegacyDataConverter::ConvertOldUserIdToNewFormat();
	m_PrivateId = UserDataManager::LoadString(PrivateSaveKey);
	if (!m_PrivateId.empty()) return;
	m_IsNew = true;
	m_PrivateId = NewId();
	UserDataManager::SaveString(PrivateSaveKey, m_PrivateId);
	Devorla::Log("RadazUserData", "Created new Private ID");
}

// Just the stored copy goes. An m_PrivateId that is already loaded stays, and Load() then returns
// at once.
void RadazUserData::RemovePrivateId() { UserDataManager::Remove(PrivateSaveKey); }

void LegacyDataConverter::ConvertOldUserIdToNewFormat()
{
	ConvertEncryptedKey();
	ConvertRadazNetworkHashtable();
	ConvertSharedPreferences();
}

std::string LegacyDataConverter::ConvertEncryptedKey()
{
	SaveManager& saving = SaveManager::Instance();
	if (!saving.ContainsEncryptedKey(RadazUserData::PrivateSaveKey)) return {};
	// The protection has to be declared first: without it, Load would look in the preferences and
	// Remove would leave the file's value in place.
	saving.AddEncryptedKey(RadazUserData::PrivateSaveKey);
	const std::string id = saving.Load(RadazUserData::PrivateSaveKey, "");
	// Ends the protection too, so Move stores the ID as a plain value.
	saving.Remove(RadazUserData::PrivateSaveKey);
	return id.empty() ? id : Move(id, "the encrypted save file");
}

std::string LegacyDataConverter::ConvertRadazNetworkHashtable()
{
	std::string text = SaveManager::Instance().Load(NetworkKey, "");
	if (text.empty())
	{
		text = LegacyValue(NetworkKey);
		if (text == "{}") text.clear();
		else if (!text.empty()) RemoveLegacyValue(NetworkKey);
	}
	JsonValue network;
	try { network = JsonValue::Read(text); }
	catch (const std::exception&) { return {}; }
	if (!network.IsTable() || !network.Table().Contains(NetworkIdKey)) return {};
	const std::string id = Extensions::IDictionaryExtensions::GetValue(network.Table(), NetworkIdKey, "");
	if (!id.empty()) Move(id, "the network's table");
	network.MakeTable().Remove(NetworkIdKey);
	// The rest of the table is kept. If the ID stayed in it, each start would put it over the
	// stored one again.
	SaveManager::Instance().Save(NetworkKey, network.Write());
	return id;
}

std::string LegacyDataConverter::ConvertSharedPreferences()
{
	const std::string id = LegacyValue(RadazUserData::PrivateSaveKey);
	if (id.empty() || id == "{}") return {};
	Move(id, "the shared preferences");
	// Comes after Move, so the old copy goes only once the ID has been saved under its new key.
	RemoveLegacyValue(RadazUserData::PrivateSaveKey);
	return id;
}

}
